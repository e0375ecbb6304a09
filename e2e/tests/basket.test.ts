/*
 * Takes a basket from its products through the delivery step to the checkout page, while stock,
 * address or payment change on the server. A test signs in before it fills the basket, and the
 * returned checkout id then identifies the basket in requests. The gateway can fail or delay a
 * response and records the requests that reach it, so the tests compare both what the page shows
 * and what it sent. Requests pile up in that record, so tests clear it before the action whose
 * requests they count.
 */
import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { BANK_PAYMENT_PATH } from '../payment.ts';
import { fillBasket, getInvoicePath, getShopMutations, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const SHIPPING_METHOD_PATH = '/api/shop/v1/shipment/shipping-method-selection/';
const TIME_SLOTS_PATH = '/api/shop/v2/shipment/time-slots/';
/**
 * The tests run at a fixed time. Expected dates, such as the time slot on 2025-12-23, therefore
 * stay valid on whatever day the tests run.
 */
const SEED_OPTIONS = { now: NOW };

const footer = (page: Page) => page.getByTestId('purchaseFooter');
/**
 * The label of this button names the next missing step, so the tests use it to read the state of
 * the page. The match is exact because the labels share words.
 */
const footerButton = (page: Page, name: string) => footer(page).getByRole('button', { name, exact: true });
const basketItem = (page: Page, name: string) => page.getByRole('group', { name });

const setStock = (gateway: Gateway, product: string, quantity: number) =>
  gateway.callControlApi('POST', 'stock', { product, quantity });

/**
 * Counts what has been recorded so far, without waiting. Call it only after the footer shows the
 * new amount, or a request that is still on its way is missed.
 */
const countInvoiceRequests = async (gateway: Gateway, checkoutId: string) =>
  (await gateway.getRequests('GET', getInvoicePath(checkoutId))).length;

test('if the stock is lower than the ordered quantity, the basket is corrected before the delivery step', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn(SEED_OPTIONS);
  // One piece costs 50,000, so five must give the 250,000 that the footer shows after the reload.
  const checkoutId = await fillBasket(gateway, { 'Product:101': 5 });
  // The request for the invoice fails. The footer must then show no amount, because it could be wrong.
  await gateway.overrideResponse({ path: getInvoicePath(checkoutId), status: 400, body: {} });
  await page.goto('/basket');
  const shampooItem = basketItem(page, 'شامپو بابونه');
  await expect(shampooItem).toContainText('5');
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  // Compares the whole text of the footer: the label is followed directly by the name of the
  // button, with no amount between them.
  await expect(footer(page)).toHaveText('مبلغ پرداختیتایید سفارش و ادامه');
  await gateway.clearRequests();
  // Nothing removes the override here. The test relies on it being used up by the first load, so
  // that this load gets the real invoice.
  await page.reload();
  await expect(footer(page)).toContainText('250,000');
  await checkAccessibility();
  // The products and the footer must share one request for the invoice.
  expect(await countInvoiceRequests(gateway, checkoutId)).toBe(1);

  // The stock drops while the page is open, so the page still shows the old quantity.
  await setStock(gateway, 'Product:101', 3);
  const continueButton = footerButton(page, 'تایید سفارش و ادامه');
  // The first attempt to correct the basket fails. The page must then report the error, enable the
  // button again and stay on the basket, so that the user can retry.
  await gateway.overrideResponse({
    path: SHOP_API_PATH,
    operation: 'CheckoutLinesAdd',
    status: 400,
    body: {},
  });
  await continueButton.click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(continueButton).toBeEnabled();
  await expect(page).toHaveURL(/\/basket$/);
  // Each click removes one item, until the quantity matches the stock.
  for (const remainingQuantity of [4, 3]) {
    // Without clearing, the lists below would also contain the requests of the previous click, and
    // the exact comparisons would fail.
    await gateway.clearRequests();
    await continueButton.click();
    // The message of the previous click may still be visible, so there can be more than one match.
    await expect(text('موجودی شامپو بابونه کاهش یافته و از سبد شما کاسته شد.').first()).toBeVisible();
    await expect(shampooItem).toContainText(String(remainingQuantity));
    // The amount follows the quantity: 4 pieces give 200,000 and 3 give 150,000. Waiting for it
    // also ensures that the new invoice has arrived before its requests are counted.
    await expect(footer(page)).toContainText(`${remainingQuantity * 50},000`);
    const basketItemChange = { variantId: toGlobalId('ProductVariant:1011'), quantity: -1 };
    expect(await getShopMutations(gateway)).toEqual([
      ['CheckoutLinesAdd', { checkoutId, line: basketItemChange, channel: 'irr' }],
    ]);
    expect(await countInvoiceRequests(gateway, checkoutId)).toBe(1);
    await expect(page).toHaveURL(/\/basket$/);
  }
  // The quantity now equals the stock of 3, so the same button finally leads to the delivery step.
  await continueButton.click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
});

