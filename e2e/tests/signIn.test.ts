import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, signOut, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const SEND = '/api/v1/accounts/authentication/';
const LOGIN = '/api/v1/accounts/login/token/';
const PROFILE = '/api/v1/accounts/profiles/';
const WRONG = 'کد تایید درست نیست.';

const phoneField = (page: Page) => page.getByRole('textbox', { name: 'شماره موبایل' });
const emailField = (page: Page) => page.getByRole('textbox', { name: 'آدرس ایمیل' });
/** As a Persian keyboard writes digits. */
const inPersian = (digits: string) => digits.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)] ?? '');
/** Another code than the one that was sent. */
const otherThan = (code: string | null) => (code === '1111' ? '2222' : '1111');

test('a returning user gets the screen she wanted', async ({
  gateway,
  page,
  seed,
  text,
  expectRequest,
  checkAccessibility,
  takeScreenshots,
}) => {
  await seed({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await expect(page).toHaveURL(/\/join$/);
  await expect(phoneField(page)).toBeVisible();
  await checkAccessibility();
  await takeScreenshots('join');
  const send = page.getByRole('button', { name: 'ورود یا ثبت نام' });
  await phoneField(page).fill('۰۹۱۲۳');
  await expect(send).toBeDisabled();
  await phoneField(page).fill('۰۹۱۲۳۴۵۶۷۸۹');
  await send.click();
  await expectRequest('POST', SEND, {
    phone: '09123456789',
    device_type: 2,
    device_token: '',
    otp_reader_sign: '',
  });
  await expect(text('کد تایید به شماره تلفن ۰۹۱۲۳۴۵۶۷۸۹ ارسال شد.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'ارسال مجدد' })).toBeDisabled();
  await expect(verificationCodeField(page)).toBeFocused();
  await checkAccessibility();
  await takeScreenshots('verify');

  const code = await gateway.getVerificationCode();
  await verificationCodeField(page).fill(otherThan(code));
  await expect(text(WRONG)).toHaveCount(1);
  await takeScreenshots('wrong-code');
  await expect(verificationCodeField(page)).toBeFocused();
  await page.keyboard.press('End');
  await page.keyboard.press('Backspace');
  await expect(text(WRONG)).toBeHidden();
  await gateway.clearRequests();
  await verificationCodeField(page).fill(inPersian(code));

  await expect(page).toHaveURL(/\/calendar$/);
  const paths = (await gateway.getRequests()).map(({ path }) => path);
  const first = (path: string) => paths.indexOf(path);
  expect(first(LOGIN)).toBe(0);
  expect(first('/api/v1/experiments/user-experiment/')).toBeGreaterThan(0);
  expect(first(PROFILE)).toBeGreaterThan(0);
  expect(first('/api/v2/period/')).toBeGreaterThan(first(PROFILE));
  expect(first('/api/v1/accounts/metadata/')).toBeGreaterThan(first(PROFILE));
  const stack = await page.evaluate(() => JSON.parse(sessionStorage.getItem('NAVIGATION_STATE') ?? '{}'));
  expect(stack.routes.map(({ name }: { name: string }) => name)).toEqual(['Calendar']);

  const views = (await gateway.getTelemetryRecords<{ name?: string }>('analytics')).filter(
    ({ name }) => name === 'screen_view',
  );
  expect(views.length).toBeGreaterThan(1);
  expect(JSON.stringify(views)).not.toContain('9123456789');
});

test('the screen she wanted comes before any question', async ({ gateway, page, seed, signInByHand }) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/calendar');
  await signInByHand();
  await expect(page).toHaveURL(/\/calendar$/);
  expect(await gateway.getRequests('GET', '/api/v2/health/question/')).toEqual([]);
});

test('what fails after the right code is tried again, not the code', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'cycle', now: NOW });
  await page.goto('/join');
  await phoneField(page).fill('09123456789');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(verificationCodeField(page)).toBeVisible();
  await gateway.overrideResponse({ path: PROFILE, status: 400, body: { errors: { fa: 'پروفایل نیامد.' } } });
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
  await expect(text('پروفایل نیامد.')).toBeVisible();
  await expect(page).toHaveURL(/\/verify\//);
  await clickButton(page, 'تایید');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  expect(await gateway.getRequests('POST', LOGIN)).toHaveLength(1);
  expect(await gateway.getRequests('GET', PROFILE)).toHaveLength(2);
});

test('another code can be had after two minutes', async ({
  gateway,
  page,
  seed,
  text,
  setClock,
  returnToTab,
  expectRequest,
}) => {
  await seed({ seed: 'cycle', now: NOW });
  await page.goto('/join');
  await phoneField(page).fill('09123456789');
  await clickButton(page, 'ورود یا ثبت نام');
  const timer = page.getByRole('timer');
  const resend = page.getByRole('button', { name: 'ارسال مجدد' });
  await expect(timer).toHaveText('02:00');
  await returnToTab('2025-12-22T12:01:40+03:30');
  await expect(timer).toHaveText('00:20');
  await expect(resend).toBeDisabled();
  await setClock('2025-12-22T12:02:00+03:30');
  await verificationCodeField(page).fill(otherThan(await gateway.getVerificationCode()));
  await expect(text(WRONG)).toHaveCount(1);
  await resend.click();
  await expect(text(WRONG)).toHaveCount(0);
  await expect(verificationCodeField(page)).toHaveValue('');
  await expect(text('کد تایید مجددا به شماره موبایل شما ارسال شد.')).toBeVisible();
  await expectRequest('POST', SEND, {
    phone: '09123456789',
    device_type: 2,
    device_token: '',
    otp_reader_sign: '',
  });
  await expect(timer).toHaveText('02:00');
  await expect(resend).toBeDisabled();
  await setClock('2025-12-22T12:03:59+03:30');
  await expect(timer).toHaveText('00:01');
  await expect(resend).toBeDisabled();
  await setClock('2025-12-22T12:04:00+03:30');
  await expect(resend).toBeEnabled();
});

test('a number or an address is looked at before a code is asked for', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'cycle', now: NOW });
  await page.goto('/join');
  await phoneField(page).fill('12345678901');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(text('شماره موبایل باید با ۰۹ شروع شود.')).toBeVisible();
  await phoneField(page).fill('');
  await phoneField(page).focus();
  // As a paste does, and unlike "fill", this heeds a greatest length.
  await page.keyboard.insertText('+98 912 345 6789');
  await expect(phoneField(page)).toHaveValue('09123456789');
  await phoneField(page).fill('12345678901');
  await page.getByRole('radio', { name: 'آدرس ایمیل' }).click();
  await emailField(page).fill('someone@example');
  await expect(page.getByRole('button', { name: 'ورود یا ثبت نام' })).toBeDisabled();
  await emailField(page).press('Enter');
  await expect(text('ایمیل شما اشتباه است.')).toBeVisible();
  await page.getByRole('radio', { name: 'شماره موبایل' }).click();
  await expect(phoneField(page)).toHaveValue('12345678901');
  expect(await gateway.getRequests('POST', SEND)).toEqual([]);
});

