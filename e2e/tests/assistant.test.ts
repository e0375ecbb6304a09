import type { Page, Route } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, simulateReconnect, test } from '../fixtures.ts';

const SESSIONS = '/api/wellbeing/v1/assistant/flows/sessions/';
const ANSWER = `${SESSIONS}7/answer/`;

const FIRST = 'سلام! من ویمو هستم. دوست داری امروز درباره‌ی چی حرف بزنیم؟';
const MOOD = 'خلق‌وخوی این روزهام';
const THINKS = 'در حال تولید پاسخ';
const WORDS = 'دلم گرفته ';

/** What has been said, in order. */
const bubbles = (page: Page) => page.getByRole('listitem');
const newest = (page: Page) => bubbles(page).last();
const field = (page: Page) => page.getByRole('textbox');
const option = (page: Page, name: string) => page.getByRole('button', { name: createTextPattern(name) });

const footer = (page: Page) => page.getByTestId('footer');
const opens = (page: Page) => expect(footer(page)).toBeVisible({ timeout: 30_000 });

/** Vimo's newest text, as far as it is written. */
const written = (page: Page) => newest(page).getByTestId('typewriter');

test.describe.configure({ timeout: 60_000 });

test('a whole conversation, of which analytics hears no word', async ({
  checkAccessibility,
  expectRequest,
  setClock,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/home');
  await page.getByRole('button', { name: 'دستیار هوشمند' }).click();
  await expect(written(page)).not.toHaveText(createTextPattern(FIRST));
  await expect(footer(page)).toBeHidden();
  await opens(page);
  await expect(newest(page)).toContainText(createTextPattern(FIRST, { exact: false }));
  await expect(option(page, 'تغذیه (به زودی)')).toBeDisabled();
  await checkAccessibility();

  let atSending: string[] = [];
  const look = async (route: Route) => {
    atSending = await bubbles(page).allInnerTexts();
    await route.continue();
  };
  await page.route(`**${ANSWER}`, look, { times: 1 });
  // Of two fingers the first one has the say.
  const other = await option(page, 'درد پریود').elementHandle();
  await option(page, MOOD).evaluate((hers: HTMLElement, next) => {
    hers.click();
    (next as HTMLElement).click();
  }, other);
  await expectRequest('POST', ANSWER, { option_id: 112, node_id: 11 });
  const [hers = '', his] = atSending.slice(-2);
  expect(hers).toMatch(createTextPattern(MOOD, { exact: false }));
  expect(his).toContain(THINKS);
  await expect(page.getByText(THINKS)).toHaveCount(0);
  await expect(written(page)).toBeVisible();
  await expect(bubbles(page)).toHaveCount(5);
  await opens(page);

  await field(page).pressSequentially(WORDS);
  await field(page).press('Enter');
  await page.keyboard.insertText('آ'.repeat(201 - WORDS.length - 1));
  const words = `${WORDS}\n${'آ'.repeat(200 - WORDS.length - 1)}`;
  await expect(field(page)).toHaveValue(words);
  await field(page).press('Control+Enter');
  await expectRequest('POST', ANSWER, { text_answer: words, node_id: 12 });
  await expect(written(page)).toBeVisible();
  await expect(page.getByRole('link', { name: 'رفتن به تقویم' })).toBeHidden();
  // Long enough for what is on the screen to count as seen.
  await setClock('2025-12-22T12:00:10+03:30');
  await opens(page);
  await checkAccessibility();

  await page.getByRole('link', { name: 'رفتن به تقویم' }).click();
  await expect(page).toHaveURL(/\/calendar$/);
  await page.goBack();
  await expect(newest(page)).toBeInViewport();
  await expect(page.getByTestId('typewriter')).toHaveCount(0);

  await clickButton(page, 'راضی بودم');
  await expectRequest('POST', `${SESSIONS}7/rating/`, { value: 'like' });
  await expect(option(page, 'ادامه گفتگو')).toBeVisible();
  await opens(page);
  await clickButton(page, 'ادامه گفتگو');
  await expectRequest('POST', ANSWER, { text_answer: 'ادامه گفتگو', node_id: 13 });
  await opens(page);
  await expect(page.getByText(createTextPattern('3 پیام باقی‌مانده'))).toBeVisible();

  await expect(async () =>
    expect(await gateway.getAnalyticsEventNames()).toEqual(
      expect.arrayContaining([
        'assist_message_option_click',
        'assist_message_send_text_click',
        'assist_message_link_click',
        'assist_message_like_click',
        'assist_message_continue_footer_click',
        'assist_scroll',
      ]),
    ),
  ).toPass({ timeout: 15_000 });
  expect(await gateway.getAnalyticsEventProperties('assist_message_option_click')).toHaveLength(1);
  const heard = JSON.stringify(await gateway.getTelemetry());
  for (const said of [WORDS.trim(), 'تنها نیستی']) expect(heard).not.toContain(said);
});

test('she comes back before the answer does', async ({ returnToTab, gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/assist');
  await opens(page);
  await gateway.overrideResponse({ method: 'POST', path: ANSWER, delay: 6000 });
  await option(page, MOOD).click();
  await expect(newest(page)).toContainText(THINKS);
  const before = (await gateway.getRequests('GET', SESSIONS)).length;
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect.poll(async () => (await gateway.getRequests('GET', SESSIONS)).length).toBeGreaterThan(before);
  await expect(page.getByText(createTextPattern(MOOD, { exact: false }))).not.toHaveCount(0);
  await opens(page);
  await expect(bubbles(page)).toHaveCount(5);
  await expect(field(page)).toBeEditable();
});

test('what could not be sent is in the field again', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', assistant: 'late', now: NOW });
  await page.goto('/assist');
  await opens(page);
  await field(page).fill(WORDS);
  // An answer without a next step tells as little as none.
  for (const answer of [{ status: 500 }, { body: {} }]) {
    await gateway.overrideResponse({ method: 'POST', path: ANSWER, ...answer, delay: 2000 });
    await clickButton(page, 'ارسال');
    await expect(newest(page)).toContainText(THINKS);
    await opens(page);
    await expect(bubbles(page)).toHaveCount(6);
    await expect(field(page)).toHaveValue(WORDS);
  }

  // The answer takes effect, and its reply is lost.
  await gateway.overrideResponse({ method: 'POST', path: ANSWER, drop: 'after' });
  await clickButton(page, 'ارسال');
  await expect(page.getByRole('heading', { name: 'ثبت نظر' })).toBeVisible({ timeout: 15_000 });
  await expect(bubbles(page).filter({ hasText: createTextPattern(WORDS, { exact: false }) })).toHaveCount(1);
});

for (const [when, act] of [
  ['the line returns', simulateReconnect],
  ['she sends them again', (page: Page) => clickButton(page, 'ارسال')],
] as const)
  test(`words that seemed lost are found when ${when}`, async ({ gateway, page, signIn }) => {
    await signIn({ seed: 'cycle', assistant: 'late', now: NOW });
    await page.goto('/assist');
    await opens(page);
    await gateway.overrideResponse({ method: 'POST', path: ANSWER, drop: 'after' });
    await page.route(`**${SESSIONS}`, (route) => route.abort());
    await field(page).fill(WORDS);
    await clickButton(page, 'ارسال');
    const told = page.getByTestId('Toast').getByText(/./);
    await expect(told.first()).toBeVisible();
    await opens(page);
    await expect(field(page)).toHaveValue(WORDS);
    await expect(told).toHaveCount(0, { timeout: 15_000 });

    await page.unroute(`**${SESSIONS}`);
    await act(page);
    await expect(page.getByRole('heading', { name: 'ثبت نظر' })).toBeVisible({ timeout: 15_000 });
    await expect(bubbles(page).filter({ hasText: createTextPattern(WORDS, { exact: false }) })).toHaveCount(
      1,
    );
    await expect(told).toHaveCount(0);
    expect(await gateway.getRequests('POST', ANSWER)).toHaveLength(1);
  });

test('a conversation stands where she left it', async ({ expectRequest, gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', assistant: 'late', now: NOW });
  await page.goto('/assist');
  await expect(page.getByText(createTextPattern('30 آذر'))).toBeVisible();
  await expect(page.getByText(createTextPattern('1 دی'))).toBeVisible();
  await expect(page.getByTestId('typewriter')).toHaveCount(0);
  await opens(page);
  // As low as a small phone with its keyboard.
  await page.setViewportSize({ width: 390, height: 300 });
  await field(page).fill('سلام\n'.repeat(12));
  await expect(page.getByRole('button', { name: 'ارسال' })).toBeInViewport({ ratio: 1 });
  await clickButton(page, 'گزینه‌های گفتگو');
  await clickButton(page, 'شروع گفتگوی جدید');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(bubbles(page)).toHaveCount(3);
  await expect(footer(page)).toBeHidden();
  await opens(page);
  await expect(option(page, MOOD)).toBeVisible();
  await expect(newest(page)).toBeInViewport();
  await page.setViewportSize({ width: 390, height: 844 });

  await signIn({ seed: 'cycle', assistant: 'stale', now: NOW });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'پایان گفتگو' })).toBeVisible();
  await opens(page);
  await expect(option(page, 'ادامه گفتگو')).toHaveCount(0);
  await clickButton(page, 'گفتگوی جدید');
  expect((await expectRequest('POST', `${SESSIONS}7/restart/`)).body).toBeFalsy();
  await expect(written(page)).toBeVisible();
  await opens(page);
  await expect(bubbles(page)).toHaveCount(3);

  await gateway.clearRequests();
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/home');
  await expect(page.getByRole('main')).toBeVisible();
  await expect(page.getByRole('button', { name: 'دستیار هوشمند' })).toHaveCount(0);
  await page.goto('/assist');
  await expect(page.getByRole('progressbar')).toBeVisible();
  expect(await gateway.getRequests('GET', SESSIONS)).toEqual([]);
});
