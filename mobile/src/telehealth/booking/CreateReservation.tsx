import { useReservationOnOpening } from '@mirvela/data/src/telehealth/booking';
import { PAGES, useParams, useReplace } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRoute } from '@react-navigation/native';
import { categoryNumber } from './category';

/** Where links to a visit lead: it is booked at once, and this page makes way for what follows. */
export function CreateReservation() {
  const { doctorVisitTypeId, categoryId } = useParams('CreateReservation');
  const replace = useReplace();
  const { send, tellIfGone } = useBooking();
  const { isLoading, isError, error, onRetry } = useReservationOnOpening(
    useRoute().key,
    { categoryId: categoryNumber(categoryId), doctorVisitType: Number(doctorVisitTypeId) },
    (reply) => {
      const { code, session } = reply.data;
      tellIfGone(reply);
      replace((session ? PAGES.CHAT : PAGES.CLINIC_CHECKOUT).COMPONENT, { reservationId: code });
    },
    send,
  );
  return <Page header={<Header />} {...{ isLoading, isError, onRetry }} errorMessage={error.message} />;
}
