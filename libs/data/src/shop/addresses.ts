import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { fetchLatest } from '../query/fetchLatest';
import { validateRecord } from '../query/pages';
import type { ApiResponse, QueryKey } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { type CheckoutShipping, useUpdateCachedShipping } from './delivery';
import { useResetInvoices } from './invoice';

/** A delivery address with its recipient. */
export type ShopAddress = {
  id: Id;
  firstName: string;
  lastName: string;
  /** The name that the map service returns. Often starts with "استان " ("province of"). */
  province: string;
  city: string;
  fullAddress: string;
  /** House number. */
  plaque: string;
  /** Apartment number. */
  unit: string;
  /** May be empty for addresses in Tehran. */
  postalCode: string;
  phone: string;
  /** In decimal degrees, like `longitude`. */
  latitude: string;
  longitude: string;
};

export const ADDRESS_LIST_KEY = [URLS.ADDRESS_LIST];
export const LATEST_ADDRESS_KEY = [URLS.LATEST_ADDRESS];
const getAddressKey = (id: Id) => [URLS.GET_ADDRESS(id)];

export const useAddressListQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<ShopAddress[]>({ queryKey: ADDRESS_LIST_KEY, requiresList: true, enabled, silent });

export function useInvalidateAddressList() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: ADDRESS_LIST_KEY }) };
}

/**
 * Loads a complete address, including fields that no screen shows. `keepNullValues` keeps its null fields, because the
 * record is sent back as a whole.
 */
export const useAddressDetailQuery = (
  id: Id = '',
  enabled = true,
  onSuccess?: (response: ApiResponse<ShopAddress>) => void,
) =>
  useFetchApiQuery<ShopAddress>({
    queryKey: getAddressKey(id),
    queryFn: async ({ queryKey: [path] }) =>
      validateRecord(await FetchApi.instance.get<ShopAddress>(path, { keepNullValues: true })),
    enabled: enabled && Boolean(id),
    onSuccess,
  });

export function useInvalidateAddressDetail(id: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: getAddressKey(id) }) };
}

/** Loads the address that the user has used last. */
export const useLatestAddressQuery = (enabled = true) =>
  useFetchApiQuery<ShopAddress>({ queryKey: LATEST_ADDRESS_KEY, enabled });

export function useInvalidateLatestAddress() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: LATEST_ADDRESS_KEY }) };
}

type CachedQuery = { queryKey: QueryKey; state: { data?: unknown } };

const isDeliveryQueryFor =
  (id: Id) =>
  ({ state }: CachedQuery) => {
    const address = (state.data as ApiResponse<CheckoutShipping | undefined> | undefined)?.data?.address;
    return address?.id !== undefined && String(address.id) === String(id);
  };
const isInvoiceQuery = ({ queryKey: [path] }: CachedQuery) =>
  /\/checkouts\/[^/]+\/invoice\/$/.test(String(path));

/**
 * Refetches everything that depends on an address: the address itself, deliveries to it, and invoices, because they
 * include the delivery price.
 */
function useRefetchAddressDependents() {
  const { queryClient } = useQueryClient();
  return (id: Id) => {
    queryClient.invalidateQueries({ queryKey: getAddressKey(id) });
    if (!queryClient.getQueryCache().findAll({ predicate: isDeliveryQueryFor(id) }).length) return;
    queryClient.invalidateQueries({ predicate: isDeliveryQueryFor(id) });
    queryClient.resetQueries({ predicate: isInvoiceQuery });
  };
}

/** For all mutations that change or delete an existing address. */
export function useAddressChangeMutation<Variables extends { id: Id }>(
  mutationFn: (variables: Variables) => Promise<ApiResponse<unknown>>,
  onSuccess?: () => void,
) {
  const refetchAddressDependents = useRefetchAddressDependents();
  return useFetchApiMutation({
    mutationFn,
    queriesToRefetch: [ADDRESS_LIST_KEY, LATEST_ADDRESS_KEY],
    onSuccess,
    onSettled: (_response, _error, { id }) => refetchAddressDependents(id),
  });
}

type AddressEdit = {
  id: Id;
  /**
   * Applies the user's changes to the latest record from the server. Fields that the form doesn't know must be sent
   * back unchanged, because the request replaces the whole record.
   */
  edit: (storedAddress: ShopAddress) => ShopAddress;
};

/** Reads the latest record of an address, applies the user's changes to it and saves it. */
export const useEditLatestAddressMutation = (onSuccess?: () => void) =>
  useAddressChangeMutation(async ({ id, edit }: AddressEdit) => {
    const storedAddress = await fetchLatest<ShopAddress>(URLS.GET_ADDRESS(id), {
      requiredField: 'id',
      keepNullValues: true,
    });
    return FetchApi.instance.put(URLS.UPDATE_ADDRESS(id), edit(storedAddress));
  }, onSuccess);

export const useDeleteAddressMutation = (onSuccess?: () => void) =>
  useAddressChangeMutation(
    ({ id }: { id: Id }) => FetchApi.instance.delete(URLS.DELETE_ADDRESS(id)),
    onSuccess,
  );

/** `checkoutId` is the id of the basket that should be delivered to the address. */
type AddressSelection = { addressId: Id; checkoutId: string };

/** Selects the address for a basket's delivery. When the mutation ends, the cached delivery data contains it. */
export function useSetAddressMutation() {
  const { queryClient } = useQueryClient();
  const updateCachedShipping = useUpdateCachedShipping();
  const resetInvoices = useResetInvoices();
  return useFetchApiMutation({
    mutationFn: ({ addressId, checkoutId }: AddressSelection) =>
      FetchApi.instance.post<Partial<CheckoutShipping>>(
        URLS.SET_ADDRESS,
        { address: String(addressId), checkoutId },
        { keepNullValues: true },
      ),
    onSuccess: ({ data }, { checkoutId }) => updateCachedShipping(checkoutId, data),
    onError(_error, { checkoutId }) {
      // The address may have been deleted on another device. Refetch the list, so that the user sees which addresses
      // are left.
      queryClient.invalidateQueries({ queryKey: ADDRESS_LIST_KEY });
      queryClient.invalidateQueries({ queryKey: [URLS.GET_CHECKOUT_ADDRESS(checkoutId)] });
    },
    onSettled: (_response, _error, { checkoutId }) => void resetInvoices(checkoutId),
  });
}
