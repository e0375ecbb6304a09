/*
 * Runs the product footer against a simulated basket and checks which action it offers, how far
 * the quantity can go and what it reports. `renderFooter` keeps the quantity in a local variable;
 * its fake `post` changes that number and answers with lines built from it, so a press travels
 * through request and response back to the screen. The tests compare the screen with `getQuantity`
 * and `reportedActions`.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { PDPFooter } from './PDPFooter';

const createPrice = (amount: number) => ({ net: { amount } });

type Scenario = {
  stock: number;
  limitPerCustomer?: number;
  quantityInBasket?: number;
  /** The stock according to the basket's response. It can differ from the product's stock. */
  stockInBasket?: number;
};

/**
 * Holds the footer back until the basket has loaded, so finding `productFooter` also means that
 * the basket data is there.
 */
function Page(props: Pick<ComponentProps<typeof PDPFooter>, 'variant' | 'onAction'>) {
  const { data } = useCheckout();
  return data && <PDPFooter {...props} productId="product" name="Nail polish" />;
}

/** Renders the footer with a simulated shop server, which accepts every change of the basket. */
async function renderFooter({
  stock,
  limitPerCustomer,
  quantityInBasket = 0,
  stockInBasket = stock,
}: Scenario) {
  const variant = {
    id: 'red',
    name: 'red',
    quantityInStock: stock,
    quantityLimitPerCustomer: limitPerCustomer,
    attributes: [],
    pricing: { price: createPrice(80), priceUndiscounted: createPrice(100) },
  };
  let quantity = quantityInBasket;
  // An empty basket has no line, rather than a line with quantity 0. The line copies the product's
  // variant except for the stock, which lets the two sources disagree.
  const getLines = () =>
    quantity ? [{ id: 'line', quantity, variant: { ...variant, quantityInStock: stockInBasket } }] : [];
  const post = async (_path: string, { variables }: { variables?: { line?: { quantity: number } } }) => {
    if (!variables) {
      const checkout = { id: 'basket', lines: getLines() };
      return { data: { data: { me: { checkouts: { edges: [{ node: checkout }] } } } } };
    }
    // `line.quantity` is a difference, not a new total: with 3 in the basket, 1 gives 4 and -1
    // gives 2. Variables without a `line` are treated as the deletion of the whole line.
    quantity = variables.line ? quantity + variables.line.quantity : 0;
    const payload = { errors: [], checkout: { lines: getLines() } };
    // The payload is given under both mutation names, so `post` needn't know which one was sent.
    return { data: { data: { checkoutLinesAdd: payload, checkoutLinesDelete: payload } } };
  };
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;

  const reportedActions: string[] = [];
  render(
    <StateManagementProvider>
      <QueryClientProvider>
        <ThemeProvider>
          <Page variant={variant} onAction={(action) => reportedActions.push(action)} />
        </ThemeProvider>
      </QueryClientProvider>
    </StateManagementProvider>,
  );
  const footer = await screen.findByTestId('productFooter');
  // `getQuantity` is a function because a plain value would stay at the quantity of this moment.
  return { footer, reportedActions, getQuantity: () => quantity };
}

const getButton = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const waitUntilIdle = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());

// The last column is the expected maximum. In the first row, 3 units grow to 10 in 7 presses. In
// the last row the product has no stock, so the maximum is the 2 units already in the basket and
// the plus button is disabled from the start.
test.each<[string, Scenario, number]>([
  ['a large stock', { stock: 25, quantityInBasket: 3 }, 10],
  ['a limit below the stock', { stock: 5, limitPerCustomer: 2, quantityInBasket: 1 }, 2],
  ['a stock below the limit', { stock: 2, limitPerCustomer: 3, quantityInBasket: 1 }, 2],
  ['no stock, but old stock data in the basket', { stock: 0, quantityInBasket: 2, stockInBasket: 25 }, 2],
])(
  'with %s, the plus button is disabled at the highest allowed quantity',
  async (_name, scenario, maxQuantity) => {
    const { footer, reportedActions, getQuantity } = await renderFooter(scenario);
    // The sold-out text follows the product's stock: the last row shows it although the basket
    // still claims 25.
    expect(footer.textContent?.includes('ناموجود')).toBe(scenario.stock === 0);
    const press = async (name: string) => {
      const previousQuantity = getQuantity();
      fireEvent.click(getButton(name));
      // The spinner appears a moment after the press. Without this line, the test would continue before the change.
      await waitFor(() => expect(getQuantity()).not.toBe(previousQuantity));
      await waitUntilIdle();
    };
    while (!getButton('یکی بیشتر').disabled) await press('یکی بیشتر');
    expect(getQuantity()).toBe(maxQuantity);
    await press('یکی کمتر');
    expect(getQuantity()).toBe(maxQuantity - 1);
    // One report per press: starting at 3 with a maximum of 10, that is 7 times `add`, then
    // `remove`.
    expect(reportedActions).toEqual([
      ...Array(maxQuantity - (scenario.quantityInBasket ?? 0)).fill('add'),
      'remove',
    ]);
  },
);

test('adding the first unit shows a confirmation, and the last unit can be removed', async () => {
  const { reportedActions, getQuantity } = await renderFooter({ stock: 25 });
  fireEvent.click(getButton('افزودن'));
  expect(await screen.findByText('این کالا به سبد خرید اضافه شد')).toBeTruthy();
  expect(getQuantity()).toBe(1);
  fireEvent.click(getButton('ادامه خرید'));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  fireEvent.click(getButton('حذف'));
  await waitFor(() => expect(getButton('افزودن')).toBeTruthy());
  // The delete button of a line with one unit goes through `removeUnit`, hence `remove` and not
  // `purge`.
  expect(reportedActions).toEqual(['addFirst', 'remove']);
});

test('a sold-out product in the basket can only be removed', async () => {
  const { footer, reportedActions } = await renderFooter({ stock: 0, quantityInBasket: 2 });
  expect(footer.textContent).toContain('ناموجود');
  expect(footer.textContent).toContain('این محصول ناموجود شده است');
  // A single button rules out both the quantity selector and the reminder button while the line
  // exists.
  expect(screen.getAllByRole('button')).toHaveLength(1);
  fireEvent.click(getButton('حذف'));
  await waitFor(() => expect(getButton('موجود شد، خبرم کن')).toBeTruthy());
  // `purge` stands for deleting the line at once, here with both units.
  expect(reportedActions).toEqual(['purge']);
});
