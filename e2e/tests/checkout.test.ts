import { SERVERS } from '@mirvela/core/src/servers';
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

const DETAIL = '/api/telehealth/v3/reservations/R2/detail/';
const INVOICE = '/api/telehealth/v2/reservations/R2/invoice';
/** A read is retried before it has failed. */
const FAILED = { status: 500, times: 3 };

async function pickOff20(page: Page) {
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /20%/ }).click();
  await clickButton(page, 'اعمال کد');
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('she pays at the bank and comes back into the room', async ({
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
  await payButton(page).dblclick();
  await expect(text('درگاه بانک')).toBeVisible();
  expect(page.context().pages()).toHaveLength(1);
  await expectRequest('POST', BANK_PAYMENT_PATH, {
    order_id: 'R1',
    origin: gateway.origin,
    type: 'telehealth',
  });
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  await page.getByRole('link', { name: 'انصراف' }).click();
  await payButton(page).click();
  await clickButton(page, 'پرداخت');
  await expect(page).toHaveURL(/\/chat\/R1$/);
  await page.goBack();
  await page.goBack();
  // The bank lies between. Behind it the old checkout knows that it is done.
  await expect(page).toHaveURL(/\/chat\/R1$/);
});

test('paying works with a payment method whose URL is a full address of the API server', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  const response = await fetch(gateway.origin + PAYMENT_METHODS_PATH, {
    headers: { authorization: `Bearer ${access}` },
  });
  const methods = (await response.json()) as { url: string }[];
  await gateway.overrideResponse({
    path: PAYMENT_METHODS_PATH,
    times: 9,
    body: methods.map((method) => ({ ...method, url: `${SERVERS.production}/api/${method.url}` })),
  });
  await page.goto('/clinic-checkout/R1');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('from the doctor to the bank and back, no way leads to the checkout again', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await page.getByRole('radio', { name: createTextPattern('متنی', { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
  await payButton(page).click();
  await clickButton(page, 'پرداخت');
  await expect(page).toHaveURL(/\/chat\/R\d+$/);
  const stack = await page.evaluate(() => JSON.parse(sessionStorage.getItem('NAVIGATION_STATE') ?? ''));
  expect(stack.routes.map(({ name }: { name: string }) => name)).toEqual(['DoctorDetail', 'Chat']);
});

test('a voucher and a wallet leave nothing for the bank', async ({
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
  const field = page.getByRole('textbox', { name: 'کد تخفیف' });
  await field.fill('A&B 10%');
  await clickButton(page, 'اعمال کد');
  await expect(text('کد تخفیف معتبر نیست.')).toHaveCount(1);
  await expect(page.getByRole('dialog')).toContainText('کد تخفیف معتبر نیست.');
  const checked = await gateway.getRequests('GET', INVOICE);
  expect(checked.at(-1)?.query).toEqual({ discount_code: 'A&B 10%', payment_method: 'bank' });
  await checkAccessibility();
  await page.getByRole('radio', { name: /20%/ }).click();
  await expect(field).toHaveValue('OFF20');
  await clickButton(page, 'اعمال کد');
  await expect(text('8,000 تومان کد تخفیف اعمال شد!')).toBeVisible();
  await expect(payButton(page)).toHaveAccessibleName(/32,000/);

  // The sheet remembers what is used, and nothing that was only typed.
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await expect(field).toHaveValue('OFF20');
  await expect(page.getByRole('radio', { name: /20%/ })).toBeChecked();
  await field.fill('OFF201');
  await expect(page.getByRole('radio', { name: /20%/ })).not.toBeChecked();
  await clickButton(page, 'بستن');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(text('8,000 تومان کد تخفیف اعمال شد!')).toBeVisible();

  const row = page.getByRole('button', { name: 'کد تخفیف', exact: true });
  await row.click();
  await gateway.clearRequests();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await expect(row).toHaveAttribute('aria-expanded', 'true');
  const [invoice] = await gateway.getRequests('GET', INVOICE);
  expect(invoice?.query).toEqual({ discount_code: 'OFF20', use_wallet: 'true' });
  await expectRequest('GET', PAYMENT_METHODS_PATH);
  await checkAccessibility();
  await paymentMethodRadio(page, 'پرداخت اقساطی').click();
  await expect(walletSwitch(page)).not.toBeChecked();
  await expect(walletSwitch(page)).toBeDisabled();
  await expect(walletSwitch(page)).toHaveAccessibleName(/با این روش پرداخت نمی‌شود/);
  await expect(payButton(page)).toHaveAccessibleName(/32,000/);

  await paymentMethodRadio(page, 'درگاه بانکی').click();
  await expect(walletSwitch(page)).not.toBeChecked();
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await payButton(page).click();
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
  const event = {
    name: 'pay_checkout_telehealth',
    properties: expect.objectContaining({ totalPrice: '0' }),
  };
  await expect
    .poll(() => gateway.getTelemetryRecords<object>('analytics'))
    .toContainEqual(expect.objectContaining(event));
});

test('a code that is cleared while it is being checked has no effect', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await clickButton(page, 'انتخاب یا وارد کردن کد تخفیف');
  await page.getByRole('radio', { name: /20%/ }).click();
  await gateway.overrideResponse({ path: INVOICE, delay: 800 });
  const answer = page.waitForResponse((response) => response.url().includes('discount_code=OFF20'));
  await clickButton(page, 'اعمال کد');
  await clickButton(page, 'پاک کردن کد');
  await answer;
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(text('کد تخفیف داری؟')).toBeVisible();
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
});

test('without an invoice there is nothing to pay', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.overrideResponse({ path: INVOICE, ...FAILED });
  await page.goto('/clinic-checkout/R2');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  await expect(payButton(page)).toBeDisabled();

  await clickButton(page, 'تلاش مجدد');
  await expect(payButton(page)).toBeEnabled();
  await gateway.overrideResponse({ path: INVOICE, ...FAILED });
  await walletSwitch(page).click();
  await expect(payButton(page)).toBeDisabled();
  await expect(text('مبلغ پرداختی').locator('..')).not.toContainText(/\d/);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await expect(payButton(page)).toBeEnabled();
});

test('a payment whose answer is lost is not made again', async ({ gateway, page, signIn }) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await pickOff20(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, drop: 'after', delay: 500 });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  // Nor can the visit be read at first.
  await gateway.overrideResponse({ path: DETAIL, ...FAILED });
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await payButton(page).click();
  await expect(page).toHaveURL(/\/chat\/R2$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  expect(await getWalletBalance(gateway, access)).toBe(18_000);
});

test('a payment that takes effect late is not made again', async ({ gateway, page, signIn }) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 502 });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  await gateway.sendRequest(access, BANK_PAYMENT_PATH, {
    order_id: 'R2',
    type: 'telehealth',
    use_wallet: true,
  });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/chat\/R2$/);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(2);
});

