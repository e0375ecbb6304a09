import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { getErrorText } from '../errors/getErrorText';
import { mergeIntoRecord } from '../query/mergeIntoRecord';
import { takePrefetchedOrFetchPath } from '../query/prefetch';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { ShopAddress } from './addresses';
import { useResetInvoices } from './invoice';

/** A shipping method that the shop offers for a basket. */
export type CheckoutShippingMethod = {
  id: Id;
  /** In toman. 0 means free delivery. */
  price?: number | null;
  /** If false, the method is visible but can't be selected. */
  isActive: boolean;
  metadata: {
    title?: string | null;
    /** URL of an image, not the name of an icon. */
    iconPath?: string | null;
    /** The promised delivery time, as text ("service level agreement"). */
    sla?: string | null;
    textColor?: string | null;
    /** If this is `false`, the user must also select a time slot. If it is true or missing, no time slot is needed. */
    cutoff?: boolean | null;
  };
};

/** A basket's delivery: address, shipping methods and time slot. */
export type CheckoutShipping = {
  address?: ShopAddress | null;
  shippingMethods?: CheckoutShippingMethod[] | null;
  /** The selected time slot. The two texts are exactly the `start` and `end` of one `ShipmentTimeSlot`. */
  selectedStartTime?: string | null;
  selectedEndTime?: string | null;
  shippingPrice?: number | null;
};

/** Compare the times as text and don't reformat them: the same time in another format counts as another slot. */
export type ShipmentTimeSlot = { start: string; end: string };

const getShippingKey = (checkoutId: string) => [URLS.GET_CHECKOUT_ADDRESS(checkoutId)];

/**
 * Loads a basket's delivery data. `checkoutId` is the basket's id. Shows no toast for an error, because the page itself
 * shows it. An empty response counts as an error, too.
 */
export const useCheckoutShippingQuery = (checkoutId = '', enabled = true) =>
  useFetchApiQuery<CheckoutShipping>({
    queryKey: getShippingKey(checkoutId),
    async queryFn({ queryKey: [path] }) {
      const response = await takePrefetchedOrFetchPath<CheckoutShipping>(path);
      if (!response.data) throw new Error(getErrorText('SERVER_ERROR'));
      return response;
    },
    enabled: enabled && Boolean(checkoutId),
    silent: true,
  });

export function useInvalidateCheckoutShipping(checkoutId = '') {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: getShippingKey(checkoutId) }) };
}

/** Merges a response of the shop, or a part of the delivery data, into the cached delivery data of a basket. */
export function useUpdateCachedShipping() {
  const { queryClient, setQueryData } = useQueryClient();
  return async (checkoutId: string, changes?: Partial<CheckoutShipping> | null) => {
    if (!changes) return;
    const queryKey = getShippingKey(checkoutId);
    // A fetch that is already running may return data from before the user's change. Cancel it and start again
    // afterwards.
    const wasFetching = queryClient.getQueryState(queryKey)?.fetchStatus === 'fetching';
    if (wasFetching) await queryClient.cancelQueries({ queryKey });
    setQueryData<CheckoutShipping>(queryKey, (shipping) => mergeIntoRecord(shipping, changes));
    if (wasFetching) queryClient.invalidateQueries({ queryKey });
  };
}

export function useUpdateCheckoutShipping(checkoutId = '') {
  const updateCachedShipping = useUpdateCachedShipping();
  return {
    callback: (changes?: Partial<CheckoutShipping> | null) => updateCachedShipping(checkoutId, changes),
  };
}

/** Loads the free time slots of a shipping method. Always refetched, because other customers book slots, too. */
export const useShipmentTimeListQuery = (
  checkoutId = '',
  shippingMethodId: Id = '',
  enabled = true,
  silent = false,
) =>
  useFetchApiQuery<ShipmentTimeSlot[]>({
    queryKey: [URLS.TIME_SLOTS, String(shippingMethodId), checkoutId],
    requiresList: true,
    queryFn: () => FetchApi.instance.get(URLS.TIME_SLOTS, { params: { shippingMethodId, checkoutId } }),
    enabled: enabled && Boolean(checkoutId && shippingMethodId),
    silent,
    staleTime: 0,
  });

type ShippingResponse = ApiResponse<Partial<CheckoutShipping>>;
type SlotSelection = { checkoutId: string; shippingMethodId: Id; startTime: string; endTime: string };

/**
 * Selects a time slot for a delivery. After an error, the slots are refetched, because the selected one may be fully
 * booked.
 */
export function useShipmentTimeMutation(onSuccess?: (response: ShippingResponse) => void) {
  const { queryClient } = useQueryClient();
  const updateCachedShipping = useUpdateCachedShipping();
  return useFetchApiMutation({
    queriesToRefetch: [[URLS.TIME_SLOTS]],
    refetchesOnlyOnError: true,
    mutationFn: (selection: SlotSelection) =>
      FetchApi.instance.post<Partial<CheckoutShipping>>(URLS.TIME_SLOTS, selection, { keepNullValues: true }),
    async onSuccess(response, { checkoutId }) {
      await updateCachedShipping(checkoutId, response.data);
      onSuccess?.(response);
    },
    onError: (_error, { checkoutId }) =>
      queryClient.invalidateQueries({ queryKey: getShippingKey(checkoutId) }),
  });
}

export function useUnsetShipmentTimeMutation(onSuccess?: (response: ShippingResponse) => void) {
  const updateCachedShipping = useUpdateCachedShipping();
  return useFetchApiMutation({
    mutationFn: (basket: { checkoutId: string }) =>
      FetchApi.instance.put<Partial<CheckoutShipping>>(URLS.TIME_SLOTS, basket, { keepNullValues: true }),
    async onSuccess(response, { checkoutId }) {
      await updateCachedShipping(checkoutId, response.data);
      onSuccess?.(response);
    },
  });
}

type ShippingMethodSelection = { shippingMethodId: Id; checkoutId: string };
type ShippingMethodCallbacks = {
  onSuccess?: (response: ApiResponse<unknown>, selection: ShippingMethodSelection) => void;
  onError?: (error: unknown, selection: ShippingMethodSelection) => void;
};

/**
 * Selects a shipping method. Because of `scope`, requests are sent one after the other. Otherwise an earlier choice
 * could reach the shop last and replace the latest one.
 */
export function useUpdateShippingMethodSelection({ onSuccess, onError }: ShippingMethodCallbacks = {}) {
  const { queryClient } = useQueryClient();
  const resetInvoices = useResetInvoices();
  return useFetchApiMutation({
    scope: { id: URLS.SET_SHIPPING_METHOD_SELECTION },
    mutationFn: (selection: ShippingMethodSelection) =>
      FetchApi.instance.post<object>(URLS.SET_SHIPPING_METHOD_SELECTION, selection),
    onSuccess,
    onError,
    onSettled(_response, _error, { checkoutId }) {
      resetInvoices(checkoutId);
      // Refetch the delivery data, because the selected time slot may not exist for the new method.
      queryClient.invalidateQueries({ queryKey: getShippingKey(checkoutId) });
    },
  });
}
