import type { Page } from '@playwright/test';
import { button, clickButton, delayResponses, expect, getStableBox, test } from '../fixtures.ts';

const LIST = '/api/v2/insights/';
const DETAILS = '/api/v2/insights/7/details/';
const SEEN = '/api/v2/insights/seen/';
const SAVE = '/api/v2/insights/save/';
const COMMENTS = '/api/v2/comments/7/';
const REPORT = '/api/v2/comments/report/';

const cards = (page: Page) => page.getByRole('listitem');
const chip = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });

test('a search is sent as it was typed, and remembered in Persian letters', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  await page.clock.install();
  await page.goto('/articles');
  const field = page.getByRole('searchbox');
  await expect(cards(page).first()).toBeVisible();
  await expect(page.getByRole('link', { name: 'پیشنهاد میرولا' })).toBeVisible();
  await checkAccessibility();
  expect(await gateway.getQueryParams(LIST)).toEqual([{ search: '', limit: '40', offset: '0' }]);

  await field.pressSequentially('كيست  تخمدان');
  await expect(cards(page).first()).toHaveAttribute('aria-setsize', '6');
  expect(await gateway.getQueryParams(LIST)).toHaveLength(2);
  expect((await gateway.getQueryParams(LIST)).at(-1)).toEqual({
    search: 'كيست  تخمدان',
    limit: '40',
    offset: '0',
  });

  await field.fill('');
  await expect(page.getByRole('heading', { name: 'جستجوهای اخیر' })).toBeVisible();
  await expect(chip(page, 'خواب')).toBeHidden();
  await checkAccessibility();
  await gateway.clearRequests();
  // Without the pause that follows typing: no time goes by.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await button(page, 'کیست تخمدان').click();
  await expect.poll(() => gateway.getQueryParams(LIST)).toHaveLength(1);
  await page.clock.resume();
  expect((await gateway.getQueryParams(LIST))[0]).toMatchObject({ search: 'کیست تخمدان' });
  await expect(field).toHaveValue('کیست تخمدان');
  await expect(page.getByRole('heading', { name: 'جستجوهای اخیر' })).toBeHidden();

  await field.fill('قورباغه');
  await expect(text('نتیجه‌ای پیدا نشد')).toBeVisible();
  // By keyboard too: the panel stays open while she walks into it.
  await field.fill('');
  await button(page, 'حذف جستجوی قورباغه').press('Enter');
  await expect(button(page, 'قورباغه')).toHaveCount(0);
  await expect(field).toBeFocused();
  await expect(button(page, 'کیست تخمدان')).toBeVisible();
});

test('chips narrow the list together, and the next page comes once', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto('/articles');
  await expect(chip(page, 'ورزش')).toBeAttached();
  await expect(page.getByRole('checkbox').first()).toHaveText('ذخیره‌شده‌ها');
  for (const name of ['تغذیه', 'ساده', 'خواب']) await chip(page, name).click();
  await expect
    .poll(async () => (await gateway.getQueryParams(LIST)).at(-1))
    .toEqual({ search: '', limit: '40', offset: '0', health_topic: 'تغذیه,خواب', reading_level: 'ساده' });
  for (const name of ['تغذیه', 'ساده', 'خواب']) await chip(page, name).click();
  await expect(cards(page).first()).toHaveAttribute('aria-setsize', '40');
  await gateway.clearRequests();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(cards(page).last()).toHaveAttribute('aria-setsize', '80', { timeout: 300 });
  }).toPass();
  expect((await gateway.getQueryParams(LIST)).filter(({ offset }) => offset === '40')).toHaveLength(1);

  // Other results begin at their top, and so does the tab when it is pressed again.
  const first = page.getByRole('listitem').and(page.locator('[aria-posinset="1"]'));
  await expect(first).not.toBeInViewport();
  await page.getByRole('tab', { name: 'مقالات' }).click();
  await expect(first).toBeInViewport();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(first).not.toBeInViewport({ timeout: 300 });
  }).toPass();
  await chip(page, 'تخصصی').click();
  await expect(first).toBeInViewport();
});

test('a filter that holds nothing yet can be chosen and taken back', async ({ page, signIn, text }) => {
  await signIn();
  await page.goto('/articles');
  await expect(chip(page, 'ورزش')).toBeAttached();
  const chips = () => page.getByRole('checkbox').allInnerTexts();
  const before = await chips();
  await chip(page, 'ذخیره‌شده‌ها').click();
  await expect(text('نتیجه‌ای پیدا نشد')).toBeVisible();
  await expect(chip(page, 'ذخیره‌شده‌ها')).toBeChecked();
  await chip(page, 'ذخیره‌شده‌ها').click();
  await expect(cards(page).first()).toBeVisible();
  expect(await chips()).toEqual(before);
});