test('two quantities can change at the same time, and the footer loads until both are saved', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await fillBasket(gateway, { 'Product:101': 2, 'Product:104': 2 });
  // Starts on a product page and opens the basket from there, because the end of this test depends
  // on that history.
  await page.goto(`/product/${toGlobalId('Product:11')}`);
  await page.getByRole('button', { name: 'سبد خرید، 2 کالا' }).click();
  const [shampooItem, creamItem] = [basketItem(page, 'شامپو بابونه'), basketItem(page, 'کرم صورت بابونه')];
  const plusButtonOptions = { name: 'یکی بیشتر' };
  const loadingIndicator = (element: typeof shampooItem) => element.getByRole('progressbar');
  await expect(footerButton(page, 'تایید سفارش و ادامه')).toBeEnabled();
  // Each delay is set just before the click it is meant for. The change that starts first takes 4
  // seconds and the second one 1.5 seconds, so they finish in reverse order.
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', delay: 4000 });
  await shampooItem.getByRole('button', plusButtonOptions).click();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', delay: 1500 });
  await creamItem.getByRole('button', plusButtonOptions).click();
  await expect(loadingIndicator(shampooItem)).toBeVisible();
  await expect(loadingIndicator(creamItem)).toBeVisible();
  // The cream is saved first. At that moment the shampoo and the footer must still load: a footer
  // that stops with the first response would show an amount that is about to change.
  await expect(loadingIndicator(creamItem)).toBeHidden();
  await expect(loadingIndicator(shampooItem)).toBeVisible();
  await expect(loadingIndicator(footer(page))).toBeVisible();
  await expect(loadingIndicator(footer(page))).toBeHidden();
  await expect(shampooItem).toContainText('3');
  await expect(creamItem).toContainText('3');

  // The basket was opened from a product page. After viewing another product, Back must still lead to the basket.
  await creamItem.getByRole('link').click();
  await expect(page).toHaveURL(/\/product\//);
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/basket$/);
});

test('a sold-out product must be removed before the delivery step, and an empty basket releases its time slot', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  const checkoutId = await fillBasket(gateway, { 'Product:14': 2 });
  // The stock is emptied after the basket was filled, so the basket holds a product that can no
  // longer be ordered.
  await setStock(gateway, 'Product:14', 0);
  await page.goto('/basket');
  const soldOutItem = basketItem(page, 'کاپ قاعدگی');
  await expect(soldOutItem).toContainText('این محصول ناموجود شده است و باید از سبد حذف شود');
  await expect(soldOutItem).not.toContainText('200,000');
  await footerButton(page, 'تایید سفارش و ادامه').click();
  await expect(text('سبد خرید شما نیاز به ویرایش دارد')).toBeVisible();
  // A product that is only short in stock is reduced by the button, but a sold-out one is left to
  // the user. The click must therefore send no change to the shop.
  expect(await getShopMutations(gateway)).toEqual([]);
  await expect(page).toHaveURL(/\/basket$/);

  await soldOutItem.getByRole('button', { name: 'حذف' }).click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(footer(page)).toBeHidden();
  await expect(text('روش ارسال')).toBeHidden();
  // A `PUT` to this path releases the time slot. It is polled because the request can follow after
  // the page already shows the empty basket.
  await expect.poll(() => gateway.getRequests('PUT', TIME_SLOTS_PATH)).toHaveLength(1);
  // Returning to the browser tab refetches the empty basket. Its time slot must not be released a second time.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  // A second release would need time to arrive. Only after the traffic has ended does the single
  // entry below prove that there was none.
  await gateway.waitUntilIdle();
  const releaseRequests = await gateway.getRequests('PUT', TIME_SLOTS_PATH);
  expect(releaseRequests.map(({ body }) => body)).toEqual([{ checkout_id: checkoutId }]);
});

