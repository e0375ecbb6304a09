/*
 * Browser tests for keeping the basket correct when its responses are late, lost, rejected or
 * erroneous, and for rendering no more cards than needed. They change quantities on cards or on
 * the basket page and compare the visible number with the operations that the gateway recorded.
 * All operations share one path, so overrides and response filters also select by operation name.
 * The order of requests decides what is tested: where a response is held back, the test waits
 * until its request was sent before it makes the next change.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, expect, test } from '../fixtures.ts';
import { trackRowRenders } from '../rowRenders.ts';
import { fillBasket, getOperationVariables, getShopOperations, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SHAMPOO = 'شامپو بابونه';

/** The buttons and the number with which the user changes the quantity of a product, in the basket or on a card. */
const quantityStepper = (page: Page, productName: string) =>
  page.getByRole('group', { name: new RegExp(productName) });
const increaseQuantity = (page: Page, productName: string) =>
  clickButton(quantityStepper(page, productName), 'یکی بیشتر');
const basketButton = (page: Page, productCount: number) => button(page, `سبد خرید، ${productCount} کالا`);

/** Simulates a return to the browser tab. The app then fetches the basket again if it is stale. */
const simulateReturnToTab = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));

/**
 * This has the shape of a GraphQL error: `data` is null and `errors` has the reason. The app must
 * not take the missing data for an empty basket.
 */
const BASKET_ERROR = { data: null, errors: [{ message: 'سبد خرید در دسترس نیست.' }] };

test('the product card and the basket button follow each change of the basket', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/shop');
  const WATER_BOTTLE = 'کیسه آب گرم';
  // Wait until the basket was created and read again, so that the first click doesn't compete with
  // its creation.
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['LastCheckout', 'CheckoutCreate', 'LastCheckout']);
  expect(await getOperationVariables(gateway, 'CheckoutCreate')).toEqual([{ channel: 'irr' }]);

  await clickButton(page, `افزودن ${WATER_BOTTLE} به سبد خرید`);
  await expect(basketButton(page, 1)).toBeVisible();
  await increaseQuantity(page, WATER_BOTTLE);
  await expect(quantityStepper(page, WATER_BOTTLE)).toHaveText('2');
  await clickButton(quantityStepper(page, WATER_BOTTLE), 'یکی کمتر');
  await expect(quantityStepper(page, WATER_BOTTLE)).toHaveText('1');
  await clickButton(quantityStepper(page, WATER_BOTTLE), 'حذف');
  await expect(button(page, 'سبد خرید')).toBeVisible();
  await expect(quantityStepper(page, WATER_BOTTLE)).toHaveCount(0);

  const checkoutId = expect.any(String);
  const addedLine = { variantId: toGlobalId('ProductVariant:111'), quantity: 1 };
  // Each request has the difference, not the new total: adding the product sends 1, going from 1
  // to 2 sends 1, and going back to 1 sends -1. Removing the last item is a separate operation.
  expect(await getOperationVariables(gateway, 'CheckoutLinesAdd')).toEqual(
    [1, 1, -1].map((quantity) => ({ line: { ...addedLine, quantity }, checkoutId, channel: 'irr' })),
  );
  // `checkoutId` is a matcher for any string here, so this doesn't require both ids to be equal.
  expect(await getOperationVariables(gateway, 'CheckoutLineDelete')).toEqual([
    { lineId: checkoutId, checkoutId, channel: 'irr' },
  ]);
});

test('an error response does not empty the basket', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await fillBasket(gateway, { 'Product:11': 1, 'Product:101': 1 });
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', body: BASKET_ERROR });
  await page.goto('/basket');
  await expect(text('سبد خرید در دسترس نیست.').first()).toBeVisible();
  await expect(quantityStepper(page, SHAMPOO)).toHaveCount(0);
  // The override has no `times` and is used up by the first request, so the retry succeeds without
  // `clearOverrides`.
  await clickButton(page, 'تلاش مجدد');
  await expect(quantityStepper(page, SHAMPOO)).toBeVisible();

  // If a later request for the basket fails, the products must stay visible.
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', body: BASKET_ERROR });
  // Start to wait before the request is triggered, or a fast response could be missed.
  const errorResponse = page.waitForResponse((response) => isBasketQuery(response.request().postData()));
  // The app fetches the basket again only if at least 200 ms have passed since the last time. Repeat until it does.
  await expect
    .poll(async () => {
      await simulateReturnToTab(page);
      return getShopOperations(gateway);
    })
    .toContain('LastCheckout');
  // Change the quantity only after the whole error response has arrived, because the test is about
  // the state that follows it.
  await (await errorResponse).finished();
  await increaseQuantity(page, SHAMPOO);
  await expect(quantityStepper(page, SHAMPOO).getByText('2', { exact: true })).toBeVisible();
  await expect(quantityStepper(page, 'کیسه آب گرم')).toBeVisible();
});

/**
 * `postData()` returns null for a request without a body, which counts as no match. The tests
 * above can use this constant because their callbacks run after the whole module was evaluated.
 */
const isBasketQuery = (body: string | null) => Boolean(body?.includes('LastCheckout'));

