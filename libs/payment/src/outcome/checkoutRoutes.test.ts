import { removeCheckoutRoutes, replaceCheckoutWithResult } from './checkoutRoutes';

test.each([
  ['removes both checkout screens', 'MainTab Basket Shipping Payment', 'MainTab Result'],
  ['keeps a product below the checkout', 'MainTab ProductPDP Shipping Payment', 'MainTab ProductPDP Result'],
  ['keeps a chat above the payment', 'MainTab Basket Shipping Payment Chat', 'MainTab Result Chat'],
  ['removes a basket two screens below the payment', 'Basket MainTab Payment', 'MainTab Result'],
  [
    'keeps checkout screens at other positions',
    'Shipping Basket Payment Basket',
    'Shipping Basket Result Basket',
  ],
  ['changes nothing without a payment screen', 'MainTab Basket Chat', 'MainTab Basket Chat'],
])('replacing the payment screen with the result %s', (_case, before, after) => {
  const routes = before.split(' ').map((name) => ({ key: name, name }));
  const newRoutes = replaceCheckoutWithResult(routes, 'Payment', { key: 'Result', name: 'Result' });
  expect(newRoutes.map(({ name }) => name).join(' ')).toBe(after);
});

test.each([
  ['MainTab Basket Shipping', 'MainTab'],
  ['MainTab Basket Chat', 'MainTab Basket Chat'],
  ['Basket', ''],
])('removing the checkout screens at the top of "%s" leaves "%s"', (before, after) => {
  const routes = before.split(' ').map((name) => ({ name }));
  expect(
    removeCheckoutRoutes(routes)
      .map(({ name }) => name)
      .join(' '),
  ).toBe(after);
});
