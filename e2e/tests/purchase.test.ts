/*
 * Checks the checkout of the shop: paying at the bank or from the wallet, discounts, delivery, and
 * what happens when requests fail or the basket changes elsewhere. A test fills the basket through
 * the gateway and reaches the checkout either through the shop's pages or directly by its URL. It
 * then reads the amount from the pay button's name and often counts the POST requests to
 * BANK_PAYMENT_PATH, because a basket must not be paid twice or at an unseen price. Overrides must
 * be registered before the request they should affect, and counts start at the last clearRequests.
 */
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

/**
 * The fixed time also decides which delivery times are offered. The test of an expired delivery
 * time moves the clock on from here.
 */
const SEED_OPTIONS = { seed: 'cycle', now: NOW };
/**
 * The checkout loads this data when it opens and again after a click on the pay button, so an
 * override can affect either step, depending on when it is registered.
 */
const getDeliveryPath = (checkoutId: string) => `/api/shop/v4/address/checkout-address/${checkoutId}/`;
/**
 * The app asks this path whether a basket has already become an order, for example when it got no
 * answer to a payment.
 */
const getOrderCodePath = (checkoutId: string) => `/api/shop/v1/shipment/${checkoutId}/order-code/`;
/** The app sends a failed GET request three times before it shows an error. */
const SERVER_ERROR_FOR_ALL_RETRIES = { status: 500, times: 3 };

/**
 * Anchored only at the start, because the name can continue after the title. With an empty basket
 * it is exactly the title, which some tests check.
 */
const basketButton = (page: Page) => page.getByRole('button', { name: /^سبد خرید/ });

/** Fills the basket and selects delivery by post, so that only the payment is missing. Returns the basket's id. */
async function prepareCheckout(gateway: Gateway, accessToken: string, quantities: Record<string, number>) {
  // The name is in snake case so that it can be used as a shorthand property in request bodies.
  const checkout_id = await fillBasket(gateway, quantities);
  const postalDelivery = { checkout_id, shipping_method_id: 2 };
  // Needs the id of an existing basket, so the basket is filled first. Method 2 is delivery by
  // post, which needs no delivery time. Method 1 is the courier, which does.
  await gateway.sendRequest(accessToken, '/api/shop/v1/shipment/shipping-method-selection/', postalDelivery);
  return checkout_id;
}

/**
 * Opens the checkout as a user does, from the shop through the basket and the delivery page. This adds
 * these pages to the browser's history.
 */
async function goToCheckout(page: Page) {
  // The basket must already be filled on the server, because the pages are only clicked through
  // here and nothing is added.
  await page.goto('/shop');
  await basketButton(page).click();
  await clickButton(page, 'تایید سفارش و ادامه');
  await page.getByRole('radio', { name: 'پست، ' }).click();
  await clickButton(page, 'تأیید و ادامه');
  // Waiting for the URL lets callers use the checkout at once, without acting on the delivery page
  // by mistake.
  await expect(page).toHaveURL(/\/shop-checkout$/);
}

test('after a payment at the bank, the page of the order opens', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  const checkout_id = await fillBasket(gateway, { 'Product:14': 1 });
  await goToCheckout(page);
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 200,000 تومان با درگاه بانکی');
  await clickButton(page, 'جزئیات سفارش');
  await expect(page.getByRole('img', { name: 'کاپ قاعدگی، 1 عدد' })).toBeVisible();
  await expect(text('زمان ارسال')).toBeHidden();
  await checkAccessibility();
  // A double click must start a single payment, which the request count below checks.
  await payButton(page).dblclick();
  await expect(text('درگاه بانک')).toBeVisible();
  // The bank's page must replace the app in the same tab instead of opening a new one.
  expect(page.context().pages()).toHaveLength(1);
  await expectRequest('POST', BANK_PAYMENT_PATH, { checkout_id, origin: gateway.origin });
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  // Cancelling at the bank returns to the checkout with the basket unpaid, so the same amount can
  // be paid again.
  await page.getByRole('link', { name: 'انصراف' }).click();
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // Removes the requests of the two earlier visits to the checkout. Any later request for payment
  // methods would mean that the checkout was loaded again.
  await gateway.clearRequests();
  await clickButton(page, 'پرداخت');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  const orderCode = page.url().split('/').at(-1);
  await expect(page.getByRole('heading', { name: `سفارش ${orderCode}` })).toBeVisible();
  // The basket has become an order, so returning from the bank must not load the checkout again.
  expect(await gateway.getRequests('GET', PAYMENT_METHODS_PATH)).toHaveLength(0);
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/shop$/);
  // A string must match the whole name, so this also shows that no quantity is left in it.
  await expect(basketButton(page)).toHaveAccessibleName('سبد خرید');
  // Go back past the bank's page to the old checkout. It must not offer a second payment.
  await page.goBack();
  await page.goBack();
  await expect(page).toHaveURL(/\/shop-checkout$/);
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
});

