import type { Page } from '@playwright/test';
import { createTextPattern, expect, getStableBox, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const LAYOUT = '/api/v2/community/layout/home_page_v2';
const QUESTIONS = '/api/v2/community/questions/';
const SEARCH = '/api/v2/community/questions/search/';

const TERMS = '/api/v1/community/terms-conditions/PERSIAN/';

const AGREE = 'موافقم';
const ALL = 'همه‌ی پرسش‌ها';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const cards = (page: Page) => page.getByRole('listitem').getByRole('link');
const stored = (page: Page) => page.evaluate(() => localStorage.getItem('community_terms'));
const ofCommunity = async (gateway: Gateway) =>
  (await gateway.getRequests()).filter(({ path }) => path.startsWith('/api/v2/community'));

/** Scrolls as she would, until something is true. */
const scrollUntil = (page: Page, check: () => Promise<void>, step = 4000) =>
  expect(async () => {
    await page.mouse.move(195, 500);
    await page.mouse.wheel(0, step);
    await check();
  }).toPass();

/** Opens the tab of someone who has agreed, and scrolls to its questions. */
async function openQuestions(page: Page) {
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community');
  await heading(page, ALL).scrollIntoViewIfNeeded();
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 400);
  await expect(cards(page).first()).toBeVisible();
}

test('nothing is loaded before she has agreed, each account for itself', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // A picture of the app's own origin, where nothing runs that stores or reads.
  await page.goto('/pictures/still.png');
  await page.evaluate(() => localStorage.setItem('community_terms', 'agreed'));
  await gateway.overrideResponse({ path: TERMS, status: 500, times: 9 });
  await page.goto('/community');
  const agree = page.getByRole('dialog', { name: 'قوانین گفتگو' }).getByRole('button', { name: AGREE });
  const terms = page.frameLocator('iframe').getByRole('heading', { name: 'قوانین گفتگو' });
  const retry = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(retry).toBeVisible();
  await expect(agree).toBeDisabled();
  await gateway.clearOverrides();
  await retry.click();
  await expect(terms).toBeVisible();
  await expect(agree).toBeEnabled();
  // Its frame has no origin, and gets the app's font all the same.
  const fonts = () => terms.evaluate(() => [...document.fonts].map(({ status }) => status));
  await expect.poll(fonts).toEqual(['loaded', 'loaded']);
  await checkAccessibility();
  // Nothing lies beneath.
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/home$/);
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(agree).toBeVisible();

  // They go with their tab and come back with it.
  await page.getByRole('tab', { name: 'مقالات' }).click();
  await expect(agree).toHaveCount(0);
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(agree).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/articles$/);
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(agree).toBeVisible();
  expect(await ofCommunity(gateway)).toEqual([]);

  await agree.click();
  await expect(heading(page, ALL)).toBeVisible();
  await expect(agree).toHaveCount(0);
  expect(await gateway.getQueryParams(LAYOUT)).toHaveLength(1);
  expect(await stored(page)).toBe('[1]');
  await page.reload();
  await expect(heading(page, ALL)).toBeVisible();
  await expect(agree).toHaveCount(0);

  const phone = '09120000002';
  await page.request.post('/api/v1/accounts/authentication/', { data: { phone } });
  const data = { phone, otp_code: await gateway.getVerificationCode() };
  const tokens = await (await page.request.post('/api/v1/accounts/login/token/', { data })).json();
  await page.goto('/pictures/still.png');
  await page.evaluate(
    (auth) => localStorage.setItem('persist:root', JSON.stringify({ auth: JSON.stringify(auth) })),
    tokens,
  );
  await gateway.clearRequests();
  await page.goto('/community');
  await expect(agree).toBeVisible();
  expect(await ofCommunity(gateway)).toEqual([]);
  await agree.click();
  await expect(heading(page, ALL)).toBeVisible();
  expect(await stored(page)).toBe('[1,2]');
});

