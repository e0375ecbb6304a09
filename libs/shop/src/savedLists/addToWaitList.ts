import { showToast } from '@mirvela/core';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { DEFAULT_CHANNEL } from '../client';
import { WaitListAddProductDocument } from '../documents';
import { postGraphql } from '../graphql/requests';
import { isRejectedByShop, throwPayloadErrors } from '../graphql/ShopError';
import { invalidateList, type QueryClient } from './invalidateList';

/**
 * Puts a product on the wait list for a screen that brings the shop's code only when it is needed. It shows its own
 * failures, and fails only where another try may help.
 */
export async function addToWaitList(productId: string, client: QueryClient) {
  const operation = { query: WaitListAddProductDocument, operationName: 'WaitListAddProduct' };
  try {
    const { data } = await postGraphql({ ...operation, variables: { productId, channel: DEFAULT_CHANNEL } });
    throwPayloadErrors(data, 'waitListAddProduct');
    invalidateList(client, 'waitList', productId);
  } catch (failure) {
    const text = getErrorMessage(failure);
    if (text) showToast({ text });
    if (!isRejectedByShop(failure)) throw failure;
  }
}
