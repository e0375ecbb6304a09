import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { UserWaitListDocument, UserWishListDocument } from '../documents';
import { getQueryKey } from '../graphql/requests';
import { getProductDetailsOperation } from '../products/products';

export type QueryClient = ReturnType<typeof useQueryClient>['queryClient'];

const LIST_QUERIES = { wishList: UserWishListDocument, waitList: UserWaitListDocument };
/** `wishList` contains the user's favourites, `waitList` sold-out products for which the user waits. */
export type SavedListName = keyof typeof LIST_QUERIES;

export const getSavedListQueryKey = (listName: SavedListName) => [
  undefined,
  LIST_QUERIES[listName].toString(),
];

/** Refetches a changed list and the product, because the product's data says whether it is on the list. */
export function invalidateListAndProduct(
  queryClient: QueryClient,
  listName: SavedListName,
  productId: string,
) {
  queryClient.invalidateQueries({ queryKey: getSavedListQueryKey(listName) });
  queryClient.invalidateQueries({ queryKey: getQueryKey(getProductDetailsOperation(productId)) });
}
