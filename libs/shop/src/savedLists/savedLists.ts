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
import {
  getSavedListQueryKey,
  invalidateListAndProduct,
  type SavedListName,
} from './invalidateListAndProduct';

const ALWAYS_REFETCH = { staleTime: 0, refetchOnMount: 'always' } as const;

/** Fetches the products that the user has marked as favourites. */
export const useWishListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({
    query: UserWishListDocument,
    listKey: 'me.wishList',
    enabled,
    ...ALWAYS_REFETCH,
  });

/** Fetches sold-out products for which the user wants a notification when they are available again. */
export const useWaitListProductsQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({
    query: UserWaitListDocument,
    listKey: 'me.waitList',
    enabled,
    ...ALWAYS_REFETCH,
  });

type SavedListMutationVariables = { productId: string };
type ListResponse = { data?: { me?: Partial<Record<SavedListName, ListPage | null>> | null } | null };
type ListPage = { totalCount?: number | null; edges: { node: { product: { id: string } } }[] };

/**
 * Mutation options that refetch a list after a change. This also happens after errors such as a timeout, because the
 * change may have been saved. Only a rejection by the server changes nothing.
 */
function useSavedListMutationOptions(listName: SavedListName) {
  const { queryClient } = useQueryClient();
  return {
    onSettled(_body: unknown, error: unknown, { productId }: SavedListMutationVariables) {
      if (!isRejectedByShop(error)) invalidateListAndProduct(queryClient, listName, productId);
    },
  };
}

/** Mutation options that remove a product from the cached list at once, without waiting for the refetched list. */
function useRemovalMutationOptions(listName: SavedListName) {
  const { queryClient, setInfiniteQueriesData } = useQueryClient();
  const queryKey = getSavedListQueryKey(listName);
  return {
    ...useSavedListMutationOptions(listName),
    async onSuccess(_body: unknown, { productId }: SavedListMutationVariables) {
      // Cancel running fetches, because their older response would add the product again.
      await queryClient.cancelQueries({ queryKey });
      setInfiniteQueriesData<ListResponse>(queryKey, (pages) => {
        for (const { data } of pages) {
          const page = data.data?.me?.[listName];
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
    mutationResultField: 'wishListAddProduct',
    ...useSavedListMutationOptions('wishList'),
  });

export const useWishListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WishListRemoveProductDocument,
    operationName: 'WishListRemoveProduct',
    mutationResultField: 'wishListRemoveProduct',
    ...useRemovalMutationOptions('wishList'),
  });

export const useWaitListAddProductMutation = () =>
  useGraphqlMutation({
    query: WaitListAddProductDocument,
    operationName: 'WaitListAddProduct',
    mutationResultField: 'waitListAddProduct',
    ...useSavedListMutationOptions('waitList'),
  });

export const useWaitListRemoveProductMutation = () =>
  useGraphqlMutation({
    query: WaitListRemoveProductDocument,
    operationName: 'WaitListRemoveProduct',
    mutationResultField: 'waitListRemoveProduct',
    ...useRemovalMutationOptions('waitList'),
  });
