/*
 * Browser tests for paying for telehealth visits, followed by two for the list of wallet
 * transactions. Tests sign in with seeded data and open a page, and many use gateway overrides to
 * make a request fail, lag or return another price. They then compare what the page shows, above
 * all the amount in the accessible name of the pay button, with the requests that the gateway has
 * recorded. Visit R1 costs 120,000 and R2 40,000, which the seeded wallet of 50,000 covers.
 * Overrides are used up by a number of requests, so their place in a test decides which request
 * they hit.
 */
import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, test } from '../fixtures.ts';
import {
  BANK_PAYMENT_PATH,
  getWalletBalance,
  PAYMENT_METHODS_PATH,
  payButton,
  paymentMethodRadio,
  walletSwitch,
} from '../payment.ts';

/**
 * Both paths contain the ID of visit R2. The one test that needs the detail of R1 derives its path
 * with replace.
 */
const VISIT_PATH = '/api/telehealth/v3/reservations/R2/detail/';
const INVOICE_PATH = '/api/telehealth/v2/reservations/R2/invoice';
/** The app sends a failed GET request three times before it shows an error. */
const SERVER_ERROR_FOR_ALL_RETRIES = { status: 500, times: 3 };

/**
 * Needs an open checkout that offers a 20% code. The final check waits until the sheet has closed,
 * because callers go on to click the wallet switch on the page behind it.
 */
async function applyDiscountCode(page: Page) {
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /20%/ }).click();
  await clickButton(page, 'اعمال کد');
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('paying at the bank opens the chat of the visit, and going back does not reopen the checkout', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R1');
  await expect(payButton(page)).toHaveAccessibleName('پرداخت 120,000 تومان با درگاه بانکی');
  await checkAccessibility();
  // The double click tries to pay twice before the bank opens. The checks below expect a single
  // payment request, and a single page in the browser context, so the bank must open in the same
  // tab.
  await payButton(page).dblclick();
  await expect(text('درگاه بانک')).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
  await expectRequest('POST', BANK_PAYMENT_PATH, {
    order_id: 'R1',
    origin: gateway.origin,
    type: 'telehealth',
  });
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  // Cancelling at the bank must leave the visit payable, so the pay button of the checkout is used
  // again. The click after that confirms the payment on the bank's page.
  await page.getByRole('link', { name: 'انصراف' }).click();
  await payButton(page).click();
  await clickButton(page, 'پرداخت');
  await expect(page).toHaveURL(/\/chat\/R1$/);
  await page.goBack();
  await page.goBack();
  // Going back twice opens the bank's page and then the old checkout, which must detect that the visit is paid.
  await expect(page).toHaveURL(/\/chat\/R1$/);
});

/** The API server that the native apps use. The web app sends its requests to the host of the page instead. */
const API_SERVER = 'https://api.mirvela.app';

