/*
 * Browser tests for signing in with a code sent to a phone number or an email address, and for the
 * onboarding questions that a new user gets afterwards. They read the sent code from the gateway,
 * type it into the page, and check the resulting page, the browser history, and the number or
 * order of requests. `signUp` is the common way to the first question, from where tests step
 * through the questions in a fixed order. Delayed and failing responses open the short periods in
 * which a user can edit, go back or close the page, and clock changes replace real waiting.
 */
import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, signOut, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const SEND_CODE_PATH = '/api/v1/accounts/authentication/';
const LOGIN_PATH = '/api/v1/accounts/login/token/';
const PROFILE_PATH = '/api/v1/accounts/profiles/';
const WRONG_CODE_MESSAGE = 'کد تایید درست نیست.';

const phoneField = (page: Page) => page.getByRole('textbox', { name: 'شماره موبایل' });
const emailField = (page: Page) => page.getByRole('textbox', { name: 'آدرس ایمیل' });
/** Converts Latin digits to Persian ones, which Persian keyboards type. */
const toPersianDigits = (digits: string) =>
  digits.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)] ?? '');
/**
 * Returns a code that can't be the sent one: `1111`, or `2222` if `1111` was sent. Null also gives
 * `1111`.
 */
const getWrongCode = (sentCode: string | null) => (sentCode === '1111' ? '2222' : '1111');

