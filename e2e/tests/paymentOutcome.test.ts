import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, delayResponses, expect, NOW, test } from '../fixtures.ts';
import { BANK_PAYMENT_PATH, payButton, paymentMethodRadio, WALLETS_PATH, walletSwitch } from '../payment.ts';

const SEED = { seed: 'cycle', now: NOW };
const RESERVATIONS = '/api/telehealth/v2/reservations/';
const VISITS = '/api/telehealth/v3/patients/me/reservations/';
const PAID = 'پرداخت موفق';
/** Where the invoice is read, and where what became of a payment is. */
const INVOICE = /\/invoice/;
const RECORD = /\/R\d+\/detail\/|\/order-code\//;

const message = (page: Page) => page.getByTestId('Toast');

/** Clinic and shop, each with something for 40,000 toman, of which her wallet holds 50,000. */
const PLACES = {
  clinic: {
    async open(page: Page) {
      await page.goto('/doctor-detail/12/5');
      await page.getByRole('radio', { name: createTextPattern('تلفنی', { exact: false }) }).click();
      await clickButton(page, 'تأیید و ادامه');
      await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
    },
    result: /\/chat\/R\d+$/,
    link: 'رفتن به گفتگو',
    voucher: { name: /20%/, amount: /32,000/ },
  },
  shop: {
    async open(page: Page) {
      await page.goto('/shop');
      await clickButton(page, /^سبد خرید/);
      await clickButton(page, 'تایید سفارش و ادامه');
      await page.getByRole('radio', { name: 'پست، ' }).click();
      await clickButton(page, 'تأیید و ادامه');
      await expect(page).toHaveURL(/\/shop-checkout$/);
    },
    result: /\/order-details\/SH-\d+$/,
    link: 'جزئیات سفارش',
    voucher: { name: /15%/, amount: /34,000/ },
  },
};