test('the questions in another order, and a page for each time she comes near the end', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openQuestions(page);
  const order = async (from: string, to: string) => {
    await page.getByRole('button', { name: from }).click();
    await expect(page.getByRole('dialog')).toContainText('مرتب‌سازی');
    await page.getByRole('radio', { name: to }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await checkAccessibility();
  const first = { category: 'all', limit: '50', offset: '0', sort: 'newest' };
  expect(await gateway.getQueryParams(QUESTIONS)).toEqual([first]);

  await order('جدیدترین‌ها', 'قدیمی‌ترین‌ها');
  await expect(cards(page).first()).toContainText('درد پریودم هر ماه بیشتر می‌شود');
  await order('قدیمی‌ترین‌ها', 'جدیدترین‌ها');
  await expect(cards(page).first()).toContainText('بی‌خوابی');
  const both = [first, { ...first, sort: 'oldest' }];
  expect(await gateway.getQueryParams(QUESTIONS)).toEqual(both);
  expect(await gateway.getAnalyticsEventProperties('community_sort_oldest')).toHaveLength(1);

  await scrollUntil(page, async () => expect(await gateway.getQueryParams(QUESTIONS)).toHaveLength(3));
  await expect(cards(page).first()).toBeAttached();
  expect((await gateway.getQueryParams(QUESTIONS))[2]).toEqual({ ...first, offset: '50' });
  await scrollUntil(page, async () =>
    expect(page.getByRole('listitem').last()).toHaveAttribute('aria-posinset', '120', { timeout: 300 }),
  );
  expect((await gateway.getQueryParams(QUESTIONS)).slice(2).map(({ offset }) => offset)).toEqual([
    '50',
    '100',
  ]);

  // The tab once more leads to the top.
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(page.getByRole('link', { name: 'بارداری', exact: true })).toBeInViewport();
});

test('a search, and back to where she was', async ({ checkAccessibility, gateway, page, signIn, text }) => {
  await signIn();
  await openQuestions(page);
  const seen = page.locator('[role=listitem][aria-posinset="10"]');
  await scrollUntil(page, () => expect(seen).toBeInViewport({ timeout: 300 }), 300);
  const place = await getStableBox(seen);

  const field = page.getByRole('searchbox', { name: createTextPattern('جست‌وجو در موضوعات') });
  await field.pressSequentially('شیردهی', { delay: 50 });
  await expect(cards(page).first()).toContainText('شیردهی');
  expect(await gateway.getQueryParams(SEARCH)).toEqual([{ q: 'شیردهی', limit: '40', offset: '0' }]);
  await expect(field).toBeFocused();
  await checkAccessibility();
  await field.fill('سفر به ماه');
  await expect(text('نتیجه‌ای پیدا نشد')).toBeVisible();
  await gateway.overrideResponse({ path: SEARCH, status: 400 });
  await field.fill('  ');
  await expect(page.getByRole('main').getByRole('alert')).toBeVisible();
  expect((await gateway.getQueryParams(SEARCH)).at(-1)).toMatchObject({ q: '  ' });
  await expect(field).toBeFocused();
  await expect(field).toHaveValue('  ');

  await field.fill('');
  await expect(seen).toBeInViewport();
  await expect.poll(() => seen.boundingBox()).toEqual(place);
  expect(await gateway.getQueryParams(LAYOUT)).toHaveLength(1);

  await field.fill('کاپ');
  await cards(page).first().click();
  await expect(page).toHaveURL(/\/community-post\/102$/);
  expect(await gateway.getAnalyticsEventProperties('community_post_click')).toMatchObject([
    { question: '102' },
  ]);
});

test('sections come side by side and move nothing', async ({ gateway, page, signIn }) => {
  await signIn();
  for (const path of ['category/', 'banner/1/', 'collection/13/', 'banner/2/'])
    await gateway.overrideResponse({ path: `v2/community/${path}`, delay: 4000 });
  await page.setViewportSize({ width: 390, height: 1400 });
  await openQuestions(page);
  const place = await getStableBox(heading(page, ALL));
  await expect(page.getByRole('link', { name: 'هفته‌ی سلامت پستان' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'نمایش همه' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'بارداری', exact: true })).toBeVisible();
  expect((await heading(page, ALL).boundingBox())?.y).toBe(place?.y);
});

test('each of two lists has its own order, and both go on at the end of the page', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  const url = (name: string) => `/api/v2/community/questions?list=${name}`;
  const list = (id: number, title: string, name: string) => ({
    section: { id, type: 'question_list', title, description: '', url: url(name) },
  });
  const collection = { ...list(13, 'مجموعه', '').section, type: 'collection' };
  const sections = [list(1, 'اول', 'one'), list(2, ALL, 'two'), { section: collection }];
  await gateway.overrideResponse({ path: LAYOUT, body: { title: '', sections } });
  await openQuestions(page);
  const offsets = async () =>
    (await gateway.getQueryParams(QUESTIONS)).map(({ list: name, offset }) => `${name} ${offset}`);
  expect((await offsets()).sort()).toEqual(['one 0', 'two 0']);
  await scrollUntil(page, async () => expect(await offsets()).toHaveLength(4));
  expect((await offsets()).sort()).toEqual(['one 0', 'one 50', 'two 0', 'two 50']);
  await page.getByRole('button', { name: 'جدیدترین‌ها' }).last().click();
  await page.getByRole('radio', { name: 'محبوب‌ترین‌ها' }).click();
  await expect(page.getByRole('button', { name: 'محبوب‌ترین‌ها' })).toHaveCount(1);
  expect((await gateway.getQueryParams(QUESTIONS)).at(-1)).toMatchObject({ list: 'two', sort: 'comments' });
});

