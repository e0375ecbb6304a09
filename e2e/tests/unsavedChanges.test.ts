import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, signOut, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const PROFILE = '/api/v1/accounts/profiles/';
const REMINDERS = '/api/v2/period/non-oc-reminder/';
const QUESTION = '/api/v2/community/questions/101/';
const HOME = '/api/v2/period/';
const SYMPTOMS = `${HOME}symptom/`;
const ANSWER = '/api/v2/health/question/answer/';

const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
const choice = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const day = (page: Page, name: string) => page.getByRole('checkbox', { name: new RegExp(` ${name}`) });
const LATER = '2025-12-22T12:02:00+03:30';

const MEDICINE = 'نام دارو';
const fillMedicine = async (page: Page) => {
  await page.goto('/reminder-details');
  await field(page, MEDICINE).fill('ویتامین');
};

test.describe('what she writes when her session ends is there after the sign-in', () => {
  const forms: [string, (page: Page) => Promise<unknown>, (page: Page) => Promise<unknown>][] = [
    ['a new medicine', fillMedicine, (page) => expect(field(page, MEDICINE)).toHaveValue('ویتامین')],
    [
      'a medicine of hers',
      async (page) => {
        await page.goto('/reminders');
        await clickButton(page, 'ویرایش قرص آهن');
        await field(page, MEDICINE).fill('آهن و روی');
      },
      (page) => expect(field(page, MEDICINE)).toHaveValue('آهن و روی'),
    ],
    [
      'her symptoms and a note',
      async (page) => {
        await page.goto('/add-symptoms/2025-12-16');
        await page.getByRole('radio', { name: '24 آذر' }).click();
        await choice(page, 'آرام').click();
        await clickButton(page, 'یادداشت جدید');
        await page.getByRole('textbox').fill('قدم زدم.');
      },
      async (page) => {
        await expect(page.getByRole('radio', { name: '24 آذر' })).toBeChecked();
        await expect(choice(page, 'آرام')).toBeChecked();
        await clickButton(page, 'یادداشت جدید');
        await expect(page.getByRole('textbox')).toHaveValue('قدم زدم.');
      },
    ],
    [
      'the days of her period',
      async (page) => {
        await page.goto('/edit-calendar');
        await day(page, '1 دی').click();
      },
      (page) => expect(day(page, '1 دی')).toBeChecked(),
    ],
    [
      'a comment on an article',
      async (page) => {
        await page.goto('/add-article-comment/1');
        await page.getByRole('textbox').fill('ممنون');
      },
      (page) => expect(page.getByRole('textbox')).toHaveValue('ممنون'),
    ],
    [
      'a message to support',
      async (page) => {
        await page.goto('/support');
        await field(page, 'متن پیام').fill('سلام');
      },
      (page) => expect(field(page, 'متن پیام')).toHaveValue('سلام'),
    ],
    [
      'a message to her doctor',
      async (page) => {
        await page.goto('/chat/R101');
        await page.getByRole('textbox').fill('از دیروز');
      },
      (page) => expect(page.getByRole('textbox')).toHaveValue('از دیروز'),
    ],
    [
      'a comment in the community',
      async (page) => {
        await page.goto('/community-post/101');
        await page.getByRole('textbox').fill('من هم');
      },
      (page) => expect(page.getByRole('textbox')).toHaveValue('من هم'),
    ],
  ];
  for (const [name, write, isThere] of forms)
    test(name, async ({ returnToTab, gateway, page, signIn, signInByHand }) => {
      await signIn({ seed: 'cycle', now: NOW });
      await write(page);
      const address = page.url();
      await gateway.callControl('POST', 'session', { end: true });
      await returnToTab(LATER);
      await expect(page).toHaveURL(/\/join$/);
      await signInByHand();
      await expect(page).toHaveURL(address);
      await isThere(page);
    });
});

