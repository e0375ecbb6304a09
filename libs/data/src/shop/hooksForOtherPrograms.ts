import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { type ShopAddress, useAddressChangeMutation } from './addresses';

/**
 * Replaces an address with the given one. Fields that are missing in `address` may be lost. To change only some fields,
 * use `useEditLatestAddressMutation`.
 */
export const useUpdateAddressMutation = (onSuccess?: () => void) =>
  useAddressChangeMutation(
    (address: Partial<ShopAddress> & { id: Id }) =>
      FetchApi.instance.put(URLS.UPDATE_ADDRESS(address.id), address),
    onSuccess,
  );