test('a collection that failed is asked for again, and lists once what new questions move on', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  const path = '/api/v2/community/collection/13/questions/';
  const questions = (...ids: number[]) => ids.map((id) => ({ id, subject: `پرسش ${id}`, total_comments: 1 }));
  await gateway.overrideResponse({ path, status: 400 });
  await gateway.overrideResponse({
    path,
    body: { next: `${path}?limit=50&offset=2`, results: questions(1, 2) },
  });
  await gateway.overrideResponse({ path, body: { next: null, results: questions(2, 3) } });
  await page.goto('/community-collection/13');
  await page.getByRole('main').getByRole('button', { name: 'تلاش مجدد' }).click();
  await expect(cards(page)).toContainText([/^پرسش 1/, /^پرسش 2/, /^پرسش 3/]);
});

test('to try again brings back all that has failed on the page', async ({ gateway, page, signIn }) => {
  await signIn();
  for (const path of ['category/', 'collection/13/', 'questions/'])
    await gateway.overrideResponse({ path: `v2/community/${path}`, status: 404 });
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community');
  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await expect(page.getByRole('link', { name: 'بارداری', exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'نمایش همه' })).toBeVisible();
  await expect.poll(() => gateway.getQueryParams(QUESTIONS)).toHaveLength(2);
});

test('an advertisement without content, and sections that fail or make no sense, leave the others', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: 'v2/community/banner/2/', body: [] });
  // Nothing that can be drawn.
  await gateway.overrideResponse({ path: 'v2/community/category/', body: { length: 1 } });
  for (const path of ['banner/1/', 'collection/13/'])
    await gateway.overrideResponse({ path: `v2/community/${path}`, status: 404 });
  await openQuestions(page);
  await expect(heading(page, 'پزشکان پاسخ داده‌اند')).toBeVisible();
  await expect(page.getByRole('button', { name: 'نمایش همه' })).toHaveCount(0);
});

test('further in: a topic, a collection and the answers of doctors', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await openQuestions(page);
  await text('یائسگی').click();
  await page.getByRole('link', { name: 'تغذیه', exact: true }).click();
  await expect(page).toHaveURL(/\/community-category\/nutrition$/);
  await expect(heading(page, 'تغذیه').first()).toBeVisible();
  await expect(cards(page).first()).toBeVisible();
  await expect(cards(page).getByText('تغذیه', { exact: true })).toHaveCount(0);
  await checkAccessibility();
  expect(await gateway.getAnalyticsEventProperties('community_select_category')).toMatchObject([
    { category: 'تغذیه' },
  ]);

  await page.goBack();
  await page.getByRole('button', { name: 'نمایش همه' }).click();
  await expect(page).toHaveURL(/\/community-collection\/13$/);
  await expect(heading(page, 'پزشکان پاسخ داده‌اند')).toBeVisible();
  await expect(cards(page).first()).toContainText('پریود');
  await expect(page.getByRole('button', { name: 'جدیدترین‌ها' })).toHaveCount(0);
  expect(await gateway.getQueryParams('/api/v2/community/collection/13/questions/')).toEqual([
    { limit: '50', offset: '0' },
  ]);

  await page.goto('/community-faq/101/7');
  await page.getByRole('button', { name: 'درد پریود تا کجا طبیعی است؟' }).click();
  await expect(text('دکتر مریم رضایی:')).toBeVisible();
  const second = page.getByRole('button', { name: 'کی باید سونوگرافی بدهم؟' });
  await second.click();
  await expect(text('دکتر نرگس کریمی:')).toBeVisible();
  await expect(text('دکتر مریم رضایی:')).toBeHidden();
  await checkAccessibility();
  await second.click();
  await expect(text('دکتر نرگس کریمی:')).toBeHidden();
  expect(await gateway.getAnalyticsEventProperties('medical_faq_read')).toMatchObject([
    { questionId: '101', faq: 'دکتر مریم رضایی' },
    { questionId: '101', faq: 'دکتر نرگس کریمی' },
  ]);
});

test('a topic without a page says once that it is gone', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await page.goto('/community-category/nowhere');
  await expect(text('این موضوع دیگر وجود ندارد.')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'بازگشت' })).toBeVisible();
  expect(await gateway.getQueryParams('/api/v2/community/layout/nowhere')).toHaveLength(1);
});