test('her comment waits for a page that opens with a failure', async ({
  returnToTab,
  gateway,
  page,
  signIn,
  signInByHand,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/community-post/101');
  await page.getByRole('textbox').fill('من هم');
  await gateway.callControl('POST', 'session', { end: true });
  await returnToTab(LATER);
  await expect(page).toHaveURL(/\/join$/);
  await gateway.overrideResponse({ method: 'GET', path: QUESTION, status: 400, delay: 500 });
  await signInByHand();
  await clickButton(page, 'تلاش مجدد');
  await expect(page.getByRole('textbox')).toHaveValue('من هم');
});

async function signInAsAnother(page: Page, gateway: Gateway) {
  await expect(page).toHaveURL(/\/join$/);
  await field(page, 'شماره موبایل').fill('09350000000');
  await clickButton(page, 'ورود یا ثبت نام');
  await expect(verificationCodeField(page)).toBeVisible();
  await verificationCodeField(page).fill(await gateway.getVerificationCode());
}

/** Opens a screen without loading the app anew. */
const openLink = (page: Page, address: string) =>
  page.evaluate((to) => {
    history.pushState({}, '', to);
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  }, address);

/** From her profile to the form for a new medicine. */
async function openMedicine(page: Page) {
  await clickButton(page, 'یادآورِ دارو');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
}

test('nobody else finds what she wrote', async ({ returnToTab, gateway, page, signIn, signInByHand }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await fillMedicine(page);
  await gateway.callControl('POST', 'session', { end: true });
  await returnToTab(LATER);
  await signInAsAnother(page, gateway);
  await expect(field(page, MEDICINE)).toHaveValue('');

  await gateway.callControl('POST', 'session', { end: true });
  await returnToTab('2025-12-22T12:04:00+03:30');
  await expect(page).toHaveURL(/\/join$/);
  await signInByHand();
  await expect(field(page, MEDICINE)).toHaveValue('ویتامین');
});

test('who signs out leaves nothing of it', async ({ gateway, page, signIn, signInByHand }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  await openMedicine(page);
  await field(page, MEDICINE).fill('ویتامین');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS, status: 400 });
  await clickButton(page, 'ذخیره');
  await expect(page.getByRole('status')).not.toBeEmpty();
  await page.goBack();
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(field(page, MEDICINE)).toHaveValue('ویتامین');
  await page.goBack();
  await page.goBack();
  await signOut(page);
  await signInByHand();
  await page.getByRole('button', { name: /^پروفایل/ }).click();
  await openMedicine(page);
  await expect(field(page, MEDICINE)).toHaveValue('');
});

test('a change that is refused when she has left is in the form to which the message leads', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminders');
  await clickButton(page, 'ویرایش قرص آهن');
  await field(page, MEDICINE).fill('آهن و روی');
  const refusal = { status: 400, body: { errors: { fa: 'ذخیره نشد.' } }, delay: 1500 };
  await gateway.overrideResponse({ method: 'PUT', path: `${REMINDERS}1/`, ...refusal });
  await clickButton(page, 'ذخیره');
  await page.goBack();
  const message = page.getByRole('status').filter({ hasText: 'ذخیره نشد.' });
  await clickButton(message, 'جزئیات یادآور دارو');
  await expect(page).toHaveURL(/\/reminder-details\/1$/);
  await expect(field(page, MEDICINE)).toHaveValue('آهن و روی');

  // Without the message she finds it, too. Another medicine is as it was.
  await page.goBack();
  await clickButton(page, 'ویرایش شربت');
  await expect(field(page, MEDICINE)).toHaveValue('شربت');
  await page.goBack();
  await clickButton(page, 'ویرایش قرص آهن');
  await expect(field(page, MEDICINE)).toHaveValue('آهن و روی');
  await clickButton(page, 'ذخیره');
  await expectRequest('PUT', `${REMINDERS}1/`);
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(button(page, 'ویرایش آهن و روی')).toBeVisible();
});

