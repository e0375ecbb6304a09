import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, normalizeText, signOut, test } from '../fixtures.ts';

const PROFILE = '/api/v1/accounts/profiles/';
const ANSWER = '/api/v2/health/question/answer/';
const LOGOUT = '/api/v1/accounts/logout/';

const SHOP = ['علاقه‌مندی‌ها', 'اطلاع‌رسانی‌ها', 'سفارش‌های من', 'آدرس‌ها'];
const CLINIC = ['مشاوره‌های من', 'تراکنش‌ها و کیف پول'];
const ROWS = [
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

/** A row of the page, by what its name begins with. */
const row = (page: Page, title: string) => page.getByRole('button', { name: title });

/** The rows that the account leads on with, from the top. */
async function rowsOf(page: Page) {
  const buttons = await page.getByRole('main').getByRole('button').allTextContents();
  return buttons.flatMap(
    (text) => ROWS.find((title) => normalizeText(text).includes(normalizeText(title))) ?? [],
  );
}

for (const { seed, flags = [], without = [], seen, leadsOn } of [
  {
    seed: 'cycle',
    seen: ['طول هر سیکل: 28 روز', 'مدت زمان پریود: 5 روز'],
    leadsOn: { name: 'ویرایش', to: '/edit-cycle-info' },
  },
  { seed: 'cycle', flags: ['hideECommerce'], without: SHOP },
  { seed: 'cycle', flags: ['hideTelehealth', 'hideWallet'], without: CLINIC },
  {
    seed: 'new',
    seen: ['طول هر سیکل: - روز', 'مدت زمان پریود: - روز'],
    leadsOn: { name: 'از اینجا شروع کنید', to: '/onboarding/false' },
  },
  {
    seed: 'pregnant',
    seen: ['شما در دوره‌ی بارداری هستین'],
    leadsOn: { name: 'شروع پریود', to: '/edit-calendar/true' },
  },
])
  test(`the account of "${seed}"${flags.map((flag) => `, ${flag}`).join('')}`, async ({
    checkAccessibility,
    gateway,
    page,
    signIn,
    text,
  }) => {
    await signIn({ seed, now: NOW });
    await gateway.callControl('POST', 'account', { flags });
    await page.goto('/profile');
    await expect.poll(() => rowsOf(page)).toEqual(ROWS.filter((title) => !without.includes(title)));
    for (const words of seen ?? []) await expect(text(words)).toBeVisible();
    if (!leadsOn) return;
    await checkAccessibility();
    await clickButton(page, leadsOn.name);
    await expect(page).toHaveURL(new RegExp(`${leadsOn.to}$`));
  });

test('a shorter cycle moves her dial', async ({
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
  await row(page, 'پروفایل').click();
  await clickButton(page, 'ویرایش');
  await expect(page.getByRole('button', { name: 'ثبت', exact: true })).toBeDisabled();
  await checkAccessibility();

  const wheel = page.getByRole('slider');
  for (const { title, from, key, to } of [
    { title: 'تاریخ تولد', from: '1375', key: 'PageUp', to: '1370' },
    { title: 'تعداد روز سیکل', from: '28', key: 'ArrowUp', to: '27' },
    { title: 'تعداد روز سیکل', from: '27', key: 'ArrowUp', to: '26' },
  ]) {
    await row(page, title).click();
    await expect(wheel).toHaveAttribute('aria-valuetext', from);
    await wheel.press(key);
    await expect(wheel).toHaveAttribute('aria-valuetext', to);
    await checkAccessibility();
    await clickButton(page, 'ذخیره');
    await expect(row(page, title)).toContainText(to);
  }
  await clickButton(page, 'ثبت');
  await expect(text('تغییرات با موفقیت ثبت شد.')).toBeVisible();
  await expect(text('طول هر سیکل: 26 روز')).toBeVisible();
  await expectRequest('POST', ANSWER, [
    { model_key: 'onboard_birthdate', answer: 1370 },
    { model_key: 'onboard_average_cycle_length', answer: 26 },
  ]);
  expect(await gateway.getRequests('POST', ANSWER)).toHaveLength(1);
  await clickButton(page, 'بازگشت');
  await expect(text('2 روز تا شروع تخمک‌گذاری')).toBeVisible();
});

test('name, address and picture change in one visit', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await row(page, 'پروفایل').click();
  await clickButton(page, 'ویرایش اطلاعات');
  const name = page.getByRole('textbox', { name: 'نام و نام خانوادگی' });
  await row(page, 'نام و نام خانوادگی:').click();
  await name.fill('مریم سادات رضایی');
  await checkAccessibility();
  await clickButton(page, 'تایید');
  await row(page, 'نام و نام خانوادگی:').click();
  await name.fill('مریم');
  await clickButton(page, 'بستن');
  await expect(row(page, 'نام و نام خانوادگی: مریم سادات رضایی')).toBeVisible();

  await row(page, 'ایمیل:').click();
  await page.getByRole('textbox', { name: 'آدرس ایمیل' }).fill('someone@example.com');
  await clickButton(page, 'دریافت کد تایید');
  const code = page.getByRole('textbox', { name: 'کد تایید' });
  await expect(code).toBeVisible();
  await code.fill(await gateway.getVerificationCode());
  await expect(row(page, 'ایمیل: someone@example.com')).toBeVisible();
  await expect(row(page, 'نام و نام خانوادگی: مریم سادات رضایی')).toBeVisible();

  // The avatars stand from the last to the first.
  await page.getByRole('radio').nth(2).click();
  await checkAccessibility();
  await clickButton(page, 'ثبت');
  await expectRequest('PATCH', PROFILE, { first_name: 'مریم', last_name: 'سادات رضایی', avatar: 10 });
  await expect(text('مریم سادات رضایی')).toBeVisible();
  await clickButton(page, 'بازگشت');
  await expect(page.getByRole('button', { name: 'پروفایل' }).locator('img')).toHaveAttribute(
    'src',
    /avatar-10/,
  );
});

test('what she has changed on another device survives each save', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  await clickButton(page, 'ویرایش اطلاعات');
  await gateway.sendRequest(access, PROFILE, { first_name: 'نرگس', last_name: 'کریمی' }, 'PATCH');
  await page.getByRole('radio').nth(2).click();
  await gateway.overrideResponse({ method: 'PATCH', path: PROFILE, delay: 1000 });
  await clickButton(page, 'ثبت');
  // On the way she turns to another picture.
  await page.getByRole('radio').nth(1).click();
  await expectRequest('PATCH', PROFILE, { avatar: 10 });
  await expect(page.getByRole('button', { name: 'ثبت', exact: true })).toHaveAttribute('aria-busy', 'false');
  await clickButton(page, 'ثبت');
  await expect(page).toHaveURL(/\/profile$/);
  await expect(page.getByText('نرگس کریمی')).toBeVisible();

  await clickButton(page, 'ویرایش');
  await gateway.sendRequest(access, ANSWER, [{ model_key: 'onboard_average_cycle_length', answer: 31 }]);
  await row(page, 'تعداد روز پریود').click();
  await page.getByRole('slider').press('ArrowUp');
  await clickButton(page, 'ذخیره');
  await clickButton(page, 'ثبت');
  await expectRequest('POST', ANSWER, [{ model_key: 'onboard_last_period_length', answer: 4 }]);
  await expect(page.getByText(/31 روز/)).toBeVisible();
});

