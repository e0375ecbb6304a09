/*
 * Checks the account page and what is reached from it: the forms for cycle and personal data, the
 * theme, signing out, and also the update notice. All tests but the last sign in with a seed and a
 * fixed time, so that day counts and rows are predictable. They then act through the page and
 * check both the visible result and the request that the gateway received. Where a test needs a
 * change from another device, it sends a request with the user's own token while the form is open.
 */
import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, normalizeText, signOut, test } from '../fixtures.ts';

const PROFILE_PATH = '/api/v1/accounts/profiles/';
const ANSWERS_PATH = '/api/v2/health/question/answer/';
const LOGOUT_PATH = '/api/v1/accounts/logout/';

/**
 * The titles must be spelled exactly as in ALL_ROW_TITLES, because the expected rows are found by
 * comparing whole strings.
 */
const SHOP_ROW_TITLES = ['علاقه‌مندی‌ها', 'اطلاع‌رسانی‌ها', 'سفارش‌های من', 'آدرس‌ها'];
const CLINIC_ROW_TITLES = ['مشاوره‌های من', 'تراکنش‌ها و کیف پول'];
/**
 * The order counts: the list is also the expected order of the rows from top to bottom. With the
 * four shop rows hidden, for example, the page must show the remaining 11 of these 15 in this
 * order.
 */
const ALL_ROW_TITLES = [
  'آمار و تحلیل',
  'همراه',
  'علاقه‌مندی‌ها',
  'اطلاع‌رسانی‌ها',
  'بارداری',
  'سفارش‌های من',
  'مشاوره‌های من',
  'تراکنش‌ها و کیف پول',
  'آدرس‌ها',
  'اعلان‌ها',
  'یادآورِ دارو',
  'حالت نمایش',
  'سوالات متداول و پشتیبانی',
  'درباره میرولا',
  'خروج',
];

/** Finds a button by a part of its accessible name, because many names also contain the current value. */
const buttonContaining = (page: Page, partOfName: string) => page.getByRole('button', { name: partOfName });

/** Returns the titles of the rows on the account page, from top to bottom. Other buttons are left out. */
async function getRowTitles(page: Page) {
  // allTextContents doesn't wait for the page. It returns whatever buttons exist at that moment,
  // possibly none, so callers have to poll.
  const buttons = await page.getByRole('main').getByRole('button').allTextContents();
  // A row's text can hold more than its title, so a title only has to be contained in it. The
  // result uses the spelling of ALL_ROW_TITLES, and a button without a matching title gives an
  // empty array, which flatMap drops.
  return buttons.flatMap(
    (text) => ALL_ROW_TITLES.find((title) => normalizeText(text).includes(normalizeText(title))) ?? [],
  );
}

// Each entry becomes a test of its own. The seed and the flags together form the test's title, and
// Playwright rejects duplicate titles in a file, so a new entry needs a new combination. Entries
// without cycleSetupButton check just the rows and any visibleTexts.
for (const { seed, flags = [], hiddenRowTitles = [], visibleTexts, cycleSetupButton } of [
  {
    seed: 'cycle',
    visibleTexts: ['طول هر سیکل: 28 روز', 'مدت زمان پریود: 5 روز'],
    cycleSetupButton: { name: 'ویرایش', path: '/edit-cycle-info' },
  },
  { seed: 'cycle', flags: ['hideECommerce'], hiddenRowTitles: SHOP_ROW_TITLES },
  { seed: 'cycle', flags: ['hideTelehealth', 'hideWallet'], hiddenRowTitles: CLINIC_ROW_TITLES },
  {
    seed: 'new',
    visibleTexts: ['طول هر سیکل: - روز', 'مدت زمان پریود: - روز'],
    cycleSetupButton: { name: 'از اینجا شروع کنید', path: '/onboarding/false' },
  },
  {
    seed: 'pregnant',
    visibleTexts: ['شما در دوره‌ی بارداری هستین'],
    cycleSetupButton: { name: 'شروع پریود', path: '/edit-calendar/true' },
  },
])
  test(`the account page shows the right rows for "${seed}"${flags.map((flag) => ` with ${flag}`).join('')}`, async ({
    checkAccessibility,
    gateway,
    page,
    signIn,
    text,
  }) => {
    await signIn({ seed, now: NOW });
    // The flags must be set before the page opens, so that its first load already uses them.
    await gateway.callControlApi('POST', 'account', { flags });
    await page.goto('/profile');
    // Comparing arrays also checks the order and finds unexpected extra rows, not just missing
    // ones.
    await expect
      .poll(() => getRowTitles(page))
      .toEqual(ALL_ROW_TITLES.filter((title) => !hiddenRowTitles.includes(title)));
    for (const visibleText of visibleTexts ?? []) await expect(text(visibleText)).toBeVisible();
    if (!cycleSetupButton) return;
    await checkAccessibility();
    await clickButton(page, cycleSetupButton.name);
    // The end anchor matters, because the last part of some paths is a parameter, as in
    // "/onboarding/false".
    await expect(page).toHaveURL(new RegExp(`${cycleSetupButton.path}$`));
  });

