import { act, renderHook, waitFor } from '@testing-library/react';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import {
  type CheckoutShipping,
  useCheckoutShippingQuery,
  useInvalidateCheckoutShipping,
  useShipmentTimeMutation,
  useUpdateCheckoutShipping,
} from './delivery';

const method = (id: number) => ({ id, isActive: true, metadata: {} });
const homeAddress = { id: 1, city: 'تهران', unit: '3' };
const DELIVERY_SLOT = {
  selectedStartTime: '2025-12-23T09:00:00+03:30',
  selectedEndTime: '2025-12-23T12:00:00+03:30',
};

const createShipping = (changes: object = {}) =>
  ({
    address: homeAddress,
    shippingMethods: [method(1), method(2)],
    ...changes,
  }) as unknown as CheckoutShipping;

async function renderDeliveryHooks(
  get: () => Promise<{ data: CheckoutShipping }>,
  post?: () => Promise<{ data: object }>,
) {
  Object.assign(FetchApi, { instance: { get, post } });
  const { result } = renderHook(
    () => ({
      query: useCheckoutShippingQuery('basket'),
      update: useUpdateCheckoutShipping('basket').callback,
      invalidate: useInvalidateCheckoutShipping('basket').invalidate,
      selectSlot: useShipmentTimeMutation().mutateAsync,
    }),
    { wrapper: QueryClientProvider },
  );
  await waitFor(() => expect(result.current.query.data).toBeDefined());
  return result;
}

test.each([
  [
    'a shorter list replaces the cached one',
    { shippingMethods: [method(2)] },
    createShipping({ shippingMethods: [method(2)] }),
  ],
  [
    'a part of the same address is merged into it',
    { address: { unit: '4' } },
    createShipping({ address: { ...homeAddress, unit: '4' } }),
  ],
  [
    'another address replaces the cached one',
    { address: { id: 2, city: 'کرج' } },
    createShipping({ address: { id: 2, city: 'کرج' } }),
  ],
  ['an undefined field changes nothing', { address: undefined }, createShipping()],
])('updating the cached delivery: %s', async (_title, patch, expected) => {
  const result = await renderDeliveryHooks(async () => ({ data: createShipping() }));
  await act(() => result.current.update(patch as Partial<CheckoutShipping>));
  expect(result.current.query.data).toEqual(expected);
});

test('null in a response removes the selected time slot from the cache', async () => {
  const result = await renderDeliveryHooks(
    async () => ({ data: createShipping(DELIVERY_SLOT) }),
    async () => ({ data: { selectedStartTime: null, selectedEndTime: null } }),
  );
  const selection = { checkoutId: 'basket', shippingMethodId: 1, startTime: '', endTime: '' };
  await act(() => result.current.selectSlot(selection));
  expect(result.current.query.data).toStrictEqual(createShipping());
});

test('a fetch that started before the user selected a time slot does not overwrite the selection', async () => {
  const fetchResponders: ((response: { data: CheckoutShipping }) => void)[] = [];
  const get = () => new Promise<{ data: CheckoutShipping }>((resolve) => fetchResponders.push(resolve));
  const rendering = renderDeliveryHooks(get, async () => ({ data: DELIVERY_SLOT }));
  await waitFor(() => expect(fetchResponders).toHaveLength(1));
  fetchResponders[0]?.({ data: createShipping() });
  const result = await rendering;

  act(() => {
    result.current.invalidate();
  });
  await waitFor(() => expect(fetchResponders).toHaveLength(2));
  const selection = { checkoutId: 'basket', shippingMethodId: 1, startTime: '', endTime: '' };
  await act(() => result.current.selectSlot(selection));
  await act(async () => fetchResponders[1]?.({ data: createShipping() }));
  expect(result.current.query.data).toEqual(createShipping(DELIVERY_SLOT));
  // The canceled fetch is repeated.
  expect(fetchResponders).toHaveLength(3);
});
