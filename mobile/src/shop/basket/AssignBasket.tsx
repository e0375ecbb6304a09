import { PAGES, useParams, useReplace } from '@mirvela/navigation';
import { useAssignOnOpening } from '@mirvela/shop/src/basket/mutations';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRoute } from '@react-navigation/native';
import { forgetLinkedBasket } from './linkedBasket';

/** Where links to a basket lead: it becomes hers, and she says where it goes. */
export function AssignBasket() {
  const checkoutId = String(useParams('AssignBasket').checkoutId);
  const replace = useReplace();
  const { isLoading, isError, error, onRetry } = useAssignOnOpening(useRoute().key, checkoutId, () => {
    forgetLinkedBasket();
    replace(PAGES.BASKET_SHIPMENT.COMPONENT, { type: 'assigned' });
  });
  return <Page header={<Header />} {...{ isLoading, isError, onRetry }} errorMessage={error.message} />;
}