test('after the sign-in, an existing user sees the requested page', async ({
  gateway,
  page,
  seed,
  text,
  expectRequest,
  checkAccessibility,
  takeScreenshots,
}) => {
  await seed({ seed: 'cycle', now: NOW });
  // The user isn't signed in yet, so the app shows the sign-in first. It must remember this page
  // and open it at the end.
  await page.goto('/calendar');
  await expect(page).toHaveURL(/\/join$/);
  await expect(phoneField(page)).toBeVisible();
  await checkAccessibility();
  await takeScreenshots('join');
  const submitButton = page.getByRole('button', { name: 'ورود یا ثبت نام' });
  await phoneField(page).fill('۰۹۱۲۳');
  await expect(submitButton).toBeDisabled();
  await phoneField(page).fill('۰۹۱۲۳۴۵۶۷۸۹');
  await submitButton.click();
  // The number was typed with Persian digits but must be sent with Latin ones.
  await expectRequest('POST', SEND_CODE_PATH, {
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
  // Filling in the complete code submits it, without a click on a button.
  await verificationCodeField(page).fill(getWrongCode(code));
  await expect(text(WRONG_CODE_MESSAGE)).toHaveCount(1);
  await takeScreenshots('wrong-code');
  await expect(verificationCodeField(page)).toBeFocused();
  // Move the cursor to the end first, so that Backspace surely deletes a digit. Any edit must hide
  // the message about the previous code.
  await page.keyboard.press('End');
  await page.keyboard.press('Backspace');
  await expect(text(WRONG_CODE_MESSAGE)).toBeHidden();
  // From here on, the log contains only what the correct code triggers, so the indexes below start
  // at the login request.
  await gateway.clearRequests();
  await verificationCodeField(page).fill(toPersianDigits(code));

  await expect(page).toHaveURL(/\/calendar$/);
  const requestPaths = (await gateway.getRequests()).map(({ path }) => path);
  // `indexOf` returns -1 for a path that was never requested. The comparisons below therefore fail
  // for a missing request as well as for one that comes too early.
  const getFirstIndex = (path: string) => requestPaths.indexOf(path);
  expect(getFirstIndex(LOGIN_PATH)).toBe(0);
  expect(getFirstIndex('/api/v1/experiments/user-experiment/')).toBeGreaterThan(0);
  expect(getFirstIndex(PROFILE_PATH)).toBeGreaterThan(0);
  // The cycle and the metadata must wait for the profile, not only for the login.
  expect(getFirstIndex('/api/v2/period/')).toBeGreaterThan(getFirstIndex(PROFILE_PATH));
  expect(getFirstIndex('/api/v1/accounts/metadata/')).toBeGreaterThan(getFirstIndex(PROFILE_PATH));
  // Only the calendar may be in the navigation state. If the sign-in pages were still there, Back
  // would return to them.
  const navigationState = await page.evaluate(() =>
    JSON.parse(sessionStorage.getItem('NAVIGATION_STATE') ?? '{}'),
  );
  expect(navigationState.routes.map(({ name }: { name: string }) => name)).toEqual(['Calendar']);

  const screenViews = (await gateway.getTelemetryRecords<{ name?: string }>('analytics')).filter(
    ({ name }) => name === 'screen_view',
  );
  // Make sure that there are records at all, or the next check would pass without testing
  // anything.
  expect(screenViews.length).toBeGreaterThan(1);
  // The number is given without its leading 0, so this also finds it in the international form, as
  // in `+989123456789`.
  expect(JSON.stringify(screenViews)).not.toContain('9123456789');
});

for (const hasTouch of [false, true])
  test.describe(hasTouch ? 'with a touch screen' : 'without a touch screen', () => {
    // `test.use` applies to a whole group, so each value of `hasTouch` needs its own `describe`.
    test.use({ hasTouch });

    test(`the field for the phone number ${hasTouch ? "isn't" : 'is'} focused after signing out, at the start and when the user edits it`, async ({
      page,
      signIn,
    }) => {
      const expectFocus = async () => {
        await expect(phoneField(page)).toBeVisible();
        // The expected value is the opposite of `hasTouch`: with a touch screen, the field must be
        // visible but not focused.
        await expect
          .poll(() => phoneField(page).evaluate((field) => field.matches(':focus')))
          .toBe(!hasTouch);
      };
      await signIn();
      await page.goto('/profile');
      await signOut(page);
      await expectFocus();
      await page.reload();
      await expectFocus();
      await phoneField(page).fill('09120000000');
      await phoneField(page).press('Enter');
      await clickButton(page, 'ویرایش شماره موبایل');
      await expectFocus();
    });
  });

test('after the sign-in, a new user sees the requested page instead of the onboarding questions', async ({
  gateway,
  page,
  seed,
  signInByHand,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/calendar');
  await signInByHand();
  await expect(page).toHaveURL(/\/calendar$/);
  // No request for the questions means that they were skipped altogether, not just opened and
  // left.
  expect(await gateway.getRequests('GET', '/api/v2/health/question/')).toEqual([]);
});

test('if the profile fails to load after the sign-in, the next attempt does not send the code again', async ({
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
  // Set this only after the code was requested, so that the failure falls between the successful
  // login and the loading of the profile.
  await gateway.overrideResponse({
    path: PROFILE_PATH,
    status: 400,
    body: { errors: { fa: 'پروفایل نیامد.' } },
  });
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
  await expect(text('پروفایل نیامد.')).toBeVisible();
  await expect(page).toHaveURL(/\/verify\//);
  await clickButton(page, 'تایید');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  // The login already succeeded at the first attempt, so the button must only repeat the step that
  // failed. The two profile requests are the failed one and the one after the click, so a response
  // with status 400 isn't retried automatically.
  expect(await gateway.getRequests('POST', LOGIN_PATH)).toHaveLength(1);
  expect(await gateway.getRequests('GET', PROFILE_PATH)).toHaveLength(2);
});

test('the user can request a new code after two minutes', async ({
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
  const resendButton = page.getByRole('button', { name: 'ارسال مجدد' });
  await expect(timer).toHaveText('02:00');
  // The timer must follow the clock instead of counting its own ticks: it started at 12:00:00 with
  // 120 seconds, and 100 seconds later 20 are left.
  await returnToTab('2025-12-22T12:01:40+03:30');
  await expect(timer).toHaveText('00:20');
  await expect(resendButton).toBeDisabled();
  await setClock('2025-12-22T12:02:00+03:30');
  // Enter a wrong code first, so that there are a message and a text which the new request has to
  // clear.
  await verificationCodeField(page).fill(getWrongCode(await gateway.getVerificationCode()));
  await expect(text(WRONG_CODE_MESSAGE)).toHaveCount(1);
  await resendButton.click();
  await expect(text(WRONG_CODE_MESSAGE)).toHaveCount(0);
  await expect(verificationCodeField(page)).toHaveValue('');
  await expect(text('کد تایید مجددا به شماره موبایل شما ارسال شد.')).toBeVisible();
  await expectRequest('POST', SEND_CODE_PATH, {
    phone: '09123456789',
    device_type: 2,
    device_token: '',
    otp_reader_sign: '',
  });
  await expect(timer).toHaveText('02:00');
  await expect(resendButton).toBeDisabled();
  // The second countdown starts at the resend, at 12:02:00. One second before its end, the button
  // must still be disabled, and exactly two minutes after the start it must be enabled.
  await setClock('2025-12-22T12:03:59+03:30');
  await expect(timer).toHaveText('00:01');
  await expect(resendButton).toBeDisabled();
  await setClock('2025-12-22T12:04:00+03:30');
  await expect(resendButton).toBeEnabled();
});

test('the phone number and the email address are validated before the app requests a code', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'cycle', now: NOW });
  await page.goto('/join');
  // This has the right length of 11 digits, so only the wrong start can cause the message.
  await phoneField(page).fill('12345678901');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(text('شماره موبایل باید با ۰۹ شروع شود.')).toBeVisible();
  await phoneField(page).fill('');
  // `insertText` types into the focused element, so the field must be empty and focused.
  await phoneField(page).focus();
  // Like pasting, `insertText` respects the `maxLength` of the field. `fill` would ignore it.
  await page.keyboard.insertText('+98 912 345 6789');
  // The pasted text has 16 characters. The app must accept all of them before it removes the
  // spaces and replaces `+98` with `0`, which leaves 11 digits. Cutting the text to 11 characters
  // first would lose the end of the number.
  await expect(phoneField(page)).toHaveValue('09123456789');
  await phoneField(page).fill('12345678901');
  await page.getByRole('radio', { name: 'آدرس ایمیل' }).click();
  // The address has no dot after the `@`, so it isn't complete.
  await emailField(page).fill('someone@example');
  await expect(page.getByRole('button', { name: 'ورود یا ثبت نام' })).toBeDisabled();
  // The button is disabled, but Enter can still submit the form. It must show a message instead of
  // doing nothing.
  await emailField(page).press('Enter');
  await expect(text('ایمیل شما اشتباه است.')).toBeVisible();
  await page.getByRole('radio', { name: 'شماره موبایل' }).click();
  // Each field keeps its text while the other one is shown.
  await expect(phoneField(page)).toHaveValue('12345678901');
  expect(await gateway.getRequests('POST', SEND_CODE_PATH)).toEqual([]);
});

/**
 * The questions are in the order in which the app asks them. The loops in the tests below rely on
 * this order.
 */
const QUESTIONS = {
  lastPeriodStart: 'آخرین پریودت از چه روزی شروع شد؟',
  periodLength: 'پریودت معمولا چند روز طول می‌کشد؟',
  cycleLength: 'هر سیکلت معمولا چند روز است؟',
  birthYear: 'متولد چه سالی هستی؟',
};
const ANSWERS_PATH = '/api/v2/health/question/answer/';

/** Signs up with a new email address and waits for the first onboarding question. */
async function signUp(page: Page, gateway: Gateway) {
  await page.getByRole('radio', { name: 'آدرس ایمیل' }).click();
  await emailField(page).fill('someone@example.com');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(verificationCodeField(page)).toBeVisible();
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
  // This page opens only if the user hasn't requested another one before signing in. Otherwise,
  // the app would go there and skip the questions. The home page is an exception.
  await expect(page).toHaveURL(/\/onboarding\/true$/);
  await expect(page.getByRole('heading', { name: QUESTIONS.lastPeriodStart })).toBeVisible();
}

test('a new user answers the onboarding questions and then sees the cycle', async ({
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
  await expectRequest('POST', SEND_CODE_PATH, {
    email: 'someone@example.com',
    device_type: 2,
    device_token: '',
  });
  // The whitespace before the name keeps `2 دی` from also matching `12 دی` or `22 دی`.
  const dayOption = (name: string) => page.getByRole('radio', { name: new RegExp(`\\s${name}`) });
  // `allTextContents` doesn't wait for anything, so the checks below poll this function.
  const getSelectedDays = () => page.getByRole('radio', { checked: true }).allTextContents();

  // Right after signing up, the questions can't be closed, unlike those opened from the profile
  // page.
  await expect(page.getByRole('button', { name: 'بستن' })).toHaveCount(0);
  // The suggested days are in the previous month, so the calendar must open in that month.
  await expect.poll(getSelectedDays).toEqual(['19', '20', '21', '22', '23']);
  await page.getByRole('button', { name: 'ماه بعد' }).click();
  // The clock stands at 1 Dey, so this day is tomorrow and must be refused.
  await dayOption('2 دی').click();
  await expect(text('امکان انتخاب روزهای آینده وجود ندارد')).toBeVisible();
  await page.getByRole('button', { name: 'ماه قبل' }).click();
  await dayOption('18 آذر').click();
  // Choosing one day selects five days from there: 18 to 22.
  await expect.poll(getSelectedDays).toEqual(['18', '19', '20', '21', '22']);
  await checkAccessibility();
  await takeScreenshots('day');
  await clickButton(page, 'تایید');

  await expect(text(QUESTIONS.periodLength)).toBeVisible();
  const wheel = page.getByRole('slider');
  await expect(wheel).toHaveAttribute('aria-valuetext', '5 روز');
  await wheel.focus();
  // Larger numbers are further down on the wheel, so ArrowDown raises the value from 5 to 6 and
  // then to 7. Waiting after each key press prevents the second one from coming before the wheel
  // has taken the first.
  for (const value of ['6 روز', '7 روز']) {
    await page.keyboard.press('ArrowDown');
    await expect(wheel).toHaveAttribute('aria-valuetext', value);
  }
  await checkAccessibility();
  await takeScreenshots('length');
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.cycleLength)).toBeVisible();
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.birthYear)).toBeVisible();
  await clickButton(page, 'رد کردن');

  // A skipped question is left out of the request, so the year of birth has no entry. The day 18
  // Azar is sent as the Gregorian date `2025-12-09`, and 28 is the suggested length that was
  // confirmed without a change.
  await expectRequest('POST', ANSWERS_PATH, [
    { model_key: 'onboard_first_day_last_period', answer: '2025-12-09' },
    { model_key: 'onboard_last_period_length', answer: 7 },
    { model_key: 'onboard_average_cycle_length', answer: 28 },
  ]);
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  await expect(text('احتمال تخمک‌گذاری')).toBeVisible();
  // The first day of the period counts as day 1, so the 22nd is day 14 of a cycle that started on
  // the 9th: 22 - 9 + 1.
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuenow', '14');
  const analyticsRecords = await gateway.getTelemetryRecords<{ service: string; op: string; name?: string }>(
    'analytics',
  );
  const events = analyticsRecords.filter(({ service, op }) => service === 'pulsora' && op === 'event');
  // The list is in the order of the user's steps. The third question, which was confirmed with its
  // suggested value, is the only one with two events.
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

test('after the onboarding questions, the app fetches the cycle again before it opens', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  // A new user who requested a certain page sees it instead of the onboarding questions. This must not apply to the
  // home page, because the app opens it by default.
  await page.goto('/home');
  await signUp(page, gateway);
  // Skip the first question, then go back and confirm it. The four answers at the end show that
  // the skipped one was replaced.
  await clickButton(page, 'رد کردن');
  await expect(text(QUESTIONS.periodLength)).toBeVisible();
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await expect(text(QUESTIONS.lastPeriodStart)).toBeVisible();
  for (const nextQuestion of [QUESTIONS.periodLength, QUESTIONS.cycleLength, QUESTIONS.birthYear]) {
    await clickButton(page, 'تایید');
    await expect(text(nextQuestion)).toBeVisible();
  }
  // Set this just before the last question is confirmed, so that the answers are saved but
  // fetching the cycle fails.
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
  // One request came before the questions, one failed, and one succeeded after the second click.
  expect(await gateway.getRequests('GET', '/api/v2/period/')).toHaveLength(3);
  const answerRequests = await gateway.getRequests('POST', ANSWERS_PATH);
  // The failure keeps the user on the last question, and the second click sends all four answers
  // again, not only the last one.
  expect(answerRequests.map(({ body }) => body.length)).toEqual([4, 4]);
});

test('Back on the first onboarding question leaves the app, and the user stays signed in', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/join');
  await signUp(page, gateway);
  await page.goBack();
  // A new browser page starts at `about:blank`, so getting there in one step means that no page of
  // the sign-in is left in the history.
  await expect(page).toHaveURL('about:blank');
  await page.goForward();
  // The question appears without another sign-in, so leaving the app didn't end the session.
  await expect(text(QUESTIONS.lastPeriodStart)).toBeVisible();
});

