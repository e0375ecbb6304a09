import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { UserWaitListDocument, UserWishListDocument } from '../documents';
import { keyOf } from '../graphql/requests';
import { getProductDetailsOperation } from '../products/products';

export type QueryClient = ReturnType<typeof useQueryClient>['queryClient'];

const DOCUMENTS = { wishList: UserWishListDocument, waitList: UserWaitListDocument };
export type SavedList = keyof typeof DOCUMENTS;

export const keyOfList = (list: SavedList) => [undefined, DOCUMENTS[list].toString()];

/** Refetches a changed list, and the product, which says whether it is on it. */
export function invalidateList(client: QueryClient, list: SavedList, productId: string) {
  client.invalidateQueries({ queryKey: keyOfList(list) });
  client.invalidateQueries({ queryKey: keyOf(getProductDetailsOperation(productId)) });
}
