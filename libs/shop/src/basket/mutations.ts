import {
  CheckoutAssignDocument,
  CheckoutCreateDocument,
  CheckoutLineDeleteDocument,
  CheckoutLinesAddDocument,
  CheckoutLineUpdateDocument,
} from '../documents';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { useCheckoutCache } from './useCheckoutCache';

/** A new basket. Whoever has none gets one from the query too. */
export function useCheckoutCreateMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutCreateDocument,
    ...cache.write,
    onSuccess: cache.refresh,
  });
}

/** Adds a quantity to the line of a variant; a negative one takes units off it. */
export function useCheckoutLineAddMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLinesAddDocument,
    consentOf: 'checkoutLinesAdd',
    ...cache.write,
    onSuccess: ({ data }, _variables, write) => cache.accept(write, data?.checkoutLinesAdd?.checkout),
  });
}

export function useCheckoutLineUpdateMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLineUpdateDocument,
    consentOf: 'checkoutLinesUpdate',
    ...cache.write,
    onSuccess: ({ data }, _variables, write) => cache.accept(write, data?.checkoutLinesUpdate?.checkout),
  });
}

export function useCheckoutLineDeleteMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLineDeleteDocument,
    consentOf: 'checkoutLinesDelete',
    ...cache.write,
    onSuccess: ({ data }, _variables, write) => cache.accept(write, data?.checkoutLinesDelete?.checkout),
  });
}

/** Makes the basket of a link hers. Without a checkout in the answer the shop didn't agree. */
export function useCheckoutAssignMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutAssignDocument,
    ...cache.write,
    onSuccess: cache.refresh,
  });
}
