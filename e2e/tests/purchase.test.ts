import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';
import {
  BANK_PAYMENT_PATH,
  getWalletBalance,
  PAYMENT_METHODS_PATH,
  payButton,
  paymentMethodRadio,
  WALLETS_PATH,
  walletSwitch,
} from '../payment.ts';
import { fillBasket, getInvoicePath } from '../shop.ts';

const SEED = { seed: 'cycle', now: NOW };
const deliveryOf = (id: string) => `/api/shop/v4/address/checkout-address/${id}/`;
const orderOf = (id: string) => `/api/shop/v1/shipment/${id}/order-code/`;
/** A read is retried before it has failed. */
const FAILED = { status: 500, times: 3 };

const basketButton = (page: Page) => page.getByRole('button', { name: /^سبد خرید/ });

/** Fills her basket and sends it by post. */
async function send(gateway: Gateway, access: string, products: Record<string, number>) {
  const checkout_id = await fillBasket(gateway, products);
  const post = { checkout_id, shipping_method_id: 2 };
  await gateway.sendRequest(access, '/api/shop/v1/shipment/shipping-method-selection/', post);
  return checkout_id;
}

/** From the shop through basket and delivery to the payment, as she goes. */
async function walk(page: Page) {
  await page.goto('/shop');
  await basketButton(page).click();
  await clickButton(page, 'تایید سفارش و ادامه');
  await page.getByRole('radio', { name: 'پست، ' }).click();
  await clickButton(page, 'تأیید و ادامه');
  await expect(page).toHaveURL(/\/shop-checkout$/);
}

test('she pays at the bank and lands on her order', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  const checkout_id = await fillBasket(gateway, { 'Product:14': 1 });
  await walk(page);
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 200,000 تومان با درگاه بانکی');
  await clickButton(page, 'جزئیات سفارش');
  await expect(page.getByRole('img', { name: 'کاپ قاعدگی، 1 عدد' })).toBeVisible();
  await expect(text('زمان ارسال')).toBeHidden();
  await checkAccessibility();
  await payButton(page).dblclick();
  await expect(text('درگاه بانک')).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
  await expectRequest('POST', BANK_PAYMENT_PATH, { checkout_id, origin: gateway.origin });
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  await page.getByRole('link', { name: 'انصراف' }).click();
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await gateway.clearRequests();
  await clickButton(page, 'پرداخت');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  const code = page.url().split('/').at(-1);
  await expect(page.getByRole('heading', { name: `سفارش ${code}` })).toBeVisible();
  // The way back asks nothing about a basket that is an order.
  expect(await gateway.getRequests('GET', PAYMENT_METHODS_PATH)).toHaveLength(0);
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/shop$/);
  await expect(basketButton(page)).toHaveAccessibleName('سبد خرید');
  // Behind the bank lies the page on which she paid.
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(/\/shop-checkout$/);
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
});

test('her wallet pays, and what pays nothing switches it off', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  const checkout_id = await fillBasket(gateway, { 'Product:11': 1 });
  await walk(page);
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await gateway.clearRequests();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  const [invoice] = await gateway.getRequests('GET', getInvoicePath(checkout_id));
  expect(invoice?.query).toEqual({ page: 'checkout', use_wallet: 'true' });
  const { query } = await expectRequest('GET', PAYMENT_METHODS_PATH);
  expect(query).toMatchObject({ order_code: checkout_id, service: 'ecommerce', original_amount: '40000' });

  await paymentMethodRadio(page, 'پرداخت اقساطی').click();
  await expect(walletSwitch(page)).not.toBeChecked();
  await expect(walletSwitch(page)).toBeDisabled();
  await expect(walletSwitch(page)).toHaveAccessibleName(/با این روش پرداخت نمی‌شود/);
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await paymentMethodRadio(page, 'درگاه بانکی').click();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await checkAccessibility();
  // Her wallet would pay more than she has seen, though nothing is left for the bank.
  const items = [{ key: 'بسته‌بندی', value: 5000 }];
  const dearer = { items, payable_amount: 0, discount_amount: 0, original_amount: 45_000 };
  await gateway.overrideResponse({ path: getInvoicePath(checkout_id), body: dearer, times: 9 });
  await payButton(page).click();
  await expect(text('بسته‌بندی')).toBeVisible();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  await payButton(page).click();
  await expect(text('پرداخت موفق')).toBeVisible();
  await expectRequest('POST', BANK_PAYMENT_PATH, { checkout_id, origin: gateway.origin, use_wallet: true });
  await clickButton(page, 'تایید و ادامه');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  await page.goBack();
  await expect(page).toHaveURL(/\/shop$/);
  await expect(basketButton(page)).toHaveAccessibleName('سبد خرید');
  for (const name of ['change_payment_method_checkout_shop', 'successful_payment_wallet_shop'])
    await expect.poll(gateway.getAnalyticsEventNames).toContain(name);
});