test('if a product sells out while its page is open, the user can request a notification', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await page.goto(`/product/${toGlobalId('Product:11')}`);
  // The page must have loaded with the product in stock before the stock drops. Otherwise it would
  // offer the notification from the start.
  await expect(page.getByRole('button', { name: 'افزودن', exact: true })).toBeEnabled();
  await setStock(gateway, 'Product:11', 0);
  await clickButton(page, 'افزودن');
  await expect(page.getByRole('button', { name: 'موجود شد، خبرم کن' })).toBeVisible();
});

test('the footer button leads through all steps of the delivery', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  // The low viewport leaves the courier option partly outside the screen, which gives the footer
  // button something to scroll to.
  await page.setViewportSize({ width: 390, height: 600 });
  await signIn(SEED_OPTIONS);
  const checkoutId = await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  const courierRadio = page.getByRole('radio', { name: 'پیک، در روز و ساعتی که انتخاب می‌کنی، 45,000 تومان' });
  await expect(courierRadio).toBeVisible();
  // Check the contrast before the page scrolls, because the names of the steps fade during the scroll animation.
  await checkAccessibility();
  // A ratio of 1 means that the whole option is visible. Checking that it is not yet so makes the
  // same check after the click meaningful.
  await expect(courierRadio).not.toBeInViewport({ ratio: 1 });
  await footerButton(page, 'انتخاب روش ارسال').click();
  await expect(courierRadio).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('radio', { name: 'پیک فوری' })).toBeDisabled();
  await expect(footer(page)).toContainText('200,000');

  await courierRadio.click();
  // The delivery costs 45,000, which is added to the 200,000 for the product.
  await expect(footer(page)).toContainText('245,000');
  expect((await gateway.getRequests('POST', SHIPPING_METHOD_PATH)).map(({ body }) => body)).toEqual([
    { shipping_method_id: 1, checkout_id: checkoutId },
  ]);
  await footerButton(page, 'انتخاب زمان ارسال').click();
  const sheet = page.getByRole('dialog', { name: 'زمان ارسال' });
  const timeSlots = sheet.getByRole('radio');
  await expect(timeSlots).toHaveCount(6);
  await checkAccessibility();

  // Another customer has taken the time slot. The sheet must show the error and stay open for another choice.
  await gateway.overrideResponse({
    path: TIME_SLOTS_PATH,
    method: 'POST',
    status: 400,
    body: { errors: { fa: 'پر شد.' } },
  });
  await timeSlots.first().click();
  await expect(text('پر شد.')).toBeVisible();
  // Drops the rejected attempt from the record, so that the comparison below sees only the second
  // choice.
  await gateway.clearRequests();
  await timeSlots.first().click();
  await expect(text('سه‌شنبه 2 دی - ساعت 9 تا 12')).toBeVisible();
  await expect(sheet).toBeHidden();
  // The chosen slot is shown as a date of the Persian calendar, but is sent as a Gregorian time
  // with the offset of Tehran: 2 Dey from 9 to 12 becomes 2025-12-23, 09:00 to 12:00.
  expect((await gateway.getRequests('POST', TIME_SLOTS_PATH)).map(({ body }) => body)).toEqual([
    {
      checkout_id: checkoutId,
      shipping_method_id: 1,
      start_time: '2025-12-23T09:00:00+03:30',
      end_time: '2025-12-23T12:00:00+03:30',
    },
  ]);
  await footerButton(page, 'تأیید و ادامه').click();
  await expect(page).toHaveURL(/\/shop-checkout$/);
});

