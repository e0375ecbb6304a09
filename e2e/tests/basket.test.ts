import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import { BANK_PAYMENT_PATH } from '../payment.ts';
import { fillBasket, getInvoicePath, getShopMutations, SHOP_API_PATH, toGlobalId } from '../shop.ts';

const METHOD = '/api/shop/v1/shipment/shipping-method-selection/';
const SLOTS = '/api/shop/v2/shipment/time-slots/';
const SEED = { now: NOW };

const footer = (page: Page) => page.getByTestId('purchaseFooter');
const next = (page: Page, name: string) => footer(page).getByRole('button', { name, exact: true });
const line = (page: Page, name: string) => page.getByRole('group', { name });

const runOut = (gateway: Gateway, product: string, quantity: number) =>
  gateway.callControl('POST', 'stock', { product, quantity });

const invoices = async (gateway: Gateway, id: string) =>
  (await gateway.getRequests('GET', getInvoicePath(id))).length;

test('there is less than she wanted, and she hears it in time', async ({
  gateway,
  page,
  signIn,
  text,
  checkAccessibility,
}) => {
  await signIn(SEED);
  const id = await fillBasket(gateway, { 'Product:101': 5 });
  // No amount is better than a wrong one.
  await gateway.overrideResponse({ path: getInvoicePath(id), status: 400, body: {} });
  await page.goto('/basket');
  const item = line(page, 'شامپو بابونه');
  await expect(item).toContainText('5');
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(footer(page)).toHaveText('مبلغ پرداختیتایید سفارش و ادامه');
  await gateway.clearRequests();
  await page.reload();
  await expect(footer(page)).toContainText('250,000');
  await checkAccessibility();
  // Rows and footer share one.
  expect(await invoices(gateway, id)).toBe(1);

  // The page doesn't know it yet.
  await runOut(gateway, 'Product:101', 3);
  const onwards = next(page, 'تایید سفارش و ادامه');
  await gateway.overrideResponse({
    path: SHOP_API_PATH,
    operation: 'CheckoutLinesAdd',
    status: 400,
    body: {},
  });
  await onwards.click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(onwards).toBeEnabled();
  await expect(page).toHaveURL(/\/basket$/);
  for (const left of [4, 3]) {
    await gateway.clearRequests();
    await onwards.click();
    await expect(text('موجودی شامپو بابونه کاهش یافته و از سبد شما کاسته شد.').first()).toBeVisible();
    await expect(item).toContainText(String(left));
    await expect(footer(page)).toContainText(`${left * 50},000`);
    const change = { variantId: toGlobalId('ProductVariant:1011'), quantity: -1 };
    expect(await getShopMutations(gateway)).toEqual([
      ['CheckoutLinesAdd', { checkoutId: id, line: change, channel: 'irr' }],
    ]);
    expect(await invoices(gateway, id)).toBe(1);
    await expect(page).toHaveURL(/\/basket$/);
  }
  await onwards.click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
});

test('two lines change at once, and the footer waits for both', async ({ gateway, page, signIn }) => {
  await signIn(SEED);
  await fillBasket(gateway, { 'Product:101': 2, 'Product:104': 2 });
  await page.goto(`/product/${toGlobalId('Product:11')}`);
  await page.getByRole('button', { name: 'سبد خرید، 2 کالا' }).click();
  const [first, second] = [line(page, 'شامپو بابونه'), line(page, 'کرم صورت بابونه')];
  const more = { name: 'یکی بیشتر' };
  const waits = (part: typeof first) => part.getByRole('progressbar');
  await expect(next(page, 'تایید سفارش و ادامه')).toBeEnabled();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', delay: 4000 });
  await first.getByRole('button', more).click();
  await gateway.overrideResponse({ path: SHOP_API_PATH, operation: 'CheckoutLinesAdd', delay: 1500 });
  await second.getByRole('button', more).click();
  await expect(waits(first)).toBeVisible();
  await expect(waits(second)).toBeVisible();
  await expect(waits(second)).toBeHidden();
  await expect(waits(first)).toBeVisible();
  await expect(waits(footer(page))).toBeVisible();
  await expect(waits(footer(page))).toBeHidden();
  await expect(first).toContainText('3');
  await expect(second).toContainText('3');

  // A look at a product leads back here, though she has come from another one.
  await second.getByRole('link').click();
  await expect(page).toHaveURL(/\/product\//);
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/basket$/);
});