test('onboarding answers survive a failed reload of the questions, and can be changed during saving', async ({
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
  await expect(text(QUESTIONS.periodLength)).toBeVisible();
  const questionsPath = '/api/v2/health/question/';
  await gateway.clearRequests();
  await gateway.overrideResponse({
    path: questionsPath,
    status: 400,
    body: { errors: { fa: 'پرسش‌ها نیامدند.' } },
  });
  // Returning after two minutes makes the app load the questions again, and this request gets the
  // error.
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect(text('پرسش‌ها نیامدند.')).toBeVisible();
  // Despite the message, the current question must keep working and lead to the next one.
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.cycleLength)).toBeVisible();

  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.birthYear)).toBeVisible();
  // Change the last answer while all answers are being saved. The next click must save the new answer.
  await gateway.overrideResponse({ method: 'POST', path: ANSWERS_PATH, delay: 1000 });
  const confirmButton = page.getByRole('button', { name: 'تایید' });
  await confirmButton.click();
  // The first save is still waiting for its delayed response, so this edit falls into the time of
  // saving.
  await page.getByRole('slider').press('ArrowUp');
  await expectRequest('POST', ANSWERS_PATH);
  // Wait until the first save is finished, so that the next click starts a save of its own. The
  // first save must not leave the page, because the answer has changed since.
  await expect(confirmButton).toHaveAttribute('aria-busy', 'false');
  await confirmButton.click();
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  // The year of birth is the last question, so its answer is the last entry of each request.
  const [firstAnswer, secondAnswer] = (await gateway.getRequests('POST', ANSWERS_PATH)).map(
    ({ body }) => body.at(-1).answer,
  );
  // ArrowUp moves the wheel to the next smaller number, so the second request has a year that is
  // lower by 1.
  expect(secondAnswer).toBe(firstAnswer - 1);
});