test('a theme is there at once and stays', async ({ checkAccessibility, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.emulateMedia({ colorScheme: 'light' });
  await page.goto('/profile');
  const ground = page.locator('html');
  const dark = page.getByRole('radio', { name: 'تیره' });
  await row(page, 'حالت نمایش').click();
  await expect(page.getByRole('radio', { name: 'تنظیمات دستگاه' })).toBeChecked();
  await checkAccessibility();
  await dark.click();
  await expect(ground).toHaveCSS('background-color', 'rgb(21, 18, 23)');
  await expect(dark).toBeChecked();
  await checkAccessibility();
  await clickButton(page, 'بستن');
  await expect(row(page, 'حالت نمایش تیره')).toBeVisible();
  await page.reload();
  await expect(row(page, 'حالت نمایش تیره')).toBeVisible();
  await expect(ground).toHaveCSS('background-color', 'rgb(21, 18, 23)');
});

test('leaving asks first, and lasts only when the server knows', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { refresh } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  const question = text('آیا می‌خواهید از حساب کاربری خود خارج شوید؟');
  await clickButton(page, 'خروج');
  await expect(question).toBeVisible();
  await checkAccessibility();
  await clickButton(page, 'خیر');
  await expect(question).toBeHidden();
  expect(await gateway.getRequests('POST', LOGOUT)).toEqual([]);

  await gateway.overrideResponse({ method: 'POST', path: LOGOUT, status: 500 });
  await signOut(page);
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(question).toBeVisible();
  await expectRequest('POST', LOGOUT, { account_id: 1, device_token: '', refresh });
  await page.reload();
  await expect(page).toHaveURL(/\/profile$/);
  await clickButton(page, 'خروج');
  await gateway.clearRequests();
  await page.getByRole('button', { name: 'بله، مطمئنم' }).dblclick();
  await expect(page).toHaveURL(/\/join$/);
  expect(await gateway.getRequests('POST', LOGOUT)).toHaveLength(1);
  const events = () => gateway.getTelemetryRecords<{ name?: string }>('analytics');
  await expect.poll(async () => (await events()).map(({ name }) => name)).toContain('log_out');
  await page.goto('/profile');
  await expect(page).toHaveURL(/\/join$/);
});

test('the notice of a new version tells what is new', async ({ checkAccessibility, context, page, text }) => {
  await context.route(/^https:/, (route) => route.fulfill({ body: '' }));
  await page.goto('/kit/update');
  await row(page, 'نسخه جدید میرولا را نصب کنید.').click();
  await expect(text('تقویم تندتر باز می‌شود.')).toBeVisible();
  await checkAccessibility();
  const store = page.waitForEvent('popup');
  await clickButton(page, 'بروزرسانی');
  await (await store).waitForURL('https://mirvela.app/download');
});
