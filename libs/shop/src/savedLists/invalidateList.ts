import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { UserWaitListDocument, UserWishListDocument } from '../documents';
import { getQueryKey } from '../graphql/requests';
import { getProductDetailsOperation } from '../products/products';

export type QueryClient = ReturnType<typeof useQueryClient>['queryClient'];

const LIST_DOCUMENTS = { wishList: UserWishListDocument, waitList: UserWaitListDocument };
export type SavedList = keyof typeof LIST_DOCUMENTS;

export const getListKey = (list: SavedList) => [undefined, LIST_DOCUMENTS[list].toString()];

/** Refetches a changed list and the product, because the product's data says whether it is on the list. */
export function invalidateList(client: QueryClient, list: SavedList, productId: string) {
  client.invalidateQueries({ queryKey: getListKey(list) });
  client.invalidateQueries({ queryKey: getQueryKey(getProductDetailsOperation(productId)) });
}
