import type { Page } from '@playwright/test';
import type { Gateway } from '../gateway.ts';
import { button, expect, NOW, press, test } from '../journey.ts';
import { BANK, balance, METHODS, method, pay, WALLETS, wallet } from '../payment.ts';
import { fill, invoiceOf } from '../shop.ts';

const SEED = { seed: 'cycle', now: NOW };
const deliveryOf = (id: string) => `/api/shop/v4/address/checkout-address/${id}/`;
const orderOf = (id: string) => `/api/shop/v1/shipment/${id}/order-code/`;
/** A read is retried before it has failed. */
const FAILED = { status: 500, times: 3 };

const basketButton = (page: Page) => page.getByRole('button', { name: /^سبد خرید/ });

/** Fills her basket and sends it by post. */
async function send(gateway: Gateway, access: string, products: Record<string, number>) {
  const checkout_id = await fill(gateway, products);
  const post = { checkout_id, shipping_method_id: 2 };
  await gateway.post(access, '/api/shop/v1/shipment/shipping-method-selection/', post);
  return checkout_id;
}

/** From the shop through basket and delivery to the payment, as she goes. */
async function walk(page: Page) {
  await page.goto('/shop');
  await basketButton(page).click();
  await press(page, 'تایید سفارش و ادامه');
  await page.getByRole('radio', { name: 'پست، ' }).click();
  await press(page, 'تأیید و ادامه');
  await expect(page).toHaveURL(/\/shop-checkout$/);
}

