import { showToast } from '@mirvela/core';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { DEFAULT_CHANNEL } from '../client';
import { WaitListAddProductDocument } from '../documents';
import { postGraphql } from '../graphql/requests';
import { isRejectedByShop, throwIfMutationFailed } from '../graphql/ShopError';
import { invalidateListAndProduct, type QueryClient } from './invalidateListAndProduct';

/**
 * Adds a product to the wait list. This is a function and not a hook, so that a screen can load it on demand. It shows
 * a toast for errors, and throws only if trying again may help.
 */
export async function addToWaitList(productId: string, queryClient: QueryClient) {
  const operation = { query: WaitListAddProductDocument, operationName: 'WaitListAddProduct' };
  try {
    const { data } = await postGraphql({ ...operation, variables: { productId, channel: DEFAULT_CHANNEL } });
    throwIfMutationFailed(data, 'waitListAddProduct');
    invalidateListAndProduct(queryClient, 'waitList', productId);
  } catch (error) {
    const text = getErrorMessage(error);
    if (text) showToast({ text });
    if (!isRejectedByShop(error)) throw error;
  }
}
