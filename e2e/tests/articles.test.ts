/*
 * Tests the list of articles with its search and filters, and the pages of a single article with
 * saving, rating, reading progress and comments. Most checks compare what the screen shows with
 * the requests recorded by the gateway, so that an extra, missing or changed request is noticed
 * even if the page looks right. Several tests clear that record midway, and the counts after this
 * start again from zero. Where timing matters, the tests control it with a simulated clock,
 * delayed responses or repeated attempts, and the order of these steps is part of what is tested.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, delayResponses, expect, getStableBox, test } from '../fixtures.ts';

const ARTICLES_PATH = '/api/v2/insights/';
const ARTICLE_DETAILS_PATH = '/api/v2/insights/7/details/';
const READING_PROGRESS_PATH = '/api/v2/insights/seen/';
const SAVE_ARTICLE_PATH = '/api/v2/insights/save/';
const COMMENTS_PATH = '/api/v2/comments/7/';
const REPORT_COMMENT_PATH = '/api/v2/comments/report/';

const articleCards = (page: Page) => page.getByRole('listitem');
const filterChip = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });

test('a search is sent as typed, and listed with Persian letters in the recent searches', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle' });
  // The clock has to be installed before the page loads, because the app's timers must run on it
  // for the later pause to have an effect.
  await page.clock.install();
  await page.goto('/articles');
  const searchField = page.getByRole('searchbox');
  await expect(articleCards(page).first()).toBeVisible();
  await expect(page.getByRole('link', { name: 'پیشنهاد میرولا' })).toBeVisible();
  await checkAccessibility();
  expect(await gateway.getQueryParams(ARTICLES_PATH)).toEqual([{ search: '', limit: '40', offset: '0' }]);

  // The text contains Arabic forms of two letters and a double space. The request must carry it
  // unchanged, while the list of recent searches shows Persian letters and a single space.
  await searchField.pressSequentially('كيست  تخمدان');
  await expect(articleCards(page).first()).toHaveAttribute('aria-setsize', '6');
  // One request came from opening the page and one from the whole typed text. More than two would
  // mean that single keystrokes were sent.
  expect(await gateway.getQueryParams(ARTICLES_PATH)).toHaveLength(2);
  expect((await gateway.getQueryParams(ARTICLES_PATH)).at(-1)).toEqual({
    search: 'كيست  تخمدان',
    limit: '40',
    offset: '0',
  });

  await searchField.fill('');
  await expect(page.getByRole('heading', { name: 'جستجوهای اخیر' })).toBeVisible();
  await expect(filterChip(page, 'خواب')).toBeHidden();
  await checkAccessibility();
  await gateway.clearRequests();
  // The app delays a search while the user types, but must send a recent search at once. A delayed search would never
  // be sent while the clock is paused.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  await button(page, 'کیست تخمدان').click();
  await expect.poll(() => gateway.getQueryParams(ARTICLES_PATH)).toHaveLength(1);
  await page.clock.resume();
  // A recent search sends the text as it is listed, so this request differs from the one that was
  // typed.
  expect((await gateway.getQueryParams(ARTICLES_PATH))[0]).toMatchObject({ search: 'کیست تخمدان' });
  await expect(searchField).toHaveValue('کیست تخمدان');
  await expect(page.getByRole('heading', { name: 'جستجوهای اخیر' })).toBeHidden();

  await searchField.fill('قورباغه');
  await expect(text('نتیجه‌ای پیدا نشد')).toBeVisible();
  // The list of recent searches must stay open when the keyboard focus moves from the search field into it.
  await searchField.fill('');
  // Pressing a key on the button moves the focus out of the search field first. Once the entry is
  // gone, its button is too, so the focus has to return to the field.
  await button(page, 'حذف جستجوی قورباغه').press('Enter');
  await expect(button(page, 'قورباغه')).toHaveCount(0);
  await expect(searchField).toBeFocused();
  await expect(button(page, 'کیست تخمدان')).toBeVisible();
});

test('several filters apply together, and scrolling down fetches the next page once', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/articles');
  await expect(filterChip(page, 'ورزش')).toBeAttached();
  await expect(page.getByRole('checkbox').first()).toHaveText('ذخیره‌شده‌ها');
  // The two topics are selected with a reading level between them. The request must still join the
  // topics with a comma in one parameter and put the level in another.
  for (const name of ['تغذیه', 'ساده', 'خواب']) await filterChip(page, name).click();
  await expect
    .poll(async () => (await gateway.getQueryParams(ARTICLES_PATH)).at(-1))
    .toEqual({ search: '', limit: '40', offset: '0', health_topic: 'تغذیه,خواب', reading_level: 'ساده' });
  // A second click on each chip turns it off, which brings back the unfiltered list with 40
  // entries.
  for (const name of ['تغذیه', 'ساده', 'خواب']) await filterChip(page, name).click();
  await expect(articleCards(page).first()).toHaveAttribute('aria-setsize', '40');
  await gateway.clearRequests();
  // Wheel events go to the element under the pointer, so the pointer must be over the list.
  await page.mouse.move(195, 500);
  // One turn of the wheel may not reach the end of the list, so it is repeated until the size
  // grows from 40 to 80. The short timeout keeps a failed attempt from using up the time.
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(articleCards(page).last()).toHaveAttribute('aria-setsize', '80', { timeout: 300 });
  }).toPass();
  // The wheel may have turned several times near the end of the list, yet the page that starts at
  // offset 40 may be requested only once.
  expect((await gateway.getQueryParams(ARTICLES_PATH)).filter(({ offset }) => offset === '40')).toHaveLength(
    1,
  );

  // Pressing the tab again must scroll the list to its top, and so must a change of the filters.
  const firstCard = page.getByRole('listitem').and(page.locator('[aria-posinset="1"]'));
  await expect(firstCard).not.toBeInViewport();
  await page.getByRole('tab', { name: 'مقالات' }).click();
  await expect(firstCard).toBeInViewport();
  await page.mouse.move(195, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(firstCard).not.toBeInViewport({ timeout: 300 });
  }).toPass();
  await filterChip(page, 'تخصصی').click();
  await expect(firstCard).toBeInViewport();
});

test('a filter without results can be turned on and off again', async ({ page, signIn, text }) => {
  await signIn();
  await page.goto('/articles');
  await expect(filterChip(page, 'ورزش')).toBeAttached();
  const getChipLabels = () => page.getByRole('checkbox').allInnerTexts();
  // The labels are read without waiting, so the test first waits for a chip of a category. The
  // comparison at the end covers the order as well as the set of chips.
  const initialChipLabels = await getChipLabels();
  await filterChip(page, 'ذخیره‌شده‌ها').click();
  await expect(text('نتیجه‌ای پیدا نشد')).toBeVisible();
  await expect(filterChip(page, 'ذخیره‌شده‌ها')).toBeChecked();
  await filterChip(page, 'ذخیره‌شده‌ها').click();
  await expect(articleCards(page).first()).toBeVisible();
  expect(await getChipLabels()).toEqual(initialChipLabels);
});

test('a selected filter stays when the categories load late, and a search that is typed again is sent again', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // Started before the navigation but awaited after it, because the delayed response belongs to a
  // request that the page itself sends. The awaited value is the function that lets the response
  // through.
  const categoryResponseDelayed = delayResponses(page, /insights\/category/);
  await page.goto('/articles');
  const releaseCategoryResponse = await categoryResponseDelayed;
  await filterChip(page, 'ساده').click();
  const initialChipBox = await getStableBox(filterChip(page, 'ساده'));
  releaseCategoryResponse();
  await expect(filterChip(page, 'ورزش')).toBeAttached();
  await expect(filterChip(page, 'ساده')).toBeChecked();
  // The categories add chips to the row, but the chip that the user has just selected must not
  // move.
  expect(await getStableBox(filterChip(page, 'ساده'))).toEqual(initialChipBox);
  expect((await gateway.getQueryParams(ARTICLES_PATH)).at(-1)).toMatchObject({ reading_level: 'ساده' });

  const searchField = page.getByRole('searchbox');
  await searchField.fill('خواب');
  await expect
    .poll(async () => (await gateway.getQueryParams(ARTICLES_PATH)).at(-1))
    .toMatchObject({ search: 'خواب' });
  await gateway.clearRequests();
  // Both texts have been searched before. They must still appear in the log again, in this order,
  // so an earlier result may not replace the new request.
  await searchField.fill('');
  await searchField.fill('خواب');
  const getSearchTexts = async () =>
    (await gateway.getQueryParams(ARTICLES_PATH)).map(({ search }) => search);
  await expect.poll(getSearchTexts).toEqual(['', 'خواب']);
});

test('after a press on the active tab at the top of the list, the Space key still scrolls down', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle' });
  await page.goto('/articles');
  // Several nested elements can match, since an outer one also contains the cards. In document
  // order the innermost comes last.
  const list = page
    .locator('[tabindex="0"]')
    .filter({ has: articleCards(page).first() })
    .last();
  await expect(list).toBeVisible();
  await page.getByRole('tab', { name: 'مقالات' }).click();
  await list.press(' ');
  let scrollTop = 0;
  // A list that jumps back does so only after the scroll has ended.
  await expect(async () => {
    // The new reading is stored before the comparison, so a failed attempt leaves it for the next
    // one. Readings of 250, 400 and 400 fail twice and then pass, because the last two are equal.
    const previousScrollTop = scrollTop;
    scrollTop = await list.evaluate((element) => element.scrollTop);
    expect(scrollTop).toBe(previousScrollTop);
  }).toPass({ intervals: [300] });
  expect(scrollTop).toBeGreaterThan(100);
});

test('a failed search shows its error, and the next search works with the same filter', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/articles');
  await filterChip(page, 'ساده').click();
  // The first request comes from opening the page and the second from the filter. Waiting for both
  // keeps the error that is set up next away from them.
  await expect.poll(() => gateway.getQueryParams(ARTICLES_PATH)).toHaveLength(2);
  const errors = { fa: 'جست‌وجو ممکن نیست.' };
  await gateway.overrideResponse({ path: ARTICLES_PATH, status: 400, body: { errors }, times: 9 });
  const searchField = page.getByRole('searchbox');
  await searchField.fill('خواب');
  await expect(text(errors.fa)).toBeVisible();
  // The chips disappear together with the results. The selected filter has to survive this,
  // because the next search must show it as checked.
  await expect(filterChip(page, 'ساده')).toHaveCount(0);
  await gateway.clearOverrides();
  await searchField.fill('کیست');
  await expect(articleCards(page).first()).toBeVisible();
  await expect(filterChip(page, 'ساده')).toBeChecked();
});

test('a saved article stays saved after a late search response and after a failed removal', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/articles');
  const unsaveButton = articleCards(page).first().getByRole('button', { name: 'حذف از ذخیره‌شده‌ها' });
  // The exact match is needed because this word is also part of the label for removing a saved
  // article.
  const saveButton = articleCards(page).first().getByRole('button', { name: 'ذخیره', exact: true });
  await expect(saveButton).toBeVisible();

  // The user saves the article while a search is pending. The late search response must not undo that on the screen.
  await gateway.overrideResponse({ path: ARTICLES_PATH, delay: 1500 });
  await page.getByRole('searchbox').fill('کیست');
  // The article may only be saved once the search is on its way, otherwise the response would
  // already include the change.
  await expect.poll(() => gateway.getQueryParams(ARTICLES_PATH)).toHaveLength(2);
  await saveButton.click();
  await expect(unsaveButton).toBeVisible();
  // The size of 6 shows that the late response has been applied. Only from then on does the second
  // check of the button prove that the saved state was kept.
  await expect(articleCards(page).first()).toHaveAttribute('aria-setsize', '6');
  await expect(unsaveButton).toBeVisible();

  await articleCards(page).first().getByRole('link').click();
  await expect(page).toHaveURL(/\/article-details\/1$/);
  await gateway.overrideResponse({ path: SAVE_ARTICLE_PATH, status: 500 });
  await button(page, 'حذف از ذخیره‌شده‌ها').last().click();
  // The first request saved the article and the second is the failed removal. Waiting for it
  // prevents the next check from passing before the app has even tried.
  await expect.poll(async () => (await gateway.getRequests('POST', SAVE_ARTICLE_PATH)).length).toBe(2);
  await expect(button(page, 'حذف از ذخیره‌شده‌ها').last()).toBeVisible();
  await page.goBack();
  await expect(unsaveButton).toBeVisible();
});

test('the app reports the reading progress of an article, and the user can rate it as useful', async ({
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
  // The details are loaded once on opening and once after the rating.
  expect(await gateway.getRequests('GET', ARTICLE_DETAILS_PATH)).toHaveLength(2);

  const progressBar = page.getByTestId('reading progress');
  // The bar fills from the right edge of a page that is 390 pixels wide. If its left edge is at
  // 390, nothing is filled, and at 0 the whole width is.
  const getFilledWidth = async () => Math.round(390 - ((await progressBar.boundingBox())?.x ?? 0));
  const scrollArea = page.getByRole('main').locator('[tabindex="0"]').first();
  const scrollTo = (top: number) =>
    scrollArea.evaluate((element, scrollTop) => {
      element.scrollTop = scrollTop;
    }, top);
  // The value is larger than the scrollable height, and the browser limits it to the end of the
  // article.
  await scrollTo(9000);
  await expect.poll(getFilledWidth).toBe(390);
  await scrollTo(0);
  await expect.poll(getFilledWidth).toBe(0);
  await page.clock.runFor(10_000);
  const { body } = await expectRequest('POST', READING_PROGRESS_PATH);
  // The user is back at the top by now, so 100 shows that the report contains the furthest point
  // reached and not the current one.
  expect(body).toMatchObject({ post: '7', scroll_percentage: 100 });

  const getViewEvents = () => gateway.getAnalyticsEventProperties('view_article');
  expect(await getViewEvents()).toHaveLength(0);
  // The article's screen stays open behind its comments, so the time on the comments counts as reading time, too.
  await button(page, /^مشاهده همه/).click();
  await expect(page).toHaveURL(/\/article-comments\/7$/);
  // The ten simulated seconds on the article were not enough for the view event. With 40 more on
  // the comments it must be sent, and only once.
  await page.clock.runFor(40_000);
  await expect.poll(getViewEvents).toHaveLength(1);
  await page.goBack();

  // The reading progress is sent every 10 seconds. If that fails repeatedly, only the first error may show a toast.
  const errors = { fa: 'اتصال برقرار نیست.' };
  // The error covers two reports, so the one that is sent on leaving the article gets a normal
  // response.
  await gateway.overrideResponse({ path: READING_PROGRESS_PATH, status: 400, body: { errors }, times: 2 });
  const countProgressReports = async () => (await gateway.getRequests('POST', READING_PROGRESS_PATH)).length;
  // Reports were also sent while the comments were open, so the following checks count from here
  // and not from zero.
  const previousReportCount = await countProgressReports();
  // Advance the clock in small steps, because the toast disappears after three seconds.
  await expect(async () => {
    await page.clock.runFor(1000);
    expect(await countProgressReports()).toBe(previousReportCount + 1);
  }).toPass({ intervals: [100] });
  await expect(text(errors.fa)).toBeVisible();
  await page.clock.runFor(10_000);
  await expect.poll(countProgressReports).toBe(previousReportCount + 2);
  // By now the first toast has expired, and the second failed report must not bring up another
  // one.
  await expect(text(errors.fa)).toHaveCount(0);
  await button(page, 'بازگشت').last().click();
  // Leaving the article sends a last report without waiting for the next interval.
  await expect.poll(countProgressReports).toBe(previousReportCount + 3);
  expect(await getViewEvents()).toHaveLength(1);
});

test('a user without a name can only comment anonymously, and the comment is kept after an error', async ({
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
  const commentField = sheet.getByRole('textbox');
  const sendButton = sheet.getByRole('button', { name: 'ثبت نظر' });
  await expect(sheet.getByRole('link', { name: 'نامی وارد نکرده‌اید' })).toBeVisible();
  // Without a name there is nothing to choose, so the form offers no checkbox and the comment is
  // sent as anonymous.
  await expect(sheet.getByRole('checkbox')).toHaveCount(0);
  await commentField.fill('   ');
  await expect(sendButton).toBeDisabled();
  await checkAccessibility('iframe');

  // The spaces around the text test two things: the field keeps them after the error, but the
  // request contains the trimmed comment.
  await commentField.fill(' خیلی خوب بود. ');
  const errors = { fa: 'نظر شما ثبت نشد.' };
  // Limiting the error to POST leaves other requests to the same path unaffected.
  await gateway.overrideResponse({ method: 'POST', path: COMMENTS_PATH, status: 400, body: { errors } });
  await sendButton.click();
  await expect(sheet.getByText(errors.fa)).toBeVisible();
  await expect(commentField).toHaveValue(' خیلی خوب بود. ');
  await sendButton.click();
  await expectRequest('POST', COMMENTS_PATH, { comment: 'خیلی خوب بود.', insight: '7', is_anonymous: true });
  await expect(text('نظر شما پس از بررسی و تایید منتشر خواهد شد').last()).toBeVisible();
  await expect(sheet).toHaveCount(0);
  await button(page, /^نظرتان را/).click();
  // An empty field shows that the draft is dropped after a successful send, while an error keeps
  // it.
  await expect(commentField).toHaveValue('');
});

test('a user with a name can comment anonymously, and closing the form keeps the text', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // The name is set before the page opens, so the app already knows it when the form appears.
  await gateway.callControlApi('POST', 'account', { profile: { firstName: 'سارا', lastName: 'راد' } });
  await page.goto('/article-comments/7');
  await button(page, /^نظرتان را/).click();
  await page.getByRole('textbox').fill('ممنون');
  await page.getByRole('checkbox', { name: 'ارسال نظر به صورت ناشناس' }).click();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, /^نظرتان را/).click();
  await expect(page.getByRole('textbox')).toHaveValue('ممنون');
  await clickButton(page, 'ثبت نظر');
  // The checkbox was ticked before the form was closed, so this value proves that the choice was
  // kept along with the text.
  await expectRequest('POST', COMMENTS_PATH, { comment: 'ممنون', insight: '7', is_anonymous: true });
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // A link opens the comment form as a screen instead of a dialog. That screen sends the text untrimmed and then opens
  // the article.
  await page.goto('/add-article-comment/7');
  await expect(page.getByText('سارا راد')).toBeVisible();
  await checkAccessibility();
  await page.getByRole('textbox').fill('ممنون ');
  await clickButton(page, 'ثبت نظر');
  // The ticked checkbox of the dialog does not carry over to this screen, where the comment is
  // sent with the user's name.
  await expectRequest('POST', COMMENTS_PATH, { comment: 'ممنون ', insight: '7', is_anonymous: false });
  await expect(page).toHaveURL(/\/article-details\/7$/);
});

test('a comment can be reported, and the report can be withdrawn', async ({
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
  const reportButton = button(page, 'گزارش این نظر').first();
  const toast = text('گزارش پیام انتخاب شده ارسال شد.');
  await reportButton.click();
  await expect(reportButton).toHaveAttribute('aria-pressed', 'true');
  await expect(toast).toBeVisible();
  // The toast of the report has to disappear first. Otherwise the last check could not tell it
  // from a toast for the withdrawal, which must not appear.
  await expect(toast).toHaveCount(0);
  await reportButton.click();
  await expect(reportButton).toHaveAttribute('aria-pressed', 'false');
  await expect.poll(async () => (await gateway.getRequests('POST', REPORT_COMMENT_PATH)).length).toBe(2);
  // Reporting and withdrawing send the same body to the same path, so the two requests can only be
  // told apart by their order.
  expect((await gateway.getRequests('POST', REPORT_COMMENT_PATH)).map(({ body }) => body)).toEqual([
    { comment: 700 },
    { comment: 700 },
  ]);
  await expect(toast).toHaveCount(0);
});