test('what is sold out must go, and an empty basket gives its time back', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  const checkoutId = await fillBasket(gateway, { 'Product:14': 2 });
  await runOut(gateway, 'Product:14', 0);
  await page.goto('/basket');
  const item = line(page, 'کاپ قاعدگی');
  await expect(item).toContainText('این محصول ناموجود شده است و باید از سبد حذف شود');
  await expect(item).not.toContainText('200,000');
  await next(page, 'تایید سفارش و ادامه').click();
  await expect(text('سبد خرید شما نیاز به ویرایش دارد')).toBeVisible();
  expect(await getShopMutations(gateway)).toEqual([]);
  await expect(page).toHaveURL(/\/basket$/);

  await item.getByRole('button', { name: 'حذف' }).click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(footer(page)).toBeHidden();
  await expect(text('روش ارسال')).toBeHidden();
  await expect.poll(() => gateway.getRequests('PUT', SLOTS)).toHaveLength(1);
  // Coming back to the page reads the basket again, which is still the same empty one.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })));
  await page.waitForLoadState('networkidle');
  const unset = await gateway.getRequests('PUT', SLOTS);
  expect(unset.map(({ body }) => body)).toEqual([{ checkout_id: checkoutId }]);
});

test('what has run out since she opened its page can be waited for', async ({ gateway, page, signIn }) => {
  await signIn(SEED);
  await page.goto(`/product/${toGlobalId('Product:11')}`);
  await expect(page.getByRole('button', { name: 'افزودن', exact: true })).toBeEnabled();
  await runOut(gateway, 'Product:11', 0);
  await clickButton(page, 'افزودن');
  await expect(page.getByRole('button', { name: 'موجود شد، خبرم کن' })).toBeVisible();
});

test('one button leads through the delivery', async ({ gateway, page, signIn, text, checkAccessibility }) => {
  await page.setViewportSize({ width: 390, height: 600 });
  await signIn(SEED);
  const checkout_id = await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  const courier = page.getByRole('radio', { name: 'پیک، در روز و ساعتی که انتخاب می‌کنی، 45,000 تومان' });
  await expect(courier).toBeVisible();
  // Before it glides: the names of the steps fade then.
  await checkAccessibility();
  await expect(courier).not.toBeInViewport({ ratio: 1 });
  await next(page, 'انتخاب روش ارسال').click();
  await expect(courier).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('radio', { name: 'پیک فوری' })).toBeDisabled();
  await expect(footer(page)).toContainText('200,000');

  await courier.click();
  await expect(footer(page)).toContainText('245,000');
  expect((await gateway.getRequests('POST', METHOD)).map(({ body }) => body)).toEqual([
    { shipping_method_id: 1, checkout_id },
  ]);
  await next(page, 'انتخاب زمان ارسال').click();
  const sheet = page.getByRole('dialog', { name: 'زمان ارسال' });
  const slots = sheet.getByRole('radio');
  await expect(slots).toHaveCount(6);
  await checkAccessibility();

  // Somebody else was faster: the sheet shows what is left.
  await gateway.overrideResponse({
    path: SLOTS,
    method: 'POST',
    status: 400,
    body: { errors: { fa: 'پر شد.' } },
  });
  await slots.first().click();
  await expect(text('پر شد.')).toBeVisible();
  await gateway.clearRequests();
  await slots.first().click();
  await expect(text('سه‌شنبه 2 دی - ساعت 9 تا 12')).toBeVisible();
  await expect(sheet).toBeHidden();
  expect((await gateway.getRequests('POST', SLOTS)).map(({ body }) => body)).toEqual([
    {
      checkout_id,
      shipping_method_id: 1,
      start_time: '2025-12-23T09:00:00+03:30',
      end_time: '2025-12-23T12:00:00+03:30',
    },
  ]);
  await next(page, 'تأیید و ادامه').click();
  await expect(page).toHaveURL(/\/shop-checkout$/);
});

test('an empty basket leads to no payment', async ({ gateway, page, signIn, text }) => {
  const { access } = await signIn(SEED);
  await page.goto('/basket-shipment');
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(footer(page)).toBeHidden();

  // It may be paid for on another device while she chooses how it comes.
  const checkout_id = await fillBasket(gateway, { 'Product:11': 1 });
  await gateway.sendRequest(access, METHOD, { checkout_id, shipping_method_id: 2 });
  await page.reload();
  const courier = page.getByRole('radio', { name: 'پیک، در' });
  await expect(courier).toBeVisible();
  await gateway.sendRequest(access, BANK_PAYMENT_PATH, { checkout_id, use_wallet: true });
  await courier.click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
});

