import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

/** Asks for the order that a basket has become. The code is empty while it is none. */
export const useCheckoutIdToOrderCodeMutation = () =>
  useFetchApiMutation({
    mutationFn: ({ checkoutId }: { checkoutId: string }) =>
      FetchApi.instance.get<{ saleorOrderCode?: string }>(URLS.CHECKOUT_ID_TO_ORDER_CODE(checkoutId)),
    silent: true,
  });
