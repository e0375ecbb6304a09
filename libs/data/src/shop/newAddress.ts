import { useRef } from 'react';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { readBeforeWrite } from '../query/readBeforeWrite';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import { LATEST, LIST, type ShopAddress } from './addresses';
import { useForgetInvoices } from './invoice';

type Content = Omit<ShopAddress, 'id'>;
type NewAddress = {
  address: Content;
  /** The basket that is to go there. */
  checkoutId?: string;
  /** The same object for all saves of a form that may close between them. */
  tries?: Tries;
};
/** What saves of one new address have sent. */
export type Tries = { sent?: Content[] };

const says = (content: Content) => (address: ShopAddress) =>
  Object.entries(content).every(
    ([field, text]) => String(address[field as keyof Content] ?? '').trim() === text.trim(),
  );

/** The address that the server made of one of the tries, though its answer never came. */
export const findMade = (addresses: ShopAddress[], { sent = [] }: Tries) =>
  addresses.find((address) => sent.some((content) => says(content)(address)));

/** Makes one address, however often she has to send it: an earlier try may have made it without an answer. */
export function useCreateAddressMutation(onSuccess?: () => void) {
  const { queryClient } = useQueryClient();
  const forgetInvoices = useForgetInvoices();
  const own = useRef<Tries>({});
  return useFetchApiMutation({
    async mutationFn({ address, checkoutId, tries = own.current }: NewAddress) {
      const known = tries.sent
        ? await readBeforeWrite<ShopAddress[]>(URLS.ADDRESS_LIST, { keepsNull: true })
        : [];
      const made = findMade(known, tries);
      tries.sent = [...(tries.sent ?? []), address];
      if (!made) return FetchApi.instance.post(URLS.CREATE_ADDRESS, { ...address, checkoutId });
      const reply = await FetchApi.instance.put(URLS.UPDATE_ADDRESS(made.id), { ...made, ...address });
      if (checkoutId)
        await FetchApi.instance.post(URLS.SET_ADDRESS, { address: String(made.id), checkoutId });
      return reply;
    },
    changes: [LIST, LATEST],
    onSuccess,
    onSettled(_reply, _failure, { checkoutId }) {
      if (!checkoutId) return;
      queryClient.invalidateQueries({ queryKey: [URLS.GET_CHECKOUT_ADDRESS(checkoutId)] });
      forgetInvoices(checkoutId);
    },
  });
}