test('who loads the page anew while an accepted payment takes effect pays no second time', async ({
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, body: {} });
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
  await page.reload();
  // She would press as soon as she could.
  payButton(page)
    .click()
    .catch(() => undefined);
  await gateway.clearRequests();
  await expect.poll(async () => (await gateway.getRequests('GET', DETAIL)).length).toBeGreaterThan(3);
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);
  await gateway.sendRequest(access, BANK_PAYMENT_PATH, {
    order_id: 'R2',
    type: 'telehealth',
    use_wallet: true,
  });
  await expect(page).toHaveURL(/\/chat\/R2$/);
});

test('she sees what the visit costs by now, before anything is sent and after a refusal', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  const change = (payable_amount: number, times = 1) => {
    const body = { items: [], payable_amount, discount_amount: 0, original_amount: 40_000 };
    return gateway.overrideResponse({ path: INVOICE, body, times });
  };
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  // The bank would take another sum. After the press the invoice is read once more.
  await change(38_000, 2);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/38,000/);
  await expect(page.getByTestId('Toast')).toContainText('مبلغ پرداختی تغییر کرد.');
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(0);

  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, status: 400 });
  await change(38_000);
  await change(35_000);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/35,000/);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);

  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  // The wallet has paid for something else meanwhile.
  await change(25_000, 2);
  await payButton(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/25,000/);
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false');
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(1);
});