const QUESTIONS = {
  day: 'آخرین پریودت از چه روزی شروع شد؟',
  period: 'پریودت معمولا چند روز طول می‌کشد؟',
  cycle: 'هر سیکلت معمولا چند روز است؟',
  birth: 'متولد چه سالی هستی؟',
};
const ANSWER = '/api/v2/health/question/answer/';

/** Signs up with an address that nobody has yet, and leads to the first question. */
async function signUp(page: Page, gateway: Gateway) {
  await page.getByRole('radio', { name: 'آدرس ایمیل' }).click();
  await emailField(page).fill('someone@example.com');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(verificationCodeField(page)).toBeVisible();
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
  await expect(page).toHaveURL(/\/onboarding\/true$/);
  await expect(page.getByRole('heading', { name: QUESTIONS.day })).toBeVisible();
}

test('a new user answers a few questions and has her cycle', async ({
  gateway,
  page,
  seed,
  text,
  expectRequest,
  checkAccessibility,
  takeScreenshots,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/join');
  await signUp(page, gateway);
  await expectRequest('POST', SEND, { email: 'someone@example.com', device_type: 2, device_token: '' });
  const day = (name: string) => page.getByRole('radio', { name: new RegExp(`\\s${name}`) });
  const marked = () => page.getByRole('radio', { checked: true }).allTextContents();

  await expect(page.getByRole('button', { name: 'بستن' })).toHaveCount(0);
  // It opens on the month of the day that is proposed.
  await expect.poll(marked).toEqual(['19', '20', '21', '22', '23']);
  await page.getByRole('button', { name: 'ماه بعد' }).click();
  await day('2 دی').click();
  await expect(text('امکان انتخاب روزهای آینده وجود ندارد')).toBeVisible();
  await page.getByRole('button', { name: 'ماه قبل' }).click();
  await day('18 آذر').click();
  await expect.poll(marked).toEqual(['18', '19', '20', '21', '22']);
  await checkAccessibility();
  await takeScreenshots('day');
  await clickButton(page, 'تایید');

  await expect(text(QUESTIONS.period)).toBeVisible();
  const wheel = page.getByRole('slider');
  await expect(wheel).toHaveAttribute('aria-valuetext', '5 روز');
  await wheel.focus();
  for (const value of ['6 روز', '7 روز']) {
    await page.keyboard.press('ArrowDown');
    await expect(wheel).toHaveAttribute('aria-valuetext', value);
  }
  await checkAccessibility();
  await takeScreenshots('length');
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.cycle)).toBeVisible();
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.birth)).toBeVisible();
  await clickButton(page, 'رد کردن');

  await expectRequest('POST', ANSWER, [
    { model_key: 'onboard_first_day_last_period', answer: '2025-12-09' },
    { model_key: 'onboard_last_period_length', answer: 7 },
    { model_key: 'onboard_average_cycle_length', answer: 28 },
  ]);
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  await expect(text('احتمال تخمک‌گذاری')).toBeVisible();
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '14');
  const sent = await gateway.getTelemetryRecords<{ service: string; op: string; name?: string }>('analytics');
  const events = sent.filter(({ service, op }) => service === 'pulsora' && op === 'event');
  expect(events.map(({ name }) => name).filter((name) => name !== 'screen_view')).toEqual([
    'add_email',
    'verify_email',
    'q1_answer',
    'q2_answer',
    'q3_answer_u',
    'q3_answer',
    'q4_skip',
  ]);
});

