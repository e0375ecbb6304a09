import { useCreateReservationOnMount } from '@mirvela/data/src/telehealth/booking';
import { PAGES, useParams, useReplaceScreen } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRoute } from '@react-navigation/native';
import { parseNumericCategoryId } from './parseCategoryId';

/**
 * Opened by links that book a visit. Books it immediately, then replaces itself: with the chat if the visit is free,
 * otherwise with the checkout.
 */
export function CreateReservation() {
  const { doctorVisitTypeId, categoryId } = useParams('CreateReservation');
  const replaceScreen = useReplaceScreen();
  const { sendBooking, showToastIfNavigatedAway } = useBooking();
  const { isLoading, isError, error, onRetry } = useCreateReservationOnMount(
    useRoute().key,
    { categoryId: parseNumericCategoryId(categoryId), doctorVisitType: Number(doctorVisitTypeId) },
    (response) => {
      const { code: reservationId, session } = response.data;
      showToastIfNavigatedAway(response);
      replaceScreen((session ? PAGES.CHAT : PAGES.CLINIC_CHECKOUT).COMPONENT, { reservationId });
    },
    sendBooking,
  );
  return <Page header={<Header />} {...{ isLoading, isError, onRetry }} errorMessage={error.message} />;
}
