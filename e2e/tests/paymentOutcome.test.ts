/*
 * Checks what the user sees when paying for a clinic visit or a shop basket doesn't go smoothly:
 * lost responses, late or cancelled bank payments, ended sessions, rejected codes and slow
 * records. Tests that apply to both purchases run in a loop over `PURCHASES`, and those after the
 * loop cover one of them. Faults are injected in the browser with `page.route` or at the gateway.
 * The gateway's request log then shows how often the app paid or booked. A request answered by
 * `route.fulfill` without `route.fetch` never reaches that log.
 */
import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, delayResponses, expect, NOW, test } from '../fixtures.ts';
import { BANK_PAYMENT_PATH, payButton, paymentMethodRadio, WALLETS_PATH, walletSwitch } from '../payment.ts';

/**
 * The times passed to `setClock` below are absolute and were chosen to fit `NOW`. If it changes,
 * they must move with it, or the limits of five minutes and one day are no longer tested.
 */
const SEED_OPTIONS = { seed: 'cycle', now: NOW };
const BOOK_VISIT_PATH = '/api/telehealth/v2/reservations/';
const VISITS_PATH = '/api/telehealth/v3/patients/me/reservations/';
const PAID_TEXT = 'پرداخت موفق';
/** Matches the request for the amounts that the payment page shows. */
const INVOICE_URL_PATTERN = /\/invoice/;
/** Matches the requests that return whether a visit or a basket is paid. */
const PAYMENT_STATUS_URL_PATTERN = /\/R\d+\/detail\/|\/order-code\//;

/**
 * The element stays in the page while it has no message, so tests can read its text and expect an
 * empty string.
 */
const toast = (page: Page) => page.getByTestId('Toast');

/** Both purchases cost 40,000 toman. The user's wallet contains 50,000, so it can pay the whole amount. */
const PURCHASES = {
  clinic: {
    // The last button books a visit, and the number of that visit ends up in the URL. Calling this
    // a second time therefore means booking again, which several tests below do on purpose.
    async openPaymentPage(page: Page) {
      await page.goto('/doctor-detail/12/5');
      await page.getByRole('radio', { name: createTextPattern('تلفنی', { exact: false }) }).click();
      await clickButton(page, 'تأیید و ادامه');
      await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
    },
    paidOrderUrl: /\/chat\/R\d+$/,
    paidOrderLinkLabel: 'رفتن به گفتگو',
    discountCode: { name: /20%/, amountAfterDiscount: /32,000/ },
  },
  shop: {
    // Needs a basket that isn't empty, so the caller fills it first. Unlike the clinic's address,
    // this one contains no order number.
    async openPaymentPage(page: Page) {
      await page.goto('/shop');
      await clickButton(page, /^سبد خرید/);
      await clickButton(page, 'تایید سفارش و ادامه');
      await page.getByRole('radio', { name: 'پست، ' }).click();
      await clickButton(page, 'تأیید و ادامه');
      await expect(page).toHaveURL(/\/shop-checkout$/);
    },
    paidOrderUrl: /\/order-details\/SH-\d+$/,
    paidOrderLinkLabel: 'جزئیات سفارش',
    discountCode: { name: /15%/, amountAfterDiscount: /34,000/ },
  },
};