test('a payment whose answer is lost is not made again', async ({ gateway, page, signIn }) => {
  const { access } = await signIn(SEED);
  const id = await fillBasket(gateway, { 'Product:11': 1 });
  await walk(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, drop: 'after' });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  expect(await gateway.getRequests('GET', orderOf(id))).toHaveLength(1);
  expect(await getWalletBalance(gateway, access)).toBe(10_000);
});

test('who leaves the page while she pays, and comes back to it, hears of her order', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  await fillBasket(gateway, { 'Product:11': 1 });
  await walk(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 6000 });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await page.goBack();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.goForward();
  await expect(page).toHaveURL(/\/SH-\d+$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
});

test('who presses, steps back and forth while all is being checked, and presses again pays once', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  const id = await fillBasket(gateway, { 'Product:11': 1 });
  await walk(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.overrideResponse({ path: deliveryOf(id), delay: 2000 });
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 2000 });
  await gateway.clearRequests();
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('GET', deliveryOf(id))).toHaveLength(1);
  await page.goBack();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.goForward();
  await payButton(page).click();
  await expect(page).toHaveURL(/\/SH-\d+$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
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
  await gateway.overrideResponse({ path: deliveryOf(id), delay: 1500 });
  await page.goto('/shop-checkout');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // She pays, and the way back into the app is lost.
  await page.request.post(page.url(), { maxRedirects: 0 });
  const anew = await context.newPage();
  await anew.goto('/shop-checkout');
  await expect(anew).toHaveURL(/\/order-details\/SH-\d+$/);
});

test('a voucher, then second thoughts', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const checkout_id = await send(gateway, access, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  const open = () => clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  const sheet = page.getByRole('dialog');
  const field = page.getByRole('textbox', { name: 'کد تخفیف' });
  const voucher = page.getByRole('radio', { name: /15%/ });
  await open();
  await expect(sheet.getByRole('radio')).toHaveCount(2);
  await checkAccessibility();
  await voucher.click();
  await clickButton(page, 'اعمال کد');
  await expect(text('30,000 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(payButton(page)).toHaveAccessibleName(/170,000/);

  await open();
  await expect(voucher).toBeChecked();
  await field.fill('SHOP151');
  await expect(voucher).not.toBeChecked();
  await clickButton(page, 'اعمال کد');
  await expect(sheet).toContainText('کد تخفیف معتبر نیست.');
  await expect(text('کد تخفیف معتبر نیست.')).toHaveCount(1);
  await expect(text('170,000').first()).toBeVisible();
  await field.fill(' SHOP30 ');
  await clickButton(page, 'اعمال کد');
  await expect(sheet).toHaveCount(0);
  await expect(payButton(page)).toHaveAccessibleName(/170,000/);
  await open();
  await clickButton(page, 'پاک کردن کد');
  await expect(sheet).toHaveCount(0);
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await expectRequest('POST', BANK_PAYMENT_PATH, { checkout_id, origin: gateway.origin });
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
  await paymentMethodRadio(page, 'پرداخت اقساطی').click();
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 200,000 تومان با پرداخت اقساطی');

  const invoice = { items: [], payable_amount: 190_000, discount_amount: null, original_amount: 190_000 };
  await gateway.overrideResponse({ path: getInvoicePath(id), body: invoice, times: 9 });
  const bank = {
    title: 'درگاه بانکی',
    gateway_name: 'bank',
    url: BANK_PAYMENT_PATH.replace('/api/', ''),
    type: 'ipg',
  };
  await gateway.overrideResponse({ path: PAYMENT_METHODS_PATH, body: [bank], times: 9 });
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /15%/ }).click();
  await clickButton(page, 'اعمال کد');
  await expect(text('0 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(paymentMethodRadio(page, 'درگاه بانکی')).toBeChecked();
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 190,000 تومان با درگاه بانکی');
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
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, drop: 'before' });
  await gateway.overrideResponse({ path: orderOf(id), ...FAILED });
  await payButton(page).click();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await gateway.overrideResponse({ path: orderOf(id), ...FAILED });
  await gateway.clearRequests();
  await payButton(page).click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  await gateway.clearOverrides();
  await payButton(page).click();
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
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await gateway.overrideResponse({ path: orderOf(id), status: 500, times: 99 });
  await page.request.post(page.url(), { maxRedirects: 0 });
  await page.goto('/shop-checkout');
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(text('سبد خرید شما خالی است')).toBeHidden();
  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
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
  await gateway.overrideResponse({ path: getInvoicePath(id), ...FAILED });
  await page.goto('/shop-checkout');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  await expect(payButton(page)).toBeDisabled();
  await page.reload();
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);

  // A later invoice that fails takes nothing off the page.
  await gateway.overrideResponse({ path: getInvoicePath(id), ...FAILED });
  await walletSwitch(page).click();
  await expect(payButton(page)).toBeDisabled();
  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toHaveAccessibleName(/150,000/);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);

  // Filled on another device meanwhile.
  await fillBasket(gateway, { 'Product:14': 2 });
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/400,000/);
  // The same basket, sent in a dearer way.
  const courier = { checkout_id: id, shipping_method_id: 1 };
  await gateway.sendRequest(access, '/api/shop/v1/shipment/shipping-method-selection/', courier);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/445,000/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  await fillBasket(gateway, { 'Product:14': 0 });
  await payButton(page).click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(payButton(page)).toHaveCount(0);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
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
    await payButton(tab).click();
    await expect(tab).toHaveURL(/\/bank\//);
  }
  for (const tab of tabs) {
    await clickButton(tab, 'پرداخت');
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
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await gateway.sendRequest(access, BANK_PAYMENT_PATH, { checkout_id, use_wallet: true });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  // She has filled the next one meanwhile, and nothing here knows of the payment.
  const code = page.url().split('/').at(-1);
  await fillBasket(gateway, { 'Product:14': 1 });
  await page.goto(`/shop-checkout/${code}`);
  await expect(page).toHaveURL(`/order-details/${code}`);
  await expect(page.getByTestId('Toast')).not.toContainText('پرداخت موفق');
});

