import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as documents from '@mirvela/shop/src/documents';
import { Controls } from '../../../controls.ts';
import { SEED_ACCOUNT } from '../../../world.ts';
import { type Basket, payBasket } from './basket.ts';
import { toGlobalId } from './ids.ts';
import { ADDRESS } from './orders.ts';
import { queryShop, shop } from './server.ts';

const channel = 'irr';
const DELIVERY = { method: 'پست', price: 0, date: '2025-12-24', from: '9', until: '12' };
const { CheckoutLinesAddDocument, LastCheckoutDocument } = documents;

async function load(seed = 'cycle') {
  const controls = new Controls();
  const control = (path: string, body: object) =>
    controls.handle({ method: 'POST', path: `/_control/${path}`, query: {}, body });
  await control('reset', { seed, now: '2025-12-22T12:00:00+03:30' });
  const ask = <Data, Variables>(
    document: documents.TypedDocumentString<Data, Variables>,
    variables?: Variables,
    account = SEED_ACCOUNT,
  ) => queryShop(controls.world, account, document, variables);
  return { ask, control, shopOf: () => controls.world.state(shop) };
}

const operationsIn = (text: string) =>
  text.match(/^\s*(query|mutation) \w+/gm)?.map((name) => name.trim()) ?? [];

// A seller's panel is no part of the app, and the gateway doesn't play its shop.
const SELLER = join(__dirname, '../../../../../libs/shop/src/seller');
const sellers = readdirSync(SELLER)
  .filter((name) => name.endsWith('.graphql'))
  .flatMap((name) => operationsIn(readFileSync(join(SELLER, name), 'utf8')));

test('every document the app can send is answered', async () => {
  const { ask } = await load();
  const { checkoutCreate } = await ask(documents.CheckoutCreateDocument, { channel });
  const checkoutId = checkoutCreate?.checkout?.id ?? '';
  const add = { checkoutId, line: { variantId: toGlobalId('ProductVariant', 111), quantity: 1 } };
  await ask(CheckoutLinesAddDocument, add);
  const { me } = await ask(LastCheckoutDocument);
  const lineId = me?.checkouts?.edges[0]?.node.lines[0]?.id ?? '';
  const variables = {
    ...add,
    lineId,
    lines: [{ lineId, quantity: 2 }],
    channel,
    first: 40,
    code: 'SH-1077',
    id: toGlobalId('Product', 11),
    productId: toGlobalId('Product', 11),
    brandId: toGlobalId('Brand', 3),
    brandSlug: 'mahbarg',
    categoryId: toGlobalId('Category', 20),
    collectionId: toGlobalId('Collection', 5),
  };
  const empty = [];
  for (const [name, document] of Object.entries(documents)) {
    if (!name.endsWith('Document') || sellers.includes(operationsIn(String(document))[0] ?? '')) continue;
    const answer = await ask(document as documents.TypedDocumentString<object, object>, variables);
    if (Object.values(answer).some((field) => !field)) empty.push(name);
  }
  expect(empty).toEqual([]);
});

test('a basket takes what there is, and less at any time', async () => {
  const { ask, control } = await load('new');
  const { checkoutCreate } = await ask(documents.CheckoutCreateDocument, { channel });
  const checkoutId = checkoutCreate?.checkout?.id ?? '';
  const change = async (number: number, quantity: number) => {
    const line = { variantId: toGlobalId('ProductVariant', number), quantity };
    const { checkoutLinesAdd } = await ask(CheckoutLinesAddDocument, { checkoutId, line });
    return (
      checkoutLinesAdd?.errors[0]?.code ?? checkoutLinesAdd?.checkout?.lines.map((item) => item.quantity)
    );
  };
  expect(await change(111, 4)).toBe('INSUFFICIENT_STOCK');
  expect(await change(111, 3)).toEqual([3]);
  expect(await change(141, 3)).toBe('INSUFFICIENT_STOCK');
  expect(await change(141, 2)).toEqual([3, 2]);
  await control('stock', { product: 'Product:11', quantity: 1 });
  expect(await change(111, -1)).toEqual([2, 2]);
  expect(await change(111, 1)).toBe('INSUFFICIENT_STOCK');
  expect(await change(141, -2)).toEqual([2]);
});

test('a basket by link becomes hers, and only hers', async () => {
  const { ask } = await load();
  const assign = (number: number, account: string) =>
    ask(documents.CheckoutAssignDocument, { checkoutId: toGlobalId('Checkout', number) }, account);
  const { me } = await ask(LastCheckoutDocument);
  expect(me?.checkouts?.edges).toEqual([]);

  expect((await assign(8, SEED_ACCOUNT)).checkoutAssign).toBeNull();
  expect((await assign(9, SEED_ACCOUNT)).checkoutAssign?.checkout?.id).toBe(toGlobalId('Checkout', 9));
  expect((await assign(9, '2')).checkoutAssign).toBeNull();
  const [edge] = (await ask(LastCheckoutDocument)).me?.checkouts?.edges ?? [];
  expect(edge?.node.lines.map(({ quantity, variant }) => [quantity, variant.product.id])).toEqual([
    [2, toGlobalId('Product', 101)],
  ]);
});

test('a list keeps its order from page to page', async () => {
  const { ask } = await load();
  const prices: number[] = [];
  let after: string | null | undefined = '';
  while (typeof after === 'string') {
    const order = { direction: documents.OrderDirection.Asc, field: documents.ProductOrderField.Price };
    const variables = { categoryId: toGlobalId('Category', 1), first: 40, after, order };
    const answer: documents.PlpCategoryQuery = await ask(documents.PlpCategoryDocument, variables);
    const { edges = [], pageInfo } = answer.category?.products ?? {};
    prices.push(...edges.map(({ node }) => node.pricing?.priceRange?.start?.gross.amount ?? 0));
    after = pageInfo?.hasNextPage ? pageInfo.endCursor : undefined;
  }
  expect(prices).toHaveLength(99);
  expect(prices).toEqual(prices.toSorted((one, other) => one - other));
});

test('a paid basket is an order', async () => {
  const { ask, shopOf } = await load('new');
  const basket = shopOf().baskets[0] as Basket;
  await ask(documents.CheckoutAssignDocument, { checkoutId: basket.id });
  const { code } = payBasket(shopOf(), basket, Date.now(), { delivery: DELIVERY, address: ADDRESS });
  expect((await ask(LastCheckoutDocument)).me?.checkouts?.edges).toEqual([]);
  const { orderByCode } = await ask(documents.OrderDetailsDocument, { code });
  expect(orderByCode).toMatchObject({
    status: 'UNFULFILLED',
    lines: [{ quantity: 2, quantityToFulfill: 2 }],
  });
});
