import { PAGES, useParams, useReplaceScreen } from '@mirvela/navigation';
import { useAssignCheckoutOnMount } from '@mirvela/shop/src/basket/mutations';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRoute } from '@react-navigation/native';
import { clearGuestBasket } from './clearGuestBasket';

/** Opened by links to a basket. It assigns the basket to the user and then opens the delivery page. */
export function AssignBasket() {
  const checkoutId = String(useParams('AssignBasket').checkoutId);
  const replaceScreen = useReplaceScreen();
  const { isLoading, isError, error, onRetry } = useAssignCheckoutOnMount(useRoute().key, checkoutId, () => {
    clearGuestBasket();
    // With the type `assigned`, the delivery page knows that a basket link opened it.
    replaceScreen(PAGES.BASKET_SHIPMENT.COMPONENT, { type: 'assigned' });
  });
  return <Page header={<Header />} {...{ isLoading, isError, onRetry }} errorMessage={error.message} />;
}