test('a shorter cycle length changes the countdown on the home page', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await expect(text('4 روز تا شروع تخمک‌گذاری')).toBeVisible();
  await buttonContaining(page, 'پروفایل').click();
  await clickButton(page, 'ویرایش');
  // Nothing has been changed yet, so there is nothing to submit. Without exact, the name would
  // match any button that contains this word.
  await expect(page.getByRole('button', { name: 'ثبت', exact: true })).toBeDisabled();
  await checkAccessibility();

  const wheel = page.getByRole('slider');
  // Both keys lower the value: PageUp by five, from 1375 to 1370, and ArrowUp by one, from 28 to
  // 27. The third step starts at 27, so it also checks that the wheel opens with the unsent value
  // of the form and not with the server's 28.
  for (const { title, from, key, to } of [
    { title: 'تاریخ تولد', from: '1375', key: 'PageUp', to: '1370' },
    { title: 'تعداد روز سیکل', from: '28', key: 'ArrowUp', to: '27' },
    { title: 'تعداد روز سیکل', from: '27', key: 'ArrowUp', to: '26' },
  ]) {
    await buttonContaining(page, title).click();
    // Waiting for the old value makes sure that the wheel is open and ready before the key is
    // pressed.
    await expect(wheel).toHaveAttribute('aria-valuetext', from);
    await wheel.press(key);
    await expect(wheel).toHaveAttribute('aria-valuetext', to);
    await checkAccessibility();
    // This takes the value over into the form. Nothing is sent until the form itself is submitted.
    await clickButton(page, 'ذخیره');
    await expect(buttonContaining(page, title)).toContainText(to);
  }
  await clickButton(page, 'ثبت');
  await expect(text('تغییرات با موفقیت ثبت شد.')).toBeVisible();
  await expect(text('طول هر سیکل: 26 روز')).toBeVisible();
  // The cycle length was changed twice, but just the final 26 is sent, together with the year of
  // birth.
  await expectRequest('POST', ANSWERS_PATH, [
    { model_key: 'onboard_birthdate', answer: 1370 },
    { model_key: 'onboard_average_cycle_length', answer: 26 },
  ]);
  // A single request shows that saving a wheel's value doesn't send anything by itself.
  expect(await gateway.getRequests('POST', ANSWERS_PATH)).toHaveLength(1);
  await clickButton(page, 'بازگشت');
  // The cycle is two days shorter, 26 instead of 28, so the countdown falls from 4 to 2.
  await expect(text('2 روز تا شروع تخمک‌گذاری')).toBeVisible();
});

