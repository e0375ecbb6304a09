import { parseError } from '@mirvela/data/src/errors/errors';
import type { QueryKey } from '@mirvela/data/src/query/types';
import { useMutationOnMount } from '@mirvela/data/src/query/useMutationOnMount';
import {
  CheckoutAssignDocument,
  type CheckoutAssignMutation,
  CheckoutCreateDocument,
  CheckoutLineDeleteDocument,
  CheckoutLinesAddDocument,
  CheckoutLineUpdateDocument,
} from '../documents';
import type { GraphqlBody } from '../graphql/requests';
import { ShopError } from '../graphql/ShopError';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { BASKET_MUTATION_KEY, useCheckoutCache } from './useCheckoutCache';

/** A new basket. Whoever has none gets one from the query too. */
export function useCheckoutCreateMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutCreateDocument,
    ...cache.mutationOptions,
    onSuccess: cache.refresh,
  });
}

/** Adds a quantity to the line of a variant; a negative one takes units off it. */
export function useCheckoutLineAddMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLinesAddDocument,
    payloadField: 'checkoutLinesAdd',
    ...cache.mutationOptions,
    onSuccess: ({ data }, _variables, write) => cache.applyResponse(write, data?.checkoutLinesAdd?.checkout),
  });
}

export function useCheckoutLineUpdateMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLineUpdateDocument,
    payloadField: 'checkoutLinesUpdate',
    ...cache.mutationOptions,
    onSuccess: ({ data }, _variables, write) =>
      cache.applyResponse(write, data?.checkoutLinesUpdate?.checkout),
  });
}

export function useCheckoutLineDeleteMutation() {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutLineDeleteDocument,
    payloadField: 'checkoutLinesDelete',
    ...cache.mutationOptions,
    onSuccess: ({ data }, _variables, write) =>
      cache.applyResponse(write, data?.checkoutLinesDelete?.checkout),
  });
}

type AssignReply = GraphqlBody<CheckoutAssignMutation>;
const assigned = ({ data }: AssignReply) => data?.checkoutAssign?.checkout?.id;

/** Makes the basket of a link hers. Without a checkout in the answer the shop didn't agree. */
export function useCheckoutAssignMutation(onSuccess?: (reply: AssignReply) => void, mutationKey?: QueryKey) {
  const cache = useCheckoutCache();
  return useGraphqlMutation({
    query: CheckoutAssignDocument,
    ...cache.mutationOptions,
    // What a page may ask for later is kept.
    ...(mutationKey && { mutationKey, gcTime: Number.POSITIVE_INFINITY }),
    onSuccess(reply) {
      cache.reset();
      onSuccess?.(reply);
    },
  });
}

/** Does so as soon as a page opens, and once for each opening. */
export function useAssignCheckoutOnMount(opening: string, checkoutId: string, onAssigned: () => void) {
  const mutationKey = [...BASKET_MUTATION_KEY, opening, checkoutId];
  const arrive = (reply: AssignReply) => {
    if (assigned(reply)) onAssigned();
  };
  const { mutate } = useCheckoutAssignMutation(arrive, mutationKey);
  const { data, ...status } = useMutationOnMount(mutationKey, () => mutate({ checkoutId }), arrive);
  if (data === undefined || assigned(data)) return status;
  return { ...status, isError: true, error: parseError(new ShopError(data.errors)) };
}
