import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { validateRecord } from '../query/pages';
import { readBeforeWrite } from '../query/readBeforeWrite';
import type { ApiResponse, QueryKey } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { type CheckoutShipping, useMergeShipping } from './delivery';
import { useResetInvoices } from './invoice';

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

export const ADDRESS_LIST_KEY = [URLS.ADDRESS_LIST];
export const LATEST_ADDRESS_KEY = [URLS.LATEST_ADDRESS];
const keyOf = (id: Id) => [URLS.GET_ADDRESS(id)];

export const useAddressListQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<ShopAddress[]>({ queryKey: ADDRESS_LIST_KEY, isList: true, enabled, silent });

export function useInvalidateAddressList() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: ADDRESS_LIST_KEY }) };
}

/** Also holds what the server keeps with an address and no screen shows. */
export const useAddressDetailQuery = (
  id: Id = '',
  enabled = true,
  onSuccess?: (reply: ApiResponse<ShopAddress>) => void,
) =>
  useFetchApiQuery<ShopAddress>({
    queryKey: keyOf(id),
    queryFn: async ({ queryKey: [path] }) =>
      validateRecord(await FetchApi.instance.get<ShopAddress>(path, { keepNullValues: true })),
    enabled: enabled && String(id) !== '',
    onSuccess,
  });

export function useInvalidateAddressDetail(id: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: keyOf(id) }) };
}

/** The address that was used last. */
export const useLatestAddressQuery = (enabled = true) =>
  useFetchApiQuery<ShopAddress>({ queryKey: LATEST_ADDRESS_KEY, enabled });

export function useInvalidateLatestAddress() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: LATEST_ADDRESS_KEY }) };
}

type Cached = { queryKey: QueryKey; state: { data?: unknown } };

const goesTo =
  (id: Id) =>
  ({ state }: Cached) => {
    const address = (state.data as ApiResponse<CheckoutShipping | undefined> | undefined)?.data?.address;
    return address?.id !== undefined && String(address.id) === String(id);
  };
const isInvoice = ({ queryKey: [path] }: Cached) => /\/checkouts\/[^/]+\/invoice\/$/.test(String(path));

/** Makes stale what shows an address: its own record, and a delivery that goes there, with its price. */
function useRefreshAddress() {
  const { queryClient } = useQueryClient();
  return (id: Id) => {
    queryClient.invalidateQueries({ queryKey: keyOf(id) });
    if (!queryClient.getQueryCache().findAll({ predicate: goesTo(id) }).length) return;
    queryClient.invalidateQueries({ predicate: goesTo(id) });
    queryClient.resetQueries({ predicate: isInvoice });
  };
}

type Edit = {
  id: Id;
  /** Lays her changes over the record that the server has by now. What no form knows goes back as it came. */
  edit: (stored: ShopAddress) => ShopAddress;
};

export function useUpdateAddressMutation(onSuccess?: () => void) {
  const refresh = useRefreshAddress();
  return useFetchApiMutation({
    async mutationFn({ id, edit }: Edit) {
      const stored = await readBeforeWrite<ShopAddress>(URLS.GET_ADDRESS(id), {
        requiredField: 'id',
        keepNullValues: true,
      });
      return FetchApi.instance.put(URLS.UPDATE_ADDRESS(id), edit(stored));
    },
    invalidates: [ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY],
    onSuccess,
    onSettled: (_reply, _failure, { id }) => refresh(id),
  });
}

export function useDeleteAddressMutation(onSuccess?: () => void) {
  const refresh = useRefreshAddress();
  return useFetchApiMutation({
    mutationFn: ({ id }: { id: Id }) => FetchApi.instance.delete(URLS.DELETE_ADDRESS(id)),
    invalidates: [ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY],
    onSuccess,
    onSettled: (_reply, _failure, { id }) => refresh(id),
  });
}

type Destination = { addressId: Id; checkoutId: string };

/** Sends a basket to an address. Its delivery data say so when this has ended. */
export function useSetAddressMutation() {
  const { queryClient } = useQueryClient();
  const mergeShipping = useMergeShipping();
  const forgetInvoices = useResetInvoices();
  return useFetchApiMutation({
    mutationFn: ({ addressId, checkoutId }: Destination) =>
      FetchApi.instance.post<Partial<CheckoutShipping>>(
        URLS.SET_ADDRESS,
        { address: String(addressId), checkoutId },
        { keepNullValues: true },
      ),
    onSuccess: ({ data }, { checkoutId }) => mergeShipping(checkoutId, data),
    onError(_failure, { checkoutId }) {
      // Another device may have deleted it.
      queryClient.invalidateQueries({ queryKey: ADDRESS_LIST_KEY });
      queryClient.invalidateQueries({ queryKey: [URLS.GET_CHECKOUT_ADDRESS(checkoutId)] });
    },
    onSettled: (_reply, _failure, { checkoutId }) => void forgetInvoices(checkoutId),
  });
}