test("the wallet can pay for an order, and is disabled for payment methods that don't support it", async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  const checkout_id = await fillBasket(gateway, { 'Product:11': 1 });
  await goToCheckout(page);
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  // The invoice and the payment methods checked below must be the ones loaded because of the
  // wallet switch, not those of the first load.
  await gateway.clearRequests();
  await walletSwitch(page).click();
  // The wallet holds 50,000, which covers the whole 40,000. The anchor and the space after 0 keep
  // the pattern from matching an amount that merely ends in 0.
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  const [invoice] = await gateway.getRequests('GET', getInvoicePath(checkout_id));
  expect(invoice?.query).toEqual({ page: 'checkout', use_wallet: 'true' });
  const { query } = await expectRequest('GET', PAYMENT_METHODS_PATH);
  // The methods are requested for the price before the wallet is used, 40,000, although nothing is
  // left to pay.
  expect(query).toMatchObject({ order_code: checkout_id, service: 'ecommerce', original_amount: '40000' });

  await paymentMethodRadio(page, 'پرداخت اقساطی').click();
  // Choosing a method that can't be combined with the wallet must also switch the wallet off, so
  // the full price is due again.
  await expect(walletSwitch(page)).not.toBeChecked();
  await expect(walletSwitch(page)).toBeDisabled();
  await expect(walletSwitch(page)).toHaveAccessibleName(/با این روش پرداخت نمی‌شود/);
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await paymentMethodRadio(page, 'درگاه بانکی').click();
  // Going back to the bank method enables the switch but doesn't turn it on again, so the test has
  // to click it.
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await checkAccessibility();
  // The price rises. The wallet still covers all of it, but the user must see the new price before paying it.
  const items = [{ key: 'بسته‌بندی', value: 5000 }];
  const higherInvoice = { items, payable_amount: 0, discount_amount: 0, original_amount: 45_000 };
  // The payable amount stays 0 while the original amount rises from 40,000 to 45,000. The app
  // therefore has to compare more than the amount on the button. The high number of uses keeps the
  // new price for any further loads in this test.
  await gateway.overrideResponse({ path: getInvoicePath(checkout_id), body: higherInvoice, times: 9 });
  // This click must only show the new price. The payment is sent by the second click, after the
  // user could see the added item.
  await payButton(page).click();
  await expect(text('بسته‌بندی')).toBeVisible();
  // Once the button is no longer busy, the handling of the click has ended. Counting the payments
  // earlier could miss one that is sent late.
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  await payButton(page).click();
  await expect(text('پرداخت موفق')).toBeVisible();
  await expectRequest('POST', BANK_PAYMENT_PATH, { checkout_id, origin: gateway.origin, use_wallet: true });
  await clickButton(page, 'تایید و ادامه');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  // The user came through the basket, the delivery page and the checkout, but one step back from
  // the order leads straight to the shop. The pages of the finished purchase must not be in
  // between.
  await page.goBack();
  await expect(page).toHaveURL(/\/shop$/);
  await expect(basketButton(page)).toHaveAccessibleName('سبد خرید');
  // Events may arrive after the page has changed, so the names are polled. The method is passed
  // without its object, so it has to work without a caller's "this".
  for (const name of ['change_payment_method_checkout_shop', 'successful_payment_wallet_shop'])
    await expect.poll(gateway.getAnalyticsEventNames).toContain(name);
});

test('a payment whose response is lost is not sent again', async ({ gateway, page, signIn }) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await fillBasket(gateway, { 'Product:11': 1 });
  await goToCheckout(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // The payment reaches the server and is carried out, but the app never gets the answer.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, lostPart: 'response' });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  // Instead of paying again, the app asks once whether the basket has become an order.
  expect(await gateway.getRequests('GET', getOrderCodePath(checkoutId))).toHaveLength(1);
  // The wallet started with 50,000 and was charged 40,000 once.
  expect(await getWalletBalance(gateway, accessToken)).toBe(10_000);
});

