import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  UserWaitListDocument,
  UserWishListDocument,
  WaitListAddProductDocument,
  WaitListRemoveProductDocument,
  WishListAddProductDocument,
  WishListRemoveProductDocument,
} from '../documents';
import { isRejectedByShop } from '../graphql/ShopError';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { invalidateList, keyOfList, type SavedList } from './invalidateList';

const alwaysNew = { staleTime: 0, refetchOnMount: 'always' } as const;

/** What she likes. */
export const useWishListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({ query: UserWishListDocument, listKey: 'me.wishList', enabled, ...alwaysNew });

/** What she wants to be told of when it is there again. */
export const useWaitListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({ query: UserWaitListDocument, listKey: 'me.waitList', enabled, ...alwaysNew });

type Change = { productId: string };
type Page = { data?: { me?: Partial<Record<SavedList, SavedPage | null>> | null } | null };
type SavedPage = { totalCount?: number | null; edges: { node: { product: { id: string } } }[] };

/** Whatever may have changed is refetched: all but what the shop has refused. */
function useListChange(list: SavedList) {
  const { queryClient } = useQueryClient();
  return {
    onSettled(_body: unknown, failure: unknown, { productId }: Change) {
      if (!isRejectedByShop(failure)) invalidateList(queryClient, list, productId);
    },
  };
}

/** What she takes off a list is gone before that has been refetched. */
function useListRemoval(list: SavedList) {
  const { queryClient, setInfiniteQueriesData } = useQueryClient();
  const queryKey = keyOfList(list);
  return {
    ...useListChange(list),
    async onSuccess(_body: unknown, { productId }: Change) {
      // A fetch in flight would bring it back.
      await queryClient.cancelQueries({ queryKey });
      setInfiniteQueriesData<Page>(queryKey, (pages) => {
        for (const { data } of pages) {
          const page = data.data?.me?.[list];
          if (!page) continue;
          page.edges = page.edges.filter(({ node }) => node.product.id !== productId);
          if (page.totalCount) page.totalCount -= 1;
        }
      });
    },
  };
}

export const useWishListAddProductMutation = () =>
  useGraphqlMutation({
    query: WishListAddProductDocument,
    operationName: 'WishListAddProduct',
    payloadField: 'wishListAddProduct',
    ...useListChange('wishList'),
  });

export const useWishListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WishListRemoveProductDocument,
    operationName: 'WishListRemoveProduct',
    payloadField: 'wishListRemoveProduct',
    ...useListRemoval('wishList'),
  });

export const useWaitListAddProductMutation = () =>
  useGraphqlMutation({
    query: WaitListAddProductDocument,
    operationName: 'WaitListAddProduct',
    payloadField: 'waitListAddProduct',
    ...useListChange('waitList'),
  });

export const useWaitListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WaitListRemoveProductDocument,
    operationName: 'WaitListRemoveProduct',
    payloadField: 'waitListRemoveProduct',
    ...useListRemoval('waitList'),
  });
