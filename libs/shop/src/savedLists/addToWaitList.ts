import { showToast } from '@mirvela/core';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { DEFAULT_CHANNEL } from '../client';
import { WaitListAddProductDocument } from '../documents';
import { call } from '../graphql/call';
import { isRefused, refuseErrors } from '../graphql/refusal';
import { type Client, invalidateList } from './invalidateList';

/**
 * Puts a product on the wait list for a screen that brings the shop's code only when it is needed. It shows its own
 * failures, and fails only where another try may help.
 */
export async function addToWaitList(productId: string, client: Client) {
  const operation = { query: WaitListAddProductDocument, operationName: 'WaitListAddProduct' };
  try {
    const { data } = await call({ ...operation, variables: { productId, channel: DEFAULT_CHANNEL } });
    refuseErrors(data, 'waitListAddProduct');
    invalidateList(client, 'waitList', productId);
  } catch (failure) {
    const text = getErrorMessage(failure);
    if (text) showToast({ text });
    if (!isRefused(failure)) throw failure;
  }
}
