/*
 * Runs the app's GraphQL documents against the shop server without any network. Each test calls
 * `setUp` for its own controls, sends documents through `queryShop`, and compares the answers with
 * fixed values or with the server's state. Ids flow from one step to the next: a checkout must be
 * created before lines can be added, and a line must exist before its id can be read. Since
 * `queryShop` throws on GraphQL errors, an unexpected error fails a test without a separate check.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as documents from '@mirvela/shop/src/documents';
import { TEST_ACCOUNT_ID } from '../../../simulation.ts';
import { TestControls } from '../../../testControls.ts';
import { type Basket, createOrderFromBasket } from './basket.ts';
import { isInCategory } from './categories.ts';
import { toGlobalId } from './ids.ts';
import { SHIPPING_ADDRESS } from './orders.ts';
import { queryShop, shop } from './server.ts';

const channel = 'irr';
const DELIVERY = { method: 'پست', price: 0, date: '2025-12-24', startHour: '9', endHour: '12' };
const { CheckoutLinesAddDocument, LastCheckoutDocument } = documents;

/**
 * The seed chooses the initial data: `cycle` comes with orders and saved products, any other seed
 * without them. Both contain the shared basket.
 */
async function setUp(seed = 'cycle') {
  const controls = new TestControls();
  // The path is completed here, so `stock` reaches the shop's `POST stock` control.
  const callControl = (path: string, body: object) =>
    controls.handle({ method: 'POST', path: `/_control/${path}`, query: {}, body });
  await callControl('reset', { seed, now: '2025-12-22T12:00:00+03:30' });
  const query = <Data, Variables>(
    document: documents.TypedDocumentString<Data, Variables>,
    variables?: Variables,
    accountId = TEST_ACCOUNT_ID,
  ) => queryShop(controls.simulation, accountId, document, variables);
  // Gives direct access to the server's state, to derive expected values without going through
  // GraphQL.
  return { query, callControl, getShop: () => controls.simulation.getState(shop) };
}

/**
 * Keeps the keyword with the name, such as `query LastCheckout`. The pattern can also match blank
 * lines before the keyword, hence the trimming. A text with fragments only gives an empty list.
 */
const getOperationNames = (text: string) =>
  text.match(/^\s*(query|mutation) \w+/gm)?.map((name) => name.trim()) ?? [];

// The gateway doesn't implement the operations of the sellers' panel, which isn't part of the app.
const SELLER_FOLDER = join(__dirname, '../../../../../libs/shop/src/seller');
const sellerOperations = readdirSync(SELLER_FOLDER)
  .filter((name) => name.endsWith('.graphql'))
  .flatMap((name) => getOperationNames(readFileSync(join(SELLER_FOLDER, name), 'utf8')));

test('the gateway returns data for every GraphQL document of the app', async () => {
  const { query } = await setUp();
  const { checkoutCreate } = await query(documents.CheckoutCreateDocument, { channel });
  const checkoutId = checkoutCreate?.checkout?.id ?? '';
  const add = { checkoutId, line: { variantId: toGlobalId('ProductVariant', 111), quantity: 1 } };
  await query(CheckoutLinesAddDocument, add);
  // The line id exists only after the line was added, so this query has to follow it.
  const { me } = await query(LastCheckoutDocument);
  const lineId = me?.checkouts?.edges[0]?.node.lines[0]?.id ?? '';
  // One set of variables serves all documents, because GraphQL ignores those that an operation
  // doesn't declare.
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
  const emptyDocuments = [];
  // The documents run one after another on the same state, mutations included, so an earlier one
  // can change what a later one finds.
  for (const [name, document] of Object.entries(documents)) {
    if (!name.endsWith('Document') || sellerOperations.includes(getOperationNames(String(document))[0] ?? ''))
      continue;
    const data = await query(document as documents.TypedDocumentString<object, object>, variables);
    // Looks at root fields only: null counts as missing, but an empty list passes. Collecting the
    // names shows all failing documents at once.
    if (Object.values(data).some((field) => !field)) emptyDocuments.push(name);
  }
  expect(emptyDocuments).toEqual([]);
});

