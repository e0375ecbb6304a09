import type { Page } from '@playwright/test';
import { clickButton, createTextPattern, expect, signOut, test, verificationCodeField } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const ASK = 'ارتباط با پشتیبانی';
const HERE = 'اینجاییم!';

const question = (page: Page, name: string) => page.getByRole('button', { name: createTextPattern(name) });
const chip = (page: Page, name: string) => page.getByRole('checkbox', { name: createTextPattern(name) });
const chat = (page: Page) => page.frameLocator(`iframe[title="${HERE}"]`);
const closeChat = (page: Page) => chat(page).getByRole('button', { name: 'بستن گفتگو' }).click();

type Call = { call: string; values: unknown[] };
/** What the chat was asked to do, in order. */
const calls = async (gateway: Gateway): Promise<Call[]> =>
  (await gateway.getRequests('POST', '/gapify/calls')).map(({ body }) => JSON.parse(body));
const named = async (gateway: Gateway, ...names: string[]) =>
  (await calls(gateway))
    .filter(({ call }) => names.includes(call))
    .map(({ call, values }) => [call, ...values]);

test('she reads an answer, and what it links to', async ({
  checkAccessibility,
  expectRequest,
  context,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await context.route('https://example.org/**', (route) => route.fulfill({ body: 'cycle' }));
  await gateway.overrideResponse({ path: 'v1/feedback/faqs/per-category/', status: 400, times: 1 });
  await page.goto('/faq');
  await clickButton(page, 'تلاش مجدد');
  await expect(chip(page, 'تقویم و پریود')).toBeChecked();
  await expect(page.getByRole('button', { expanded: true })).toHaveCount(0);

  await question(page, 'چرا پیش‌بینی پریود من درست نیست؟').click();
  await expect
    .poll(async () => (await gateway.getAnalyticsEventProperties('faq_click')).map((sent) => sent?.id))
    .toEqual([12]);
  await checkAccessibility();
  const opened = context.waitForEvent('page');
  await page.getByRole('link', { name: 'example.org' }).click();
  const outside = await opened;
  await expect(outside).toHaveURL('https://example.org/cycle');
  await outside.close();

  await page.getByRole('link', { name: 'توضیحات تکمیلی بیشتر' }).click();
  await expect(page).toHaveURL(/\/browser\/faq\/12$/);
  // Such a page may be named by any link.
  expect((await expectRequest('GET', '/api/v1/feedback/faq/12/page')).headers).not.toHaveProperty(
    'authorization',
  );
  await page.goBack();
  await chip(page, 'مشاوره و پرداخت').click();
  await expect(text('نوبت‌ها، گفتگو با پزشک و بازگشت وجه')).toBeVisible();
  await expect(page.getByRole('button', { expanded: true })).toHaveCount(0);
  await chip(page, 'مشاوره و پرداخت').click();
  await expect(chip(page, 'مشاوره و پرداخت')).toBeChecked();
  await question(page, 'کد تخفیف را کجا وارد کنم؟').click();
  await expect.poll(() => gateway.getAnalyticsEventProperties('faq_click')).toHaveLength(2);
  expect(await gateway.getAnalyticsEventProperties('faq_category_click')).toHaveLength(1);
});

test('her message goes out once, with what support needs to know', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/faq');
  await clickButton(page, ASK);
  const choose = async (field: string, option: string) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('dialog').getByRole('button', { name: option, exact: true }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await choose('موضوع*', 'گزارش باگ');
  await choose('کجای اپلیکیشن؟*', 'کلینیک');
  const email = page.getByRole('textbox', { name: 'ایمیل' });
  await email.fill('a@b');
  await page.getByRole('textbox', { name: 'متن پیام' }).fill('پرداخت باز نمی‌شود');
  await clickButton(page, 'ثبت پیام');
  await expect(text('ایمیل شما اشتباه است.')).toBeVisible();
  await checkAccessibility();
  expect(await gateway.getRequests('POST', '/api/v1/feedback/')).toEqual([]);

  await email.fill('sara@example.org');
  await page.getByRole('button', { name: 'ثبت پیام' }).evaluate((button: HTMLElement) => {
    // Faster than the screen is drawn anew.
    button.click();
    button.click();
  });
  await expect(text('پیام شما ارسال شد!')).toBeVisible();
  await expect(page).toHaveURL(/\/faq$/);
  await expect(chip(page, 'تقویم و پریود')).toBeVisible();
  const sent = await gateway.getRequests('POST', '/api/v1/feedback/');
  expect(sent.map(({ body }) => body)).toEqual([
    {
      text: 'پرداخت باز نمی‌شود',
      user_email: 'sara@example.org',
      category: 'report_problem',
      project: 'clinic',
      version: expect.stringMatching(/^\d+\.\d+\.\d+$/),
      system_name: expect.any(String),
      system_version: expect.any(String),
      device_type: 'web',
      notification_permission: expect.any(Boolean),
    },
  ]);
});

test('a message about something else names no place, and stays when it could not be sent', async ({
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await gateway.callControl('POST', 'account', { profile: { email: 'sara@example.org' } });
  await page.goto('/support');
  const choose = async (field: string, option: string) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('dialog').getByRole('button', { name: option, exact: true }).click();
  };
  await choose('موضوع*', 'گزارش باگ');
  await choose('کجای اپلیکیشن؟*', 'کلینیک');
  await choose('موضوع*', 'سایر');
  await expect(page.getByRole('button', { name: 'کجای اپلیکیشن؟*' })).toHaveCount(0);
  await page.getByRole('textbox', { name: 'متن پیام' }).fill('سلام');
  await gateway.overrideResponse({
    path: 'v1/feedback/',
    status: 400,
    body: { errors: { fa: 'بعدا دوباره بفرستید.' } },
  });
  await clickButton(page, 'ثبت پیام');
  await expect(text('بعدا دوباره بفرستید.')).toBeVisible();
  await gateway.overrideResponse({ path: 'v1/feedback/', delay: 1000 });
  await clickButton(page, 'ثبت پیام');
  // It occurs to her while the message is on its way.
  await page.getByRole('textbox', { name: 'متن پیام' }).fill('سلام، گوشی من نو است.');
  await expect(text('پیام شما ارسال شد!')).toBeVisible();
  const { body } = await expectRequest('POST', '/api/v1/feedback/');
  expect(body).toMatchObject({ text: 'سلام', user_email: 'sara@example.org', category: 'other' });
  expect(body).not.toHaveProperty('project');
  await clickButton(page, 'ثبت پیام');
  await expect(page).toHaveURL(/\/faq$/);
  expect((await expectRequest('POST', '/api/v1/feedback/')).body.text).toBe('سلام، گوشی من نو است.');
});

test('she chats, and comes back to the same talk', async ({ checkAccessibility, gateway, page, signIn }) => {
  await signIn();
  await page.goto('/home');
  const button = page.getByRole('button', { name: HERE });
  const widthOf = async () => (await button.boundingBox())?.width ?? 0;
  await expect.poll(widthOf).toBeGreaterThan(100);
  const below = async () => {
    const { y = 0, height = 0 } = (await button.boundingBox()) ?? {};
    return Math.round((page.viewportSize()?.height ?? 0) - y - height);
  };
  // It glides in.
  await expect.poll(below).toBe(90);
  await checkAccessibility();
  await expect.poll(widthOf, { timeout: 10_000 }).toBe(56);
  expect((await gateway.getRequests()).filter(({ path }) => path.startsWith('/gapify/'))).toEqual([]);

  await button.click();
  const field = chat(page).getByRole('textbox');
  await field.fill('سلام');
  const user = { name: '+989123456789', phone_number: '+989123456789', email: '', avatar_url: '' };
  const order = () => named(gateway, 'run', 'setUser', 'toggle');
  await expect.poll(order).toEqual([
    ['run', expect.anything()],
    ['setUser', expect.any(Number), user],
    ['toggle', 'open'],
  ]);
  await closeChat(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(button).toBeFocused();
  await button.click();
  await expect(field).toHaveValue('سلام');
  await closeChat(page);
  expect(await named(gateway, 'run')).toHaveLength(1);

  await clickButton(page, 'تقویم');
  await expect(page).toHaveURL(/\/calendar$/);
  await expect(button).toHaveCount(0);
});

test('the next one meets neither the name nor the words of the last one', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/home');
  await clickButton(page, HERE);
  const field = chat(page).getByRole('textbox');
  await field.fill('سلام');
  await closeChat(page);
  await page.getByRole('button', { name: /^پروفایل/ }).click();
  await signOut(page);
  await expect.poll(() => named(gateway, 'reset')).toEqual([['reset']]);
  await expect(page.locator('iframe')).toHaveCount(0);

  await page.getByRole('textbox', { name: 'شماره موبایل' }).fill('09350000000');
  await clickButton(page, 'ورود یا ثبت نام');
  const code = verificationCodeField(page);
  await expect(code).toBeVisible();
  await code.fill(await gateway.getVerificationCode());
  const skip = page.getByRole('button', { name: 'رد کردن', exact: true });
  await expect(async () => {
    await skip.click({ timeout: 1000 }).catch(() => {});
    await expect(page.getByRole('button', { name: HERE })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await clickButton(page, HERE);
  await expect(field).toHaveValue('');
  await expect(chat(page).getByText('+989350000000')).toBeVisible();
});

test('names are only text to the chat, and nothing there can hold her', async ({ gateway, page, signIn }) => {
  await signIn();
  const names = { firstName: '</script><script>x', lastName: `"'` };
  await gateway.callControl('POST', 'account', { profile: names });
  await page.goto('/home');
  await clickButton(page, HERE);
  await expect(chat(page).getByText(`${names.firstName} ${names.lastName}`)).toBeVisible();
  await expect.poll(() => named(gateway, 'probe')).toEqual([['probe']]);

  await page.route('**/gapify/sdk.js', (route) => route.abort());
  await page.reload();
  const dialog = page.getByRole('dialog', { name: HERE });
  await clickButton(page, HERE);
  await dialog.getByRole('button', { name: 'بستن' }).click();
  await expect(dialog).toHaveCount(0);
  await clickButton(page, HERE);
  await expect(dialog).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(dialog).toHaveCount(0);

  // Once the service is back, so is the chat. The key closes it from within too.
  await page.unroute('**/gapify/sdk.js');
  await clickButton(page, HERE);
  await chat(page).getByRole('textbox').press('Escape');
  await expect(dialog).toHaveCount(0);
});
