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
};

const says = (content: Content) => (address: ShopAddress) =>
  Object.entries(content).every(
    ([field, text]) => String(address[field as keyof Content] ?? '').trim() === text.trim(),
  );

/** Makes one address, however often she has to send it: an earlier try may have made it without an answer. */
export function useCreateAddressMutation(onSuccess?: () => void) {
  const { queryClient } = useQueryClient();
  const forgetInvoices = useForgetInvoices();
  const sent = useRef<Content[]>([]);
  return useFetchApiMutation({
    async mutationFn({ address, checkoutId }: NewAddress) {
      const known = sent.current.length
        ? await readBeforeWrite<ShopAddress[]>(URLS.ADDRESS_LIST, { keepsNull: true })
        : [];
      const made = known.find((one) => sent.current.some((content) => says(content)(one)));
      sent.current.push(address);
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
