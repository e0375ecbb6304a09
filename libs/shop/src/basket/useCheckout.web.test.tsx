/*
 * Runs the basket hooks against a fake shop: only the `post` function of the API client is
 * replaced, so queries, mutations, cache and toasts work together as in the app. Most tests load a
 * basket through `useCheckout`, call one of its actions, then compare the cached basket, the
 * variables that reached `post` and the toasts. Mutation answers are queued before the action
 * starts, so their order must match the order of the requests. The last test only checks a
 * calculation and needs no shop.
 */
import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { act, renderHook, waitFor } from '@testing-library/react';
import { SaleorFetchApi } from '../client';
import { useCheckout } from './useCheckout';
import { useProductMaxCountPurchase } from './useProductMaxCountPurchase';

type Amounts = { quantity?: number; inStock?: number; available?: number | null; limit?: number };

const createAmount = (value: number) => ({ net: { amount: value } });

/**
 * By default a line can be bought: one unit is wanted and nine exist. The defaults replace only
 * undefined, so `available: null` stays null and stands for an unknown stock.
 */
const createLine = (id: string, { quantity = 1, inStock = 9, available = 9, limit }: Amounts = {}) => ({
  id,
  quantity,
  variant: {
    id: `variant of ${id}`,
    quantityInStock: inStock,
    quantityAvailable: available,
    quantityLimitPerCustomer: limit,
    product: { name: id },
    attributes: [{ values: [{ name: `colour of ${id}` }] }],
    pricing: { price: createAmount(80), priceUndiscounted: createAmount(100), discount: createAmount(20) },
  },
});
type Line = ReturnType<typeof createLine>;

/** Mocks a shop server whose basket has these lines. Each mutation gets the next of `mutationResults`. */
function mockShop(lines: Line[], ...mutationResults: object[]) {
  const sentVariables: object[] = [];
  const toasts: string[] = [];
  GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));
  const checkout = { id: 'basket', voucherCode: 'SPRING', totalPrice: createAmount(1), lines };
  const post = async (_path: string, { variables }: { variables?: object }) => {
    // The basket query is recognised by its missing variables. Its answer is a deep copy, so
    // changes to the cached basket can't reach the mock's own data, while a test can still change
    // `lines` to alter the next fetch.
    if (!variables)
      return {
        data: { data: { me: { checkouts: { edges: [{ node: JSON.parse(JSON.stringify(checkout)) }] } } } },
      };
    // Recorded before the answer is chosen, so requests that the shop rejects are listed too.
    sentVariables.push(variables);
    return { data: { data: mutationResults.shift() } };
  };
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;
  return { sentVariables, toasts };
}

/** Calls `mockShop` and waits until `useCheckout` has loaded the basket. */
async function renderLoadedBasket(lines: Line[], ...mutationResults: object[]) {
  const shop = mockShop(lines, ...mutationResults);
  const { result } = renderHook(() => useCheckout(), { wrapper: QueryClientProvider });
  await waitFor(() => expect(result.current.data).toBeDefined());
  // `basket` is a function because each render replaces `result.current`; a stored value would go
  // stale.
  return { basket: () => result.current, ...shop };
}

/**
 * The total differs from the mock's first total of 1, and `voucherCode` is left out, so a test can
 * tell merged fields from kept ones.
 */
const createResponse = (field: string, lines: Line[]) => ({
  [field]: { errors: [], checkout: { totalPrice: createAmount(2), lines } },
});

test('the lines of a response replace all lines of the basket, in the order of the response', async () => {
  const [first, second, third] = [createLine('first'), createLine('second'), createLine('third')];
  const { basket } = await renderLoadedBasket(
    [first, second, third],
    createResponse('checkoutLinesAdd', [third, first]),
  );
  await act(() => basket().add('first'));
  expect(basket().data).toMatchObject({ voucherCode: 'SPRING', totalPrice: createAmount(2) });
  expect(basket().data?.lines).toEqual([third, first]);
});

/**
 * Five units exceed both the stock of 3 and the limit of 2. One check still removes a single unit,
 * and the line adds nothing to the price sum.
 */
