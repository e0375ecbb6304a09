import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { act, renderHook, waitFor } from '@testing-library/react';
import { SaleorFetchApi } from '../client';
import { useCheckout } from './useCheckout';
import { useProductMaxCountPurchase } from './useProductMaxCountPurchase';

type Amounts = { quantity?: number; inStock?: number; available?: number | null; limit?: number };

const amount = (value: number) => ({ net: { amount: value } });

const line = (id: string, { quantity = 1, inStock = 9, available = 9, limit }: Amounts = {}) => ({
  id,
  quantity,
  variant: {
    id: `variant of ${id}`,
    quantityInStock: inStock,
    quantityAvailable: available,
    quantityLimitPerCustomer: limit,
    product: { name: id },
    attributes: [{ values: [{ name: `colour of ${id}` }] }],
    pricing: { price: amount(80), priceUndiscounted: amount(100), discount: amount(20) },
  },
});
type Line = ReturnType<typeof line>;

/** A shop that holds a basket with these lines and gives the next answers in turn. */
function serve(lines: Line[], ...answers: object[]) {
  const sent: object[] = [];
  const toasts: string[] = [];
  GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));
  const node = { id: 'basket', voucherCode: 'SPRING', totalPrice: amount(1), lines };
  const post = async (_path: string, { variables }: { variables?: object }) => {
    if (!variables)
      return {
        data: { data: { me: { checkouts: { edges: [{ node: JSON.parse(JSON.stringify(node)) }] } } } },
      };
    sent.push(variables);
    return { data: { data: answers.shift() } };
  };
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;
  return { sent, toasts };
}

/** The same, with the basket on the screen. */
async function open(lines: Line[], ...answers: object[]) {
  const shop = serve(lines, ...answers);
  const { result } = renderHook(() => useCheckout(), { wrapper: QueryClientProvider });
  await waitFor(() => expect(result.current.data).toBeDefined());
  return { basket: () => result.current, ...shop };
}

const answer = (field: string, lines: Line[]) => ({
  [field]: { errors: [], checkout: { totalPrice: amount(2), lines } },
});

test('an answer brings the whole list, in its own order', async () => {
  const [first, second, third] = [line('first'), line('second'), line('third')];
  const { basket } = await open([first, second, third], answer('checkoutLinesAdd', [third, first]));
  await act(() => basket().add('first'));
  expect(basket().data).toMatchObject({ voucherCode: 'SPRING', totalPrice: amount(2) });
  expect(basket().data?.lines).toEqual([third, first]);
});

const excessive = line('cream', { quantity: 5, available: 3, limit: 2 });
const LESS = 'موجودی cream کاهش یافته و از سبد شما کاسته شد.';
const EDIT = 'سبد خرید شما نیاز به ویرایش دارد';

test.each<[string, Line[], boolean, string[], number[], number | undefined]>([
  ['all is there', [line('soap', { quantity: 2 })], true, [], [], 160],
  ['more than there is', [excessive], false, [LESS], [-1], 0],
  ['one line without stock', [excessive, line('soap', { inStock: 0, available: 0 })], false, [EDIT], [], 0],
  ['an unknown stock', [line('soap', { quantity: 20, available: null })], true, [], [], 1600],
  ['an empty basket', [], true, [], [], 0],
])('the check of the lines: %s', async (_case, lines, isBuyable, told, sentQuantities, price) => {
  const { basket, sent, toasts } = await open(lines, answer('checkoutLinesAdd', lines));
  expect(basket().productPrices).toBe(price);
  await act(async () => expect(await basket().checkLinesAvailability(true)).toBe(isBuyable));
  expect(toasts).toEqual(told);
  expect(sent).toEqual(
    sentQuantities.map((quantity) => ({
      checkoutId: 'basket',
      channel: 'irr',
      line: { variantId: 'variant of cream', quantity },
    })),
  );
});

test('what is not in the basket is not changed', async () => {
  const { basket, sent, toasts } = await open([line('soap')]);
  for (const change of [basket().add, basket().remove])
    await expect(change('cream')).rejects.toThrow('line was not found in checkout');
  expect([sent, toasts]).toEqual([[], []]);
});

test('a press reads the basket where nobody has', async () => {
  const soap = line('soap');
  const { sent } = serve([], answer('checkoutLinesAdd', [soap]));
  const { result } = renderHook(() => useCheckout(false), { wrapper: QueryClientProvider });
  await act(() => result.current.add({ variantId: soap.variant.id, quantity: 1 }));
  expect(sent).toMatchObject([{ checkoutId: 'basket' }]);
  expect(result.current.data?.lines).toEqual([soap]);
});

test('after a refusal the basket is as the shop has it', async () => {
  const lines = [line('soap'), line('cream')];
  const gone = { errors: [{ message: 'این کالا پیدا نشد.' }], checkout: null };
  const { basket, toasts } = await open(lines, { checkoutLinesDelete: gone });
  // Another device was faster.
  lines.shift();
  await act(() => expect(basket().purge('soap')).rejects.toThrow());
  await waitFor(() => expect(basket().data?.lines).toEqual([line('cream')]));
  expect(toasts).toEqual(['این کالا پیدا نشد.']);
});

test.each([
  [undefined, undefined, 10],
  [5, 3, 3],
  [0, 3, 0],
  [2, null, 2],
])('with a limit of %s and a stock of %s she may take %s', (limit, stock, most) => {
  const variant = { quantityLimitPerCustomer: limit, quantityInStock: stock };
  expect(useProductMaxCountPurchase(variant).maxCountCanPurchase).toBe(most);
});
