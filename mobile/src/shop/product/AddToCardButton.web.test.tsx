/*
 * Checks that a basket change re-renders just the button of the product concerned. A fake `post`
 * answers both the basket query and the add mutation, so the buttons and their hooks run without a
 * server. A `Profiler` around each button records its renders in `renderedIds`, and `Basket`
 * prints the line count that the test waits for.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen } from '@testing-library/react';
import { Profiler } from 'react';
import { AddToCardButton } from './AddToCardButton';

const PRODUCTS = ['soap', 'cream'].map((id) => ({
  id,
  name: id,
  variants: [{ id: `${id}-1`, name: '', quantityInStock: 9, attributes: [] }],
}));

const renderedIds: string[] = [];

function Basket() {
  const { data } = useCheckout();
  return <output>{data ? `${data.lines.length} lines` : ''}</output>;
}

test('adding a product to the basket re-renders only the button of that product', async () => {
  const lines = [{ id: 'line', quantity: 2, variant: { id: 'soap-1', product: { id: 'soap' } } }];
  const addedLine = { id: 'new', quantity: 1, variant: { id: 'cream-1', product: { id: 'cream' } } };
  const checkout = { id: 'basket', lines };
  // Variables mark the add mutation; a request without them gets the basket. The JSON round trip
  // gives the soap line a new identity, as a real response would, so its button can't stay idle
  // merely because the object is the same.
  const post = async (_path: string, { variables }: { variables?: object }) => ({
    data: {
      data: variables
        ? {
            checkoutLinesAdd: {
              errors: [],
              checkout: { lines: JSON.parse(JSON.stringify([...lines, addedLine])) },
            },
          }
        : { me: { checkouts: { edges: [{ node: checkout }] } } },
    },
  });
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;
  render(
    <QueryClientProvider>
      <ThemeProvider>
        <Basket />
        {PRODUCTS.map((product) => (
          <Profiler key={product.id} id={product.id} onRender={(id) => renderedIds.push(id)}>
            <AddToCardButton {...product} />
          </Profiler>
        ))}
      </ThemeProvider>
    </QueryClientProvider>,
  );
  await screen.findByText('1 lines');
  // Drops the renders of mounting and loading, which involve both products.
  renderedIds.length = 0;
  fireEvent.click(screen.getByRole('button', { name: /افزودن cream/ }));
  await screen.findByText('2 lines');
  expect(screen.getAllByRole('group')).toHaveLength(2);
  expect(new Set(renderedIds)).toEqual(new Set(['cream']));
});