test('what the delivery still asks for leads back there', async ({ gateway, page, signIn }) => {
  const { access } = await signIn(SEED);
  const checkout_id = await fillBasket(gateway, { 'Product:14': 1 });
  const courier = { checkout_id, shipping_method_id: 1 };
  for (const choose of [
    async () => {},
    () => gateway.sendRequest(access, '/api/shop/v1/shipment/shipping-method-selection/', courier),
  ]) {
    await choose();
    await page.goto('/shop-checkout');
    await payButton(page).click();
    await expect(page).toHaveURL(/\/basket-shipment$/);
  }
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
});

test('a shop that names no price of the delivery asks for it once', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn(SEED);
  const path = deliveryOf(await fillBasket(gateway, { 'Product:14': 1 }));
  const answer = await fetch(gateway.origin + path, { headers: { authorization: `Bearer ${access}` } });
  const { shipping_price: _, ...body } = await answer.json();
  await gateway.overrideResponse({ path, body, times: 99 });
  // Past the delivery, by a link.
  await page.goto('/shop-checkout');
  await payButton(page).click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.getByRole('radio', { name: 'پست، ' }).click();
  await clickButton(page, 'تأیید و ادامه');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // What she chose outlives the bank, which takes the page's place.
  await page.getByRole('link', { name: 'انصراف' }).click();
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(2);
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
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);
  const message = page.getByTestId('Toast');
  await gateway.overrideResponse({ path: deliveryOf(checkout_id), ...FAILED });
  await payButton(page).click();
  await expect(message).toContainText('مشکلی پیش آمد!');
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');

  // Chosen on another device. To Karaj the post costs something.
  await gateway.sendRequest(access, '/api/shop/v1/address/set/', { address: '2', checkout_id });
  await payButton(page).click();
  await expect(message).toContainText('گوهردشت، خیابان دهم، نبش کوچه یاس');
  await expect(payButton(page)).toHaveAccessibleName(/260,000/);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('a time of delivery that is over by now is chosen anew', async ({ setClock, gateway, page, signIn }) => {
  await signIn(SEED);
  await fillBasket(gateway, { 'Product:11': 1 });
  await page.goto('/shop');
  await basketButton(page).click();
  await clickButton(page, 'تایید سفارش و ادامه');
  await page.getByRole('radio', { name: /^پیک، / }).click();
  const choose = button(page, 'انتخاب زمان ارسال').last();
  await choose.click();
  await page.getByRole('dialog').getByRole('radio').first().click();
  await clickButton(page, 'تأیید و ادامه');
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await setClock('2025-12-26T00:01:00+03:30');
  await payButton(page).click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await expect(choose).toBeEnabled();
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
});

test('nothing is paid beneath an error or before the page shows', async ({ gateway, page, signIn }) => {
  const { access } = await signIn(SEED);
  const id = await send(gateway, access, { 'Product:14': 1 });
  await gateway.overrideResponse({ path: WALLETS_PATH, ...FAILED });
  await page.goto('/shop-checkout');
  await expect(payButton(page)).toBeDisabled();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(payButton(page)).toBeDisabled();
  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toBeEnabled();

  // An answer without a record.
  const delivery = `**${deliveryOf(id)}`;
  await page.route(delivery, (route) => route.fulfill({ json: null }));
  await page.reload();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await page.unroute(delivery);
  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toBeEnabled();
});