test('an outdated basket response does not undo a change, and a lost response makes the app fetch the basket', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await fillBasket(gateway, { 'Product:101': 1 });
  await page.goto('/basket');
  await expect(quantityStepper(page, SHAMPOO)).toContainText('1');
  // Let the first requests finish before the log is cleared. A late one would otherwise appear in
  // the exact lists below.
  await gateway.waitUntilIdle();

  await gateway.clearRequests();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', delay: 1500 });
  await simulateReturnToTab(page);
  // The query must be on its way before the quantity changes. Only then is its response, which is
  // held back for 1500 ms, older than the change.
  await expect.poll(() => getShopOperations(gateway)).toHaveLength(1);
  const delayedResponse = page.waitForResponse((response) => isBasketQuery(response.request().postData()));
  const increasedQuantityText = quantityStepper(page, SHAMPOO).getByText('2', { exact: true });
  await increaseQuantity(page, SHAMPOO);
  await expect(increasedQuantityText).toBeVisible();
  await delayedResponse;
  // The last `LastCheckout` is a new query after the change.
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['LastCheckout', 'CheckoutLinesAdd', 'LastCheckout']);
  // Check again now that the outdated response has arrived: the quantity must not fall back to 1.
  await expect(increasedQuantityText).toBeVisible();

  await gateway.overrideResponse({
    path: SHOP_API_PATH,
    operation: 'CheckoutLinesAdd',
    lostPart: 'response',
  });
  await increaseQuantity(page, SHAMPOO);
  await expect(quantityStepper(page, SHAMPOO).getByText('3', { exact: true })).toBeVisible();
  // One request for each of the two clicks. As each request adds 1, sending the second one again
  // could turn 3 into 4.
  expect(await getOperationVariables(gateway, 'CheckoutLinesAdd')).toHaveLength(2);
});

test('a delayed response does not undo a later change of the basket', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto(`/products/category/${toGlobalId('Category:20')}`);
  await expect(button(page, `افزودن ${SHAMPOO} به سبد خرید`)).toBeVisible();
  const getBasketQueries = async () =>
    (await getShopOperations(gateway)).filter((name) => name === 'LastCheckout');
  await expect.poll(getBasketQueries).toHaveLength(2);
  await gateway.waitUntilIdle();
  await gateway.clearRequests();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', delay: 1500 });
  await clickButton(page, `افزودن ${SHAMPOO} به سبد خرید`);
  // Make sure that the delayed override applies to the shampoo. The soap, which is added second,
  // is then answered first.
  await expect.poll(() => getShopOperations(gateway)).toHaveLength(1);
  await clickButton(page, 'افزودن صابون بابونه به سبد خرید');
  await expect(basketButton(page, 2)).toBeVisible();
  // Hold back the query that follows, so that it can't repair a wrong number before the last
  // check.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'LastCheckout', delay: 1000 });
  await expect
    .poll(() => getShopOperations(gateway))
    .toEqual(['CheckoutLinesAdd', 'CheckoutLinesAdd', 'LastCheckout']);
  // `isVisible()` looks once, without waiting. `toBeVisible()` would keep trying and could pass
  // after the delayed query had corrected the number.
  expect(await basketButton(page, 2).isVisible()).toBe(true);
});

test('a rejected quantity shows one message and sends no analytics event', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await fillBasket(gateway, { 'Product:101': 1 });
  await page.goto('/basket');
  await increaseQuantity(page, SHAMPOO);
  const increasedQuantityText = quantityStepper(page, SHAMPOO).getByText('2', { exact: true });
  await expect(increasedQuantityText).toBeVisible();
  const countAddEvents = async () => (await gateway.getAnalyticsEventProperties('add_to_basket_shop')).length;
  // The accepted change sends one event. This is the baseline for the rejected one below.
  await expect.poll(countAddEvents).toBe(1);

  // Reduce the stock to 2. The open page doesn't know this yet and still offers a third item.
  await gateway.callControlApi('POST', 'stock', { product: 'Product:101', quantity: 2 });
  await increaseQuantity(page, SHAMPOO);
  await expect(text('موجودی این کالا کافی نیست.')).toHaveCount(1);
  await expect(increasedQuantityText).toBeVisible();
  expect(await countAddEvents()).toBe(1);
});

test('changing the quantity of a product renders only its own card in a long list', async ({
  gateway,
  page,
  signIn,
}) => {
  const rowRenders = await trackRowRenders(page);
  await signIn();
  await fillBasket(gateway, { 'Product:101': 1 });
  await page.goto(`/products/category/${toGlobalId('Category:20')}`);
  await expect(quantityStepper(page, SHAMPOO)).toHaveText('1');
  await gateway.waitUntilIdle();
  // More than three rows show that the tracking works and the list is long enough. Taking them
  // also empties the record, so that only later renders remain.
  expect((await rowRenders.takeRenderedRows()).length).toBeGreaterThan(3);
  await increaseQuantity(page, SHAMPOO);
  await expect(quantityStepper(page, SHAMPOO)).toHaveText('2');
  // The number may change before the request is complete. Wait for the button too, so that renders
  // at the end of the change are included.
  await expect(button(quantityStepper(page, SHAMPOO), 'یکی بیشتر')).toBeEnabled();
  expect(await rowRenders.getRenderedRows()).toEqual([1]);
});
