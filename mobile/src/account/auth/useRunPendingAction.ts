import { loadWithRetry } from '@mirvela/core';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useCreateReservationMutation } from '@mirvela/data/src/telehealth/booking';
import { useDoctorNotification } from '@mirvela/data/src/telehealth/doctor';
import { PAGES, useGoBackOrOpenPage, useReplaceScreen } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import {
  type NextStep,
  type PendingAction,
  type PendingActionHandlers,
  runPendingAction,
} from '../../common/contact/pendingActions';

function usePendingActionHandlers(): PendingActionHandlers {
  const { queryClient } = useQueryClient();
  const { mutateAsync: createReservation } = useCreateReservationMutation(
    undefined,
    undefined,
    useBooking().sendBooking,
  );
  const { mutateAsync: notifyWhenDoctorIsOnline } = useDoctorNotification();
  return {
    createReservation,
    notifyWhenDoctorIsOnline,
    async addToWaitList({ productId }) {
      // Load the shop's code only now, because most users don't need it on this screen.
      const { addToWaitList } = await loadWithRetry(
        () => import('@mirvela/shop/src/savedLists/addToWaitList'),
      );
      await addToWaitList(String(productId), queryClient);
    },
  };
}

/**
 * Runs the action that was waiting for a confirmed phone number, then closes the screen. If the action fails, the
 * screen stays open, so that the user can try again.
 */
export function useRunPendingAction(pendingActionParams: PendingAction) {
  const replaceScreen = useReplaceScreen();
  const goBackOrOpenPage = useGoBackOrOpenPage();
  const handlers = usePendingActionHandlers();

  function openNextScreen(nextStep: NextStep) {
    // Replace this screen instead of covering it: the confirmation code works only once, so the user must not return
    // here.
    if (nextStep.to === 'clinicCheckout')
      replaceScreen(PAGES.CLINIC_CHECKOUT.COMPONENT, { reservationId: nextStep.reservationId });
    else if (nextStep.to === 'shopCheckout') replaceScreen(PAGES.E_COMMERCE_CHECKOUT.COMPONENT);
    else goBackOrOpenPage(PAGES.EDIT_PROFILE.COMPONENT);
  }

  // `silent` hides the error toast, because the handlers show their own error messages.
  return useFetchApiMutation({
    mutationFn: () => runPendingAction(pendingActionParams, handlers),
    silent: true,
    onSuccess: openNextScreen,
  });
}