test('days that are refused when she has left are still ticked', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await clickButton(page, 'ویرایش پریود');
  await day(page, '1 دی').click();
  await gateway.overrideResponse({ method: 'POST', path: HOME, status: 500, delay: 1000 });
  await clickButton(page, 'ثبت');
  await page.goBack();
  await clickButton(page.getByRole('status'), 'ویرایش پریود');
  await expect(day(page, '1 دی')).toBeChecked();
  await clickButton(page, 'ثبت');
  await expectRequest('POST', HOME, { added: ['2025-12-22'], deleted: [] });
  await expect(page).toHaveURL(/\/calendar$/);
  await clickButton(page, 'ویرایش پریود');
  await expect(button(page, 'ثبت')).toBeDisabled();
});

test('a period that was refused stays until its days are over, and is not the one that begins a month later', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/home');
  await clickButton(page, 'شروع پریود');
  await day(page, '2 دی').click();
  await gateway.overrideResponse({ method: 'POST', path: HOME, status: 400 });
  await clickButton(page, 'ثبت');
  await expect(page.getByRole('status')).not.toBeEmpty();
  await page.goBack();
  await clickButton(page, 'شروع پریود');
  await expect(day(page, '1 دی')).toBeChecked();
  await expect(day(page, '2 دی')).not.toBeChecked();
  await page.goBack();

  for (const morning of ['2025-12-23T08:00:00+03:30', '2025-12-26T08:00:00+03:30']) {
    await returnToTab(morning);
    await openLink(page, '/edit-calendar/true');
    await expect(day(page, '1 دی')).toBeChecked();
    await expect(day(page, '2 دی')).not.toBeChecked();
    await expect(day(page, '6 دی')).not.toBeChecked();
    await page.goBack();
  }

  await returnToTab('2026-01-21T12:00:00+03:30');
  await openLink(page, '/edit-calendar/true');
  await expect(day(page, '1 بهمن')).toBeChecked();
  await clickButton(page, 'ماه قبل');
  await expect(day(page, '1 دی')).not.toBeChecked();
});

test('what had arrived though its answer was lost is no change any more', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/profile');
  await clickButton(page, 'ویرایش اطلاعات');
  const picture = page.getByRole('radio').nth(2);
  await picture.click();
  await gateway.overrideResponse({ method: 'PATCH', path: PROFILE, drop: 'after', delay: 1000 });
  await clickButton(page, 'ثبت');
  await page.goBack();
  await expectRequest('PATCH', PROFILE);
  await clickButton(page.getByRole('status'), 'اطلاعات حساب کاربری');
  await expect(picture).toBeChecked();
  await expect(button(page, 'ثبت')).toBeDisabled();
  await page.getByRole('radio').nth(1).click();
  await expect(button(page, 'ثبت')).toBeEnabled();

  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await field(page, MEDICINE).fill('ویتامین');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS, drop: 'after', delay: 1000 });
  await clickButton(page, 'ذخیره');
  await page.goBack();
  await expect(button(page, 'ویرایش ویتامین')).toBeVisible();
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(field(page, MEDICINE)).toHaveValue('');
});