test('paying works with a payment method whose URL is a full address of the API server', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  // This request comes from the test process and not from the page, so it needs the access token
  // of the signed-in user. It reads the real methods, so that the override below changes nothing
  // but their URLs.
  const response = await fetch(gateway.origin + PAYMENT_METHODS_PATH, {
    headers: { authorization: `Bearer ${accessToken}` },
  });
  const methods = (await response.json()) as { url: string }[];
  await gateway.overrideResponse({
    path: PAYMENT_METHODS_PATH,
    times: 9,
    body: methods.map((method) => ({ ...method, url: `${API_SERVER}/api/${method.url}` })),
  });
  await page.goto('/clinic-checkout/R1');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('after a visit is booked and paid, the checkout is no longer in the navigation state', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await page.getByRole('radio', { name: createTextPattern('متنی', { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
  await payButton(page).click();
  await clickButton(page, 'پرداخت');
  await expect(page).toHaveURL(/\/chat\/R\d+$/);
  // The app keeps its navigation stack in the session storage. After the payment it must hold just
  // the doctor's page and the chat, so that going back from the chat can't lead to a checkout that
  // is already paid.
  const navigationState = await page.evaluate(() =>
    JSON.parse(sessionStorage.getItem('NAVIGATION_STATE') ?? ''),
  );
  expect(navigationState.routes.map(({ name }: { name: string }) => name)).toEqual(['DoctorDetail', 'Chat']);
});

test('a discount code and the wallet can pay for a visit without the bank', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  const codeField = page.getByRole('textbox', { name: 'کد تخفیف' });
  // The code contains characters with a meaning in URLs. If the app didn't encode them, the query
  // would be split at the ampersand and the server would receive only 'A' as the code.
  await codeField.fill('A&B 10%');
  await clickButton(page, 'اعمال کد');
  // A count of 1 on the whole page, together with the next check, means that the error is shown in
  // the sheet and not repeated on the checkout behind it.
  await expect(text('کد تخفیف معتبر نیست.')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toContainText('کد تخفیف معتبر نیست.');
  // The list can also hold invoice requests from before the code was entered, so the last one is
  // compared.
  const invoiceRequests = await gateway.getRequests('GET', INVOICE_PATH);
  expect(invoiceRequests.at(-1)?.query).toEqual({ discount_code: 'A&B 10%', payment_method: 'bank' });
  await checkAccessibility();
  await page.getByRole('radio', { name: /20%/ }).click();
  await expect(codeField).toHaveValue('OFF20');
  await clickButton(page, 'اعمال کد');
  // 20% of 40,000 is 8,000, which leaves 32,000 to pay.
  await expect(text('8,000 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(payButton(page)).toHaveAccessibleName(/32,000/);

  // The sheet opens with the applied code. Typing another code without applying it must not change the discount.
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await expect(codeField).toHaveValue('OFF20');
  await expect(page.getByRole('radio', { name: /20%/ })).toBeChecked();
  await codeField.fill('OFF201');
  await expect(page.getByRole('radio', { name: /20%/ })).not.toBeChecked();
  await clickButton(page, 'بستن');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(text('8,000 تومان کد تخفیف اعمال شد!')).toBeVisible();

  // The exact match is needed because Playwright otherwise looks for a part of the name, and the
  // button that opens the sheet has these words in its name, too.
  const discountRow = page.getByRole('button', { name: 'کد تخفیف', exact: true });
  await discountRow.click();
  // Forget the earlier requests, so that the first invoice request found below is the one that the
  // wallet switch causes.
  await gateway.clearRequests();
  await walletSwitch(page).click();
  // The wallet holds 50,000 and covers the remaining 32,000, so the amount drops to 0. The row
  // opened above must stay expanded although the invoice is loaded again.
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await expect(discountRow).toHaveAttribute('aria-expanded', 'true');
  const [invoice] = await gateway.getRequests('GET', INVOICE_PATH);
  // No payment method is expected here, while the earlier request named the bank, because the
  // wallet leaves nothing for another method to pay. Query values are strings, hence 'true' in
  // quotes, whereas the payment body below has a boolean.
  expect(invoice?.query).toEqual({ discount_code: 'OFF20', use_wallet: 'true' });
  await expectRequest('GET', PAYMENT_METHODS_PATH);
  await checkAccessibility();
  // Paying by instalments can't be combined with the wallet. The switch must go off and become
  // disabled, and the amount returns to 32,000, which still includes the discount.
  await paymentMethodRadio(page, 'پرداخت اقساطی').click();
  await expect(walletSwitch(page)).not.toBeChecked();
  await expect(walletSwitch(page)).toBeDisabled();
  await expect(walletSwitch(page)).toHaveAccessibleName(/با این روش پرداخت نمی‌شود/);
  await expect(payButton(page)).toHaveAccessibleName(/32,000/);

  // Choosing the bank again makes the switch usable but must not turn it on by itself, so the test
  // clicks it once more.
  await paymentMethodRadio(page, 'درگاه بانکی').click();
  await expect(walletSwitch(page)).not.toBeChecked();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await payButton(page).click();
  // With 0 to pay, the request still goes to the bank payment path, but the app then shows the
  // success message instead of a bank page.
  await expectRequest('POST', BANK_PAYMENT_PATH, {
    order_id: 'R2',
    origin: gateway.origin,
    discount_code: 'OFF20',
    use_wallet: true,
    type: 'telehealth',
  });
  await expect(text('پرداخت موفق')).toBeVisible();
  await clickButton(page, 'تایید و ادامه');
  await expect(page).toHaveURL(/\/chat\/R2$/);
  // The total is a string in the event. The partial matchers ignore other fields, and polling
  // allows for a record that arrives after the chat has opened.
  const expectedEvent = {
    name: 'pay_checkout_telehealth',
    properties: expect.objectContaining({ totalPrice: '0' }),
  };
  await expect
    .poll(() => gateway.getTelemetryRecords<object>('analytics'))
    .toContainEqual(expect.objectContaining(expectedEvent));
});

test('a discount code that is cleared while the server checks it is not applied', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /20%/ }).click();
  // Only a delay is set, so the server's own answer arrives, 800 ms late. That leaves time to
  // clear the code while the check is running.
  await gateway.overrideResponse({ path: INVOICE_PATH, delay: 800 });
  // Start to wait before the click, otherwise the response could be missed. Awaiting it below
  // makes sure that the late answer has arrived before the test looks for a discount.
  const invoiceResponse = page.waitForResponse((response) => response.url().includes('discount_code=OFF20'));
  await clickButton(page, 'اعمال کد');
  await clickButton(page, 'پاک کردن کد');
  await invoiceResponse;
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(text('کد تخفیف داری؟')).toBeVisible();
  // The full 40,000 shows that the answer for OFF20, which would give 32,000, was ignored.
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
});

test('the pay button is disabled while the invoice fails to load', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // The override must exist before the page opens, since it has to hit the first invoice request
  // and its retries. After three failures it is used up, so the click on the retry button gets a
  // real invoice.
  await gateway.overrideResponse({ path: INVOICE_PATH, ...SERVER_ERROR_FOR_ALL_RETRIES });
  await page.goto('/clinic-checkout/R2');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  await expect(payButton(page)).toBeDisabled();

  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toBeEnabled();
  // Switching the wallet on needs another invoice, and this one fails as well. Neither the button
  // nor the total may then fall back on the old 40,000.
  await gateway.overrideResponse({ path: INVOICE_PATH, ...SERVER_ERROR_FOR_ALL_RETRIES });
  await walletSwitch(page).click();
  await expect(payButton(page)).toBeDisabled();
  // The parent element of the label also holds the amount. It must show no digit at all while the
  // amount is unknown.
  await expect(text('مبلغ پرداختی').locator('..')).not.toContainText(/\d/);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await expect(payButton(page)).toBeEnabled();
});

test('a payment whose response is lost is not sent again', async ({ gateway, page, signIn }) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await applyDiscountCode(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // The gateway carries out the payment and drops only its answer, half a second later. In that
  // time the test must see the request and register the override for the visit, or the app's
  // status check could succeed at once.
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    lostPart: 'response',
    delay: 500,
  });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  // The app then checks whether the visit is paid. This fails, too, so the app doesn't know the result yet.
  await gateway.overrideResponse({ path: VISIT_PATH, ...SERVER_ERROR_FOR_ALL_RETRIES });
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // This click must find out that the visit is paid and open the chat instead of sending a second
  // payment.
  await payButton(page).click();
  await expect(page).toHaveURL(/\/chat\/R2$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  // 50,000 minus the discounted price of 32,000 is 18,000, so the wallet was charged exactly once.
  expect(await getWalletBalance(gateway, accessToken)).toBe(18_000);
});

test('a payment that succeeds after an error response is not sent again', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  // The gateway answers with the error instead of paying, so the visit is still unpaid when the
  // app allows another attempt.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 502 });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // Pay outside the app, as if the failed request had taken effect after all. The gateway counts this request, too.
  await gateway.sendRequest(accessToken, BANK_PAYMENT_PATH, {
    order_id: 'R2',
    type: 'telehealth',
    use_wallet: true,
  });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/chat\/R2$/);
  // One request is the failed one from the app and the other is the test's own. A third would mean
  // that the app has paid again.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(2);
});