test('the order opens if the user leaves the checkout during a wallet payment and returns', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await fillBasket(gateway, { 'Product:11': 1 });
  await goToCheckout(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // The long delay keeps the payment pending while the user leaves the checkout and comes back.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 6000 });
  await payButton(page).click();
  // The payment must have been sent before the user leaves. Otherwise the test would cover a
  // different case, the one of the next test.
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await page.goBack();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.goForward();
  // The button isn't pressed a second time here. The pending payment alone has to lead to the
  // order.
  await expect(page).toHaveURL(/\/SH-\d+$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
});

test('pressing the pay button again after going back and forward sends only one payment', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  const checkoutId = await fillBasket(gateway, { 'Product:11': 1 });
  await goToCheckout(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // The click on the pay button loads the delivery data before it pays. The two delays keep the
  // first click at work while the user goes back, forward and clicks again.
  await gateway.overrideResponse({ path: getDeliveryPath(checkoutId), delay: 2000 });
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 2000 });
  // The checkout has already loaded the delivery data once. Clearing makes the next such request a
  // sign that the click is being handled.
  await gateway.clearRequests();
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('GET', getDeliveryPath(checkoutId))).toHaveLength(1);
  await page.goBack();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.goForward();
  await payButton(page).click();
  await expect(page).toHaveURL(/\/SH-\d+$/);
  // Two clicks were made on two visits to the page, but they must share one payment.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
});

