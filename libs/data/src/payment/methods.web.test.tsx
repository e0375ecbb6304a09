import { act, renderHook } from '@testing-library/react';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { usePaymentMethodsQuery } from './hooksForOtherPrograms';
import { usePaymentMethodsForInvoice } from './methods';

const get = jest.fn(async (_path: string, _options: { params: object }) => ({ data: [] }));
const getRequestedAmounts = () =>
  get.mock.calls.map(([, { params }]) => (params as { originalAmount: number }).originalAmount);

beforeEach(() => {
  get.mockClear();
  Object.assign(FetchApi, { instance: { get } });
});

test('payment methods are requested as soon as the original amount is known, and refetched on demand', async () => {
  const { result, rerender } = renderHook(
    ({ amount }: { amount?: number }) => usePaymentMethodsQuery('R1', 'telehealth', 5, amount),
    { wrapper: QueryClientProvider, initialProps: {} },
  );
  await act(async () => {});
  expect(get).not.toHaveBeenCalled();
  await act(async () => rerender({ amount: 100 }));
  const params = { orderCode: 'R1', service: 'telehealth', discountAmount: 5, originalAmount: 100 };
  expect(get.mock.calls).toEqual([['payment/v1/payment-methods/', { params }]]);

  await act(async () => rerender({ amount: 80 }));
  await act(async () => void result.current.refetch());
  expect(getRequestedAmounts()).toEqual([100, 80]);
});

test('the payment methods for an invoice are refetched when its amount has changed', async () => {
  const createInvoice = (originalAmount: number) => ({
    data: { items: [], payableAmount: 0, discountAmount: 0, originalAmount },
    isLoading: false,
  });
  const { rerender } = renderHook(
    ({ amount }) => usePaymentMethodsForInvoice('R1', 'telehealth', createInvoice(amount)),
    { wrapper: QueryClientProvider, initialProps: { amount: 100 } },
  );
  await act(async () => {});
  await act(async () => rerender({ amount: 80 }));
  expect(getRequestedAmounts()).toEqual([100, 80]);
});