// The expected amounts follow from the price of 40,000: 20% off leaves 32,000 for the clinic, and
// 15% off leaves 34,000 for the shop.
for (const [service, { openPaymentPage, paidOrderUrl, paidOrderLinkLabel, discountCode }] of Object.entries(
  PURCHASES,
))
  test.describe(service, () => {
    test.beforeEach(async ({ gateway, signIn }) => {
      await signIn(SEED_OPTIONS);
      // Runs for both services, though the basket matters only to the shop.
      await gateway.callControlApi('POST', 'basket', { 'Product:11': 1 });
    });

    async function payByWallet(page: Page) {
      await walletSwitch(page).click();
      // The amount on the button must have dropped to 0 before the press. An earlier press could
      // start a bank payment for the full price.
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
      await payButton(page).click();
    }

    test('going back during a wallet payment shows a message that links to the order', async ({
      gateway,
      page,
    }) => {
      await openPaymentPage(page);
      // Three seconds keep the payment pending while the user leaves the page.
      await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 3000 });
      await payByWallet(page);
      // Going back before the request has been sent would test a payment that never started.
      await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      await page.goBack();
      // Going back leads to the doctor's page. Booking the visit there again must not create a second one.
      if (service === 'clinic') await clickButton(page, 'تأیید و ادامه');
      await expect(toast(page)).toContainText(PAID_TEXT);
      await clickButton(page, paidOrderLinkLabel);
      await expect(page).toHaveURL(paidOrderUrl);
      // Neither leaving the page nor looking up the result may send the payment a second time.
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      if (service === 'shop') {
        // The payment has emptied the basket, so Back must skip the basket and shipping pages.
        await clickButton(page, 'بازگشت');
        await expect(page).toHaveURL(/\/shop$/);
      }
      if (service === 'clinic') expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
    });

    for (const staysOnPage of [true, false])
      test(`a payment is found after a lost response, and ${staysOnPage ? 'its page shows' : 'a message links to'} the result`, async ({
        context,
        gateway,
        page,
        text,
      }) => {
        await openPaymentPage(page);
        // The server receives and handles the payment, but the browser never gets the answer. The
        // app can't know whether the money was taken and has to look it up.
        await gateway.overrideResponse({
          method: 'POST',
          path: BANK_PAYMENT_PATH,
          lostPart: 'response',
          delay: 500,
        });
        await payByWallet(page);
        await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
        // For a user who stays on the page, let the requests fail while the browser remains online. The app must then
        // try again without an `online` event.
        if (staysOnPage) await page.route(/\/api\//, (route) => route.abort());
        else await context.setOffline(true);
        // The connection is restored only after this message, so the app has certainly noticed the
        // failure by then.
        await expect(text('اینترنت شما ضعیف است', { exact: false })).toBeVisible();
        if (staysOnPage) await page.unroute(/\/api\//);
        else {
          // Leaves the payment page before the connection returns. Otherwise that page could open
          // the order by itself, and no message would be needed.
          await page.goBack();
          await context.setOffline(false);
          await clickButton(page, paidOrderLinkLabel);
        }
        await expect(page).toHaveURL(paidOrderUrl);
        expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      });

    test('if the app fails to start after the bank has redirected the user, retrying opens the paid order', async ({
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      // The wallet isn't switched on here, so paying leads to the bank's page.
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      // Three failures are enough to make the app give up and show its retry button. The request
      // after that succeeds.
      await gateway.overrideResponse({ path: 'v2/period/', status: 503, times: 3 });
      // This button belongs to the bank's page. It completes the payment and redirects to the app,
      // which then has to start from scratch.
      await clickButton(page, 'پرداخت');
      await clickButton(page, 'تلاش مجدد');
      await expect(page).toHaveURL(paidOrderUrl);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('a payment during which the session has ended is shown after the next sign-in', async ({
      gateway,
      page,
      signInByHand,
      text,
    }) => {
      await openPaymentPage(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      // Pay without following the bank's redirect, as if the user had closed the browser right after paying.
      await page.request.post(page.url(), { maxRedirects: 0 });
      await gateway.callControlApi('POST', 'session', { end: true });
      await page.goto('/home');
      await expect(page).toHaveURL(/\/join$/);
      await signInByHand();
      // The link can lead to the right order only if the unfinished payment is still known after a
      // page load and a new sign-in.
      await clickButton(page, paidOrderLinkLabel);
      await expect(page).toHaveURL(paidOrderUrl);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('cancelling at the bank keeps the discount code, and a payment that succeeds afterwards is found', async ({
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
      await page.getByRole('radio', { name: discountCode.name }).click();
      await clickButton(page, 'اعمال کد');
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      // Kept because cancelling leaves this page, and the payment is completed through the same
      // address later.
      const bankUrl = page.url();
      await page.getByRole('link', { name: 'انصراف' }).click();
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);
      await expect(text('تومان کد تخفیف اعمال شد!', { exact: false })).toBeVisible();
      // Waits until the app has finished checking the cancelled payment. The payment below then
      // succeeds after that check, so pressing the button has to find it.
      await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
      await page.request.post(bankUrl, { maxRedirects: 0 });
      await payButton(page).click();
      await expect(page).toHaveURL(paidOrderUrl);
      // The second press must discover the finished payment instead of starting another one, so
      // there is still a single request.
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    async function applyVoucher(page: Page) {
      await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
      await page.getByRole('radio', { name: discountCode.name }).click();
      await clickButton(page, 'اعمال کد');
      // Returns once the reduced amount is shown, so callers can reload or add routes knowing that
      // the code is in effect.
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);
    }

    test('if the server rejects the wallet or the discount code, only the rejected one is removed', async ({
      checkAccessibility,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await applyVoucher(page);
      await walletSwitch(page).click();
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
      const walletError = { status: 400, json: { errors: { fa: 'کیف پول شما بسته است.' } } };
      // Matches only invoice requests whose URL asks for the wallet. An invoice with just the
      // discount code still works, so the app can find out which of the two was rejected.
      await page.route(/\/invoice.*use_wallet/, (route) => route.fulfill(walletError));
      // The wallet and the code stay selected across the reload, so the first invoice request
      // already contains both.
      await page.reload();
      await expect(toast(page)).toContainText('کیف پول شما بسته است.');
      await expect(text('مبلغ پرداختی بدون کیف پول حساب شد.')).toBeVisible();
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);
      await expect(walletSwitch(page)).not.toBeChecked();
      // Selecting the rejected wallet again must not remove the discount code either.
      await walletSwitch(page).click();
      await expect(walletSwitch(page)).not.toBeChecked();
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);

      // Status 429 (too many requests) says nothing about the discount code, so the code must stay.
      await page.route(/\/invoice.*discount_code/, (route) => route.fulfill({ status: 429 }));
      await page.reload();
      const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
      await expect(retryButton).toBeVisible();
      // The route is removed before the retry, so the same code is accepted this time.
      await page.unroute(/\/invoice.*discount_code/);
      await retryButton.click();
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);

      // The notice about the removed code must also appear for a payment method that accepts no wallets.
      await paymentMethodRadio(page, 'پرداخت اقساطی').click();
      await page.route(/\/invoice.*discount_code/, (route) => route.fulfill({ status: 500 }));
      await page.reload();
      // This question is shown when no code is applied. Unlike status 429 above, a status 500 that
      // persists makes the app drop the code and show the full price.
      await expect(text('کد تخفیف داری؟')).toBeVisible();
      await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      await expect(text('مبلغ پرداختی بدون کد تخفیف حساب شد.')).toBeVisible();
      await checkAccessibility();
    });

    test("a server error that lasts a few seconds doesn't remove the discount code", async ({
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await applyVoucher(page);
      // The first request and both of its automatic retries fail. The app must then try the same code again.
      let remainingFailures = 3;
      // The counter goes 3, 2, 1, 0 during the three failing requests. The fourth makes it -1, and
      // `fallback` lets that request through to the server.
      await page.route(/\/invoice.*discount_code/, (route) => {
        remainingFailures -= 1;
        return remainingFailures < 0 ? route.fallback() : route.fulfill({ status: 500 });
      });
      await page.reload();
      await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);
      await expect(text('تومان کد تخفیف اعمال شد!', { exact: false })).toBeVisible();
      // Proves that a fourth request with the code was made, so the amount above didn't come from
      // an earlier answer.
      expect(remainingFailures).toBeLessThan(0);
    });

    test('a wallet payment shows no error while the server still records the order', async ({
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      // Counts the status requests made after the payment has reached the server. The first of
      // them still reports the order as unpaid, and from the second on the real record is
      // returned.
      let recordRequestCount = 0;
      await page.route(PAYMENT_STATUS_URL_PATTERN, async (route) => {
        const response = await route.fetch();
        const orderRecord = await response.json();
        if ((await gateway.getRequests('POST', BANK_PAYMENT_PATH)).length) recordRequestCount += 1;
        // Both fields are blanked whichever service is tested, so one handler serves visits and
        // baskets.
        const unpaidFields =
          recordRequestCount > 1 ? {} : { payment_success_date: null, saleor_order_code: '' };
        await route.fulfill({ response, json: { ...orderRecord, ...unpaidFields } });
      });
      await payByWallet(page);
      await expect(text(PAID_TEXT)).toBeVisible();
      // No error message may have appeared while the record still said that the order is unpaid.
      expect(await toast(page).textContent()).toBe('');
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test("while the result of an accepted payment can't be loaded, no error appears and the user can't pay again", async ({
      checkAccessibility,
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await page.route(`**${BANK_PAYMENT_PATH}`, async (route) => {
        // The order matters: the payment is made first, then the status requests are blocked, and
        // only then does the app get its answer. It thus can't load the result in between. The
        // empty JSON confirms the payment without telling anything about the order.
        const response = await route.fetch();
        await page.route(PAYMENT_STATUS_URL_PATTERN, (statusRoute) => statusRoute.fulfill({ status: 500 }));
        await route.fulfill({ response, json: {} });
      });
      await payByWallet(page);
      const pendingNotice = text('پرداخت شما پذیرفته شده و در حال پیگیری است.', { exact: false });
      await expect(pendingNotice).toBeVisible();
      await expect(payButton(page)).toBeDisabled();
      expect(await toast(page).textContent()).toBe('');
      await checkAccessibility();
      // The notice and the disabled button must survive a reload, or the user could pay twice by
      // refreshing the page.
      await page.reload();
      await expect(pendingNotice).toBeVisible();
      await expect(payButton(page)).toBeDisabled();
      expect(await toast(page).textContent()).toBe('');
      await page.unroute(PAYMENT_STATUS_URL_PATTERN);
      // The test does nothing more on the page, so the app must repeat its check by itself. The
      // longer timeout leaves room for the pause between two checks.
      await expect(page).toHaveURL(paidOrderUrl, { timeout: 20_000 });
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('if an accepted payment is never recorded, the user can pay again after five minutes', async ({
      setClock,
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      // Answers the first payment in the browser, so the server never hears of it and no record
      // can appear. With `times: 1` the next payment gets through, which is why the log at the end
      // holds one request and not two.
      await page.route(`**${BANK_PAYMENT_PATH}`, (route) => route.fulfill({ json: {} }), { times: 1 });
      await payByWallet(page);
      const pendingNotice = text('پرداخت شما پذیرفته شده و در حال پیگیری است.', { exact: false });
      await expect(pendingNotice).toBeVisible();
      // Still ten seconds short of five minutes after the start at noon, so the payment must stay
      // blocked, even after a reload.
      await setClock('2025-12-22T12:04:50+03:30');
      await page.reload();
      await expect(pendingNotice).toBeVisible();
      await expect(payButton(page)).toBeDisabled();
      expect(await toast(page).textContent()).toBe('');
      // Ten seconds past the limit. The page is not reloaded, so it has to notice by itself that
      // the time is up.
      await setClock('2025-12-22T12:05:10+03:30');
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /, { timeout: 20_000 });
      await expect(pendingNotice).toBeHidden();
      await payButton(page).click();
      await expect(text(PAID_TEXT)).toBeVisible();
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('a payment is found even if the bank completes it after the user has returned', async ({
      setClock,
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      const bankUrl = page.url();
      // The user spends ten minutes at the bank, longer than the five minutes after which an
      // unrecorded wallet payment is given up in the test above.
      await setClock('2025-12-22T12:10:00+03:30');
      await page.getByRole('link', { name: 'انصراف' }).click();
      await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
      await page.request.post(bankUrl, { maxRedirects: 0 });
      // Nothing is pressed after the bank completes the payment, so the open page must keep
      // looking for the result.
      await expect(page).toHaveURL(paidOrderUrl);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test("an expired discount code is removed even if the payment's result can't be loaded", async ({
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await applyVoucher(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      const expiredCodeError = { status: 400, json: { errors: { fa: 'این کد تمام شده است.' } } };
      // Both routes are set while the bank's page is still open, so the payment page meets both
      // failures as soon as it loads again.
      await page.route(/\/invoice.*discount_code/, (route) => route.fulfill(expiredCodeError));
      await page.route(PAYMENT_STATUS_URL_PATTERN, (route) => route.fulfill({ status: 500 }));
      await page.getByRole('link', { name: 'انصراف' }).click();
      if (service === 'clinic') {
        // The clinic's payment page also shows details of the visit. They come from the order record, so the page can't
        // open while requests for this record fail.
        const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
        await expect(retryButton).toBeVisible();
        await page.unroute(PAYMENT_STATUS_URL_PATTERN);
        await retryButton.click();
      }
      await expect(payButton(page)).toHaveAccessibleName(/40,000/);
    });

    test('an invoice may contain amounts as text, and one without amounts shows a retry button', async ({
      page,
    }) => {
      // Passes the real invoice on with some fields replaced. The previous handler is removed
      // first, so only the latest change is in effect.
      const changeInvoice = async (changedFields: object) => {
        await page.unroute(INVOICE_URL_PATTERN);
        await page.route(INVOICE_URL_PATTERN, async (route) => {
          const response = await route.fetch();
          await route.fulfill({ response, json: { ...(await response.json()), ...changedFields } });
        });
      };
      await openPaymentPage(page);
      // An invoice with text amounts and no items, together with a wallet list of null, must still
      // give a usable page.
      await changeInvoice({ original_amount: '40000', payable_amount: '40000', items: null });
      await page.route(`**${WALLETS_PATH}`, (route) => route.fulfill({ json: null }));
      await page.reload();
      await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      for (const missingField of ['original_amount', 'payable_amount']) {
        // Without either of these amounts the page can't tell what is to be paid, so the button
        // must stay disabled.
        await changeInvoice({ [missingField]: null });
        await page.reload();
        const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
        await expect(retryButton).toBeVisible();
        await expect(payButton(page)).toBeDisabled();
        // Gives the retry button a complete invoice. The next pass then starts from a working
        // page.
        await page.unroute(INVOICE_URL_PATTERN);
        await retryButton.click();
        await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      }
      // After these failures, paying must still work and lead to the bank.
      await payButton(page).click();
      await expect(page).toHaveURL(/\/bank\//);
    });

    for (const moment of ['the page opens', 'the user pays'])
      test(`a discount code that has expired when ${moment} is removed, and the server's reason is shown`, async ({
        gateway,
        page,
        text,
      }) => {
        await openPaymentPage(page);
        // The wait starts before the clicks and is awaited after them. Started later, it could
        // miss the request.
        const invoiceRequest = page.waitForRequest((request) => /invoice.*discount_code/.test(request.url()));
        await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
        await page.getByRole('radio', { name: discountCode.name }).click();
        await clickButton(page, 'اعمال کد');
        await expect(payButton(page)).toHaveAccessibleName(discountCode.amountAfterDiscount);
        // The path of the invoice differs between the services, so it is taken from a real
        // request.
        const { pathname } = new URL((await invoiceRequest).url());
        // The invoice and the payment are rejected with the same reason, so the test can expect
        // one message whether the code is refused on loading or on paying.
        const expiredCodeResponse = { status: 400, body: { errors: { fa: 'این کد تمام شده است.' } } };
        await gateway.overrideResponse({ path: pathname, ...expiredCodeResponse });
        await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, ...expiredCodeResponse });
        if (moment === 'the user pays') await payButton(page).click();
        else await page.reload();
        await expect(toast(page)).toContainText('این کد تمام شده است.');
        await expect(text('کد تخفیف داری؟')).toBeVisible();
        await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      });

    test('an error in a response with status 200 is not shown as a successful payment', async ({
      gateway,
      page,
      text,
    }) => {
      await openPaymentPage(page);
      await walletSwitch(page).click();
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
      const walletError = 'کیف پول شما بسته است.';
      // Both bodies arrive with status 200. The first carries an error from the server, whose text
      // must be shown. The second is a page such as a public network inserts, so the app must fall
      // back to its general message.
      for (const [body, expectedMessage] of [
        [{ errors: { fa: walletError } }, walletError],
        ['<html>Sign in to this network</html>', 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
      ]) {
        await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, body });
        await payButton(page).click();
        await expect(toast(page)).toContainText(expectedMessage as string);
        // The next press must wait until the button is no longer busy, or it might have no effect.
        await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
      }
      // Drops the two rejected payments from the log, so the checks below cover the successful
      // one.
      await gateway.clearRequests();
      await payButton(page).click();
      await expect(text(PAID_TEXT)).toBeVisible();
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      await clickButton(page, 'تایید و ادامه');
      await expect(page).toHaveURL(paidOrderUrl);
      // After the payment the app must not request the invoice or the wallets again. The server would reject that, and
      // the error would cover the success message.
      const requestedPaths = (await gateway.getRequests()).map(({ path }) => path);
      // Looks only at what follows the payment. The check for one payment request above ensures
      // that `indexOf` finds it: with -1, `slice` would keep just the last path and the check
      // would prove little.
      expect(
        requestedPaths
          .slice(requestedPaths.indexOf(BANK_PAYMENT_PATH))
          .filter((path) => /invoice|wallets/.test(path)),
      ).toEqual([]);
    });
  });

test('an accepted payment with an unreadable result blocks only its own basket, and only for a day', async ({
  setClock,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await gateway.callControlApi('POST', 'basket', { 'Product:11': 1 });
  const pendingNotice = text('پرداخت شما پذیرفته شده و در حال پیگیری است.', { exact: false });
  await PURCHASES.shop.openPaymentPage(page);
  // With status 403 the app never learns whether the basket was paid. That is different from a
  // record that says "unpaid", which frees the button after five minutes.
  await page.route(/\/order-code\//, (route) => route.fulfill({ status: 403 }));
  await page.route(`**${BANK_PAYMENT_PATH}`, (route) => route.fulfill({ json: {} }), { times: 1 });
  await payButton(page).click();
  await expect(pendingNotice).toBeVisible();
  // 25 hours after the start, one hour past the limit of a day.
  await setClock('2025-12-23T13:00:00+03:30');
  await page.reload();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);

  // This time the payment does reach the server, and only its answer is emptied. The basket is
  // therefore really paid and used up.
  await page.route(`**${BANK_PAYMENT_PATH}`, async (route) => {
    await route.fulfill({ response: await route.fetch(), json: {} });
  });
  await payButton(page).click();
  await expect(pendingNotice).toBeVisible();
  // Fills a new basket. The status requests still fail, so the notice can vanish only because the
  // app ties it to the basket that was paid.
  await gateway.callControlApi('POST', 'basket', { 'Product:11': 1 });
  await page.reload();
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await expect(pendingNotice).toBeHidden();
});

test('booking a visit again while its payment is still being checked returns to the same visit', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  const { openPaymentPage, paidOrderUrl } = PURCHASES.clinic;
  await openPaymentPage(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // Makes the visit look unpaid for as long as this route exists, while the lost response below
  // keeps the app from learning the truth in another way.
  await page.route(PAYMENT_STATUS_URL_PATTERN, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), payment_success_date: null } });
  });
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, lostPart: 'response' });
  await payButton(page).click();
  await expect(toast(page)).toContainText('اینترنت شما ضعیف است');
  const firstPaymentUrl = page.url();
  await openPaymentPage(page);
  // `openPaymentPage` has already waited for a payment page, so the address can be compared at
  // once.
  expect(page.url()).toBe(firstPaymentUrl);
  // From here on the real record is visible, and the open page must move to the paid visit without
  // further input.
  await page.unroute(PAYMENT_STATUS_URL_PATTERN);
  await expect(page).toHaveURL(paidOrderUrl);
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
  // The first visit is paid now, so this books a second one.
  await openPaymentPage(page);
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(2);
  // If the second visit no longer exists (404), booking again must create a third one.
  await payButton(page).click();
  // Reaching the bank shows that a payment for the second visit has begun, so the app has a reason
  // to ask for its status when the user books again.
  await expect(page).toHaveURL(/\/bank\//);
  await page.route(PAYMENT_STATUS_URL_PATTERN, (route) => route.fulfill({ status: 404 }));
  await openPaymentPage(page);
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(3);
});

test('after a cancelled bank payment, booking again returns to the same visit until it can no longer be paid', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  const { openPaymentPage } = PURCHASES.clinic;
  await openPaymentPage(page);
  const firstPaymentUrl = page.url();
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  const pendingPaymentError = 'یک پرداخت در جریان است.';
  // The bank payment was cancelled, but the server still regards it as running and refuses a new
  // one. That alone doesn't make the visit unpayable, so booking again must lead back to it.
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    status: 409,
    body: { errors: { fa: pendingPaymentError } },
  });
  await payButton(page).click();
  await expect(toast(page)).toContainText(pendingPaymentError);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await openPaymentPage(page);
  expect(page.url()).toBe(firstPaymentUrl);

  // This route rejects the invoice of the new visit as well. The page of that visit can't load
  // fully, so the test compares only the address and the number of bookings.
  await page.route(INVOICE_URL_PATTERN, (route) =>
    route.fulfill({ status: 400, json: { errors: { fa: 'مهلت پرداخت این مشاوره تمام شده است.' } } }),
  );
  await openPaymentPage(page);
  expect(page.url()).not.toBe(firstPaymentUrl);
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(2);
});

/** Leaves the payment page, searches for the same doctor and books a visit of the given type, such as a phone call. */
async function bookAgain(page: Page, visitType: string) {
  // Moves through buttons and links only, so the app keeps running and its memory survives.
  // `openPaymentPage` loads the doctor's page anew instead.
  await clickButton(page, 'جست‌وجوی متخصص');
  await page.getByRole('searchbox').fill('محمدی');
  // Waits until the search is in the address before a result is chosen.
  await expect(page).toHaveURL(/query=/);
  await page.getByRole('link', { name: createTextPattern('سارا محمدی', { exact: false }) }).click();
  await page.getByRole('radio', { name: createTextPattern(visitType, { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
}

test('each visit type gets its own payment page, and booking the same type again returns to its page', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  await PURCHASES.clinic.openPaymentPage(page);
  const firstPaymentUrl = page.url();
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  await bookAgain(page, 'متنی');
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  // A text visit is a different purchase, so the unpaid phone visit must not be reused for it.
  expect(page.url()).not.toBe(firstPaymentUrl);
  await bookAgain(page, 'تلفنی');
  await expect(page).toHaveURL(firstPaymentUrl);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await payButton(page).click();
  await expect(text(PAID_TEXT)).toBeVisible();
  await clickButton(page, 'تایید و ادامه');
  // Going back from the paid visit must lead to the doctor's page and not to a payment page that
  // is no longer of use.
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/doctor-detail\//);
  // One booking for the phone call and one for the text visit. The third attempt returned to the
  // first visit and sent none.
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(2);
});

test('a link that books a visit returns to its payment page if that is still open', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED_OPTIONS);
  const bookingPath = '/create-reservation/32/12';
  const bookingBanner = {
    title: 'ویزیت آنلاین',
    description: '',
    buttonLabel: 'رزرو',
    linkType: 'in-app',
    link: bookingPath,
  };
  // The banner carries the same path that is opened next, so the booking link can be followed a
  // second time from inside the app.
  await gateway.setBanners({ banners: { all: bookingBanner } });
  await page.goto(bookingPath);
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  await expect(payButton(page)).toBeEnabled();
  // The wait is set up before the press so that a quick response isn't missed. The address already
  // matches a payment page at this point, so the check below could otherwise pass before the link
  // has had any effect.
  const statusResponse = page.waitForResponse(PAYMENT_STATUS_URL_PATTERN);
  await clickButton(page, 'رزرو');
  await statusResponse;
  await expect(page).toHaveURL(/\/clinic-checkout\//);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await payButton(page).click();
  await expect(text(PAID_TEXT)).toBeVisible();
  expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
});

test('a visit that can no longer be paid is booked again, even while its payment is being checked', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  await PURCHASES.clinic.openPaymentPage(page);
  const firstPaymentUrl = page.url();
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 409 });
  await payButton(page).click();
  await expect(toast(page)).not.toBeEmpty();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  // An invoice with status 400 marks the visit as no longer payable, so returning to it would be
  // useless.
  await page.route(INVOICE_URL_PATTERN, (route) => route.fulfill({ status: 400 }));
  // Holds the status responses back until the returned function is called. The whole second
  // booking thus happens while the check of the first visit is unanswered.
  const releaseResponses = await delayResponses(page, PAYMENT_STATUS_URL_PATTERN);
  // The app is still checking whether the first visit is paid. It must remember that the user chose to pay that
  // visit at a bank. Otherwise it would treat it as paid by wallet, and open it instead of the new visit.
  await bookAgain(page, 'تلفنی');
  releaseResponses();
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  expect(page.url()).not.toBe(firstPaymentUrl);
});

test('a free visit is booked only once, even if the user leaves the page or the response is lost', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED_OPTIONS);
  // In the first pass the answer is slow and the user leaves. In the second the booking is made,
  // but its answer is lost and the user stays.
  for (const override of [{ delay: 2000 }, { lostPart: 'response' as const }]) {
    await gateway.clearRequests();
    await page.goto('/telehealth');
    await page.goto('/doctor-detail/12/7');
    // The visit type must already be selected, because the test goes on without choosing one.
    await expect(page.getByRole('radio')).toBeChecked();
    await gateway.overrideResponse({ method: 'POST', path: BOOK_VISIT_PATH, ...override });
    await clickButton(page, 'تأیید و ادامه');
    // The request must be on its way before the user leaves, or there would be no booking to find.
    await expect.poll(() => gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
    if ('delay' in override) {
      // The booking finishes while another page is open, so a message has to offer the link to the
      // chat.
      await clickButton(page, 'بازگشت');
      await clickButton(page, 'رفتن به گفتگو');
    }
    await expect(page).toHaveURL(/\/chat\/R\d+$/);
    expect(await gateway.getRequests('POST', BOOK_VISIT_PATH)).toHaveLength(1);
  }
  // The log was cleared at the start of the second pass, so this concerns the lost response. With
  // no answer to the booking, the app must have looked the visit up in the list of visits.
  expect(await gateway.getRequests('GET', VISITS_PATH)).not.toHaveLength(0);
});