test('Back opens the previous onboarding question, and leaves the app after the last one is answered', async ({
  gateway,
  page,
  seed,
  text,
}) => {
  await seed({ seed: 'new', now: NOW });
  await page.goto('/join');
  await signUp(page, gateway);
  for (const nextQuestion of [QUESTIONS.periodLength, QUESTIONS.cycleLength, QUESTIONS.birthYear]) {
    await clickButton(page, 'تایید');
    await expect(text(nextQuestion)).toBeVisible();
  }
  // The app's own button goes back one question here, and the browser's Back must do the same in
  // the loop below.
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await expect(text(QUESTIONS.cycleLength)).toBeVisible();
  for (const previousQuestion of [QUESTIONS.periodLength, QUESTIONS.lastPeriodStart]) {
    await page.goBack();
    await expect(text(previousQuestion)).toBeVisible();
  }
  // Go through all the questions again after stepping back, so that the last check covers a
  // history with moves in both directions.
  await clickButton(page, 'تایید');
  await expect(text(QUESTIONS.periodLength)).toBeVisible();
  for (const nextQuestion of [QUESTIONS.cycleLength, QUESTIONS.birthYear]) {
    await clickButton(page, 'تایید');
    await expect(text(nextQuestion)).toBeVisible();
  }
  await clickButton(page, 'تایید');
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
  // After the last answer, none of the questions may be left in the history, so one step back
  // leaves the app.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('the next user of the same device sees no data of the previous user', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  // Make sure that the first user sees this text. Otherwise, its absence for the second user would
  // prove nothing.
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await page.goto('/profile');
  await signOut(page);
  // If the answers of the previous user were still cached, the app would skip the onboarding questions.
  await signUp(page, gateway);
  // Skip every question, so that the second user has no cycle data of their own that could appear
  // on the home page.
  for (const nextQuestion of [QUESTIONS.periodLength, QUESTIONS.cycleLength, QUESTIONS.birthYear]) {
    await clickButton(page, 'رد کردن');
    await expect(text(nextQuestion)).toBeVisible();
  }
  await clickButton(page, 'رد کردن');
  // The address of the home page may end with `/home` or only with a slash.
  await expect(page).toHaveURL(/\/home$|\/$/);
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toHaveCount(0);
  await page.goto('/onboarding/false');
  await page.getByRole('button', { name: 'بستن' }).click();
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
});

