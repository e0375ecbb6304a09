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
const home = { id: 1, city: 'تهران', unit: '3' };
const SLOT = { selectedStartTime: '2025-12-23T09:00:00+03:30', selectedEndTime: '2025-12-23T12:00:00+03:30' };

const shipping = (part: object = {}) =>
  ({ address: home, shippingMethods: [method(1), method(2)], ...part }) as unknown as CheckoutShipping;

async function open(get: () => Promise<{ data: CheckoutShipping }>, post?: () => Promise<{ data: object }>) {
  Object.assign(FetchApi, { instance: { get, post } });
  const { result } = renderHook(
    () => ({
      query: useCheckoutShippingQuery('basket'),
      update: useUpdateCheckoutShipping('basket').callback,
      invalidate: useInvalidateCheckoutShipping('basket').invalidate,
      choose: useShipmentTimeMutation().mutateAsync,
    }),
    { wrapper: QueryClientProvider },
  );
  await waitFor(() => expect(result.current.query.data).toBeDefined());
  return result;
}

test.each([
  ['a shorter list', { shippingMethods: [method(2)] }, shipping({ shippingMethods: [method(2)] })],
  ['a part of the address', { address: { unit: '4' } }, shipping({ address: { ...home, unit: '4' } })],
  ['another address', { address: { id: 2, city: 'کرج' } }, shipping({ address: { id: 2, city: 'کرج' } })],
  ['nothing new', { address: undefined }, shipping()],
])('%s is written into the delivery', async (_case, patch, expected) => {
  const result = await open(async () => ({ data: shipping() }));
  await act(() => result.current.update(patch as Partial<CheckoutShipping>));
  expect(result.current.query.data).toEqual(expected);
});

test('a time that the shop takes back is gone', async () => {
  const result = await open(
    async () => ({ data: shipping(SLOT) }),
    async () => ({ data: { selectedStartTime: null, selectedEndTime: null } }),
  );
  const choice = { checkoutId: 'basket', shippingMethodId: 1, startTime: '', endTime: '' };
  await act(() => result.current.choose(choice));
  expect(result.current.query.data).toStrictEqual(shipping());
});

test('what was being read when she chose a time is older than her choice', async () => {
  const answers: ((reply: { data: CheckoutShipping }) => void)[] = [];
  const get = () => new Promise<{ data: CheckoutShipping }>((answer) => answers.push(answer));
  const opening = open(get, async () => ({ data: SLOT }));
  await waitFor(() => expect(answers).toHaveLength(1));
  answers[0]?.({ data: shipping() });
  const result = await opening;

  act(() => {
    result.current.invalidate();
  });
  await waitFor(() => expect(answers).toHaveLength(2));
  const choice = { checkoutId: 'basket', shippingMethodId: 1, startTime: '', endTime: '' };
  await act(() => result.current.choose(choice));
  await act(async () => answers[1]?.({ data: shipping() }));
  expect(result.current.query.data).toEqual(shipping(SLOT));
  // It is made up for.
  expect(answers).toHaveLength(3);
});