test('what she has chosen stays when the categories come late, and so does a word that she brings back', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  const holding = delayResponses(page, /insights\/category/);
  await page.goto('/articles');
  const letGo = await holding;
  await chip(page, 'ساده').click();
  const place = await getStableBox(chip(page, 'ساده'));
  letGo();
  await expect(chip(page, 'ورزش')).toBeAttached();
  await expect(chip(page, 'ساده')).toBeChecked();
  expect(await getStableBox(chip(page, 'ساده'))).toEqual(place);
  expect((await gateway.getQueryParams(LIST)).at(-1)).toMatchObject({ reading_level: 'ساده' });

  const field = page.getByRole('searchbox');
  await field.fill('خواب');
  await expect
    .poll(async () => (await gateway.getQueryParams(LIST)).at(-1))
    .toMatchObject({ search: 'خواب' });
  await gateway.clearRequests();
  await field.fill('');
  await field.fill('خواب');
  const searches = async () => (await gateway.getQueryParams(LIST)).map(({ search }) => search);
  await expect.poll(searches).toEqual(['', 'خواب']);
});

test('a search that fails says so, and the next one finds again', async ({ gateway, page, signIn, text }) => {
  await signIn();
  await page.goto('/articles');
  await chip(page, 'ساده').click();
  await expect.poll(() => gateway.getQueryParams(LIST)).toHaveLength(2);
  const errors = { fa: 'جست‌وجو ممکن نیست.' };
  await gateway.overrideResponse({ path: LIST, status: 400, body: { errors }, times: 9 });
  const field = page.getByRole('searchbox');
  await field.fill('خواب');
  await expect(text(errors.fa)).toBeVisible();
  await expect(chip(page, 'ساده')).toHaveCount(0);
  await gateway.clearOverrides();
  await field.fill('کیست');
  await expect(cards(page).first()).toBeVisible();
  await expect(chip(page, 'ساده')).toBeChecked();
});

test('a saved article is saved wherever it shows, whatever comes late', async ({ gateway, page, signIn }) => {
  await signIn();
  await page.goto('/articles');
  const saved = cards(page).first().getByRole('button', { name: 'حذف از ذخیره‌شده‌ها' });
  const save = cards(page).first().getByRole('button', { name: 'ذخیره', exact: true });
  await expect(save).toBeVisible();

  // A search is on its way while she saves: its answer is older than her press.
  await gateway.overrideResponse({ path: LIST, delay: 1500 });
  await page.getByRole('searchbox').fill('کیست');
  await expect.poll(() => gateway.getQueryParams(LIST)).toHaveLength(2);
  await save.click();
  await expect(saved).toBeVisible();
  await expect(cards(page).first()).toHaveAttribute('aria-setsize', '6');
  await expect(saved).toBeVisible();

  await cards(page).first().getByRole('link').click();
  await expect(page).toHaveURL(/\/article-details\/1$/);
  await gateway.overrideResponse({ path: SAVE, status: 500 });
  await button(page, 'حذف از ذخیره‌شده‌ها').last().click();
  await expect.poll(async () => (await gateway.getRequests('POST', SAVE)).length).toBe(2);
  await expect(button(page, 'حذف از ذخیره‌شده‌ها').last()).toBeVisible();
  await page.goBack();
  await expect(saved).toBeVisible();
});

test('an article is read, found useful and reported as read', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.clock.install();
  await page.goto('/article-details/7');
  await expect(page.getByRole('heading', { name: 'کیست تخمدان؛ از نخستین نشانه تا درمان' })).toBeVisible();
  await expect(text('79 درصد از خوانندگان این مقاله را مفید دانستند')).toBeVisible();
  await checkAccessibility('iframe');
  await clickButton(page, 'بله');
  await expectRequest('POST', '/api/v2/insights/like/', { post: '7', liked: true });
  await expect(text('80 درصد از خوانندگان این مقاله را مفید دانستند')).toBeVisible();
  await expect(button(page, 'بله')).toHaveAttribute('aria-pressed', 'true');
  expect(await gateway.getRequests('GET', DETAILS)).toHaveLength(2);

  const bar = page.getByTestId('reading progress');
  const filled = async () => Math.round(390 - ((await bar.boundingBox())?.x ?? 0));
  const scroller = page.getByRole('main').locator('[tabindex="0"]').first();
  const scrollTo = (top: number) =>
    scroller.evaluate((element, to) => {
      element.scrollTop = to;
    }, top);
  await scrollTo(9000);
  await expect.poll(filled).toBe(390);
  await scrollTo(0);
  await expect.poll(filled).toBe(0);
  await page.clock.runFor(10_000);
  const { body } = await expectRequest('POST', SEEN);
  expect(body).toMatchObject({ post: '7', scroll_percentage: 100 });

  const views = () => gateway.getAnalyticsEventProperties('view_article');
  expect(await views()).toHaveLength(0);
  // Also while the comments lie over it.
  await button(page, /^مشاهده همه/).click();
  await expect(page).toHaveURL(/\/article-comments\/7$/);
  await page.clock.runFor(40_000);
  await expect.poll(views).toHaveLength(1);
  await page.goBack();

  // Who reads on without a connection hears of it once.
  const errors = { fa: 'اتصال برقرار نیست.' };
  await gateway.overrideResponse({ path: SEEN, status: 400, body: { errors }, times: 2 });
  const reports = async () => (await gateway.getRequests('POST', SEEN)).length;
  const before = await reports();
  // In small steps: the message stands for three seconds.
  await expect(async () => {
    await page.clock.runFor(1000);
    expect(await reports()).toBe(before + 1);
  }).toPass({ intervals: [100] });
  await expect(text(errors.fa)).toBeVisible();
  await page.clock.runFor(10_000);
  await expect.poll(reports).toBe(before + 2);
  await expect(text(errors.fa)).toHaveCount(0);
  await button(page, 'بازگشت').last().click();
  await expect.poll(reports).toBe(before + 3);
  expect(await views()).toHaveLength(1);
});

