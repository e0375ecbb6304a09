import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

/** Loads the code of the order that was created from a basket. The code is empty while the basket is not ordered. */
export const useCheckoutIdToOrderCodeMutation = () =>
  useFetchApiMutation({
    mutationFn: ({ checkoutId }: { checkoutId: string }) =>
      FetchApi.instance.get<{ saleorOrderCode?: string }>(URLS.CHECKOUT_ID_TO_ORDER_CODE(checkoutId)),
    silent: true,
  });