test('a basket that is empty or already paid cannot be paid', async ({ gateway, page, signIn, text }) => {
  // The access token lets the test send requests of the same user outside the page, as another
  // device would.
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  await page.goto('/basket-shipment');
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(footer(page)).toBeHidden();

  // The user pays for the basket on another device. This page must then show that the basket is empty.
  const checkoutId = await fillBasket(gateway, { 'Product:11': 1 });
  await gateway.sendRequest(accessToken, SHIPPING_METHOD_PATH, {
    checkout_id: checkoutId,
    shipping_method_id: 2,
  });
  await page.reload();
  const courierRadio = page.getByRole('radio', { name: 'پیک، در' });
  // The page must show the unpaid basket before the payment is sent. Only then is its state out of
  // date when the courier is clicked.
  await expect(courierRadio).toBeVisible();
  await gateway.sendRequest(accessToken, BANK_PAYMENT_PATH, { checkout_id: checkoutId, use_wallet: true });
  await courierRadio.click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
});

test('after quick changes of the shipping method, the last one is selected', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  const checkoutId = await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  // TypeScript may type destructured items as possibly undefined, hence the `?.` below and the
  // cast for `toBeChecked`. Both exist, since the array has two names.
  const [courierRadio, postRadio] = ['پیک، در', 'پست، '].map((name) => page.getByRole('radio', { name }));
  // Keeps the answer for the courier on its way while the user already clicks on post. If the late
  // answer won, the courier would end up selected.
  await gateway.overrideResponse({ path: SHIPPING_METHOD_PATH, delay: 1500 });
  await courierRadio?.click();
  await postRadio?.click();
  await expect(footerButton(page, 'تأیید و ادامه')).toBeEnabled();
  await expect(postRadio as NonNullable<typeof postRadio>).toBeChecked();
  // The amount without the 45,000 of the courier and the missing time slot section show that
  // nothing of the first choice is left.
  await expect(footer(page)).toContainText('200,000');
  await expect(text('زمان ارسال', { exact: true })).toBeHidden();
  const methodRequests = await gateway.getRequests('POST', SHIPPING_METHOD_PATH);
  // Both choices must reach the shop, in the order of the clicks, so that the shop also ends with
  // method 2.
  expect(methodRequests.map(({ body }) => body.shipping_method_id)).toEqual([1, 2]);

  // If the shop rejects a method, it must not become selected, and the user can try it again.
  await gateway.overrideResponse({
    path: SHIPPING_METHOD_PATH,
    status: 400,
    body: { errors: { fa: 'این روش پر است.' } },
  });
  await courierRadio?.click();
  await expect(text('این روش پر است.')).toBeVisible();
  // The label asks for a shipping method again, so the rejected courier is not selected. After the
  // next click it asks for a time slot, which only happens once the courier is accepted.
  await expect(footerButton(page, 'انتخاب روش ارسال')).toBeEnabled();
  await courierRadio?.click();
  await expect(footerButton(page, 'انتخاب زمان ارسال')).toBeEnabled();
  expect(await countInvoiceRequests(gateway, checkoutId)).toBeGreaterThan(1);
});

test('the user must choose again if the time slot or the shipping method is no longer available', async ({
  gateway,
  page,
  signIn,
  returnToTab,
  text,
}) => {
  // Starts five minutes before midnight, so that a short step forward in time reaches the next
  // day.
  const { access: accessToken } = await signIn({ now: '2025-12-22T23:55:00+03:30' });
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  await page.getByRole('radio', { name: 'پیک، در' }).click();
  await footerButton(page, 'انتخاب زمان ارسال').click();
  // The first slot offered lies on 23 December, the day that begins at midnight.
  await page.getByRole('dialog').getByRole('radio').first().click();
  await expect(footerButton(page, 'تأیید و ادامه')).toBeEnabled();

  // After midnight, the courier no longer offers the selected time slot.
  await returnToTab('2025-12-23T00:05:00+03:30');
  await expect(footerButton(page, 'انتخاب زمان ارسال')).toBeEnabled();
  await expect(text('سه‌شنبه 2 دی')).toBeHidden();
  // The page must also release the lost slot on the server, and do so once, instead of only hiding
  // it.
  await expect.poll(() => gateway.getRequests('PUT', TIME_SLOTS_PATH)).toHaveLength(1);

  // Another device changes the city of the delivery address. The courier does not deliver there.
  const addressPath = '/api/shop/v1/address/1/';
  const headers = { authorization: `Bearer ${accessToken}` };
  // The update sends the complete address, so the stored one is read first and only the city and
  // the postal code are replaced.
  const storedAddress = await (await fetch(gateway.origin + addressPath, { headers })).json();
  const movedAddress = { ...storedAddress, city: 'کرج', postal_code: '3146985214' };
  await gateway.sendRequest(accessToken, `${addressPath}update/`, movedAddress, 'PUT');
  await returnToTab('2025-12-23T00:10:00+03:30');
  await expect(footerButton(page, 'انتخاب روش ارسال')).toBeEnabled();
  // Only delivery by post is left. The footer therefore shows 200,000 again, without the costs of
  // the courier.
  await expect(page.getByRole('radio')).toHaveCount(1);
  await expect(footer(page)).toContainText('200,000');
});