test('if the app was closed during a payment at the bank, it opens the order at the next start', async ({
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  // The pay button must stay disabled until the delivery data has loaded. Otherwise it would open the delivery page.
  await gateway.overrideResponse({ path: getDeliveryPath(checkoutId), delay: 1500 });
  await page.goto('/shop-checkout');
  // Playwright waits until the button is enabled before it clicks, so the delayed delivery data
  // needs no explicit wait.
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // Pay at the bank, but don't follow its redirect back to the app.
  await page.request.post(page.url(), { maxRedirects: 0 });
  // A new tab shares cookies and local storage with the first one but not its session storage or
  // memory, much like an app that starts again. The first tab stays on the bank's page.
  const newTab = await context.newPage();
  await newTab.goto('/shop-checkout');
  await expect(newTab).toHaveURL(/\/order-details\/SH-\d+$/);
});

test('a discount code can be applied, replaced and removed', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkout_id = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  // The sheet closes whenever a code is accepted or removed, so it has to be opened several times.
  const openDiscountSheet = () => clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  const sheet = page.getByRole('dialog');
  const codeField = page.getByRole('textbox', { name: 'کد تخفیف' });
  const discountCodeOption = page.getByRole('radio', { name: /15%/ });
  await openDiscountSheet();
  await expect(sheet.getByRole('radio')).toHaveCount(2);
  await checkAccessibility();
  await discountCodeOption.click();
  await clickButton(page, 'اعمال کد');
  // 15% of 200,000 is 30,000, which leaves 170,000 to pay.
  await expect(text('30,000 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(payButton(page)).toHaveAccessibleName(/170,000/);

  await openDiscountSheet();
  await expect(discountCodeOption).toBeChecked();
  // Typing a code must clear the selected option, so that it is clear which of the two will be
  // applied.
  await codeField.fill('SHOP151');
  await expect(discountCodeOption).not.toBeChecked();
  await clickButton(page, 'اعمال کد');
  await expect(sheet).toContainText('کد تخفیف معتبر نیست.');
  // The message must appear in the sheet and nowhere else on the page.
  await expect(text('کد تخفیف معتبر نیست.')).toHaveCount(1);
  // A rejected code must not remove the discount that is already active.
  await expect(text('170,000').first()).toBeVisible();
  // The spaces around the code must not make it invalid. This code also takes off 30,000, so the
  // price stays the same and the closed sheet is the sign that the code was accepted.
  await codeField.fill(' SHOP30 ');
  await clickButton(page, 'اعمال کد');
  await expect(sheet).toHaveCount(0);
  await expect(payButton(page)).toHaveAccessibleName(/170,000/);
  await openDiscountSheet();
  await clickButton(page, 'پاک کردن کد');
  await expect(sheet).toHaveCount(0);
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  await expectRequest('POST', BANK_PAYMENT_PATH, { checkout_id, origin: gateway.origin });
});

test('a discount of 0 is applied, and another payment method is selected if the current one disappears', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await paymentMethodRadio(page, 'پرداخت اقساطی').click();
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 200,000 تومان با پرداخت اقساطی');

  // The discount amount is null here, and the app must treat it as 0. The message below therefore
  // has to say that a discount of 0 was applied.
  const invoice = { items: [], payable_amount: 190_000, discount_amount: null, original_amount: 190_000 };
  await gateway.overrideResponse({ path: getInvoicePath(checkoutId), body: invoice, times: 9 });
  // The selected instalment method is missing from the new list, which contains just this one. The
  // app must then select it by itself.
  const bankMethod = {
    title: 'درگاه بانکی',
    gateway_name: 'bank',
    url: BANK_PAYMENT_PATH.replace('/api/', ''),
    type: 'ipg',
  };
  await gateway.overrideResponse({ path: PAYMENT_METHODS_PATH, body: [bankMethod], times: 9 });
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /15%/ }).click();
  await clickButton(page, 'اعمال کد');
  await expect(text('0 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(paymentMethodRadio(page, 'درگاه بانکی')).toBeChecked();
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 190,000 تومان با درگاه بانکی');
});

test("no payment is sent while the app can't check whether the previous one succeeded", async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  // The payment never arrives at the server. For the app this looks the same as a lost response,
  // so it can't know whether the basket was paid and has to ask for the order code.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, lostPart: 'request' });
  await gateway.overrideResponse({ path: getOrderCodePath(checkoutId), ...SERVER_ERROR_FOR_ALL_RETRIES });
  await payButton(page).click();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // The first click has used up the three errors registered before it. The second click needs
  // three more, or its check would succeed.
  await gateway.overrideResponse({ path: getOrderCodePath(checkoutId), ...SERVER_ERROR_FOR_ALL_RETRIES });
  await gateway.clearRequests();
  await payButton(page).click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // While the check fails, the app must not risk a second payment, even though the first one never
  // arrived.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  // Now the check can find out that there is no order, so the next click is free to pay.
  await gateway.clearOverrides();
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test("the checkout shows an error, not an empty basket, while it can't check whether the payment succeeded", async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // Enough errors for several loads with their retries, so that the check keeps failing until the
  // overrides are cleared.
  await gateway.overrideResponse({ path: getOrderCodePath(checkoutId), status: 500, times: 99 });
  // Pays at the bank without following the redirect, so the app isn't told that the payment has
  // succeeded.
  await page.request.post(page.url(), { maxRedirects: 0 });
  await page.goto('/shop-checkout');
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  // The basket has become an order, so without the order code the checkout could mistake it for an
  // empty basket.
  await expect(text('سبد خرید شما خالی است')).toBeHidden();
  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
});

test('the app pays neither an amount that the user has not seen nor an empty basket', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  // Three errors fail the first load with its retries. They are used up by then, so the reload
  // gets the real invoice.
  await gateway.overrideResponse({ path: getInvoicePath(checkoutId), ...SERVER_ERROR_FOR_ALL_RETRIES });
  await page.goto('/shop-checkout');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  // Without an invoice there is no amount that the user could have seen and agreed to.
  await expect(payButton(page)).toBeDisabled();
  await page.reload();
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);

  // If a later invoice fails to load, the page must stay visible, so that the user can try again.
  await gateway.overrideResponse({ path: getInvoicePath(checkoutId), ...SERVER_ERROR_FOR_ALL_RETRIES });
  // Using the wallet changes the amount, so a new invoice is loaded, and this one fails. The
  // button must not stay enabled with the old amount.
  await walletSwitch(page).click();
  await expect(payButton(page)).toBeDisabled();
  await clickButton(page, 'تلاش مجدد');
  // The wallet's 50,000 is subtracted from 200,000.
  await expect(payButton(page)).toHaveAccessibleName(/150,000/);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);

  // Add a second item on another device. The app must show the new amount instead of paying.
  await fillBasket(gateway, { 'Product:14': 2 });
  // fillBasket sets the quantity instead of adding to it, so there are now two items and the new
  // amount is 400,000.
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/400,000/);
  // Select a more expensive delivery method on another device. The basket stays the same.
  const courierDelivery = { checkout_id: checkoutId, shipping_method_id: 1 };
  await gateway.sendRequest(accessToken, '/api/shop/v1/shipment/shipping-method-selection/', courierDelivery);
  await payButton(page).click();
  // The courier adds 45,000 to the 400,000. This change isn't visible in the basket's items, so
  // comparing those alone would miss it.
  await expect(payButton(page)).toHaveAccessibleName(/445,000/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  // A quantity of 0 removes the product, which leaves the basket empty.
  await fillBasket(gateway, { 'Product:14': 0 });
  await payButton(page).click();
  await expect(text('سبد خرید شما خالی است')).toBeVisible();
  await expect(payButton(page)).toHaveCount(0);
  // Three clicks were made after changes on another device, and none of them may have sent a
  // payment.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
});