test('the app opens with what the answers made of it, not with what it knew before', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  // The first tab is no wish that could come before the questions.
  await page.goto('/home');
  await signUp(page, gateway);
  await clickButton(page, 'رد کردن');
  await expect(text(QUESTIONS.period)).toBeVisible();
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await expect(text(QUESTIONS.day)).toBeVisible();
  for (const next of [QUESTIONS.period, QUESTIONS.cycle, QUESTIONS.birth]) {
    await clickButton(page, 'تایید');
    await expect(text(next)).toBeVisible();
  }
  await gateway.overrideResponse({
    path: 'v2/period/',
    status: 400,
    body: { errors: { fa: 'سیکل نیامد.' } },
  });
  await clickButton(page, 'تایید');
  await expect(text('سیکل نیامد.')).toBeVisible();
  await expect(page).toHaveURL(/\/onboarding\/true$/);
  await clickButton(page, 'تایید');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  expect(await gateway.getRequests('GET', '/api/v2/period/')).toHaveLength(3);
  const sent = await gateway.getRequests('POST', ANSWER);
  expect(sent.map(({ body }) => body.length)).toEqual([4, 4]);
});

test('on the first question Back leaves the app, and not her signed out', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/join');
  await signUp(page, gateway);
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
  await page.goForward();
  await expect(text(QUESTIONS.day)).toBeVisible();
});

test('her answers outlive a refresh that fails, and a save that she overtakes', async ({
  expectRequest,
  returnToTab,
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/join');
  await signUp(page, gateway);
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.period)).toBeVisible();
  const path = '/api/v2/health/question/';
  await gateway.clearRequests();
  await gateway.overrideResponse({ path, status: 400, body: { errors: { fa: 'پرسش‌ها نیامدند.' } } });
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(text('پرسش‌ها نیامدند.')).toBeVisible();
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.cycle)).toBeVisible();

  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.birth)).toBeVisible();
  // She corrects the last one while all of them are being saved.
  await gateway.overrideResponse({ method: 'POST', path: ANSWER, delay: 1000 });
  const confirm = page.getByRole('button', { name: 'تایید' });
  await confirm.click();
  await page.getByRole('slider').press('ArrowUp');
  await expectRequest('POST', ANSWER);
  await expect(confirm).toHaveAttribute('aria-busy', 'false');
  await confirm.click();
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  const [first, second] = (await gateway.getRequests('POST', ANSWER)).map(({ body }) => body.at(-1).answer);
  expect(second).toBe(first - 1);
});