test.describe('what arrived without an answer gives way to what another device says later', () => {
  const medicine = { text: null, days: [0], times: ['08:30Z'], number_of_intakes: 1, end_date: null };
  const forms = [
    {
      name: 'a medicine',
      at: '/reminder-details/1',
      write: (page: Page) => field(page, MEDICINE).fill('آهن'),
      submit: 'ذخیره',
      save: { method: 'PUT', path: `${REMINDERS}1/` },
      later: { ...medicine, pill_name: 'روی' },
      isThere: (page: Page) => expect(field(page, MEDICINE)).toHaveValue('روی'),
    },
    {
      name: 'symptoms',
      at: '/add-symptoms/2025-12-16',
      write: (page: Page) => choice(page, 'آرام').click(),
      submit: 'ثبت علائم',
      save: { method: 'POST', path: SYMPTOMS },
      later: { '2025-12-16': { mood: [2] } },
      async isThere(page: Page) {
        await expect(choice(page, 'خوشحال')).toBeChecked();
        await expect(choice(page, 'آرام')).not.toBeChecked();
      },
    },
    {
      name: 'days of her period',
      at: '/edit-calendar',
      write: (page: Page) => day(page, '1 دی').click(),
      submit: 'ثبت',
      save: { method: 'POST', path: HOME },
      later: { added: [], deleted: ['2025-12-22'] },
      isThere: (page: Page) => expect(day(page, '1 دی')).not.toBeChecked(),
    },
    {
      name: 'her name',
      at: '/edit-profile',
      async write(page: Page) {
        await clickButton(page, /^نام و نام خانوادگی/);
        await field(page, 'نام و نام خانوادگی').fill('مریم ');
        await clickButton(page, 'تایید');
      },
      submit: 'ثبت',
      save: { method: 'PATCH', path: PROFILE },
      later: { first_name: 'نرگس', last_name: 'کریمی' },
      isThere: (page: Page) => expect(button(page, /^نام و نام خانوادگی/)).toContainText('نرگس کریمی'),
    },
    {
      name: 'the length of her cycle',
      at: '/edit-cycle-info',
      async write(page: Page) {
        await clickButton(page, /تعداد روز سیکل/);
        await page.getByRole('slider').press('ArrowUp');
        await clickButton(page, 'ذخیره');
      },
      submit: 'ثبت',
      save: { method: 'POST', path: ANSWER },
      later: [{ model_key: 'onboard_average_cycle_length', answer: 31 }],
      isThere: (page: Page) => expect(button(page, /تعداد روز سیکل/)).toContainText('31'),
    },
  ];
  for (const { name, at, write, submit, save, later, isThere } of forms)
    test(name, async ({ returnToTab, gateway, page, signIn }) => {
      const { access } = await signIn({ seed: 'cycle', now: NOW });
      await page.goto('/profile');
      const open = () => openLink(page, at);
      await open();
      await write(page);
      await gateway.overrideResponse({ ...save, drop: 'after' });
      await clickButton(page, submit);
      await expect(page.getByRole('status')).not.toBeEmpty();
      await page.goBack();
      await open();
      await page.goBack();
      await gateway.sendRequest(access, save.path, later, save.method);
      await returnToTab(LATER);
      await open();
      await isThere(page);
    });
});

test('what arrived for one day gives way also when she has turned to another', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/add-symptoms/2025-12-16');
  await choice(page, 'آرام').click();
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS, drop: 'after' });
  await clickButton(page, 'ثبت علائم');
  // The phone has read the day again.
  await expect(button(page, 'ثبت علائم')).toHaveAttribute('aria-busy', 'false');
  await expect(button(page, 'ثبت علائم')).toBeDisabled();
  await page.getByRole('radio', { name: '24 آذر' }).click();
  await expect(choice(page, 'آرام')).not.toBeChecked();
  await gateway.sendRequest(access, SYMPTOMS, { '2025-12-16': { mood: [2] } });
  await returnToTab(LATER);
  await page.getByRole('radio', { name: '25 آذر' }).click();
  await expect(choice(page, 'خوشحال')).toBeChecked();
  await expect(choice(page, 'آرام')).not.toBeChecked();
});

test.describe('a picture that was refused is still the chosen one', () => {
  for (const { name, from, open, chosen, submit, save } of [
    {
      name: 'of hers',
      from: '/profile',
      open: 'ویرایش اطلاعات',
      chosen: (page: Page) => page.getByRole('radio').nth(2),
      submit: 'ثبت',
      save: { method: 'PATCH', path: PROFILE },
    },
    {
      name: 'of a medicine',
      from: '/reminders',
      open: 'ویرایش قرص آهن',
      chosen: (page: Page) => page.getByRole('radio', { name: 'شربت' }),
      submit: 'ذخیره',
      save: { method: 'PUT', path: `${REMINDERS}1/` },
    },
  ])
    test(name, async ({ gateway, page, signIn }) => {
      await signIn({ seed: 'cycle', now: NOW });
      await page.goto(from);
      await clickButton(page, open);
      await chosen(page).click();
      await gateway.overrideResponse({ ...save, status: 400 });
      await clickButton(page, submit);
      await expect(page.getByRole('status')).not.toBeEmpty();
      await page.goBack();
      await clickButton(page, open);
      await expect(chosen(page)).toBeChecked();
    });
});

