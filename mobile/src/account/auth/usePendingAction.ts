import { loadWithRetry } from '@mirvela/core';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useCreateReservationMutation } from '@mirvela/data/src/telehealth/booking';
import { useDoctorNotification } from '@mirvela/data/src/telehealth/doctor';
import { PAGES, useLeave, useReplace } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import {
  carryOut,
  type Onward,
  type Pending,
  type PendingServices,
} from '../../common/contact/pendingActions';

/** The shop's code comes only when something waits for it. */
function usePendingServices(): PendingServices {
  const { queryClient } = useQueryClient();
  const { mutateAsync: createReservation } = useCreateReservationMutation(
    undefined,
    undefined,
    useBooking().send,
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
export function usePendingAction(pending: Pending) {
  const replace = useReplace();
  const leaveFor = useLeave();
  const services = usePendingServices();

  function leave(onward: Onward) {
    // In the place of this screen: its code is spent, so there is nothing to come back to.
    if (onward.to === 'clinicCheckout')
      replace(PAGES.CLINIC_CHECKOUT.COMPONENT, { reservationId: onward.reservationId });
    else if (onward.to === 'shopCheckout') replace(PAGES.E_COMMERCE_CHECKOUT.COMPONENT);
    else leaveFor(PAGES.EDIT_PROFILE.COMPONENT);
  }

  // Silent: each service shows its own failure.
  return useFetchApiMutation({
    mutationFn: () => carryOut(pending, services),
    silent: true,
    onSuccess: leave,
  });
}
