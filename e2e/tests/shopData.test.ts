import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway.ts';
import { expect, press, test } from '../journey.ts';
import { idOf, SHOP } from '../shop.ts';

/** What the shop was asked, in order, without the documents' texts. */
async function asked(gateway: Gateway) {
  const requests = await gateway.requests('POST', SHOP);
  return requests.map(({ operation, body: { query, ...rest } }) => [operation, rest]);
}

/** Opens the part and waits until her basket is there. */
async function open(page: Page) {
  await page.goto('/kit/shop');
  await expect(page.getByTestId('badge')).toHaveText('0');
}

const refusal = { data: null, errors: [{ message: 'سبد خرید در دسترس نیست.' }] };

test('a first basket fills and empties, and all who show it follow', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const badge = page.getByTestId('badge');
  const line = page.getByTestId('line');
  expect(await asked(gateway)).toEqual([
    ['LastCheckout', {}],
    ['CheckoutCreate', { variables: { channel: 'irr' } }],
    ['LastCheckout', {}],
  ]);

  await gateway.forget();
  await press(page, 'Product:11');
  await expect(badge).toHaveText('1');
  await press(page, /^One more/);
  await expect(line).toContainText('کیسه آب گرم: 2');
  await press(page, /^One less/);
  await expect(line).toContainText('کیسه آب گرم: 1');
  await press(page, /^One less/);
  await expect(badge).toHaveText('0');
  await expect(line).toHaveCount(0);

  const checkoutId = expect.any(String);
  const add = (quantity: number) => ({
    variables: { line: { variantId: idOf('ProductVariant:111'), quantity }, checkoutId, channel: 'irr' },
  });
  expect(await asked(gateway)).toEqual([
    ['CheckoutLinesAdd', add(1)],
    ['CheckoutLinesAdd', add(1)],
    ['CheckoutLinesAdd', add(-1)],
    ['CheckoutLineDelete', { variables: { lineId: checkoutId, checkoutId, channel: 'irr' } }],
  ]);
});

test('no answer takes a basket away', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const lines = page.getByTestId('line');
  const failure = page.getByTestId('failure');
  for (const product of ['Product:11', 'Product:101']) await press(page, product);
  await expect(lines).toHaveCount(2);

  await gateway.forget();
  await gateway.script({ path: SHOP, operation: 'LastCheckout', body: refusal });
  await page.reload();
  await expect(failure).toHaveText('سبد خرید در دسترس نیست.');
  await expect(lines).toHaveCount(0);
  await press(page, 'Read again');
  await expect(lines).toHaveCount(2);
  // Once she sees it, a refused reading leaves it there.
  await gateway.script({ path: SHOP, operation: 'LastCheckout', body: refusal });
  await press(page, 'Read again');
  await expect(failure).toHaveText('سبد خرید در دسترس نیست.');
  await expect(lines).toHaveCount(2);
  expect((await asked(gateway)).map(([operation]) => operation)).toEqual(Array(3).fill('LastCheckout'));
});

test('a reading older than her press changes nothing, and a lost answer is looked up', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page);
  const line = page.getByTestId('line');
  await press(page, 'Product:101');
  await expect(line).toContainText(': 1');

  await gateway.forget();
  await gateway.script({ path: SHOP, operation: 'LastCheckout', delay: 1500 });
  await press(page, 'Read again');
  await expect.poll(() => asked(gateway)).toHaveLength(1);
  const late = page.waitForResponse(
    (response) => response.request().postData()?.includes('LastCheckout') ?? false,
  );
  await press(page, /^One more/);
  await expect(line).toContainText(': 2');
  await late;
  await expect
    .poll(async () => (await asked(gateway)).map(([operation]) => operation))
    .toEqual(['LastCheckout', 'CheckoutLinesAdd', 'LastCheckout']);
  await expect(line).toContainText(': 2');

  await gateway.script({ path: SHOP, operation: 'CheckoutLinesAdd', drop: 'after' });
  await press(page, /^One more/);
  await expect(line).toContainText(': 3');
  expect((await asked(gateway)).filter(([operation]) => operation === 'CheckoutLinesAdd')).toHaveLength(2);
});

test('an answer that comes after a later one takes nothing back', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const lines = page.getByTestId('line');
  const operations = async () => (await asked(gateway)).map(([operation]) => operation);
  await gateway.forget();
  await gateway.script({ path: SHOP, operation: 'CheckoutLinesAdd', delay: 1500 });
  await press(page, 'Product:101');
  await expect.poll(operations).toHaveLength(1);
  await press(page, 'Product:11');
  await expect(lines).toHaveCount(2);
  await gateway.script({ path: SHOP, operation: 'LastCheckout', delay: 1000 });
  await expect.poll(operations).toEqual(['CheckoutLinesAdd', 'CheckoutLinesAdd', 'LastCheckout']);
  expect(await lines.count()).toBe(2);
});

test('what the shop refuses is said once and counts as nothing', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  const line = page.getByTestId('line');
  const toasts = page.getByTestId('toasts');
  await press(page, 'Product:14');
  await expect(line).toContainText(': 1');
  await press(page, 'Product:14');
  await expect(line).toContainText(': 2');
  await press(page, 'Product:14');
  await expect(toasts).toHaveText('موجودی این کالا کافی نیست.');
  await expect(line).toContainText(': 2');

  const added = async () => (await gateway.events('add_to_basket_shop')).length;
  await expect.poll(added).toBe(2);
  await gateway.control('POST', 'stock', { product: 'Product:14', quantity: 1 });
  await press(page, 'Read again');
  await expect(page.getByTestId('sums')).toHaveText('0 0 0');
  await press(page, 'Check');
  await expect(page.getByTestId('check')).toHaveText('false');
  await expect(line).toContainText(': 1');
  await expect(toasts).toHaveText(
    'موجودی این کالا کافی نیست.\nموجودی کاپ قاعدگی کاهش یافته و از سبد شما کاسته شد.',
  );
  expect(await added()).toBe(2);
});

test('a long list comes in pages, and a change draws one line and one card', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await open(page);
  await gateway.forget();
  await press(page, 'ارزان‌ترین');
  const count = page.getByTestId('count');
  const more = page.getByRole('button', { name: 'More', exact: true });
  for (const length of ['40', '80']) {
    await expect(count).toHaveText(length);
    await more.click();
  }
  await expect(count).toHaveText('95');
  await expect(more).toHaveCount(0);
  const page0 = { first: 40, order: { direction: 'ASC', field: 'PRICE' }, channel: 'irr' };
  expect(await asked(gateway)).toEqual(
    ['', expect.any(String), expect.any(String)].map((after) => [
      'PLPCategory',
      { variables: { ...page0, after, categoryId: idOf('Category:20') } },
    ]),
  );

  await press(page, 'Product:11');
  await press(page, 'Product:101');
  const [lines, cards] = [page.getByTestId('line'), page.getByTestId('card')];
  await expect(cards.filter({ hasText: '1 in the basket' })).toHaveCount(1);
  const drawn = async (elements: typeof cards) =>
    elements.evaluateAll((all) => all.map(({ dataset }) => Number(dataset.drawn)));
  const [[line], before] = [await drawn(lines), await drawn(cards)];
  await press(page, 'One more: شامپو بابونه');
  await expect(cards.filter({ hasText: '2 in the basket' })).toHaveCount(1);
  const after = await drawn(cards);
  expect(after.filter((times, index) => times !== before[index])).toHaveLength(1);
  expect((await drawn(lines))[0]).toBe(line);
});