const lineAboveLimit = createLine('cream', { quantity: 5, available: 3, limit: 2 });
const QUANTITY_REDUCED_TEXT = 'موجودی cream کاهش یافته و از سبد شما کاسته شد.';
const BASKET_NEEDS_EDIT_TEXT = 'سبد خرید شما نیاز به ویرایش دارد';

// The columns after the name are the lines, the expected result, the toasts, the sent quantities
// and the price sum. Two units at 80 give 160. A sold-out line stops the check before anything is
// reduced, so no quantity is sent there even though `cream` is above its limit.
test.each<[string, Line[], boolean, string[], number[], number | undefined]>([
  ['all lines available', [createLine('soap', { quantity: 2 })], true, [], [], 160],
  ['quantity above the stock', [lineAboveLimit], false, [QUANTITY_REDUCED_TEXT], [-1], 0],
  [
    'one line sold out',
    [lineAboveLimit, createLine('soap', { inStock: 0, available: 0 })],
    false,
    [BASKET_NEEDS_EDIT_TEXT],
    [],
    0,
  ],
  ['unknown stock', [createLine('soap', { quantity: 20, available: null })], true, [], [], 1600],
  ['empty basket', [], true, [], [], 0],
])(
  'checkLinesAvailability with %s',
  async (_case, lines, isBuyable, expectedToasts, sentQuantities, price) => {
    const { basket, sentVariables, toasts } = await renderLoadedBasket(
      lines,
      createResponse('checkoutLinesAdd', lines),
    );
    // Read before the check, because the check may send a mutation whose response changes the
    // cached lines.
    expect(basket().productPrices).toBe(price);
    await act(async () => expect(await basket().checkLinesAvailability(true)).toBe(isBuyable));
    expect(toasts).toEqual(expectedToasts);
    expect(sentVariables).toEqual(
      sentQuantities.map((quantity) => ({
        checkoutId: 'basket',
        channel: 'irr',
        line: { variantId: 'variant of cream', quantity },
      })),
    );
  },
);

test('changing a line that is not in the basket fails without a request', async () => {
  const { basket, sentVariables, toasts } = await renderLoadedBasket([createLine('soap')]);
  for (const change of [basket().add, basket().remove])
    await expect(change('cream')).rejects.toThrow('line was not found in checkout');
  expect([sentVariables, toasts]).toEqual([[], []]);
});

test('adding a product loads the basket first if it is not cached', async () => {
  const soap = createLine('soap');
  const { sentVariables } = mockShop([], createResponse('checkoutLinesAdd', [soap]));
  // With `false` the hook doesn't fetch by itself, so `add` has to load the basket to get the
  // checkout id.
  const { result } = renderHook(() => useCheckout(false), { wrapper: QueryClientProvider });
  await act(() => result.current.add({ variantId: soap.variant.id, quantity: 1 }));
  expect(sentVariables).toMatchObject([{ checkoutId: 'basket' }]);
  expect(result.current.data?.lines).toEqual([soap]);
});

test('after the shop rejects a change, the basket is refetched', async () => {
  const lines = [createLine('soap'), createLine('cream')];
  const notFoundResult = { errors: [{ message: 'این کالا پیدا نشد.' }], checkout: null };
  const { basket, toasts } = await renderLoadedBasket(lines, { checkoutLinesDelete: notFoundResult });
  // The user has already removed this line on another device.
  lines.shift();
  const { purge: removeLine } = basket();
  await act(() => expect(removeLine('soap')).rejects.toThrow());
  // The refetch isn't part of the rejected promise, so its result has to be awaited separately.
  await waitFor(() => expect(basket().data?.lines).toEqual([createLine('cream')]));
  expect(toasts).toEqual(['این کالا پیدا نشد.']);
});

// Without a limit the maximum is 10, a limit of 0 is kept as 0, and a missing stock doesn't
// restrict the limit.
test.each([
  [undefined, undefined, 10],
  [5, 3, 3],
  [0, 3, 0],
  [2, null, 2],
])('with a limit of %s and a stock of %s, the user may buy %s', (limit, stock, maxQuantity) => {
  const variant = { quantityLimitPerCustomer: limit, quantityInStock: stock };
  expect(useProductMaxCountPurchase(variant).maxCountCanPurchase).toBe(maxQuantity);
});
