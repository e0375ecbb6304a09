import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { UserWaitListDocument, UserWishListDocument } from '../documents';
import { keyOf } from '../graphql/call';
import { detailsOf } from '../products/products';

export type Client = ReturnType<typeof useQueryClient>['queryClient'];

const DOCUMENTS = { wishList: UserWishListDocument, waitList: UserWaitListDocument };
export type SavedList = keyof typeof DOCUMENTS;

export const keyOfList = (list: SavedList) => [undefined, DOCUMENTS[list].toString()];

/** Refetches a changed list, and the product, which says whether it is on it. */
export function invalidateList(client: Client, list: SavedList, productId: string) {
  client.invalidateQueries({ queryKey: keyOfList(list) });
  client.invalidateQueries({ queryKey: keyOf(detailsOf(productId)) });
}