test('reloading the page while an accepted payment is being processed does not allow a second payment', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // The empty answer accepts the payment without carrying it out, so the visit stays unpaid until
  // the test pays for it further down.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, body: {} });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await page.reload();
  // Playwright clicks as soon as the button is enabled. It must stay disabled, otherwise the user could pay twice.
  payButton(page)
    .click()
    .catch(() => undefined);
  // The click above isn't awaited, because it is meant to hang while the button is disabled.
  // Counting starts anew here, so the zero below doesn't include the payment from before the
  // reload.
  await gateway.clearRequests();
  // More than three requests show that the app keeps checking the visit. They also give the
  // pending click time to go through if the button were enabled too early.
  await expect.poll(async () => (await gateway.getRequests('GET', VISIT_PATH)).length).toBeGreaterThan(3);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  // Now the visit is really paid. A later status check must notice this and open the chat without
  // a click.
  await gateway.sendRequest(accessToken, BANK_PAYMENT_PATH, {
    order_id: 'R2',
    type: 'telehealth',
    use_wallet: true,
  });
  await expect(page).toHaveURL(/\/chat\/R2$/);
});

test('if the price has changed, the user sees the new amount before paying it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  // Answers the next invoice requests with a fixed amount. Overrides for the same path are used in
  // the order in which they were registered, which the second part of this test relies on.
  const overrideInvoiceAmount = (payableAmount: number, times = 1) => {
    const body = { items: [], payable_amount: payableAmount, discount_amount: 0, original_amount: 40_000 };
    return gateway.overrideResponse({ path: INVOICE_PATH, body, times });
  };
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  // The price changes after the page has loaded. The app fetches the invoice before it pays, finds the new price and
  // stops. Then it fetches the invoice once again.
  await overrideInvoiceAmount(38_000, 2);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/38,000/);
  await expect(page.getByTestId('Toast')).toContainText('مبلغ پرداختی تغییر کرد.');
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);

  // This time the check before the payment gets the 38,000 that the user has already seen, so the
  // payment is sent. It fails with a 400 response, and the invoice loaded afterwards has the new
  // price of 35,000.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 400 });
  await overrideInvoiceAmount(38_000);
  await overrideInvoiceAmount(35_000);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/35,000/);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  // No override is left, so the real price of 40,000 applies again, and the wallet covers it.
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // Simulate that the wallet has meanwhile paid for something else, so that it no longer covers the whole price.
  await overrideInvoiceAmount(25_000, 2);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/25,000/);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // This is still the one request from before. The 25,000 of the new invoice differs from the 0 on
  // the button, so the app must not have paid.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
});

