import { loadWithRetry } from '@mirvela/core';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useCreateReservationMutation } from '@mirvela/data/src/telehealth/booking';
import { useDoctorNotification } from '@mirvela/data/src/telehealth/doctor';
import { PAGES, useLeaveScreen, useReplaceScreen } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import {
  type NextStep,
  type PendingAction,
  type PendingActionHandlers,
  runPendingAction,
} from '../../common/contact/pendingActions';

/** The shop's code comes only when something waits for it. */
function usePendingServices(): PendingActionHandlers {
  const { queryClient } = useQueryClient();
  const { mutateAsync: createReservation } = useCreateReservationMutation(
    undefined,
    undefined,
    useBooking().sendBooking,
  );
  const { mutateAsync: requestDoctorNotice } = useDoctorNotification();
  return {
    createReservation,
    requestDoctorNotice,
    async addToWaitList({ productId }) {
      const { addToWaitList } = await loadWithRetry(
        () => import('@mirvela/shop/src/savedLists/addToWaitList'),
      );
      await addToWaitList(String(productId), queryClient);
    },
  };
}

/** Does what waits for the confirmed number, and leaves. After a failure it can be tried again. */
export function usePendingAction(pending: PendingAction) {
  const replace = useReplaceScreen();
  const leaveFor = useLeaveScreen();
  const services = usePendingServices();

  function leave(onward: NextStep) {
    // In the place of this screen: its code is spent, so there is nothing to come back to.
    if (onward.to === 'clinicCheckout')
      replace(PAGES.CLINIC_CHECKOUT.COMPONENT, { reservationId: onward.reservationId });
    else if (onward.to === 'shopCheckout') replace(PAGES.E_COMMERCE_CHECKOUT.COMPONENT);
    else leaveFor(PAGES.EDIT_PROFILE.COMPONENT);
  }

  // Silent: each service shows its own failure.
  return useFetchApiMutation({
    mutationFn: () => runPendingAction(pending, services),
    silent: true,
    onSuccess: leave,
  });
}
