import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  UserWaitListDocument,
  UserWishListDocument,
  WaitListAddProductDocument,
  WaitListRemoveProductDocument,
  WishListAddProductDocument,
  WishListRemoveProductDocument,
} from '../documents';
import { keyOf } from '../graphql/call';
import { isRefused } from '../graphql/refusal';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { detailsOf } from '../products/products';

const alwaysNew = { staleTime: 0, refetchOnMount: 'always' } as const;

/** What she likes. */
export const useWishListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({ query: UserWishListDocument, listKey: 'me.wishList', enabled, ...alwaysNew });

/** What she wants to be told of when it is there again. */
export const useWaitListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({ query: UserWaitListDocument, listKey: 'me.waitList', enabled, ...alwaysNew });

/** After a change the list and the product, which says whether it is on it, are read anew. */
function useListChange(list: { toString: () => string }) {
  const { queryClient } = useQueryClient();
  return {
    onSettled(_body: unknown, failure: unknown, { productId }: { productId: string }) {
      if (isRefused(failure)) return;
      queryClient.invalidateQueries({ queryKey: [undefined, list.toString()] });
      queryClient.invalidateQueries({ queryKey: keyOf(detailsOf(productId)) });
    },
  };
}

export const useWishListAddProductMutation = () =>
  useGraphqlMutation({
    query: WishListAddProductDocument,
    operationName: 'WishListAddProduct',
    consentOf: 'wishListAddProduct',
    ...useListChange(UserWishListDocument),
  });

export const useWishListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WishListRemoveProductDocument,
    operationName: 'WishListRemoveProduct',
    consentOf: 'wishListRemoveProduct',
    ...useListChange(UserWishListDocument),
  });

export const useWaitListAddProductMutation = () =>
  useGraphqlMutation({
    query: WaitListAddProductDocument,
    operationName: 'WaitListAddProduct',
    consentOf: 'waitListAddProduct',
    ...useListChange(UserWaitListDocument),
  });

export const useWaitListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WaitListRemoveProductDocument,
    operationName: 'WaitListRemoveProduct',
    consentOf: 'waitListRemoveProduct',
    ...useListChange(UserWaitListDocument),
  });
