import { useCreateReservationOnMount } from '@mirvela/data/src/telehealth/booking';
import { PAGES, useParams, useReplaceScreen } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRoute } from '@react-navigation/native';
import { parseCategoryNumber } from './parseCategoryId';

/** Where links to a visit lead: it is booked at once, and this page makes way for what follows. */
export function CreateReservation() {
  const { doctorVisitTypeId, categoryId } = useParams('CreateReservation');
  const replace = useReplaceScreen();
  const { sendBooking, showToastIfNavigatedAway } = useBooking();
  const { isLoading, isError, error, onRetry } = useCreateReservationOnMount(
    useRoute().key,
    { categoryId: parseCategoryNumber(categoryId), doctorVisitType: Number(doctorVisitTypeId) },
    (reply) => {
      const { code, session } = reply.data;
      showToastIfNavigatedAway(reply);
      replace((session ? PAGES.CHAT : PAGES.CLINIC_CHECKOUT).COMPONENT, { reservationId: code });
    },
    sendBooking,
  );
  return <Page header={<Header />} {...{ isLoading, isError, onRetry }} errorMessage={error.message} />;
}