test('if the same basket is paid in two browser tabs, both open its order', async ({
  context,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  // Both tabs belong to the same context, so they share the sign-in and the basket.
  const tabs = [page, await context.newPage()];
  for (const tab of tabs) {
    await tab.goto('/shop-checkout');
    await payButton(tab).click();
    await expect(tab).toHaveURL(/\/bank\//);
  }
  // Needs a loop of its own, so that both tabs are at the bank before either of them pays. In the
  // second round the basket is already an order, and the tab must open that order as well.
  for (const tab of tabs) {
    await clickButton(tab, 'پرداخت');
    await expect(tab).toHaveURL(/\/order-details\/SH-\d+$/);
  }
});

test('the order opens if its basket was paid on another device', async ({ gateway, page, signIn }) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkout_id = await prepareCheckout(gateway, accessToken, { 'Product:11': 1 });
  await page.goto('/shop-checkout');
  // The checkout must have loaded the unpaid basket before it is paid elsewhere, otherwise the
  // click below wouldn't meet outdated data.
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await gateway.sendRequest(accessToken, BANK_PAYMENT_PATH, { checkout_id, use_wallet: true });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/order-details\/SH-\d+$/);
  // The one recorded payment is the one that the test sent itself, so the app has sent none.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  // After paying, the user can return to the app on another device. It doesn't know about the payment, and the basket
  // may already contain other products. The order must open, but without a message about a successful payment.
  const orderCode = page.url().split('/').at(-1);
  await fillBasket(gateway, { 'Product:14': 1 });
  // The order code in the path is how the app learns which order to open, as it has no record of
  // the payment.
  await page.goto(`/shop-checkout/${orderCode}`);
  await expect(page).toHaveURL(`/order-details/${orderCode}`);
  await expect(page.getByTestId('Toast')).not.toContainText('پرداخت موفق');
});

test('the pay button opens the delivery page if the delivery method or its time is missing', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkout_id = await fillBasket(gateway, { 'Product:14': 1 });
  const courierDelivery = { checkout_id, shipping_method_id: 1 };
  // The cases build on each other. The first has no delivery method at all. The second selects the
  // courier for the same basket but no delivery time, which must lead to the delivery page, too.
  for (const selectDelivery of [
    async () => {},
    () =>
      gateway.sendRequest(accessToken, '/api/shop/v1/shipment/shipping-method-selection/', courierDelivery),
  ]) {
    await selectDelivery();
    await page.goto('/shop-checkout');
    await payButton(page).click();
    await expect(page).toHaveURL(/\/basket-shipment$/);
  }
  // Counts the payments of both rounds, because the requests are not cleared in between.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
});

test('if the server sends no delivery price, the user selects the delivery method only once', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const deliveryPath = getDeliveryPath(await fillBasket(gateway, { 'Product:14': 1 }));
  // The real response is fetched and only the price is taken out of it, so that the rest stays as
  // the server sends it.
  const response = await fetch(gateway.origin + deliveryPath, {
    headers: { authorization: `Bearer ${accessToken}` },
  });
  const { shipping_price: _, ...body } = await response.json();
  // The body was fetched before a method was selected, and it is used until the end of the test.
  // The server's answer thus never shows the user's choice, so the app has to remember it by
  // itself.
  await gateway.overrideResponse({ path: deliveryPath, body, times: 99 });
  // Open the checkout by its URL, without the delivery page.
  await page.goto('/shop-checkout');
  await payButton(page).click();
  // Nothing has been selected yet and the price is missing, so the first click has to lead to the
  // delivery page.
  await expect(page).toHaveURL(/\/basket-shipment$/);
  await page.getByRole('radio', { name: 'پست، ' }).click();
  await clickButton(page, 'تأیید و ادامه');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // The bank's page replaces the app. After the return, the app must still know the selected delivery method.
  await page.getByRole('link', { name: 'انصراف' }).click();
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
  // One payment was started before the cancellation and one after it. A third would mean a
  // duplicate, and a missing one that the user was sent to the delivery page again.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(2);
});