test('what she changed after a lost answer outlives a refusal, and stays one medicine', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS, drop: 'after' });
  await gateway.overrideResponse({ method: 'PUT', path: `${REMINDERS}3/`, status: 400 });
  for (const name of ['ویتامین', 'ویتامین د']) {
    await field(page, MEDICINE).fill(name);
    await clickButton(page, 'ذخیره');
    await expect(button(page, 'ذخیره')).toHaveAttribute('aria-busy', 'false');
  }
  await page.goBack();
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(field(page, MEDICINE)).toHaveValue('ویتامین د');
  await clickButton(page, 'ذخیره');
  await expect(button(page, 'ویرایش ویتامین د')).toBeVisible();
  await expect(button(page, 'ویرایش ویتامین')).toHaveCount(0);
});

test('an answer that comes after another sign-in shows nobody else what she wrote', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/add-symptoms/2025-12-22');
  await choice(page, 'آرام').click();
  await gateway.overrideResponse({ method: 'POST', path: SYMPTOMS, delay: 6000 });
  const answer = page.waitForResponse((response) => response.url().endsWith(SYMPTOMS));
  await clickButton(page, 'ثبت علائم');
  await expect.poll(() => gateway.getRequests('POST', SYMPTOMS)).toHaveLength(1);
  await gateway.callControl('POST', 'session', { end: true });
  await returnToTab(LATER);
  await signInAsAnother(page, gateway);
  await expect(choice(page, 'آرام')).toBeVisible();
  await gateway.clearRequests();
  await answer;
  // All is read again, for who has signed in.
  await expect.poll(() => gateway.getRequests('GET', HOME)).toHaveLength(1);
  await expect(choice(page, 'آرام')).not.toBeChecked();
});

test('a message that is still on its way when she comes back goes out once', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControl('POST', 'account', { profile: { email: 'sara@example.org' } });
  await page.goto('/faq');
  const open = () => clickButton(page, 'ارتباط با پشتیبانی');
  await open();
  await clickButton(page, /موضوع/);
  await clickButton(page.getByRole('dialog'), 'سایر');
  await field(page, 'متن پیام').fill('سلام');
  await gateway.overrideResponse({ path: 'v1/feedback/', delay: 3000 });
  await clickButton(page, 'ثبت پیام');
  await page.goBack();
  await open();
  await expect(field(page, 'متن پیام')).toHaveValue('سلام');
  await expect(button(page, 'ثبت پیام')).toHaveAttribute('aria-busy', 'true');
  await expect(text('پیام شما ارسال شد!')).toBeVisible();
  await expect(page).toHaveURL(/\/faq$/);
  await open();
  await expect(field(page, 'متن پیام')).toHaveValue('');
  expect(await gateway.getRequests('POST', '/api/v1/feedback/')).toHaveLength(1);
});

test('a new medicine that is still on its way stands in the list, and only once', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminders');
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await field(page, MEDICINE).fill('ویتامین');
  await gateway.overrideResponse({ method: 'POST', path: REMINDERS, delay: 4000 });
  await clickButton(page, 'ذخیره');
  await page.goBack();
  await expect(page).toHaveURL(/\/reminders$/);
  await expect(page.getByText('ویتامین')).toBeVisible();
  await expect(button(page, 'ویرایش ویتامین')).toHaveCount(0);
  // The list knows it before the answer comes.
  await returnToTab(LATER);
  await expect(button(page, 'ویرایش ویتامین')).toBeVisible();
  expect(await page.getByText('ویتامین').count()).toBe(1);
  await clickButton(page, 'اضافه کردن یادآورِ دارو');
  await expect(field(page, MEDICINE)).toHaveValue('');
});