test("a visit whose payment status can't be read doesn't block the payment of another visit", async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R1');
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 502 });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // From now on the detail of R1 can't be read, so the app can't find out what became of the
  // failed payment above. The payment of R2 must still reach the bank.
  await gateway.overrideResponse({ path: VISIT_PATH.replace('R2', 'R1'), status: 403, times: 99 });
  await page.goto('/clinic-checkout/R2');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('the discount code and the wallet stay selected when the user books the same doctor again, but not weeks later', async ({
  setClock,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await page.getByRole('radio', { name: createTextPattern('متنی', { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
  await applyDiscountCode(page);
  await walletSwitch(page).click();
  // 120,000 less 20% is 96,000, and the wallet takes off its 50,000, which leaves 46,000.
  await expect(payButton(page)).toHaveAccessibleName(/46,000/);
  const { pathname: firstCheckoutPath } = new URL(page.url());
  await page.goBack();
  await clickButton(page, 'تأیید و ادامه');
  await expect(payButton(page)).toHaveAccessibleName(/46,000/);
  // Confirming again has opened the checkout of another visit. The code and the wallet were
  // therefore carried over, and not just left on the same page.
  expect(page.url()).not.toContain(firstCheckoutPath);

  await page.goBack();
  await setClock('2026-02-05T12:00:00+03:30');
  await page.getByRole('radio', { name: createTextPattern('تلفنی', { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
  // 40,000 is the full price of this visit. With the old code it would be 32,000, and with the
  // wallet 0.
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await expect(walletSwitch(page)).not.toBeChecked();

  // If the user soon books the same doctor again, the wallet stays selected. The app recognises the doctor by the full
  // name. If a part of the name is missing, the wallet must not stay selected.
  await page.route(/\/R\d+\/detail\/$/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), doctor_first_name: null } });
  });
  // The first pass selects the wallet for a visit without a full name. The second pass is the real
  // check: 40,000 shows that this selection wasn't carried over, otherwise the button would say 0.
  for (const visitDescription of ['first visit', 'second visit']) {
    await page.goBack();
    await clickButton(page, 'تأیید و ادامه');
    await expect(payButton(page), visitDescription).toHaveAccessibleName(/40,000/);
    await walletSwitch(page).click();
    await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  }
});

test('the checkout opens the chat if the visit was paid on another device', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  // Wait until the checkout has loaded the unpaid visit. Otherwise the first load could already
  // find the payment, and the test would say nothing about returning to the tab.
  await expect(payButton(page)).toBeEnabled();
  await gateway.sendRequest(accessToken, BANK_PAYMENT_PATH, {
    order_id: 'R2',
    type: 'telehealth',
    use_wallet: true,
  });
  await returnToTab('2025-12-22T12:00:01+03:30');
  await expect(page).toHaveURL(/\/chat\/R2$/);
});

test('the user can pay after cancelling the navigation to the bank', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await expect(payButton(page)).toBeEnabled();
  const slowBankPath = '/bank/slow';
  // The bank's page takes 20 seconds, so the navigation is still pending when the script below
  // stops it.
  await gateway.overrideResponse({ path: slowBankPath, status: 200, delay: 20_000 });
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    body: { url: gateway.origin + slowBankPath },
  });
  // Only requests after this point count, so that loading the checkout doesn't add to the visit
  // requests that are checked after the cancelled attempt.
  await gateway.clearRequests();
  // The page stays alive while the bank's response is pending, so a timer can stop the navigation
  // 200 ms after it began. The listener runs once, so the second attempt isn't cancelled.
  await page.evaluate(() =>
    window.addEventListener('beforeunload', () => setTimeout(() => window.stop(), 200), { once: true }),
  );
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('GET', slowBankPath)).toHaveLength(1);
  // Some browsers have no event for a cancelled navigation. There, the app waits 30 seconds for the bank's page.
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false', { timeout: 40_000 });
  expect((await gateway.getRequests('GET', VISIT_PATH)).length).toBeGreaterThan(0);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('paying again stops the bank page of the first attempt from loading', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await expect(payButton(page)).toBeEnabled();
  const slowBankPath = '/bank/late';
  // The delays decide the race. The first bank page needs 1.5 seconds, while the second payment is
  // answered after 3 seconds. If the app let the first navigation go on, that page would open
  // before the second payment has an answer.
  await gateway.overrideResponse({ path: slowBankPath, status: 200, delay: 1500 });
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    body: { url: gateway.origin + slowBankPath },
  });
  // The first payment uses up the override above and gets the URL of the slow page. The second one
  // gets the usual answer, only later.
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 3000 });
  // Playwright can't control a page during a navigation. So a script inside the page presses the button again.
  await payButton(page).evaluate((button) => {
    // The button is busy while the app still handles the first attempt. Look every 50 ms and press
    // it as soon as it is free.
    const clickWhenReady = () => {
      if (button.ariaBusy === 'false') (button as HTMLElement).click();
      else setTimeout(clickWhenReady, 50);
    };
    const simulateReturnFromBank = () => {
      // Replace the history state, as the app does when it opens a sheet. Chromium then reports that the navigation to
      // the bank was cancelled, but still loads the bank's page.
      history.replaceState(history.state, '');
      document.dispatchEvent(new Event('visibilitychange'));
      clickWhenReady();
    };
    // The timer fires 200 ms into the navigation, well before the slow page arrives. Because the
    // listener runs once, the navigation of the second attempt doesn't cause another click.
    window.addEventListener('beforeunload', () => setTimeout(simulateReturnFromBank, 200), { once: true });
  });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/bank\//);
  // Safari sends no requests during a navigation. It never sends the second payment request, and opens the bank page
  // of the first one.
  const expectedPaymentCount = page.url().endsWith(slowBankPath) ? 1 : 2;
  // The expected count depends on the page that opened. If the first bank page opened although two
  // payments were sent, this check fails.
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(expectedPaymentCount);
});