test('the onboarding can be skipped if its questions failed to load, but not while they are loading', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'new', now: NOW });
  // The route handler doesn't answer the request but stores the answer here. The request stays
  // open until the test calls this function, which gives it time to check the disabled button.
  let rejectRequest = async () => {};
  await page.route('**/api/v2/health/question/?*', (route) => {
    rejectRequest = () => route.fulfill({ status: 400, json: {} });
  });
  await page.goto('/onboarding/true');
  const skipButton = page.getByRole('button', { name: 'رد کردن' });
  await expect(skipButton).toBeDisabled();
  await rejectRequest();
  await skipButton.click();
  await expect(page.getByRole('tab', { selected: true })).toContainText('سیکل');
});

test('closing the onboarding questions while they are being saved does not change the page later', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/profile');
  await clickButton(page, 'از اینجا شروع کنید');
  for (const nextQuestion of [QUESTIONS.periodLength, QUESTIONS.cycleLength, QUESTIONS.birthYear]) {
    await clickButton(page, 'تایید');
    await expect(text(nextQuestion)).toBeVisible();
  }
  // The delay leaves enough time to close the questions and open another page before saving is
  // complete.
  await gateway.overrideResponse({ method: 'POST', path: ANSWERS_PATH, delay: 1500 });
  // Start to wait before the click that leads to this response. The cycle is fetched after the
  // answers were saved, so its arrival marks the moment when the app could wrongly change the
  // page.
  const cycleResponse = page.waitForResponse((response) => response.url().endsWith('/api/v2/period/'));
  await clickButton(page, 'تایید');
  await clickButton(page, 'بستن');
  await expect(page).toHaveURL(/\/profile$/);
  await clickButton(page, 'یادآورِ دارو');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  const medicineField = page.getByRole('textbox', { name: 'نام دارو' });
  await medicineField.fill('ویتامین');
  await (await cycleResponse).finished();
  // Back must lead from the form to the list of reminders. If the finished save had opened another
  // page, this step would end somewhere else.
  await page.goBack();
  await expect(page).toHaveURL(/\/reminders$/);
});

