import { removeCheckoutRoutes, replaceCheckoutRoutes } from './checkoutRoutes';

test.each([
  ['both steps', 'MainTab Basket Shipping Payment', 'MainTab Result'],
  ['a basket by link', 'MainTab ProductPDP Shipping Payment', 'MainTab ProductPDP Result'],
  ['a chat that she writes in', 'MainTab Basket Shipping Payment Chat', 'MainTab Result Chat'],
  ['a basket further down', 'Basket MainTab Payment', 'MainTab Result'],
  ['steps that lie elsewhere', 'Shipping Basket Payment Basket', 'Shipping Basket Result Basket'],
  ['a payment that she has left', 'MainTab Basket Chat', 'MainTab Basket Chat'],
])('the stack with %s', (_case, before, after) => {
  const routes = before.split(' ').map((name) => ({ key: name, name }));
  const stack = replaceCheckoutRoutes(routes, 'Payment', { key: 'Result', name: 'Result' });
  expect(stack.map(({ name }) => name).join(' ')).toBe(after);
});

test.each([
  ['MainTab Basket Shipping', 'MainTab'],
  ['MainTab Basket Chat', 'MainTab Basket Chat'],
  ['Basket', ''],
])('%s without the steps on top', (before, after) => {
  const routes = before.split(' ').map((name) => ({ name }));
  expect(
    removeCheckoutRoutes(routes)
      .map(({ name }) => name)
      .join(' '),
  ).toBe(after);
});