test('her last choice of a method is the one that counts', async ({ gateway, page, signIn, text }) => {
  await signIn(SEED);
  const id = await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  const [courier, post] = ['پیک، در', 'پست، '].map((name) => page.getByRole('radio', { name }));
  await gateway.overrideResponse({ path: METHOD, delay: 1500 });
  await courier?.click();
  await post?.click();
  await expect(next(page, 'تأیید و ادامه')).toBeEnabled();
  await expect(post as NonNullable<typeof post>).toBeChecked();
  await expect(footer(page)).toContainText('200,000');
  await expect(text('زمان ارسال', { exact: true })).toBeHidden();
  const chosen = await gateway.getRequests('POST', METHOD);
  expect(chosen.map(({ body }) => body.shipping_method_id)).toEqual([1, 2]);

  // What the shop refuses isn't chosen, and can be tried again.
  await gateway.overrideResponse({ path: METHOD, status: 400, body: { errors: { fa: 'این روش پر است.' } } });
  await courier?.click();
  await expect(text('این روش پر است.')).toBeVisible();
  await expect(next(page, 'انتخاب روش ارسال')).toBeEnabled();
  await courier?.click();
  await expect(next(page, 'انتخاب زمان ارسال')).toBeEnabled();
  expect(await invoices(gateway, id)).toBeGreaterThan(1);
});

test('what the shop can no longer keep is asked for again', async ({
  gateway,
  page,
  signIn,
  returnToTab,
  text,
}) => {
  const { access } = await signIn({ now: '2025-12-22T23:55:00+03:30' });
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  await page.getByRole('radio', { name: 'پیک، در' }).click();
  await next(page, 'انتخاب زمان ارسال').click();
  await page.getByRole('dialog').getByRole('radio').first().click();
  await expect(next(page, 'تأیید و ادامه')).toBeEnabled();

  // The next day the courier has other times.
  await returnToTab('2025-12-23T00:05:00+03:30');
  await expect(next(page, 'انتخاب زمان ارسال')).toBeEnabled();
  await expect(text('سه‌شنبه 2 دی')).toBeHidden();
  await expect.poll(() => gateway.getRequests('PUT', SLOTS)).toHaveLength(1);

  // The same address is now in another city, where no courier goes.
  const address = '/api/shop/v1/address/1/';
  const headers = { authorization: `Bearer ${access}` };
  const home = await (await fetch(gateway.origin + address, { headers })).json();
  const moved = { ...home, city: 'کرج', postal_code: '3146985214' };
  await gateway.sendRequest(access, `${address}update/`, moved, 'PUT');
  await returnToTab('2025-12-23T00:10:00+03:30');
  await expect(next(page, 'انتخاب روش ارسال')).toBeEnabled();
  await expect(page.getByRole('radio')).toHaveCount(1);
  await expect(footer(page)).toContainText('200,000');
});

test('the shop needs her number before she pays', async ({ gateway, page, signIn, text }) => {
  await signIn(SEED);
  await gateway.callControl('POST', 'account', { profile: { phone: '' } });
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto('/basket-shipment');
  const post = page.getByRole('radio', { name: 'پست، ' });
  await post.click();
  await next(page, 'تأیید و ادامه').click();
  await expect(
    text('اطلاع‌رسانی درباره ثبت و تحویل سفارش، از طریق شماره موبایل انجام می‌شه. لطفاً شماره‌ات رو وارد کن.'),
  ).toBeVisible();
  await page.getByRole('textbox').fill('۰۹۱۲۱۱۱۲۲۳۳');
  await clickButton(page, 'دریافت کد تایید');
  const code = verificationCodeField(page);
  await expect(code).toBeVisible();
  await code.fill(await gateway.getVerificationCode());
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await expect(post).toBeChecked();
  await next(page, 'تأیید و ادامه').click();
  await expect(page).toHaveURL(/\/shop-checkout$/);
});

test('a basket by link becomes hers', async ({ gateway, page, context, signIn, text }) => {
  await signIn(SEED);
  const cookie = async () => (await context.cookies()).map(({ name }) => name);
  await context.addCookies([{ name: 'checkoutId', value: 'x', url: gateway.origin }]);
  await page.goto(`/assign-basket/${toGlobalId('Checkout:404')}`);
  await expect(page.getByRole('heading', { name: 'آدرس و زمان ارسال' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  expect(await cookie()).toEqual(['checkoutId']);

  await gateway.clearRequests();
  await page.goto(`/assign-basket/${toGlobalId('Checkout:9')}`);
  await expect(page).toHaveURL(/\/basket-shipment\/assigned$/);
  await expect(next(page, 'انتخاب آدرس ارسال')).toBeEnabled();
  await clickButton(page, 'قیمت کالاها');
  await expect(text('شامپو بابونه (2 عدد)')).toBeVisible();
  const assigned = { checkoutId: toGlobalId('Checkout:9'), channel: 'irr' };
  expect(await getShopMutations(gateway)).toEqual([['CheckoutAssign', assigned]]);
  expect(await cookie()).toEqual([]);
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/shop$/);

  // Past the delivery there is nothing to pay for yet.
  await page.goto('/shop-checkout');
  await page.getByRole('button', { name: /^پرداخت 1/ }).click();
  await expect(next(page, 'انتخاب آدرس ارسال')).toBeEnabled();
});