test('a basket accepts at most the available stock, but its quantities can always be reduced', async () => {
  const { query, callControl } = await setUp('new');
  const { checkoutCreate } = await query(documents.CheckoutCreateDocument, { channel });
  const checkoutId = checkoutCreate?.checkout?.id ?? '';
  // The quantity is a change, not a total, so it can be negative. Returns the first error code or
  // else the quantities of all lines in the basket.
  const addToBasket = async (number: number, quantity: number) => {
    const line = { variantId: toGlobalId('ProductVariant', number), quantity };
    const { checkoutLinesAdd } = await query(CheckoutLinesAddDocument, { checkoutId, line });
    return (
      checkoutLinesAdd?.errors[0]?.code ?? checkoutLinesAdd?.checkout?.lines.map((item) => item.quantity)
    );
  };
  expect(await addToBasket(111, 4)).toBe('INSUFFICIENT_STOCK');
  expect(await addToBasket(111, 3)).toEqual([3]);
  expect(await addToBasket(141, 3)).toBe('INSUFFICIENT_STOCK');
  expect(await addToBasket(141, 2)).toEqual([3, 2]);
  // Puts the stock below the 3 pieces already in the basket. Going from 3 to 2 must still work
  // although 2 exceeds the stock of 1, whereas going back up to 3 is refused.
  await callControl('stock', { product: 'Product:11', quantity: 1 });
  expect(await addToBasket(111, -1)).toEqual([2, 2]);
  expect(await addToBasket(111, 1)).toBe('INSUFFICIENT_STOCK');
  // A line that reaches zero disappears: 2 - 2 leaves only the other line.
  expect(await addToBasket(141, -2)).toEqual([2]);
});

test('a basket that was shared by link can be assigned to only one account', async () => {
  const { query } = await setUp();
  const assign = (number: number, accountId: string) =>
    query(documents.CheckoutAssignDocument, { checkoutId: toGlobalId('Checkout', number) }, accountId);
  const { me } = await query(LastCheckoutDocument);
  expect(me?.checkouts?.edges).toEqual([]);

  // The state starts with checkout 9 only, so number 8 gives null instead of an error.
  expect((await assign(8, TEST_ACCOUNT_ID)).checkoutAssign).toBeNull();
  expect((await assign(9, TEST_ACCOUNT_ID)).checkoutAssign?.checkout?.id).toBe(toGlobalId('Checkout', 9));
  // The basket belongs to the first account by now, so another account gets nothing.
  expect((await assign(9, '2')).checkoutAssign).toBeNull();
  const [edge] = (await query(LastCheckoutDocument)).me?.checkouts?.edges ?? [];
  expect(edge?.node.lines.map(({ quantity, variant }) => [quantity, variant.product.id])).toEqual([
    [2, toGlobalId('Product', 101)],
  ]);
});

test('sorting products by price applies across all pages', async () => {
  const { query, getShop } = await setUp();
  const categoryId = toGlobalId('Category', 1);
  const prices: number[] = [];
  let after: string | null | undefined = '';
  while (typeof after === 'string') {
    const order = { direction: documents.OrderDirection.Asc, field: documents.ProductOrderField.Price };
    const variables = { categoryId, first: 40, after, order };
    // The explicit type is needed because `after` feeds this query and is then set from its
    // result, a circle that TypeScript can't infer.
    const data: documents.PlpCategoryQuery = await query(documents.PlpCategoryDocument, variables);
    const { edges = [], pageInfo } = data.category?.products ?? {};
    prices.push(...edges.map(({ node }) => node.pricing?.priceRange?.start?.gross.amount ?? 0));
    after = pageInfo?.hasNextPage ? pageInfo.endCursor : undefined;
  }
  // Entries that were lost or repeated between pages would change the length.
  expect(prices).toHaveLength(
    getShop().products.filter(({ category }) => isInCategory(category, categoryId)).length,
  );
  // `toSorted` returns a copy. Sorting in place would compare the array with itself and always
  // pass.
  expect(prices).toEqual(prices.toSorted((first, second) => first - second));
});

test('paying for a basket replaces it by an order', async () => {
  const { query, getShop } = await setUp('new');
  const basket = getShop().baskets[0] as Basket;
  await query(documents.CheckoutAssignDocument, { checkoutId: basket.id });
  // Creates the order directly in the state, without a payment request. The basket was assigned
  // first, so that it has an owner.
  const { code } = createOrderFromBasket(getShop(), basket, Date.now(), {
    delivery: DELIVERY,
    address: SHIPPING_ADDRESS,
  });
  expect((await query(LastCheckoutDocument)).me?.checkouts?.edges).toEqual([]);
  const { orderByCode } = await query(documents.OrderDetailsDocument, { code });
  expect(orderByCode).toMatchObject({
    status: 'UNFULFILLED',
    lines: [{ quantity: 2, quantityToFulfill: 2 }],
  });
});
