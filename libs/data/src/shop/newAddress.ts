import { useRef } from 'react';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { readBeforeWrite } from '../query/readBeforeWrite';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import { ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY, type ShopAddress } from './addresses';
import { useResetInvoices } from './invoice';

type Content = Omit<ShopAddress, 'id'>;
type NewAddress = {
  address: Content;
  /** The basket that is to go there. */
  checkoutId?: string;
  /** The same object for all saves of a form that may close between them. */
  attempts?: SaveAttempts;
};
/** What saves of one new address have sent. */
export type SaveAttempts = { sentAddresses?: Content[] };

const says = (content: Content) => (address: ShopAddress) =>
  Object.entries(content).every(
    ([field, text]) => String(address[field as keyof Content] ?? '').trim() === text.trim(),
  );

/** The address that the server made of one of the tries, though its answer never came. */
export const findCreatedAddress = (addresses: ShopAddress[], { sentAddresses = [] }: SaveAttempts) =>
  addresses.find((address) => sentAddresses.some((content) => says(content)(address)));

/** Makes one address, however often she has to send it: an earlier try may have made it without an answer. */
export function useCreateAddressMutation(onSuccess?: () => void) {
  const { queryClient } = useQueryClient();
  const forgetInvoices = useResetInvoices();
  const own = useRef<SaveAttempts>({});
  return useFetchApiMutation({
    async mutationFn({ address, checkoutId, attempts = own.current }: NewAddress) {
      const known = attempts.sentAddresses
        ? await readBeforeWrite<ShopAddress[]>(URLS.ADDRESS_LIST, { keepNullValues: true })
        : [];
      const made = findCreatedAddress(known, attempts);
      attempts.sentAddresses = [...(attempts.sentAddresses ?? []), address];
      if (!made) return FetchApi.instance.post(URLS.CREATE_ADDRESS, { ...address, checkoutId });
      const reply = await FetchApi.instance.put(URLS.UPDATE_ADDRESS(made.id), { ...made, ...address });
      if (checkoutId)
        await FetchApi.instance.post(URLS.SET_ADDRESS, { address: String(made.id), checkoutId });
      return reply;
    },
    invalidates: [ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY],
    onSuccess,
    onSettled(_reply, _failure, { checkoutId }) {
      if (!checkoutId) return;
      queryClient.invalidateQueries({ queryKey: [URLS.GET_CHECKOUT_ADDRESS(checkoutId)] });
      forgetInvoices(checkoutId);
    },
  });
}
