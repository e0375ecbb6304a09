import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  UserWaitListDocument,
  UserWishListDocument,
  WaitListAddProductDocument,
  WaitListRemoveProductDocument,
  WishListAddProductDocument,
  WishListRemoveProductDocument,
} from '../documents';
import { isRefused } from '../graphql/refusal';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { reread, type SavedList } from './reread';

const alwaysNew = { staleTime: 0, refetchOnMount: 'always' } as const;

/** What she likes. */
export const useWishListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({ query: UserWishListDocument, listKey: 'me.wishList', enabled, ...alwaysNew });

/** What she wants to be told of when it is there again. */
export const useWaitListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({ query: UserWaitListDocument, listKey: 'me.waitList', enabled, ...alwaysNew });

/** Whatever may have changed is read anew: all but what the shop has refused. */
function useListChange(list: SavedList) {
  const { queryClient } = useQueryClient();
  return {
    onSettled(_body: unknown, failure: unknown, { productId }: { productId: string }) {
      if (!isRefused(failure)) reread(queryClient, list, productId);
    },
  };
}

export const useWishListAddProductMutation = () =>
  useGraphqlMutation({
    query: WishListAddProductDocument,
    operationName: 'WishListAddProduct',
    consentOf: 'wishListAddProduct',
    ...useListChange('wishList'),
  });

export const useWishListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WishListRemoveProductDocument,
    operationName: 'WishListRemoveProduct',
    consentOf: 'wishListRemoveProduct',
    ...useListChange('wishList'),
  });

export const useWaitListAddProductMutation = () =>
  useGraphqlMutation({
    query: WaitListAddProductDocument,
    operationName: 'WaitListAddProduct',
    consentOf: 'waitListAddProduct',
    ...useListChange('waitList'),
  });

export const useWaitListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WaitListRemoveProductDocument,
    operationName: 'WaitListRemoveProduct',
    consentOf: 'waitListRemoveProduct',
    ...useListChange('waitList'),
  });