test('in the questions Back goes a question back, and only from the first one off', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/join');
  await signUp(page, gateway);
  for (const next of [QUESTIONS.period, QUESTIONS.cycle, QUESTIONS.birth]) {
    await clickButton(page, 'تایید');
    await expect(text(next)).toBeVisible();
  }
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await expect(text(QUESTIONS.cycle)).toBeVisible();
  for (const before of [QUESTIONS.period, QUESTIONS.day]) {
    await page.goBack();
    await expect(text(before)).toBeVisible();
  }
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.period)).toBeVisible();
  for (const next of [QUESTIONS.cycle, QUESTIONS.birth]) {
    await clickButton(page, 'تایید');
    await expect(text(next)).toBeVisible();
  }
  await clickButton(page, 'تایید');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('the next user of a phone sees nothing of the last one', async ({ gateway, page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await page.goto('/profile');
  await signOut(page);
  // Known from the last user, her answers would lead past the questions.
  await signUp(page, gateway);
  for (const next of [QUESTIONS.period, QUESTIONS.cycle, QUESTIONS.birth]) {
    await clickButton(page, 'رد کردن');
    await expect(text(next)).toBeVisible();
  }
  await clickButton(page, 'رد کردن');
  await expect(page).toHaveURL(/\/home$|\/$/);
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toHaveCount(0);
  await page.goto('/onboarding/false');
  await page.getByRole('button', { name: 'بستن' }).click();
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
});

test('questions that she closes while they are saved leave her where she is by then', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/profile');
  await clickButton(page, 'از اینجا شروع کنید');
  for (const next of [QUESTIONS.period, QUESTIONS.cycle, QUESTIONS.birth]) {
    await clickButton(page, 'تایید');
    await expect(text(next)).toBeVisible();
  }
  await gateway.overrideResponse({ method: 'POST', path: ANSWER, delay: 1500 });
  await clickButton(page, 'تایید');
  await clickButton(page, 'بستن');
  await expect(page).toHaveURL(/\/profile$/);
  await clickButton(page, 'یادآورِ دارو');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  const medicine = page.getByRole('textbox', { name: 'نام دارو' });
  await medicine.fill('ویتامین');
  const read = page.waitForResponse((answer) => answer.url().endsWith('/api/v2/period/'));
  await (await read).finished();
  await page.goBack();
  await expect(page).toHaveURL(/\/reminders$/);
});

test('a number that she corrects while its code is on the way gets one of its own', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/join');
  await phoneField(page).fill('09123456780');
  await gateway.overrideResponse({ method: 'POST', path: SEND, delay: 1000 });
  const submit = page.getByRole('button', { name: 'ورود یا ثبت نام' });
  await submit.click();
  await phoneField(page).fill('09123456789');
  await expectRequest('POST', SEND);
  await expect(submit).toHaveAttribute('aria-busy', 'false');
  await submit.click();
  await expect(verificationCodeField(page)).toBeVisible();
  expect(await gateway.getRequests('POST', SEND)).toHaveLength(2);
});

test('an impatient second press on a busy phone sends no second code', async ({ gateway, page }) => {
  // Presses come through while the page works. Timers wait.
  await page.addInitScript(() => {
    const later = window.setTimeout.bind(window);
    window.setTimeout = ((run: () => void, wait = 0) => later(run, wait + 300)) as typeof window.setTimeout;
  });
  await page.goto('/join');
  await phoneField(page).fill('09123456789');
  await page.getByRole('button', { name: 'ورود یا ثبت نام' }).dblclick();
  await expect(verificationCodeField(page)).toBeVisible();
  expect(await gateway.getRequests('POST', SEND)).toHaveLength(1);
});