test("the pay button shows a message if the delivery data can't be loaded or the address has changed", async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkout_id = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  await page.goto('/shop-checkout');
  await expect(payButton(page)).toHaveAccessibleName(/200,000/);
  const toast = page.getByTestId('Toast');
  await gateway.overrideResponse({ path: getDeliveryPath(checkout_id), ...SERVER_ERROR_FOR_ALL_RETRIES });
  // Without current delivery data the app can't tell whether the address is still the same, so it
  // must show an error instead of paying.
  await payButton(page).click();
  await expect(toast).toContainText('مشکلی پیش آمد!');
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');

  // Select an address in another city on another device. Delivery to this city costs more.
  await gateway.sendRequest(accessToken, '/api/shop/v1/address/set/', { address: '2', checkout_id });
  // This click finds the new address and shows it in the message. The price rises by 60,000, from
  // 200,000 to 260,000, and must be visible before anything is paid.
  await payButton(page).click();
  await expect(toast).toContainText('گوهردشت، خیابان دهم، نبش کوچه یاس');
  await expect(payButton(page)).toHaveAccessibleName(/260,000/);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  // The user has now seen the address and the price, so the same button may pay.
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('an expired delivery time must be selected again before the payment', async ({
  setClock,
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await fillBasket(gateway, { 'Product:11': 1 });
  await page.goto('/shop');
  await basketButton(page).click();
  await clickButton(page, 'تایید سفارش و ادامه');
  await page.getByRole('radio', { name: /^پیک، / }).click();
  // The locator is resolved again at each use, so it also serves after the return to the delivery
  // page at the end.
  const selectTimeButton = button(page, 'انتخاب زمان ارسال').last();
  await selectTimeButton.click();
  // Takes the first time offered. The clock set below must lie late enough for this time to have
  // expired.
  await page.getByRole('dialog').getByRole('radio').first().click();
  await clickButton(page, 'تأیید و ادامه');
  // The checkout must have finished loading with the valid time, so that the change of the clock
  // alone makes the difference.
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // One minute past midnight in the UTC+03:30 zone. The page stays open, so the app has to check
  // the time again when the button is pressed.
  await setClock('2025-12-26T00:01:00+03:30');
  await payButton(page).click();
  await expect(page).toHaveURL(/\/basket-shipment$/);
  // The button has its original label again, so a time must be chosen anew.
  await expect(selectTimeButton).toBeEnabled();
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
});

test('the pay button is disabled while the checkout shows an error', async ({ gateway, page, signIn }) => {
  const { access: accessToken } = await signIn(SEED_OPTIONS);
  const checkoutId = await prepareCheckout(gateway, accessToken, { 'Product:14': 1 });
  await gateway.overrideResponse({ path: WALLETS_PATH, ...SERVER_ERROR_FOR_ALL_RETRIES });
  await page.goto('/shop-checkout');
  await expect(payButton(page)).toBeDisabled();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  // Checked a second time on purpose: the first check may have run while the page was still
  // loading, but now the error is visible.
  await expect(payButton(page)).toBeDisabled();
  // The three errors have been used up, so this attempt gets the real wallets.
  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toBeEnabled();

  // A response without data must count as an error, too.
  const deliveryUrlPattern = `**${getDeliveryPath(checkoutId)}`;
  // The status is 200 and the body is valid JSON, so neither the status nor parsing reveals the
  // problem. The app has to check for the missing data itself.
  await page.route(deliveryUrlPattern, (route) => route.fulfill({ json: null }));
  await page.reload();
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  // The route must be removed before the retry, or the app would get null once more.
  await page.unroute(deliveryUrlPattern);
  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toBeEnabled();
});
