import { parseError } from '@mirvela/data/src/errors/errors';
import type { QueryKey } from '@mirvela/data/src/query/types';
import { useMutationOnFirstMount } from '@mirvela/data/src/query/useMutationOnFirstMount';
import {
  CheckoutAssignDocument,
  type CheckoutAssignMutation,
  CheckoutCreateDocument,
  CheckoutLineDeleteDocument,
  CheckoutLinesAddDocument,
  CheckoutLineUpdateDocument,
} from '../documents';
import type { GraphqlResponse } from '../graphql/requests';
import { ShopError } from '../graphql/ShopError';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { BASKET_MUTATION_KEY, useBasketCache } from './useBasketCache';

/**
 * Creates a new basket. This is rarely needed, because `useCheckoutQuery` also creates one for users without a basket.
 */
export function useCheckoutCreateMutation() {
  const cache = useBasketCache();
  return useGraphqlMutation({
    query: CheckoutCreateDocument,
    ...cache.mutationOptions,
    onSuccess: cache.refetchBasket,
  });
}

/** Adds units of a product variant to the basket. A negative quantity removes units. */
export function useCheckoutLineAddMutation() {
  const cache = useBasketCache();
  return useGraphqlMutation({
    query: CheckoutLinesAddDocument,
    mutationResultField: 'checkoutLinesAdd',
    ...cache.mutationOptions,
    onSuccess: ({ data }, _variables, mutationNumber) =>
      cache.applyResponse(mutationNumber, data?.checkoutLinesAdd?.checkout),
  });
}

export function useCheckoutLineUpdateMutation() {
  const cache = useBasketCache();
  return useGraphqlMutation({
    query: CheckoutLineUpdateDocument,
    mutationResultField: 'checkoutLinesUpdate',
    ...cache.mutationOptions,
    onSuccess: ({ data }, _variables, mutationNumber) =>
      cache.applyResponse(mutationNumber, data?.checkoutLinesUpdate?.checkout),
  });
}

export function useCheckoutLineDeleteMutation() {
  const cache = useBasketCache();
  return useGraphqlMutation({
    query: CheckoutLineDeleteDocument,
    mutationResultField: 'checkoutLinesDelete',
    ...cache.mutationOptions,
    onSuccess: ({ data }, _variables, mutationNumber) =>
      cache.applyResponse(mutationNumber, data?.checkoutLinesDelete?.checkout),
  });
}

type AssignResponse = GraphqlResponse<CheckoutAssignMutation>;
const getAssignedCheckoutId = ({ data }: AssignResponse) => data?.checkoutAssign?.checkout?.id;

/**
 * Gives the user the basket that a shared link points to. `onSuccess` must check whether the response contains a
 * checkout: without one, the server has rejected the request.
 */
export function useCheckoutAssignMutation(
  onSuccess?: (response: AssignResponse) => void,
  mutationKey?: QueryKey,
) {
  const cache = useBasketCache();
  return useGraphqlMutation({
    query: CheckoutAssignDocument,
    ...cache.mutationOptions,
    // Keep the result in the cache, because `useMutationOnFirstMount` needs it if the page mounts again.
    ...(mutationKey && { mutationKey, gcTime: Number.POSITIVE_INFINITY }),
    onSuccess(response) {
      cache.removeBasketFromCache();
      onSuccess?.(response);
    },
  });
}

/**
 * Assigns a shared basket to the user when a page mounts. This happens only once per `pageKey`, even if the page
 * mounts again.
 */
export function useAssignCheckoutOnMount(pageKey: string, checkoutId: string, onAssigned: () => void) {
  const mutationKey = [...BASKET_MUTATION_KEY, pageKey, checkoutId];
  const handleResponse = (response: AssignResponse) => {
    if (getAssignedCheckoutId(response)) onAssigned();
  };
  const { mutate } = useCheckoutAssignMutation(handleResponse, mutationKey);
  const { data, ...status } = useMutationOnFirstMount(
    mutationKey,
    () => mutate({ checkoutId }),
    handleResponse,
  );
  if (data === undefined || getAssignedCheckoutId(data)) return status;
  return { ...status, isError: true, error: parseError(new ShopError(data.errors)) };
}
