import {
  CheckoutAssignDocument,
  CheckoutCreateDocument,
  CheckoutLineDeleteDocument,
  CheckoutLinesAddDocument,
  CheckoutLineUpdateDocument,
} from '../documents';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { BASKET_WRITE, useCheckoutCache } from './useCheckoutCache';

/** A new basket. Whoever has none gets one from the query too. */
export function useCheckoutCreateMutation() {
  const { refresh } = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutCreateDocument,
    mutationKey: BASKET_WRITE,
    onSettled: refresh,
  });
}

/** Adds a quantity to the line of a variant; a negative one takes units off it. */
export function useCheckoutLineAddMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLinesAddDocument,
    consentOf: 'checkoutLinesAdd',
    mutationKey: BASKET_WRITE,
    onSuccess: ({ data }) => cache.accept(data?.checkoutLinesAdd?.checkout),
    onError: cache.fail,
  });
}

export function useCheckoutLineUpdateMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLineUpdateDocument,
    consentOf: 'checkoutLinesUpdate',
    mutationKey: BASKET_WRITE,
    onSuccess: ({ data }) => cache.accept(data?.checkoutLinesUpdate?.checkout),
    onError: cache.fail,
  });
}

export function useCheckoutLineDeleteMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLineDeleteDocument,
    consentOf: 'checkoutLinesDelete',
    mutationKey: BASKET_WRITE,
    onSuccess: ({ data }) => cache.accept(data?.checkoutLinesDelete?.checkout),
    onError: cache.fail,
  });
}

/** Makes the basket of a link hers. Without a checkout in the answer the shop didn't agree. */
export function useCheckoutAssignMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutAssignDocument,
    mutationKey: BASKET_WRITE,
    onSettled: cache.refresh,
  });
}
