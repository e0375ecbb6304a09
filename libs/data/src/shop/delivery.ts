import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { getErrorText } from '../errors/getErrorText';
import { mergeIntoRecord } from '../query/mergeIntoRecord';
import { fetchPath } from '../query/prefetch';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { ShopAddress } from './addresses';
import { useResetInvoices } from './invoice';

/** A way in which a basket can reach its address. */
export type CheckoutShippingMethod = {
  id: Id;
  /** In toman; 0 is free. */
  price?: number | null;
  /** Off: it is shown and can't be chosen. */
  isActive: boolean;
  metadata: {
    title?: string | null;
    /** The address of a picture. */
    iconPath?: string | null;
    /** How soon it comes. */
    sla?: string | null;
    textColor?: string | null;
    /** Exactly `false`: she also chooses when it comes. */
    cutoff?: boolean | null;
  };
};

/** Where and when a basket comes. */
export type CheckoutShipping = {
  address?: ShopAddress | null;
  shippingMethods?: CheckoutShippingMethod[] | null;
  /** The slot that she chose, in the words of the list of slots. */
  selectedStartTime?: string | null;
  selectedEndTime?: string | null;
  shippingPrice?: number | null;
};

/** Times are told apart as texts: written anew they would be others. */
export type ShipmentTimeSlot = { start: string; end: string };

const keyOf = (checkoutId: string) => [URLS.GET_CHECKOUT_ADDRESS(checkoutId)];

/** A failure is the page's to show. An answer without a record is one. */
export const useCheckoutShippingQuery = (checkoutId = '', enabled = true) =>
  useFetchApiQuery<CheckoutShipping>({
    queryKey: keyOf(checkoutId),
    async queryFn({ queryKey: [path] }) {
      const reply = await fetchPath<CheckoutShipping>(path);
      if (!reply.data) throw new Error(getErrorText('SERVER_ERROR'));
      return reply;
    },
    enabled: enabled && checkoutId !== '',
    silent: true,
  });

export function useInvalidateCheckoutShipping(checkoutId = '') {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: keyOf(checkoutId) }) };
}

/** Writes what the shop has answered, or a part of it, into the delivery data that are cached for a basket. */
export function useMergeShipping() {
  const { queryClient, setQueryData } = useQueryClient();
  return async (checkoutId: string, patch?: Partial<CheckoutShipping> | null) => {
    if (!patch) return;
    const queryKey = keyOf(checkoutId);
    // What is being read now may be older than her choice.
    const isReading = queryClient.getQueryState(queryKey)?.fetchStatus === 'fetching';
    if (isReading) await queryClient.cancelQueries({ queryKey });
    setQueryData<CheckoutShipping>(queryKey, (shipping) => mergeIntoRecord(shipping, patch));
    if (isReading) queryClient.invalidateQueries({ queryKey });
  };
}

export function useUpdateCheckoutShipping(checkoutId = '') {
  const mergeShipping = useMergeShipping();
  return { callback: (patch?: Partial<CheckoutShipping> | null) => mergeShipping(checkoutId, patch) };
}

/** When a method can bring a basket. Slots fill up, so each look at them reads them again. */
export const useShipmentTimeListQuery = (
  checkoutId = '',
  shippingMethodId: Id = '',
  enabled = true,
  silent = false,
) =>
  useFetchApiQuery<ShipmentTimeSlot[]>({
    queryKey: [URLS.TIME_SLOTS, String(shippingMethodId), checkoutId],
    isList: true,
    queryFn: () => FetchApi.instance.get(URLS.TIME_SLOTS, { params: { shippingMethodId, checkoutId } }),
    enabled: enabled && checkoutId !== '' && shippingMethodId !== '',
    silent,
    staleTime: 0,
  });

type ShippingReply = ApiResponse<Partial<CheckoutShipping>>;
type SlotChoice = { checkoutId: string; shippingMethodId: Id; startTime: string; endTime: string };

/** Chooses when a basket comes. After a refusal the slots are refetched: the one that she wanted is gone. */
export function useShipmentTimeMutation(onSuccess?: (reply: ShippingReply) => void) {
  const { queryClient } = useQueryClient();
  const mergeShipping = useMergeShipping();
  return useFetchApiMutation({
    invalidates: [[URLS.TIME_SLOTS]],
    invalidatesOnlyOnError: true,
    mutationFn: (choice: SlotChoice) =>
      FetchApi.instance.post<Partial<CheckoutShipping>>(URLS.TIME_SLOTS, choice, { keepNullValues: true }),
    async onSuccess(reply, { checkoutId }) {
      await mergeShipping(checkoutId, reply.data);
      onSuccess?.(reply);
    },
    onError: (_failure, { checkoutId }) => queryClient.invalidateQueries({ queryKey: keyOf(checkoutId) }),
  });
}

/** Takes the chosen time back. */
export function useUnsetShipmentTimeMutation(onSuccess?: (reply: ShippingReply) => void) {
  const mergeShipping = useMergeShipping();
  return useFetchApiMutation({
    mutationFn: (basket: { checkoutId: string }) =>
      FetchApi.instance.put<Partial<CheckoutShipping>>(URLS.TIME_SLOTS, basket, { keepNullValues: true }),
    async onSuccess(reply, { checkoutId }) {
      await mergeShipping(checkoutId, reply.data);
      onSuccess?.(reply);
    },
  });
}

type MethodChoice = { shippingMethodId: Id; checkoutId: string };
type MethodOptions = {
  onSuccess?: (reply: ApiResponse<unknown>, choice: MethodChoice) => void;
  onError?: (failure: unknown, choice: MethodChoice) => void;
};

/** Chooses how a basket comes. One choice waits for the other: the last one must also be the last for the shop. */
export function useUpdateShippingMethodSelection({ onSuccess, onError }: MethodOptions = {}) {
  const { queryClient } = useQueryClient();
  const forgetInvoices = useResetInvoices();
  return useFetchApiMutation({
    scope: { id: URLS.SET_SHIPPING_METHOD_SELECTION },
    mutationFn: (choice: MethodChoice) =>
      FetchApi.instance.post<object>(URLS.SET_SHIPPING_METHOD_SELECTION, choice),
    onSuccess,
    onError,
    onSettled(_reply, _failure, { checkoutId }) {
      forgetInvoices(checkoutId);
      // Another method may come at other times.
      queryClient.invalidateQueries({ queryKey: keyOf(checkoutId) });
    },
  });
}
