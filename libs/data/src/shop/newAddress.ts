import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { fetchLatest } from '../query/fetchLatest';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import { useSaveNewRecord } from '../query/useSaveNewRecord';
import { ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY, type ShopAddress } from './addresses';
import { useResetInvoices } from './invoice';

type AddressContent = Omit<ShopAddress, 'id'>;
type NewAddress = {
  address: AddressContent;
  /** The basket that should be delivered to the new address. */
  checkoutId?: string;
  /**
   * Earlier attempts to save this address. Pass the same object for each attempt if the form can be closed in between.
   * Otherwise omit it.
   */
  earlierSaveAttempts?: AddressSaveAttempts;
};
/** Remembers all attempts to save one new address. */
export type AddressSaveAttempts = { sentAddresses?: AddressContent[] };

const hasSameContent = (content: AddressContent) => (address: ShopAddress) =>
  Object.entries(content).every(
    ([field, text]) => String(address[field as keyof AddressContent] ?? '').trim() === text.trim(),
  );

/** Finds the address that an earlier attempt created on the server, although its response never arrived. */
export const findAddressOfEarlierAttempt = (
  addresses: ShopAddress[],
  { sentAddresses = [] }: AddressSaveAttempts,
) => addresses.find((address) => sentAddresses.some((content) => hasSameContent(content)(address)));

/**
 * Creates an address without duplicates. If an earlier attempt failed, it may still have created the address. In that
 * case, this updates it instead.
 */
export function useCreateAddressMutation(onSuccess?: () => void) {
  const { queryClient } = useQueryClient();
  const resetInvoices = useResetInvoices();
  const saveNewAddress = useSaveNewRecord<AddressSaveAttempts>();
  return useFetchApiMutation({
    mutationFn: ({ address, checkoutId, earlierSaveAttempts }: NewAddress) =>
      saveNewAddress(earlierSaveAttempts, async (saveAttempts) => {
        const existingAddresses = saveAttempts.sentAddresses
          ? await fetchLatest<ShopAddress[]>(URLS.ADDRESS_LIST, { keepNullValues: true })
          : [];
        const createdAddress = findAddressOfEarlierAttempt(existingAddresses, saveAttempts);
        saveAttempts.sentAddresses = [...(saveAttempts.sentAddresses ?? []), address];
        if (!createdAddress) return FetchApi.instance.post(URLS.CREATE_ADDRESS, { ...address, checkoutId });
        const response = await FetchApi.instance.put(URLS.UPDATE_ADDRESS(createdAddress.id), {
          ...createdAddress,
          ...address,
        });
        if (checkoutId)
          await FetchApi.instance.post(URLS.SET_ADDRESS, { address: String(createdAddress.id), checkoutId });
        return response;
      }),
    queriesToRefetch: [ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY],
    onSuccess,
    onSettled(_response, _error, { checkoutId }) {
      if (!checkoutId) return;
      queryClient.invalidateQueries({ queryKey: [URLS.GET_CHECKOUT_ADDRESS(checkoutId)] });
      resetInvoices(checkoutId);
    },
  });
}