test('a phone number that is corrected while its code is being sent gets a new code', async ({
  expectRequest,
  gateway,
  page,
}) => {
  await page.goto('/join');
  await phoneField(page).fill('09123456780');
  // The delay keeps the first request open while the number is corrected.
  await gateway.overrideResponse({ method: 'POST', path: SEND_CODE_PATH, delay: 1000 });
  const submitButton = page.getByRole('button', { name: 'ورود یا ثبت نام' });
  await submitButton.click();
  await phoneField(page).fill('09123456789');
  await expectRequest('POST', SEND_CODE_PATH);
  // When the first response arrives, the app must stay on this page, because the code belongs to
  // the old number. The button can be used again only after that.
  await expect(submitButton).toHaveAttribute('aria-busy', 'false');
  await submitButton.click();
  await expect(verificationCodeField(page)).toBeVisible();
  // One request for the wrong number and one for the corrected one.
  expect(await gateway.getRequests('POST', SEND_CODE_PATH)).toHaveLength(2);
});

test('a double click on a slow phone requests only one code', async ({ gateway, page }) => {
  // Simulate a slow phone: all timers run 300 ms late, but clicks are handled at once.
  await page.addInitScript(() => {
    // Keep the original function before replacing it, or the replacement would call itself without
    // end.
    const originalSetTimeout = window.setTimeout.bind(window);
    // A timer with a delay of 0 now fires after 300 ms. If the app blocked the button only in such
    // a timer, the second click would come first and request another code.
    window.setTimeout = ((callback: () => void, delay = 0) =>
      originalSetTimeout(callback, delay + 300)) as typeof window.setTimeout;
  });
  await page.goto('/join');
  await phoneField(page).fill('09123456789');
  await page.getByRole('button', { name: 'ورود یا ثبت نام' }).dblclick();
  await expect(verificationCodeField(page)).toBeVisible();
  expect(await gateway.getRequests('POST', SEND_CODE_PATH)).toHaveLength(1);
});