test('the name, the email address and the avatar can be changed in one visit to the form', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await buttonContaining(page, 'پروفایل').click();
  await clickButton(page, 'ویرایش اطلاعات');
  const nameField = page.getByRole('textbox', { name: 'نام و نام خانوادگی' });
  await buttonContaining(page, 'نام و نام خانوادگی:').click();
  await nameField.fill('مریم سادات رضایی');
  await checkAccessibility();
  await clickButton(page, 'تایید');
  // This second edit is closed without confirming it, so the form must keep the name from the
  // first one.
  await buttonContaining(page, 'نام و نام خانوادگی:').click();
  await nameField.fill('مریم');
  await clickButton(page, 'بستن');
  await expect(buttonContaining(page, 'نام و نام خانوادگی: مریم سادات رضایی')).toBeVisible();

  await buttonContaining(page, 'ایمیل:').click();
  await page.getByRole('textbox', { name: 'آدرس ایمیل' }).fill('someone@example.com');
  await clickButton(page, 'دریافت کد تایید');
  const codeField = page.getByRole('textbox', { name: 'کد تایید' });
  await expect(codeField).toBeVisible();
  await codeField.fill(await gateway.getVerificationCode());
  await expect(buttonContaining(page, 'ایمیل: someone@example.com')).toBeVisible();
  // The name hasn't been submitted yet. Verifying the email address must not discard it.
  await expect(buttonContaining(page, 'نام و نام خانوادگی: مریم سادات رضایی')).toBeVisible();

  // The app lists the 12 avatars in reverse order, so the third one has the id 10.
  await page.getByRole('radio').nth(2).click();
  await checkAccessibility();
  await clickButton(page, 'ثبت');
  // The form has one field for the name, but the server gets two: the first word becomes
  // first_name and the rest becomes last_name.
  await expectRequest('PATCH', PROFILE_PATH, { first_name: 'مریم', last_name: 'سادات رضایی', avatar: 10 });
  await expect(text('مریم سادات رضایی')).toBeVisible();
  await clickButton(page, 'بازگشت');
  await expect(page.getByRole('button', { name: 'پروفایل' }).locator('img')).toHaveAttribute(
    'src',
    /avatar-10/,
  );
});

test('saving a form keeps the fields that were changed on another device', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  await clickButton(page, 'ویرایش اطلاعات');
  // The form is already open and still holds the old name. If it submitted all of its fields, it
  // would overwrite this change.
  await gateway.sendRequest(accessToken, PROFILE_PATH, { first_name: 'نرگس', last_name: 'کریمی' }, 'PATCH');
  await page.getByRole('radio').nth(2).click();
  // The delay keeps the first save pending long enough to select another avatar meanwhile.
  await gateway.overrideResponse({ method: 'PATCH', path: PROFILE_PATH, delay: 1000 });
  await clickButton(page, 'ثبت');
  // Select another avatar while the first one is being saved. The next click on the submit button must save it, too.
  await page.getByRole('radio').nth(1).click();
  // The third avatar has the id 10 and the second has 11, so this is the first choice, not the one
  // made during the save.
  await expectRequest('PATCH', PROFILE_PATH, { avatar: 10 });
  // The second click must come after the first save has ended. The form has to stay open until
  // then, because it has an unsaved change again.
  await expect(page.getByRole('button', { name: 'ثبت', exact: true })).toHaveAttribute('aria-busy', 'false');
  await clickButton(page, 'ثبت');
  await expect(page).toHaveURL(/\/profile$/);
  await expect(page.getByText('نرگس کریمی')).toBeVisible();

  await clickButton(page, 'ویرایش');
  // The same check for the cycle form: the length changes on the server after the form has been
  // opened.
  await gateway.sendRequest(accessToken, ANSWERS_PATH, [
    { model_key: 'onboard_average_cycle_length', answer: 31 },
  ]);
  await buttonContaining(page, 'تعداد روز پریود').click();
  await page.getByRole('slider').press('ArrowUp');
  await clickButton(page, 'ذخیره');
  await clickButton(page, 'ثبت');
  // ArrowUp lowers the period length from 5 to 4. The cycle length must not be sent, or the 31
  // from the other device would be lost.
  await expectRequest('POST', ANSWERS_PATH, [{ model_key: 'onboard_last_period_length', answer: 4 }]);
  await expect(page.getByText(/31 روز/)).toBeVisible();
});