for (const [place, { open, result, link, voucher }] of Object.entries(PLACES))
  test.describe(place, () => {
    test.beforeEach(async ({ gateway, signIn }) => {
      await signIn(SEED);
      await gateway.callControl('POST', 'basket', { 'Product:11': 1 });
    });

    async function payByWallet(page: Page) {
      await walletSwitch(page).click();
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
      await payButton(page).click();
    }

    test('who steps back while her wallet pays is told where to find it', async ({ gateway, page }) => {
      await open(page);
      await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 3000 });
      await payByWallet(page);
      await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      await page.goBack();
      // The doctor's page would book the same visit again.
      if (place === 'clinic') await clickButton(page, 'تأیید و ادامه');
      await expect(message(page)).toContainText(PAID);
      await clickButton(page, link);
      await expect(page).toHaveURL(result);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      if (place === 'shop') {
        // The steps that she has gone back to are empty.
        await clickButton(page, 'بازگشت');
        await expect(page).toHaveURL(/\/shop$/);
      }
      if (place === 'clinic') expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
    });

    for (const stays of [true, false])
      test(`an answer is lost and the line dies: once it lives, ${stays ? 'the page' : 'a message'} tells`, async ({
        context,
        gateway,
        page,
        text,
      }) => {
        await open(page);
        await gateway.overrideResponse({
          method: 'POST',
          path: BANK_PAYMENT_PATH,
          drop: 'after',
          delay: 500,
        });
        await payByWallet(page);
        await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
        // Who stays has a connection all the time, that leads nowhere: no event says that it lives again.
        if (stays) await page.route(/\/api\//, (route) => route.abort());
        else await context.setOffline(true);
        await expect(text('اینترنت شما ضعیف است', { exact: false })).toBeVisible();
        if (stays) await page.unroute(/\/api\//);
        else {
          await page.goBack();
          await context.setOffline(false);
          await clickButton(page, link);
        }
        await expect(page).toHaveURL(result);
        expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      });

    test('back from the bank a start fails, and the next one leads to what she has paid for', async ({
      gateway,
      page,
      text,
    }) => {
      await open(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      await gateway.overrideResponse({ path: 'v2/period/', status: 503, times: 3 });
      await clickButton(page, 'پرداخت');
      await clickButton(page, 'تلاش مجدد');
      await expect(page).toHaveURL(result);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('her session and the way back are lost at the bank: after the next sign-in she is told', async ({
      gateway,
      page,
      signInByHand,
      text,
    }) => {
      await open(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      await page.request.post(page.url(), { maxRedirects: 0 });
      await gateway.callControl('POST', 'session', { end: true });
      await page.goto('/home');
      await expect(page).toHaveURL(/\/join$/);
      await signInByHand();
      await clickButton(page, link);
      await expect(page).toHaveURL(result);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('what she chose outlives the bank, which may settle a moment after she has left it', async ({
      gateway,
      page,
      text,
    }) => {
      await open(page);
      await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
      await page.getByRole('radio', { name: voucher.name }).click();
      await clickButton(page, 'اعمال کد');
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      const bank = page.url();
      await page.getByRole('link', { name: 'انصراف' }).click();
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);
      await expect(text('تومان کد تخفیف اعمال شد!', { exact: false })).toBeVisible();
      await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
      await page.request.post(bank, { maxRedirects: 0 });
      await payButton(page).click();
      await expect(page).toHaveURL(result);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    async function useVoucher(page: Page) {
      await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
      await page.getByRole('radio', { name: voucher.name }).click();
      await clickButton(page, 'اعمال کد');
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);
    }

    test('of wallet and code only the one that is to blame is left out', async ({
      checkAccessibility,
      page,
      text,
    }) => {
      await open(page);
      await useVoucher(page);
      await walletSwitch(page).click();
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
      const closed = { status: 400, json: { errors: { fa: 'کیف پول شما بسته است.' } } };
      await page.route(/\/invoice.*use_wallet/, (route) => route.fulfill(closed));
      await page.reload();
      await expect(message(page)).toContainText('کیف پول شما بسته است.');
      await expect(text('مبلغ پرداختی بدون کیف پول حساب شد.')).toBeVisible();
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);
      await expect(walletSwitch(page)).not.toBeChecked();
      // Nor does it take the code along when she tries it once more.
      await walletSwitch(page).click();
      await expect(walletSwitch(page)).not.toBeChecked();
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);

      await page.route(/\/invoice.*discount_code/, (route) => route.fulfill({ status: 429 }));
      await page.reload();
      const retry = page.getByRole('button', { name: 'تلاش مجدد' });
      await expect(retry).toBeVisible();
      await page.unroute(/\/invoice.*discount_code/);
      await retry.click();
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);

      // A method without wallets changes nothing of what is told.
      await paymentMethodRadio(page, 'پرداخت اقساطی').click();
      await page.route(/\/invoice.*discount_code/, (route) => route.fulfill({ status: 500 }));
      await page.reload();
      await expect(text('کد تخفیف داری؟')).toBeVisible();
      await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      await expect(text('مبلغ پرداختی بدون کد تخفیف حساب شد.')).toBeVisible();
      await checkAccessibility();
    });

    test('a server that breaks down for some seconds takes no code away', async ({ page, text }) => {
      await open(page);
      await useVoucher(page);
      // As often as a read is retried.
      let failures = 3;
      await page.route(/\/invoice.*discount_code/, (route) => {
        failures -= 1;
        return failures < 0 ? route.fallback() : route.fulfill({ status: 500 });
      });
      await page.reload();
      await expect(payButton(page)).toHaveAccessibleName(voucher.amount);
      await expect(text('تومان کد تخفیف اعمال شد!', { exact: false })).toBeVisible();
      expect(failures).toBeLessThan(0);
    });

    test('her wallet has paid, and the order is there a moment later', async ({ gateway, page, text }) => {
      await open(page);
      let early = 0;
      await page.route(RECORD, async (route) => {
        const response = await route.fetch();
        const record = await response.json();
        if ((await gateway.getRequests('POST', BANK_PAYMENT_PATH)).length) early += 1;
        const known = early > 1 ? {} : { payment_success_date: null, saleor_order_code: '' };
        await route.fulfill({ response, json: { ...record, ...known } });
      });
      await payByWallet(page);
      await expect(text(PAID)).toBeVisible();
      // Nothing was called a failure meanwhile.
      expect(await message(page).textContent()).toBe('');
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test("an accepted payment that can't be read yet is no error, and none is made beside it", async ({
      checkAccessibility,
      gateway,
      page,
      text,
    }) => {
      await open(page);
      await page.route(`**${BANK_PAYMENT_PATH}`, async (route) => {
        const response = await route.fetch();
        await page.route(RECORD, (record) => record.fulfill({ status: 500 }));
        await route.fulfill({ response, json: {} });
      });
      await payByWallet(page);
      const accepted = text('پرداخت شما پذیرفته شده و در حال پیگیری است.', { exact: false });
      await expect(accepted).toBeVisible();
      await expect(payButton(page)).toBeDisabled();
      expect(await message(page).textContent()).toBe('');
      await checkAccessibility();
      await page.reload();
      await expect(accepted).toBeVisible();
      await expect(payButton(page)).toBeDisabled();
      expect(await message(page).textContent()).toBe('');
      await page.unroute(RECORD);
      await expect(page).toHaveURL(result, { timeout: 20_000 });
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('an accepted payment that was never taken keeps PAY closed for five minutes, and no longer', async ({
      setClock,
      gateway,
      page,
      text,
    }) => {
      await open(page);
      await page.route(`**${BANK_PAYMENT_PATH}`, (route) => route.fulfill({ json: {} }), { times: 1 });
      await payByWallet(page);
      const accepted = text('پرداخت شما پذیرفته شده و در حال پیگیری است.', { exact: false });
      await expect(accepted).toBeVisible();
      await setClock('2025-12-22T12:04:50+03:30');
      await page.reload();
      await expect(accepted).toBeVisible();
      await expect(payButton(page)).toBeDisabled();
      expect(await message(page).textContent()).toBe('');
      await setClock('2025-12-22T12:05:10+03:30');
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /, { timeout: 20_000 });
      await expect(accepted).toBeHidden();
      await payButton(page).click();
      await expect(text(PAID)).toBeVisible();
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('a payment that settles after a long while at the bank, and after her return, is found', async ({
      setClock,
      gateway,
      page,
      text,
    }) => {
      await open(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      const bank = page.url();
      await setClock('2025-12-22T12:10:00+03:30');
      await page.getByRole('link', { name: 'انصراف' }).click();
      await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
      await page.request.post(bank, { maxRedirects: 0 });
      await expect(page).toHaveURL(result);
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
    });

    test('a code that has lapsed goes also when nobody could tell what became of the payment', async ({
      page,
      text,
    }) => {
      await open(page);
      await useVoucher(page);
      await payButton(page).click();
      await expect(text('درگاه بانک')).toBeVisible();
      const lapsed = { status: 400, json: { errors: { fa: 'این کد تمام شده است.' } } };
      await page.route(/\/invoice.*discount_code/, (route) => route.fulfill(lapsed));
      await page.route(RECORD, (route) => route.fulfill({ status: 500 }));
      await page.getByRole('link', { name: 'انصراف' }).click();
      if (place === 'clinic') {
        // The same record says what she has booked.
        const retry = page.getByRole('button', { name: 'تلاش مجدد' });
        await expect(retry).toBeVisible();
        await page.unroute(RECORD);
        await retry.click();
      }
      await expect(payButton(page)).toHaveAccessibleName(/40,000/);
    });

    test('what an invoice says oddly is understood, and what it lacks can be asked for again', async ({
      page,
    }) => {
      const odd = async (change: object) => {
        await page.unroute(INVOICE);
        await page.route(INVOICE, async (route) => {
          const response = await route.fetch();
          await route.fulfill({ response, json: { ...(await response.json()), ...change } });
        });
      };
      await open(page);
      await odd({ original_amount: '40000', payable_amount: '40000', items: null });
      await page.route(`**${WALLETS_PATH}`, (route) => route.fulfill({ json: null }));
      await page.reload();
      await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      for (const lack of ['original_amount', 'payable_amount']) {
        await odd({ [lack]: null });
        await page.reload();
        const retry = page.getByRole('button', { name: 'تلاش مجدد' });
        await expect(retry).toBeVisible();
        await expect(payButton(page)).toBeDisabled();
        await page.unroute(INVOICE);
        await retry.click();
        await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      }
      await payButton(page).click();
      await expect(page).toHaveURL(/\/bank\//);
    });

    for (const moment of ['the page opens', 'she pays'])
      test(`a code that no longer holds when ${moment} is given back with its reason`, async ({
        gateway,
        page,
        text,
      }) => {
        await open(page);
        const invoice = page.waitForRequest((request) => /invoice.*discount_code/.test(request.url()));
        await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
        await page.getByRole('radio', { name: voucher.name }).click();
        await clickButton(page, 'اعمال کد');
        await expect(payButton(page)).toHaveAccessibleName(voucher.amount);
        const { pathname } = new URL((await invoice).url());
        const refusal = { status: 400, body: { errors: { fa: 'این کد تمام شده است.' } } };
        await gateway.overrideResponse({ path: pathname, ...refusal });
        await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, ...refusal });
        if (moment === 'she pays') await payButton(page).click();
        else await page.reload();
        await expect(message(page)).toContainText('این کد تمام شده است.');
        await expect(text('کد تخفیف داری؟')).toBeVisible();
        await expect(payButton(page)).toHaveAccessibleName(/40,000/);
      });

    test('only what is paid is called paid', async ({ gateway, page, text }) => {
      await open(page);
      await walletSwitch(page).click();
      await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
      const refusal = 'کیف پول شما بسته است.';
      for (const [body, told] of [
        [{ errors: { fa: refusal } }, refusal],
        ['<html>Sign in to this network</html>', 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
      ]) {
        await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, body });
        await payButton(page).click();
        await expect(message(page)).toContainText(told as string);
        await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
      }
      await gateway.clearRequests();
      await payButton(page).click();
      await expect(text(PAID)).toBeVisible();
      expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
      await clickButton(page, 'تایید و ادامه');
      await expect(page).toHaveURL(result);
      // Nobody asks what it costs once it is paid: that would be refused, across the good news.
      const asked = (await gateway.getRequests()).map(({ path }) => path);
      expect(
        asked.slice(asked.indexOf(BANK_PAYMENT_PATH)).filter((path) => /invoice|wallets/.test(path)),
      ).toEqual([]);
    });
  });

test('an accepted payment of which the shop refuses to tell stands in the way of no other basket, and of its own for a day', async ({
  setClock,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  await gateway.callControl('POST', 'basket', { 'Product:11': 1 });
  const accepted = text('پرداخت شما پذیرفته شده و در حال پیگیری است.', { exact: false });
  await PLACES.shop.open(page);
  await page.route(/\/order-code\//, (route) => route.fulfill({ status: 403 }));
  await page.route(`**${BANK_PAYMENT_PATH}`, (route) => route.fulfill({ json: {} }), { times: 1 });
  await payButton(page).click();
  await expect(accepted).toBeVisible();
  await setClock('2025-12-23T13:00:00+03:30');
  await page.reload();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);

  await page.route(`**${BANK_PAYMENT_PATH}`, async (route) => {
    await route.fulfill({ response: await route.fetch(), json: {} });
  });
  await payButton(page).click();
  await expect(accepted).toBeVisible();
  await gateway.callControl('POST', 'basket', { 'Product:11': 1 });
  await page.reload();
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await expect(accepted).toBeHidden();
});

test('who books a visit again while its payment may still arrive comes back to it', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  const { open, result } = PLACES.clinic;
  await open(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await page.route(RECORD, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), payment_success_date: null } });
  });
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, drop: 'after' });
  await payButton(page).click();
  await expect(message(page)).toContainText('اینترنت شما ضعیف است');
  const booked = page.url();
  await open(page);
  expect(page.url()).toBe(booked);
  await page.unroute(RECORD);
  await expect(page).toHaveURL(result);
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
  // Now it is another one.
  await open(page);
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(2);
  // Nothing leads back to one that is gone.
  await payButton(page).click();
  await expect(page).toHaveURL(/\/bank\//);
  await page.route(RECORD, (route) => route.fulfill({ status: 404 }));
  await open(page);
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(3);
});

test('a payment that a bank may still take holds her to its visit, also after a refused press, as long as it can be paid', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  const { open } = PLACES.clinic;
  await open(page);
  const booked = page.url();
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  const refusal = 'یک پرداخت در جریان است.';
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    status: 409,
    body: { errors: { fa: refusal } },
  });
  await payButton(page).click();
  await expect(message(page)).toContainText(refusal);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await open(page);
  expect(page.url()).toBe(booked);

  await page.route(INVOICE, (route) =>
    route.fulfill({ status: 400, json: { errors: { fa: 'مهلت پرداخت این مشاوره تمام شده است.' } } }),
  );
  await open(page);
  expect(page.url()).not.toBe(booked);
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(2);
});

