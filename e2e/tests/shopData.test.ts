import type { Page } from '@playwright/test';
import { button, clickButton, expect, test } from '../fixtures.ts';
import { trackRowRenders } from '../rowRenders.ts';
import { fillBasket, getOperationVariables, getShopOperations, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SHAMPOO = 'شامپو بابونه';

/** What the shop was asked, in order. */

/** A line of the basket, or the stepper of a card. */
const line = (page: Page, name: string) => page.getByRole('group', { name: new RegExp(name) });
const more = (page: Page, name: string) => clickButton(line(page, name), 'یکی بیشتر');
const basket = (page: Page, count: number) => button(page, `سبد خرید، ${count} کالا`);

/** Another look at the app reads the basket again. */
const lookAgain = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));

const refusal = { data: null, errors: [{ message: 'سبد خرید در دسترس نیست.' }] };

test('a first basket fills and empties, and all who show it follow', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto('/shop');
  const bottle = 'کیسه آب گرم';
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['LastCheckout', 'CheckoutCreate', 'LastCheckout']);
  expect(await getOperationVariables(gateway, 'CheckoutCreate')).toEqual([{ channel: 'irr' }]);

  await clickButton(page, `افزودن ${bottle} به سبد خرید`);
  await expect(basket(page, 1)).toBeVisible();
  await more(page, bottle);
  await expect(line(page, bottle)).toHaveText('2');
  await clickButton(line(page, bottle), 'یکی کمتر');
  await expect(line(page, bottle)).toHaveText('1');
  await clickButton(line(page, bottle), 'حذف');
  await expect(button(page, 'سبد خرید')).toBeVisible();
  await expect(line(page, bottle)).toHaveCount(0);

  const checkoutId = expect.any(String);
  const added = { variantId: toGlobalId('ProductVariant:111'), quantity: 1 };
  expect(await getOperationVariables(gateway, 'CheckoutLinesAdd')).toEqual(
    [1, 1, -1].map((quantity) => ({ line: { ...added, quantity }, checkoutId, channel: 'irr' })),
  );
  expect(await getOperationVariables(gateway, 'CheckoutLineDelete')).toEqual([
    { lineId: checkoutId, checkoutId, channel: 'irr' },
  ]);
});

test('no answer takes a basket away', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await fillBasket(gateway, { 'Product:11': 1, 'Product:101': 1 });
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', body: refusal });
  await page.goto('/basket');
  await expect(text('سبد خرید در دسترس نیست.').first()).toBeVisible();
  await expect(line(page, SHAMPOO)).toHaveCount(0);
  await clickButton(page, 'تلاش مجدد');
  await expect(line(page, SHAMPOO)).toBeVisible();

  // Once she sees it, a refused reading leaves it there.
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', body: refusal });
  const refused = page.waitForResponse((response) => isReading(response.request().postData()));
  // A basket that was read a moment ago isn't read again.
  await expect
    .poll(async () => {
      await lookAgain(page);
      return getShopOperations(gateway);
    })
    .toContain('LastCheckout');
  await (await refused).finished();
  await more(page, SHAMPOO);
  await expect(line(page, SHAMPOO).getByText('2', { exact: true })).toBeVisible();
  await expect(line(page, 'کیسه آب گرم')).toBeVisible();
});

const isReading = (body: string | null) => Boolean(body?.includes('LastCheckout'));

test('a reading older than her press changes nothing, and a lost answer is looked up', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await fillBasket(gateway, { 'Product:101': 1 });
  await page.goto('/basket');
  await expect(line(page, SHAMPOO)).toContainText('1');
  await page.waitForLoadState('networkidle');

  await gateway.clearRequests();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', delay: 1500 });
  await lookAgain(page);
  await expect.poll(() => getShopOperations(gateway)).toHaveLength(1);
  const late = page.waitForResponse((response) => isReading(response.request().postData()));
  const counted = line(page, SHAMPOO).getByText('2', { exact: true });
  await more(page, SHAMPOO);
  await expect(counted).toBeVisible();
  await late;
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['LastCheckout', 'CheckoutLinesAdd', 'LastCheckout']);
  await expect(counted).toBeVisible();

  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', drop: 'after' });
  await more(page, SHAMPOO);
  await expect(line(page, SHAMPOO).getByText('3', { exact: true })).toBeVisible();
  expect(await getOperationVariables(gateway, 'CheckoutLinesAdd')).toHaveLength(2);
});

test('an answer that comes after a later one takes nothing back', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto(`/products/category/${toGlobalId('Category:20')}`);
  await expect(button(page, `افزودن ${SHAMPOO} به سبد خرید`)).toBeVisible();
  const read = async () => (await getShopOperations(gateway)).filter((name) => name === 'LastCheckout');
  await expect.poll(read).toHaveLength(2);
  await page.waitForLoadState('networkidle');
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', delay: 1500 });
  await clickButton(page, `افزودن ${SHAMPOO} به سبد خرید`);
  await expect.poll(() => getShopOperations(gateway)).toHaveLength(1);
  await clickButton(page, 'افزودن صابون بابونه به سبد خرید');
  await expect(basket(page, 2)).toBeVisible();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', delay: 1000 });
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['CheckoutLinesAdd', 'CheckoutLinesAdd', 'LastCheckout']);
  expect(await basket(page, 2).isVisible()).toBe(true);
});

test('what the shop refuses is said once and counts as nothing', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await fillBasket(gateway, { 'Product:101': 1 });
  await page.goto('/basket');
  await more(page, SHAMPOO);
  const counted = line(page, SHAMPOO).getByText('2', { exact: true });
  await expect(counted).toBeVisible();
  const added = async () => (await gateway.getAnalyticsEventProperties('add_to_basket_shop')).length;
  await expect.poll(added).toBe(1);

  // The page doesn't know yet that the others are gone.
  await gateway.callControl('POST', 'stock', { product: 'Product:101', quantity: 2 });
  await more(page, SHAMPOO);
  await expect(text('موجودی این کالا کافی نیست.')).toHaveCount(1);
  await expect(counted).toBeVisible();
  expect(await added()).toBe(1);
});

test('a change renders one card of a long list', async ({ gateway, page, signIn }) => {
  const drawn = await trackRowRenders(page);
  await signIn();
  await fillBasket(gateway, { 'Product:101': 1 });
  await page.goto(`/products/category/${toGlobalId('Category:20')}`);
  await expect(line(page, SHAMPOO)).toHaveText('1');
  await page.waitForLoadState('networkidle');
  expect((await drawn.takeRenderedRows()).length).toBeGreaterThan(3);
  await more(page, SHAMPOO);
  await expect(line(page, SHAMPOO)).toHaveText('2');
  await expect(button(line(page, SHAMPOO), 'یکی بیشتر')).toBeEnabled();
  expect(await drawn.getRenderedRows()).toEqual([1]);
});