test('the wallet transactions load after an error, show their details and load page by page', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  const transactionsPath = '/api/payment/v1/wallet/transactions/';
  for (const path of [transactionsPath, '/api/payment/v1/wallets/'])
    await gateway.overrideResponse({ path, status: 500, times: 3 });
  await page.goto('/transactions');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  // Drop the failed requests, since the offsets at the end must belong to the successful loads
  // alone.
  await gateway.clearRequests();
  await clickButton(page, 'تلاش مجدد');
  await expect(text('تاریخچه تراکنش‌ها')).toBeVisible();
  await expect(text('50,000').first()).toBeVisible();
  await checkAccessibility();
  // Row 1 has a tracking code and an order ID, row 5 only a tracking code, row 9 only an order ID, and row 13 neither.
  // A row without these details must not be a button.
  const getRow = (position: number) => page.locator(`[aria-posinset="${position}"]`);
  await getRow(9).getByRole('button').click();
  const detailsSheet = page.getByRole('dialog');
  await expect(detailsSheet).toContainText(/اطلاعات تراکنش\s*شماره سفارش:\s*4092/);
  await expect(detailsSheet).not.toContainText('شماره پیگیری:');
  await clickButton(page, 'بستن');
  await getRow(13).scrollIntoViewIfNeeded();
  await expect(getRow(13)).toBeVisible();
  await expect(getRow(13).getByRole('button')).toHaveCount(0);

  // Wheel events go to the element under the pointer, so move it over the list first.
  await page.mouse.move(195, 500);
  // A page has 40 rows, so row 41 appears only after the second page has loaded. One scroll may
  // not be enough for that, so scrolling and checking are repeated.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(getRow(41)).toBeVisible({ timeout: 300 });
  }).toPass();
  const transactionRequests = await gateway.getRequests('GET', transactionsPath);
  // Exactly two requests mean that no page was skipped or loaded twice.
  expect(transactionRequests.map(({ query }) => query.offset)).toEqual(['0', '40']);
});

test('a wallet without transactions shows a message', async ({ page, signIn, text }) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/transactions');
  await expect(text('در حال حاضر تراکنشی ندارید.')).toBeVisible();
});