test('she pays at the bank and lands on her order', async ({
  accessible,
  arrived,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  const checkout_id = await fill(gateway, { 'Product:14': 1 });
  await walk(page);
  await expect(pay(page)).toHaveAccessibleName('پرداخت 200,000 تومان با درگاه بانکی');
  await press(page, 'جزئیات سفارش');
  await expect(page.getByRole('img', { name: 'کاپ قاعدگی، 1 عدد' })).toBeVisible();
  await expect(text('زمان ارسال')).toBeHidden();
  await accessible();
  await pay(page).dblclick();
  await expect(text('درگاه بانک')).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
  await arrived('POST', BANK, { checkout_id, origin: gateway.origin });
  expect(await gateway.requests('POST', BANK)).toHaveLength(1);

  await page.getByRole('link', { name: 'انصراف' }).click();
  await expect(pay(page)).toHaveAccessibleName(/200,000/);
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await gateway.forget();
  await press(page, 'پرداخت');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  const code = page.url().split('/').at(-1);
  await expect(page.getByRole('heading', { name: `سفارش ${code}` })).toBeVisible();
  // The way back asks nothing about a basket that is an order.
  expect(await gateway.requests('GET', METHODS)).toHaveLength(0);
  await press(page, 'بازگشت');
  await expect(page).toHaveURL(/\/shop$/);
  await expect(basketButton(page)).toHaveAccessibleName('سبد خرید');
  // Behind the bank lies the page on which she paid.
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(/\/shop-checkout$/);
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
});

test('her wallet pays, and what pays nothing switches it off', async ({
  accessible,
  arrived,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  const checkout_id = await fill(gateway, { 'Product:11': 1 });
  await walk(page);
  await expect(pay(page)).toHaveAccessibleName(/40,000/);
  await gateway.forget();
  await wallet(page).click();
  await expect(pay(page)).toHaveAccessibleName(/^پرداخت 0 /);
  const [invoice] = await gateway.requests('GET', invoiceOf(checkout_id));
  expect(invoice?.query).toEqual({ page: 'checkout', use_wallet: 'true' });
  const { query } = await arrived('GET', METHODS);
  expect(query).toMatchObject({ order_code: checkout_id, service: 'ecommerce', original_amount: '40000' });

  await method(page, 'پرداخت اقساطی').click();
  await expect(wallet(page)).not.toBeChecked();
  await expect(wallet(page)).toBeDisabled();
  await expect(wallet(page)).toHaveAccessibleName(/با این روش پرداخت نمی‌شود/);
  await expect(pay(page)).toHaveAccessibleName(/40,000/);
  await method(page, 'درگاه بانکی').click();
  await wallet(page).click();
  await expect(pay(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await accessible();
  // Her wallet would pay more than she has seen, though nothing is left for the bank.
  const items = [{ key: 'بسته‌بندی', value: 5000 }];
  const dearer = { items, payable_amount: 0, discount_amount: 0, original_amount: 45_000 };
  await gateway.script({ path: invoiceOf(checkout_id), body: dearer, times: 9 });
  await pay(page).click();
  await expect(text('بسته‌بندی')).toBeVisible();
  await expect(pay(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
  await pay(page).click();
  await expect(text('پرداخت موفق')).toBeVisible();
  await arrived('POST', BANK, { checkout_id, origin: gateway.origin, use_wallet: true });
  await press(page, 'تایید و ادامه');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  await page.goBack();
  await expect(page).toHaveURL(/\/shop$/);
  await expect(basketButton(page)).toHaveAccessibleName('سبد خرید');
  for (const name of ['change_payment_method_checkout_shop', 'successful_payment_wallet_shop'])
    await expect.poll(gateway.eventNames).toContain(name);
});

test('a payment whose answer is lost is not made again', async ({ gateway, page, signIn }) => {
  const { access } = await signIn(SEED);
  const id = await fill(gateway, { 'Product:11': 1 });
  await walk(page);
  await wallet(page).click();
  await expect(pay(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.script({ method: 'POST', path: BANK, drop: 'after' });
  await pay(page).click();
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  expect(await gateway.requests('POST', BANK)).toHaveLength(1);
  expect(await gateway.requests('GET', orderOf(id))).toHaveLength(1);
  expect(await balance(gateway, access)).toBe(10_000);
});

test('who leaves the page while she pays, and comes back to it, hears of her order', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  await fill(gateway, { 'Product:11': 1 });
  await walk(page);
  await wallet(page).click();
  await expect(pay(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.script({ method: 'POST', path: BANK, delay: 6000 });
  await pay(page).click();
  await expect.poll(() => gateway.requests('POST', BANK)).toHaveLength(1);
  await page.goBack();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.goForward();
  await expect(page).toHaveURL(/\/SH-\d+$/);
  expect(await gateway.requests('POST', BANK)).toHaveLength(1);
});

test('who presses, steps back and forth while all is being checked, and presses again pays once', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  const id = await fill(gateway, { 'Product:11': 1 });
  await walk(page);
  await wallet(page).click();
  await expect(pay(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.script({ path: deliveryOf(id), delay: 2000 });
  await gateway.script({ method: 'POST', path: BANK, delay: 2000 });
  await gateway.forget();
  await pay(page).click();
  await expect.poll(() => gateway.requests('GET', deliveryOf(id))).toHaveLength(1);
  await page.goBack();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.goForward();
  await pay(page).click();
  await expect(page).toHaveURL(/\/SH-\d+$/);
  expect(await gateway.requests('POST', BANK)).toHaveLength(1);
});

test('an app that ends while she is at the bank knows of her payment when it starts anew', async ({
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  // Where the basket goes is known last: until then nobody can press.
  await gateway.script({ path: deliveryOf(id), delay: 1500 });
  await page.goto('/shop-checkout');
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // She pays, and the way back into the app is lost.
  await page.request.post(page.url(), { maxRedirects: 0 });
  const anew = await context.newPage();
  await anew.goto('/shop-checkout');
  await expect(anew).toHaveURL(/\/order-details\/SH-\d+$/);
});

test('a voucher, then second thoughts', async ({ accessible, arrived, gateway, page, signIn, text }) => {
  const { access } = await signIn(SEED);
  const checkout_id = await send(gateway, access, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  const open = () => press(page, 'انتخاب یا وارد کردن کد تخفیف');
  const sheet = page.getByRole('dialog');
  const field = page.getByRole('textbox', { name: 'کد تخفیف' });
  const voucher = page.getByRole('radio', { name: /15%/ });
  await open();
  await expect(sheet.getByRole('radio')).toHaveCount(2);
  await accessible();
  await voucher.click();
  await press(page, 'اعمال کد');
  await expect(text('30,000 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(pay(page)).toHaveAccessibleName(/170,000/);

  await open();
  await expect(voucher).toBeChecked();
  await field.fill('SHOP151');
  await expect(voucher).not.toBeChecked();
  await press(page, 'اعمال کد');
  await expect(sheet).toContainText('کد تخفیف معتبر نیست.');
  await expect(text('کد تخفیف معتبر نیست.')).toHaveCount(1);
  await expect(text('170,000').first()).toBeVisible();
  await field.fill(' SHOP30 ');
  await press(page, 'اعمال کد');
  await expect(sheet).toHaveCount(0);
  await expect(pay(page)).toHaveAccessibleName(/170,000/);
  await open();
  await press(page, 'پاک کردن کد');
  await expect(sheet).toHaveCount(0);
  await expect(pay(page)).toHaveAccessibleName(/200,000/);
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await arrived('POST', BANK, { checkout_id, origin: gateway.origin });
});

test('a code may be worth nothing, and a way to pay may end with the amount', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await method(page, 'پرداخت اقساطی').click();
  await expect(pay(page)).toHaveAccessibleName('پرداخت 200,000 تومان با پرداخت اقساطی');

  const invoice = { items: [], payable_amount: 190_000, discount_amount: null, original_amount: 190_000 };
  await gateway.script({ path: invoiceOf(id), body: invoice, times: 9 });
  const bank = { title: 'درگاه بانکی', gateway_name: 'bank', url: BANK.replace('/api/', ''), type: 'ipg' };
  await gateway.script({ path: METHODS, body: [bank], times: 9 });
  await press(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /15%/ }).click();
  await press(page, 'اعمال کد');
  await expect(text('0 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(method(page, 'درگاه بانکی')).toBeChecked();
  await expect(pay(page)).toHaveAccessibleName('پرداخت 190,000 تومان با درگاه بانکی');
});

test('nothing is sent while nobody knows what became of the payment before', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await gateway.script({ method: 'POST', path: BANK, drop: 'before' });
  await gateway.script({ path: orderOf(id), ...FAILED });
  await pay(page).click();
  await expect(pay(page)).toHaveAttribute('aria-busy', 'false');
  await gateway.script({ path: orderOf(id), ...FAILED });
  await gateway.forget();
  await pay(page).click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(pay(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
  await gateway.heal();
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('no basket is called empty while nobody knows what became of her payment', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await gateway.script({ path: orderOf(id), status: 500, times: 99 });
  await page.request.post(page.url(), { maxRedirects: 0 });
  await page.goto('/shop-checkout');
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(text('سبد خرید شما خالی است')).toBeHidden();
  await gateway.heal();
  await press(page, 'تلاش مجدد');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
});

test('an amount that she has not seen is not paid, nor is an empty basket', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  await gateway.script({ path: invoiceOf(id), ...FAILED });
  await page.goto('/shop-checkout');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  await expect(pay(page)).toBeDisabled();
  await page.reload();
  await expect(pay(page)).toHaveAccessibleName(/200,000/);

  // A later invoice that fails takes nothing off the page.
  await gateway.script({ path: invoiceOf(id), ...FAILED });
  await wallet(page).click();
  await expect(pay(page)).toBeDisabled();
  await press(page, 'تلاش مجدد');
  await expect(pay(page)).toHaveAccessibleName(/150,000/);
  await wallet(page).click();
  await expect(pay(page)).toHaveAccessibleName(/200,000/);

  // Filled on another device meanwhile.
  await fill(gateway, { 'Product:14': 2 });
  await pay(page).click();
  await expect(pay(page)).toHaveAccessibleName(/400,000/);
  // The same basket, sent in a dearer way.
  const courier = { checkout_id: id, shipping_method_id: 1 };
  await gateway.post(access, '/api/shop/v1/shipment/shipping-method-selection/', courier);
  await pay(page).click();
  await expect(pay(page)).toHaveAccessibleName(/445,000/);
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
  await fill(gateway, { 'Product:14': 0 });
  await pay(page).click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(pay(page)).toHaveCount(0);
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
});

test('one basket that is paid for in two tabs ends on its order in both', async ({
  context,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn(SEED);
  await send(gateway, access, { 'Product:14': 1 });
  const tabs = [page, await context.newPage()];
  for (const tab of tabs) {
    await tab.goto('/shop-checkout');
    await pay(tab).click();
    await expect(tab).toHaveURL(/\/bank\//);
  }
  for (const tab of tabs) {
    await press(tab, 'پرداخت');
    await expect(tab).toHaveURL(/\/order-details\/SH-\d+$/);
  }
});

test('a basket that is paid for on another device, or at a bank that leads into this one, ends on its order', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn(SEED);
  const checkout_id = await send(gateway, access, { 'Product:11': 1 });
  await page.goto('/shop-checkout');
  await expect(pay(page)).toHaveAccessibleName(/40,000/);
  await gateway.post(access, BANK, { checkout_id, use_wallet: true });
  await pay(page).click();
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  expect(await gateway.requests('POST', BANK)).toHaveLength(1);

  // She has filled the next one meanwhile, and nothing here knows of the payment.
  const code = page.url().split('/').at(-1);
  await fill(gateway, { 'Product:14': 1 });
  await page.goto(`/shop-checkout/${code}`);
  await expect(page).toHaveURL(`/order-details/${code}`);
  await expect(page.getByTestId('Toast')).not.toContainText('پرداخت موفق');
});

test('what the delivery still asks for leads back there', async ({ gateway, page, signIn }) => {
  const { access } = await signIn(SEED);
  const checkout_id = await fill(gateway, { 'Product:14': 1 });
  const courier = { checkout_id, shipping_method_id: 1 };
  for (const choose of [
    async () => {},
    () => gateway.post(access, '/api/shop/v1/shipment/shipping-method-selection/', courier),
  ]) {
    await choose();
    await page.goto('/shop-checkout');
    await pay(page).click();
    await expect(page).toHaveURL(/\/basket-shipment$/);
  }
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
});

test('a shop that names no price of the delivery asks for it once', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const path = deliveryOf(await fill(gateway, { 'Product:14': 1 }));
  const answer = await fetch(gateway.origin + path, { headers: { authorization: `Bearer ${access}` } });
  const { shipping_price: _, ...body } = await answer.json();
  await gateway.script({ path, body, times: 99 });
  // Past the delivery, by a link.
  await page.goto('/shop-checkout');
  await pay(page).click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.getByRole('radio', { name: 'پست، ' }).click();
  await press(page, 'تأیید و ادامه');
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // What she chose outlives the bank, which takes the page's place.
  await page.getByRole('link', { name: 'انصراف' }).click();
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  expect(await gateway.requests('POST', BANK)).toHaveLength(2);
});

test('a press that sends nothing says why: no delivery to read, or another address', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const checkout_id = await send(gateway, access, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await expect(pay(page)).toHaveAccessibleName(/200,000/);
  const message = page.getByTestId('Toast');
  await gateway.script({ path: deliveryOf(checkout_id), ...FAILED });
  await pay(page).click();
  await expect(message).toContainText('مشکلی پیش آمد!');
  await expect(pay(page)).toHaveAttribute('aria-busy', 'false');

  // Chosen on another device. To Karaj the post costs something.
  await gateway.post(access, '/api/shop/v1/address/set/', { address: '2', checkout_id });
  await pay(page).click();
  await expect(message).toContainText('گوهردشت، خیابان دهم، نبش کوچه یاس');
  await expect(pay(page)).toHaveAccessibleName(/260,000/);
  await expect(pay(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
  await pay(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('a time of delivery that is over by now is chosen anew', async ({ clock, gateway, page, signIn }) => {
  await signIn(SEED);
  await fill(gateway, { 'Product:11': 1 });
  await page.goto('/shop');
  await basketButton(page).click();
  await press(page, 'تایید سفارش و ادامه');
  await page.getByRole('radio', { name: /^پیک، / }).click();
  const choose = button(page, 'انتخاب زمان ارسال').last();
  await choose.click();
  await page.getByRole('dialog').getByRole('radio').first().click();
  await press(page, 'تأیید و ادامه');
  await expect(pay(page)).toHaveAttribute('aria-busy', 'false');
  await clock('2025-12-26T00:01:00+03:30');
  await pay(page).click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await expect(choose).toBeEnabled();
  expect(await gateway.requests('POST', BANK)).toHaveLength(0);
});

test('nothing is paid beneath an error or before the page shows', async ({ gateway, page, signIn }) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  await gateway.script({ path: WALLETS, ...FAILED });
  await page.goto('/shop-checkout');
  await expect(pay(page)).toBeDisabled();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(pay(page)).toBeDisabled();
  await press(page, 'تلاش مجدد');
  await expect(pay(page)).toBeEnabled();

  // An answer without a record.
  const delivery = `**${deliveryOf(id)}`;
  await page.route(delivery, (route) => route.fulfill({ json: null }));
  await page.reload();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await page.unroute(delivery);
  await press(page, 'تلاش مجدد');
  await expect(pay(page)).toBeEnabled();
});