test('a user without a phone number must confirm one before the payment', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  // The phone number is removed after signing in and before the page loads, so the page sees an
  // account without one.
  await gateway.callControlApi('POST', 'account', { profile: { phone: '' } });
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  // Post needs no time slot, so the footer leads straight to the payment after this choice.
  const postRadio = page.getByRole('radio', { name: 'پست، ' });
  await postRadio.click();
  await footerButton(page, 'تأیید و ادامه').click();
  await expect(
    text('اطلاع‌رسانی درباره ثبت و تحویل سفارش، از طریق شماره موبایل انجام می‌شه. لطفاً شماره‌ات رو وارد کن.'),
  ).toBeVisible();
  // The number is typed in Persian digits, which the form must accept as well.
  await page.getByRole('textbox').fill('۰۹۱۲۱۱۱۲۲۳۳');
  await clickButton(page, 'دریافت کد تایید');
  const codeField = verificationCodeField(page);
  await expect(codeField).toBeVisible();
  // The code is read only after its field is visible, because it does not exist before the page
  // has requested it.
  await codeField.fill(await gateway.getVerificationCode());
  await expect(page).toHaveURL(/\/basket-shipment$/);
  // The detour must not lose the chosen shipping method. The user returns to the same step and
  // presses the button again to go on.
  await expect(postRadio).toBeChecked();
  await footerButton(page, 'تأیید و ادامه').click();
  await expect(page).toHaveURL(/\/shop-checkout$/);
});

test('a link to a basket assigns it to the user', async ({ gateway, page, context, signIn, text }) => {
  await signIn(SEED_OPTIONS);
  const getCookieNames = async () => (await context.cookies()).map(({ name }) => name);
  // Acts as a leftover basket cookie. A failed assignment must keep it, and a successful one must
  // delete it.
  await context.addCookies([{ name: 'checkoutId', value: 'x', url: gateway.origin }]);
  await page.goto(`/assign-basket/${toGlobalId('Checkout:404')}`);
  await expect(page.getByRole('heading', { name: 'آدرس و زمان ارسال' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  expect(await getCookieNames()).toEqual(['checkoutId']);

  await gateway.clearRequests();
  await page.goto(`/assign-basket/${toGlobalId('Checkout:9')}`);
  await expect(page).toHaveURL(/\/basket-shipment\/assigned$/);
  await expect(footerButton(page, 'انتخاب آدرس ارسال')).toBeEnabled();
  await clickButton(page, 'قیمت کالاها');
  await expect(text('شامپو بابونه (2 عدد)')).toBeVisible();
  const assignVariables = { checkoutId: toGlobalId('Checkout:9'), channel: 'irr' };
  expect(await getShopMutations(gateway)).toEqual([['CheckoutAssign', assignVariables]]);
  expect(await getCookieNames()).toEqual([]);
  // Back must lead to the shop and not to the link, which would assign the basket once more.
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/shop$/);

  // Open the checkout although the delivery address is missing. The pay button must lead back to the delivery step.
  await page.goto('/shop-checkout');
  // The pattern covers only the start of the label, up to the first digit of the amount.
  await page.getByRole('button', { name: /^پرداخت 1/ }).click();
  await expect(footerButton(page, 'انتخاب آدرس ارسال')).toBeEnabled();
});
