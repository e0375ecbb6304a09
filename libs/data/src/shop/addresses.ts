import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { Reply } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

/** A door to deliver to, with whoever opens it. */
export type ShopAddress = {
  id: Id;
  firstName: string;
  lastName: string;
  /** As the map names it, often with a leading "استان ". */
  province: string;
  city: string;
  fullAddress: string;
  plaque: string;
  unit: string;
  /** May be empty in Tehran. */
  postalCode: string;
  phone: string;
  /** Decimal degrees. */
  latitude: string;
  longitude: string;
};

const LIST = [URLS.ADDRESS_LIST];
const LATEST = [URLS.LATEST_ADDRESS];
const keyOf = (id: Id) => [URLS.GET_ADDRESS(id)];

export const useAddressListQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<ShopAddress[]>({ queryKey: LIST, enabled, silent });

export function useInvalidateAddressList() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: LIST }) };
}

/** Also holds what the server keeps with an address and no screen shows. */
export const useAddressDetailQuery = (
  id: Id = '',
  enabled = true,
  onSuccess?: (reply: Reply<ShopAddress>) => void,
) => useFetchApiQuery<ShopAddress>({ queryKey: keyOf(id), enabled: enabled && String(id) !== '', onSuccess });

export function useInvalidateAddressDetail(id: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: keyOf(id) }) };
}

/** The address that was used last. */
export const useLatestAddressQuery = (enabled = true) =>
  useFetchApiQuery<ShopAddress>({ queryKey: LATEST, enabled });

export function useInvalidateLatestAddress() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: LATEST }) };
}

/** Makes stale what shows an address: its own record, and every delivery that goes there. */
function useRefreshAddress() {
  const { queryClient } = useQueryClient();
  return (id: Id) => {
    queryClient.invalidateQueries({ queryKey: keyOf(id) });
    queryClient.invalidateQueries({
      predicate({ state }) {
        const delivery = (state.data as Reply<{ address?: { id?: Id } | null }> | undefined)?.data;
        return delivery?.address?.id !== undefined && String(delivery.address.id) === String(id);
      },
    });
  };
}

type NewAddress = {
  address: Omit<ShopAddress, 'id'>;
  /** The basket that is to go there. */
  checkoutId?: string;
};

export function useCreateAddressMutation(onSuccess?: () => void) {
  const { queryClient } = useQueryClient();
  return useFetchApiMutation({
    mutationFn: ({ address, checkoutId }: NewAddress) =>
      FetchApi.instance.post(URLS.CREATE_ADDRESS, { ...address, checkoutId }),
    changes: [LIST, LATEST],
    onSuccess,
    onSettled(_reply, _failure, { checkoutId }) {
      if (checkoutId) queryClient.invalidateQueries({ queryKey: [URLS.GET_CHECKOUT_ADDRESS(checkoutId)] });
    },
  });
}

/** Replaces the whole record: what the form doesn't know goes back as it came. */
export function useUpdateAddressMutation(onSuccess?: () => void) {
  const refresh = useRefreshAddress();
  return useFetchApiMutation({
    mutationFn: (address: ShopAddress) => FetchApi.instance.put(URLS.UPDATE_ADDRESS(address.id), address),
    changes: [LIST, LATEST],
    onSuccess,
    onSettled: (_reply, _failure, { id }) => refresh(id),
  });
}

export function useDeleteAddressMutation(onSuccess?: () => void) {
  const refresh = useRefreshAddress();
  return useFetchApiMutation({
    mutationFn: ({ id }: { id: Id }) => FetchApi.instance.delete(URLS.DELETE_ADDRESS(id)),
    changes: [LIST, LATEST],
    onSuccess,
    onSettled: (_reply, _failure, { id }) => refresh(id),
  });
}