test("a visit of which the clinic refuses to tell stands in no other one's way", async ({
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
  await gateway.overrideResponse({ path: DETAIL.replace('R2', 'R1'), status: 403, times: 99 });
  await page.goto('/clinic-checkout/R2');
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('her code and her wallet stay in use one step back and on again, and pay for no other visit later on', async ({
  setClock,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/doctor-detail/12/5');
  await page.getByRole('radio', { name: createTextPattern('متنی', { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
  await pickOff20(page);
  await walletSwitch(page).click();
  await expect(payButton(page)).toHaveAccessibleName(/46,000/);
  const { pathname } = new URL(page.url());
  await page.goBack();
  await clickButton(page, 'تأیید و ادامه');
  await expect(payButton(page)).toHaveAccessibleName(/46,000/);
  expect(page.url()).not.toContain(pathname);

  await page.goBack();
  await setClock('2026-02-05T12:00:00+03:30');
  await page.getByRole('radio', { name: createTextPattern('تلفنی', { exact: false }) }).click();
  await clickButton(page, 'تأیید و ادامه');
  await expect(payButton(page)).toHaveAccessibleName(/40,000/);
  await expect(walletSwitch(page)).not.toBeChecked();

  // Without a name nobody can tell whether it is the same doctor.
  await page.route(/\/R\d+\/detail\/$/, async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), doctor_first_name: null } });
  });
  for (const step of ['one visit', 'the next one']) {
    await page.goBack();
    await clickButton(page, 'تأیید و ادامه');
    await expect(payButton(page), step).toHaveAccessibleName(/40,000/);
    await walletSwitch(page).click();
    await expect(payButton(page)).toHaveAccessibleName(/^پرداخت 0 /);
  }
});

test('a visit that is paid elsewhere leads to the chat', async ({ returnToTab, gateway, page, signIn }) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await expect(payButton(page)).toBeEnabled();
  await gateway.sendRequest(access, BANK_PAYMENT_PATH, {
    order_id: 'R2',
    type: 'telehealth',
    use_wallet: true,
  });
  await returnToTab('2025-12-22T12:00:01+03:30');
  await expect(page).toHaveURL(/\/chat\/R2$/);
});

test('a way to the bank that is broken off leaves a page that works', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await expect(payButton(page)).toBeEnabled();
  const slow = '/bank/slow';
  await gateway.overrideResponse({ path: slow, status: 200, delay: 20_000 });
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    body: { url: gateway.origin + slow },
  });
  await gateway.clearRequests();
  await page.evaluate(() =>
    window.addEventListener('beforeunload', () => setTimeout(() => window.stop(), 200), { once: true }),
  );
  await payButton(page).click();
  await expect.poll(() => gateway.getRequests('GET', slow)).toHaveLength(1);
  // Not every browser tells of it.
  await expect(payButton(page)).toHaveAttribute('aria-busy', 'false', { timeout: 40_000 });
  expect((await gateway.getRequests('GET', DETAIL)).length).toBeGreaterThan(0);
  await payButton(page).click();
  await expect(text('درگاه بانک')).toBeVisible();
});

test('a bank that comes late gives way to a payment that has begun since', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/clinic-checkout/R2');
  await expect(payButton(page)).toBeEnabled();
  const late = '/bank/late';
  await gateway.overrideResponse({ path: late, status: 200, delay: 1500 });
  await gateway.overrideResponse({
    method: 'POST',
    path: BANK_PAYMENT_PATH,
    body: { url: gateway.origin + late },
  });
  await gateway.overrideResponse({ method: 'POST', path: BANK_PAYMENT_PATH, delay: 3000 });
  // The browser answers no journey while another page is on its way.
  await payButton(page).evaluate((button) => {
    const pressAgain = () => {
      if (button.ariaBusy === 'false') (button as HTMLElement).click();
      else setTimeout(pressAgain, 50);
    };
    const comeBack = () => {
      // As a sheet does. Chromium calls that the end of the way, and the bank still comes.
      history.replaceState(history.state, '');
      document.dispatchEvent(new Event('visibilitychange'));
      pressAgain();
    };
    window.addEventListener('beforeunload', () => setTimeout(comeBack, 200), { once: true });
  });
  await payButton(page).click();
  await expect(page).toHaveURL(/\/bank\//);
  // Safari sends nothing until the first bank is there.
  const payments = page.url().endsWith(late) ? 1 : 2;
  expect(await gateway.getRequests('POST', BANK_PAYMENT_PATH)).toHaveLength(payments);
});

test('what came in and went out', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  const list = '/api/payment/v1/wallet/transactions/';
  for (const path of [list, '/api/payment/v1/wallets/'])
    await gateway.overrideResponse({ path, status: 500, times: 3 });
  await page.goto('/transactions');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible();
  await gateway.clearRequests();
  await clickButton(page, 'تلاش مجدد');
  await expect(text('تاریخچه تراکنش‌ها')).toBeVisible();
  await expect(text('50,000').first()).toBeVisible();
  await checkAccessibility();
  // The first has both numbers, the fifth only one to track, the ninth only that of an order, the 13th none.
  const row = (place: number) => page.locator(`[aria-posinset="${place}"]`);
  await row(9).getByRole('button').click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toContainText(/اطلاعات تراکنش\s*شماره سفارش:\s*4092/);
  await expect(sheet).not.toContainText('شماره پیگیری:');
  await clickButton(page, 'بستن');
  await row(13).scrollIntoViewIfNeeded();
  await expect(row(13)).toBeVisible();
  await expect(row(13).getByRole('button')).toHaveCount(0);

  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(row(41)).toBeVisible({ timeout: 300 });
  }).toPass();
  const asked = await gateway.getRequests('GET', list);
  expect(asked.map(({ query }) => query.offset)).toEqual(['0', '40']);
});

test('an empty purse', async ({ page, signIn, text }) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/transactions');
  await expect(text('در حال حاضر تراکنشی ندارید.')).toBeVisible();
});
