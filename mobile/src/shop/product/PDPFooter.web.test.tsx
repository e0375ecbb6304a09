import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { PDPFooter } from './PDPFooter';

const amount = (value: number) => ({ net: { amount: value } });

type Case = {
  stock: number;
  limit?: number;
  /** How many she has, and what the basket knows of the stock. */
  has?: number;
  stockInBasket?: number;
};

function Page(props: Pick<ComponentProps<typeof PDPFooter>, 'variant' | 'onAction'>) {
  const { data } = useCheckout();
  return data && <PDPFooter {...props} productId="product" name="Polish" />;
}

/** The footer over a basket that does what it is asked. */
async function open({ stock, limit, has = 0, stockInBasket = stock }: Case) {
  const variant = {
    id: 'red',
    name: 'red',
    quantityInStock: stock,
    quantityLimitPerCustomer: limit,
    attributes: [],
    pricing: { price: amount(80), priceUndiscounted: amount(100) },
  };
  let quantity = has;
  const linesOf = () =>
    quantity ? [{ id: 'line', quantity, variant: { ...variant, quantityInStock: stockInBasket } }] : [];
  const post = async (_path: string, { variables }: { variables?: { line?: { quantity: number } } }) => {
    if (!variables) {
      const node = { id: 'basket', lines: linesOf() };
      return { data: { data: { me: { checkouts: { edges: [{ node }] } } } } };
    }
    quantity = variables.line ? quantity + variables.line.quantity : 0;
    const payload = { errors: [], checkout: { lines: linesOf() } };
    return { data: { data: { checkoutLinesAdd: payload, checkoutLinesDelete: payload } } };
  };
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;

  const reported: string[] = [];
  render(
    <StateManagementProvider>
      <QueryClientProvider>
        <ThemeProvider>
          <Page variant={variant} onAction={(action) => reported.push(action)} />
        </ThemeProvider>
      </QueryClientProvider>
    </StateManagementProvider>,
  );
  const footer = await screen.findByTestId('productFooter');
  return { footer, reported, quantity: () => quantity };
}

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const isIdle = () => waitFor(() => expect(screen.queryByRole('progressbar')).toBeNull());

test.each<[string, Case, number]>([
  ['of many', { stock: 25, has: 3 }, 10],
  ['of few with a limit', { stock: 5, limit: 2, has: 1 }, 2],
  ['of fewer than the limit', { stock: 2, limit: 3, has: 1 }, 2],
  ['of none, while the basket still counts on some', { stock: 0, has: 2, stockInBasket: 25 }, 2],
])('%s she gets no more than there are for her', async (_name, given, most) => {
  const { footer, reported, quantity } = await open(given);
  expect(footer.textContent?.includes('ناموجود')).toBe(given.stock === 0);
  const press = async (name: string) => {
    const before = quantity();
    fireEvent.click(button(name));
    // The footer shows that it is busy a moment after the press.
    await waitFor(() => expect(quantity()).not.toBe(before));
    await isIdle();
  };
  while (!button('یکی بیشتر').disabled) await press('یکی بیشتر');
  expect(quantity()).toBe(most);
  await press('یکی کمتر');
  expect(quantity()).toBe(most - 1);
  expect(reported).toEqual([...Array(most - (given.has ?? 0)).fill('add'), 'remove']);
});

test('the first is confirmed, and the last can go', async () => {
  const { reported, quantity } = await open({ stock: 25 });
  fireEvent.click(button('افزودن'));
  expect(await screen.findByText('این کالا به سبد خرید اضافه شد')).toBeTruthy();
  expect(quantity()).toBe(1);
  fireEvent.click(button('ادامه خرید'));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  fireEvent.click(button('حذف'));
  await waitFor(() => expect(button('افزودن')).toBeTruthy());
  expect(reported).toEqual(['addFirst', 'remove']);
});

test('what has run out can only leave the basket', async () => {
  const { footer, reported } = await open({ stock: 0, has: 2 });
  expect(footer.textContent).toContain('ناموجود');
  expect(footer.textContent).toContain('این محصول ناموجود شده است');
  expect(screen.getAllByRole('button')).toHaveLength(1);
  fireEvent.click(button('حذف'));
  await waitFor(() => expect(button('موجود شد، خبرم کن')).toBeTruthy());
  expect(reported).toEqual(['purge']);
});