test('a comment without a name waits for its review', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/article-details/7');
  await button(page, /^نظرتان را/).click();
  const sheet = page.getByRole('dialog');
  const field = sheet.getByRole('textbox');
  const send = sheet.getByRole('button', { name: 'ثبت نظر' });
  await expect(sheet.getByRole('link', { name: 'نامی وارد نکرده‌اید' })).toBeVisible();
  await expect(sheet.getByRole('checkbox')).toHaveCount(0);
  await field.fill('   ');
  await expect(send).toBeDisabled();
  await checkAccessibility('iframe');

  await field.fill(' خیلی خوب بود. ');
  const errors = { fa: 'نظر شما ثبت نشد.' };
  await gateway.overrideResponse({ method: 'POST', path: COMMENTS, status: 400, body: { errors } });
  await send.click();
  await expect(sheet.getByText(errors.fa)).toBeVisible();
  await expect(field).toHaveValue(' خیلی خوب بود. ');
  await send.click();
  await expectRequest('POST', COMMENTS, { comment: 'خیلی خوب بود.', insight: '7', is_anonymous: true });
  await expect(text('نظر شما پس از بررسی و تایید منتشر خواهد شد').last()).toBeVisible();
  await expect(sheet).toHaveCount(0);
  await button(page, /^نظرتان را/).click();
  await expect(field).toHaveValue('');
});

test('who has a name chooses whether it shows, and keeps what she wrote', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await gateway.callControl('POST', 'account', { profile: { firstName: 'سارا', lastName: 'راد' } });
  await page.goto('/article-comments/7');
  await button(page, /^نظرتان را/).click();
  await page.getByRole('textbox').fill('ممنون');
  await page.getByRole('checkbox', { name: 'ارسال نظر به صورت ناشناس' }).click();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, /^نظرتان را/).click();
  await expect(page.getByRole('textbox')).toHaveValue('ممنون');
  await clickButton(page, 'ثبت نظر');
  await expectRequest('POST', COMMENTS, { comment: 'ممنون', insight: '7', is_anonymous: true });
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The screen for links sends what is typed, and closes for the article.
  await page.goto('/add-article-comment/7');
  await expect(page.getByText('سارا راد')).toBeVisible();
  await checkAccessibility();
  await page.getByRole('textbox').fill('ممنون ');
  await clickButton(page, 'ثبت نظر');
  await expectRequest('POST', COMMENTS, { comment: 'ممنون ', insight: '7', is_anonymous: false });
  await expect(page).toHaveURL(/\/article-details\/7$/);
});

test('a comment is reported, and the report taken back', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/article-comments/7');
  await expect(page.getByRole('heading', { name: /46/ })).toBeVisible();
  await checkAccessibility();
  const flag = button(page, 'گزارش این نظر').first();
  const toast = text('گزارش پیام انتخاب شده ارسال شد.');
  await flag.click();
  await expect(flag).toHaveAttribute('aria-pressed', 'true');
  await expect(toast).toBeVisible();
  await expect(toast).toHaveCount(0);
  await flag.click();
  await expect(flag).toHaveAttribute('aria-pressed', 'false');
  await expect.poll(async () => (await gateway.getRequests('POST', REPORT)).length).toBe(2);
  expect((await gateway.getRequests('POST', REPORT)).map(({ body }) => body)).toEqual([
    { comment: 700 },
    { comment: 700 },
  ]);
  await expect(toast).toHaveCount(0);
});