test('a selected theme applies at once and is still active after a reload', async ({
  checkAccessibility,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // The default option follows the device. With a light device, the dark background can come only
  // from the user's selection.
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/profile');
  const rootElement = page.locator('html');
  const darkThemeOption = page.getByRole('radio', { name: 'تیره' });
  await buttonContaining(page, 'حالت نمایش').click();
  await expect(page.getByRole('radio', { name: 'تنظیمات دستگاه' })).toBeChecked();
  await checkAccessibility();
  await darkThemeOption.click();
  // The sheet is still open here, so the theme applies on selection and not on closing.
  await expect(rootElement).toHaveCSS('background-color', 'rgb(21, 18, 23)');
  await expect(darkThemeOption).toBeChecked();
  await checkAccessibility();
  await clickButton(page, 'بستن');
  await expect(buttonContaining(page, 'حالت نمایش تیره')).toBeVisible();
  await page.reload();
  await expect(buttonContaining(page, 'حالت نمایش تیره')).toBeVisible();
  await expect(rootElement).toHaveCSS('background-color', 'rgb(21, 18, 23)');
});

test('signing out needs a confirmation, and the user stays signed in if the server responds with an error', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { refresh } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  const confirmationQuestion = text('آیا می‌خواهید از حساب کاربری خود خارج شوید؟');
  await clickButton(page, 'خروج');
  await expect(confirmationQuestion).toBeVisible();
  await checkAccessibility();
  await clickButton(page, 'خیر');
  await expect(confirmationQuestion).toBeHidden();
  expect(await gateway.getRequests('POST', LOGOUT_PATH)).toEqual([]);

  // This fails one sign-out. The later attempt gets the real response.
  await gateway.overrideResponse({ method: 'POST', path: LOGOUT_PATH, status: 500 });
  await signOut(page);
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(confirmationQuestion).toBeVisible();
  await expectRequest('POST', LOGOUT_PATH, { account_id: 1, device_token: '', refresh });
  // The reload shows that the session itself has survived, not just the open page.
  await page.reload();
  await expect(page).toHaveURL(/\/profile$/);
  await clickButton(page, 'خروج');
  // Removes the failed attempt from the record, so that the double click can be checked to send
  // exactly one request.
  await gateway.clearRequests();
  await page.getByRole('button', { name: 'بله، مطمئنم' }).dblclick();
  await expect(page).toHaveURL(/\/join$/);
  expect(await gateway.getRequests('POST', LOGOUT_PATH)).toHaveLength(1);
  const getAnalyticsEvents = () => gateway.getTelemetryRecords<{ name?: string }>('analytics');
  await expect.poll(async () => (await getAnalyticsEvents()).map(({ name }) => name)).toContain('log_out');
  // Opening a protected page directly shows that the session has ended, and that the app didn't
  // merely navigate away.
  await page.goto('/profile');
  await expect(page).toHaveURL(/\/join$/);
});

test('the update notice lists the changes and opens the download page', async ({
  checkAccessibility,
  context,
  page,
  text,
}) => {
  // Answers https requests with an empty page, so that the test doesn't depend on an external
  // site. The route is set on the context because a route on the page wouldn't cover the popup.
  await context.route(/^https:/, (route) => route.fulfill({ body: '' }));
  await page.goto('/kit/update');
  await buttonContaining(page, 'نسخه جدید میرولا را نصب کنید.').click();
  await expect(text('تقویم تندتر باز می‌شود.')).toBeVisible();
  await checkAccessibility();
  // The listener must exist before the click, otherwise the popup could open before anyone waits
  // for it.
  const popupPromise = page.waitForEvent('popup');
  await clickButton(page, 'بروزرسانی');
  await (await popupPromise).waitForURL('https://mirvela.app/download');
});