/** Finds the same doctor from the payment page, and books another visit or the same one. */
async function bookAgain(page: Page, visit: string) {
  await clickButton(page, 'جست‌وجوی متخصص');
  await page.getByRole('searchbox').fill('محمدی');
  await page.getByRole('link', { name: createTextPattern('سارا محمدی', { exact: false }) }).click();
  await page.getByRole('radio', { name: createTextPattern(visit, { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
}

test('the same visit has one payment page, and another visit one of its own', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  await PLACES.clinic.open(page);
  const booked = page.url();
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  await bookAgain(page, 'متنی');
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  expect(page.url()).not.toBe(booked);
  await bookAgain(page, 'تلفنی');
  await expect(page).toHaveURL(booked);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await payButton(page).click();
  await expect(text(PAID)).toBeVisible();
  await clickButton(page, 'تایید و ادامه');
  await clickButton(page, 'بازگشت');
  await expect(page).toHaveURL(/\/doctor-detail\//);
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(2);
});

test('a link that books the visit whose payment is open leads back to that page', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn(SEED);
  const link = '/create-reservation/32/12';
  const banner = { title: 'ویزیت آنلاین', description: '', buttonLabel: 'رزرو', linkType: 'in-app', link };
  await gateway.callControl('POST', 'frame', { banners: { all: banner } });
  await page.goto(link);
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  await expect(payButton(page)).toBeEnabled();
  const record = page.waitForResponse(RECORD);
  await clickButton(page, 'رزرو');
  await record;
  await expect(page).toHaveURL(/\/clinic-checkout\//);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await payButton(page).click();
  await expect(text(PAID)).toBeVisible();
  expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
});

test('a look that is under way still knows that a bank was to take the money', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  await PLACES.clinic.open(page);
  const booked = page.url();
  await payButton(page).click();
  await page.getByRole('link', { name: 'انصراف' }).click();
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 409 });
  await payButton(page).click();
  await expect(message(page)).not.toBeEmpty();
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await page.route(INVOICE, (route) => route.fulfill({ status: 400 }));
  const letGo = await delayResponses(page, RECORD);
  await bookAgain(page, 'تلفنی');
  letGo();
  await expect(page).toHaveURL(/\/clinic-checkout\/R\d+$/);
  expect(page.url()).not.toBe(booked);
});

test('a free visit is booked once, though she has left or its answer was lost', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn(SEED);
  for (const loss of [{ delay: 2000 }, { drop: 'after' as const }]) {
    await gateway.clearRequests();
    await page.goto('/telehealth');
    await page.goto('/doctor-detail/12/7');
    await expect(page.getByRole('radio')).toBeChecked();
    await gateway.overrideResponse({ method: 'POST', path: RESERVATIONS, ...loss });
    await clickButton(page, 'تأیید و ادامه');
    await expect.poll(() => gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
    if ('delay' in loss) {
      await clickButton(page, 'بازگشت');
      await clickButton(page, 'رفتن به گفتگو');
    }
    await expect(page).toHaveURL(/\/chat\/R\d+$/);
    expect(await gateway.getRequests('POST', RESERVATIONS)).toHaveLength(1);
  }
  expect(await gateway.getRequests('GET', VISITS)).not.toHaveLength(0);
});
