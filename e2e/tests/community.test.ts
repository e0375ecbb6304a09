/*
 * Exercises the community's start page and the pages it leads to: accepting the terms, sorting and
 * searching questions, and the pages of topics, collections and answers by doctors. Each test
 * signs in, and most then use `openQuestions`, which marks the terms as accepted so that the
 * content loads. Overrides on `gateway` make sections slow, broken or empty before the page opens,
 * and the recorded requests show whether the app fetched too much or too little. Long lists load
 * more while scrolling, so these tests turn the mouse wheel repeatedly until a condition holds.
 */
import type { Page } from '@playwright/test';
import { createTextPattern, expect, expectEndOfList, getStableBox, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const HOME_LAYOUT_PATH = '/api/v2/community/layout/home_page_v2';
const QUESTIONS_PATH = '/api/v2/community/questions/';
const SEARCH_PATH = '/api/v2/community/questions/search/';

/**
 * Lies under v1, so `getCommunityRequests` doesn't count it. The terms have to load before the
 * user can accept them.
 */
const TERMS_PATH = '/api/v1/community/terms-conditions/PERSIAN/';

const AGREE_LABEL = 'موافقم';
const ALL_QUESTIONS_TITLE = 'همه‌ی پرسش‌ها';

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const questionLinks = (page: Page) => page.getByRole('listitem').getByRole('link');
/**
 * Gives null if nothing has been stored, otherwise a JSON array with the ids of the accounts that
 * have accepted the terms, as in '[1,2]'.
 */
const getStoredTermsAcceptance = (page: Page) => page.evaluate(() => localStorage.getItem('community_terms'));
/**
 * The prefix has no slash at its end, so it also covers the paths that begin with
 * /api/v2/community-v2.
 */
const getCommunityRequests = async (gateway: Gateway) =>
  (await gateway.getRequests()).filter(({ path }) => path.startsWith('/api/v2/community'));

/** Turns the mouse wheel until the check passes. `distance` is in pixels. */
const scrollUntil = (page: Page, check: () => Promise<void>, distance = 4000) =>
  expect(async () => {
    // Wheel events go to whatever is under the pointer, so it has to be over the content. The
    // whole block is repeated after a failure, so a check that waits should have a short timeout.
    // Otherwise there are long pauses between two turns of the wheel.
    await page.mouse.move(195, 500);
    await page.mouse.wheel(0, distance);
    await check();
  }).toPass();

/** Opens the community as a user who has accepted its terms, and scrolls to the list of questions. */
async function openQuestions(page: Page) {
  // Runs on every page load before the app's scripts, so the app finds the acceptance of account 1
  // when it starts.
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community');
  await heading(page, ALL_QUESTIONS_TITLE).scrollIntoViewIfNeeded();
  // Scrolls a little further than the heading, so that the first questions come into view below
  // it.
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 400);
  await expect(questionLinks(page).first()).toBeVisible();
}

test('the community loads nothing until the signed-in account has accepted the terms', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // Open an image from the app's server, so that the test can change `localStorage` before the app starts. Earlier
  // versions of the app stored "agreed". This value doesn't name an account, so the terms must be shown again.
  await page.goto('/pictures/still.png');
  await page.evaluate(() => localStorage.setItem('community_terms', 'agreed'));
  // Keeps failing for up to nine requests, so that automatic retries can't load the terms before
  // the test has seen the error.
  await gateway.overrideResponse({ path: TERMS_PATH, status: 500, times: 9 });
  await page.goto('/community');
  const agreeButton = page
    .getByRole('dialog', { name: 'قوانین گفتگو' })
    .getByRole('button', { name: AGREE_LABEL });
  const termsHeading = page.frameLocator('iframe').getByRole('heading', { name: 'قوانین گفتگو' });
  const retryButton = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(retryButton).toBeVisible();
  // Nobody can agree to terms that have not been displayed.
  await expect(agreeButton).toBeDisabled();
  // Drops the failures that are left over. Otherwise the retry would run into them.
  await gateway.clearOverrides();
  await retryButton.click();
  await expect(termsHeading).toBeVisible();
  await expect(agreeButton).toBeEnabled();
  // The terms are in a sandboxed frame without an origin. The app's fonts must load there, too.
  const getFontStatuses = () => termsHeading.evaluate(() => [...document.fonts].map(({ status }) => status));
  // Fonts load asynchronously, hence the poll. Both fonts of the frame's document must arrive.
  await expect.poll(getFontStatuses).toEqual(['loaded', 'loaded']);
  await checkAccessibility();
  // There is no previous screen to return to, so closing the dialog must open the home page.
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/home$/);
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(agreeButton).toBeVisible();

  // The dialog belongs to the community tab: it must disappear on other tabs and open again on return.
  await page.getByRole('tab', { name: 'مقالات' }).click();
  await expect(agreeButton).toHaveCount(0);
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(agreeButton).toBeVisible();
  await page.keyboard.press('Escape');
  // This time there is a previous screen, the articles, so closing the dialog returns there
  // instead of opening the home page.
  await expect(page).toHaveURL(/\/articles$/);
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await expect(agreeButton).toBeVisible();
  // Covers everything up to here, including three visits to the tab: without consent, no community
  // data may be requested.
  expect(await getCommunityRequests(gateway)).toEqual([]);

  await agreeButton.click();
  await expect(heading(page, ALL_QUESTIONS_TITLE)).toBeVisible();
  await expect(agreeButton).toHaveCount(0);
  expect(await gateway.getQueryParams(HOME_LAYOUT_PATH)).toHaveLength(1);
  // The old value was replaced by a list with the id of this account.
  expect(await getStoredTermsAcceptance(page)).toBe('[1]');
  // The acceptance must survive a restart of the app, so the dialog must not open again.
  await page.reload();
  await expect(heading(page, ALL_QUESTIONS_TITLE)).toBeVisible();
  await expect(agreeButton).toHaveCount(0);

  // Sign in with another account, which hasn't accepted the terms yet.
  const otherPhoneNumber = '09120000002';
  // Signs in through the API instead of the login screen: request a code, read it from the
  // gateway, and exchange it for tokens.
  await page.request.post('/api/v1/accounts/authentication/', { data: { phone: otherPhoneNumber } });
  const loginData = { phone: otherPhoneNumber, otp_code: await gateway.getVerificationCode() };
  const sessionTokens = await (
    await page.request.post('/api/v1/accounts/login/token/', { data: loginData })
  ).json();
  // Leaves the app before its storage is changed, so that the running app can't write the old
  // session back.
  await page.goto('/pictures/still.png');
  // The session is stored as JSON within JSON: the outer object holds `auth` as a string that has
  // to be parsed once more. Writing the tokens as a plain object would give a different format.
  await page.evaluate(
    (tokens) => localStorage.setItem('persist:root', JSON.stringify({ auth: JSON.stringify(tokens) })),
    sessionTokens,
  );
  // The first account has already loaded the community. Its requests would spoil the check for
  // none below.
  await gateway.clearRequests();
  await page.goto('/community');
  await expect(agreeButton).toBeVisible();
  expect(await getCommunityRequests(gateway)).toEqual([]);
  await agreeButton.click();
  await expect(heading(page, ALL_QUESTIONS_TITLE)).toBeVisible();
  // The second account is added to the list, so the first one doesn't have to accept the terms
  // again.
  expect(await getStoredTermsAcceptance(page)).toBe('[1,2]');
});

test('questions can be sorted, and scrolling to the end loads the next page', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openQuestions(page);
  // `currentSorting` has to be the label that the button shows now, because the button is found by
  // it. Choosing an option closes the sheet without a further confirmation.
  const changeSorting = async (currentSorting: string, newSorting: string) => {
    await page.getByRole('button', { name: currentSorting }).click();
    await expect(page.getByRole('dialog')).toContainText('مرتب‌سازی');
    await page.getByRole('radio', { name: newSorting }).click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  };
  await checkAccessibility();
  const defaultParams = { category: 'all', limit: '50', offset: '0', sort: 'newest' };
  expect(await gateway.getQueryParams(QUESTIONS_PATH)).toEqual([defaultParams]);

  // The link identifies the first question, so the test doesn't depend on its text. `getAttribute`
  // can return null, hence the fallback.
  const newestQuestionUrl = (await questionLinks(page).first().getAttribute('href')) ?? '';
  await changeSorting('جدیدترین‌ها', 'قدیمی‌ترین‌ها');
  await expect(questionLinks(page).first()).toContainText('درد پریودم هر ماه بیشتر می‌شود');
  await changeSorting('قدیمی‌ترین‌ها', 'جدیدترین‌ها');
  await expect(questionLinks(page).first()).toHaveAttribute('href', newestQuestionUrl);
  const expectedParams = [defaultParams, { ...defaultParams, sort: 'oldest' }];
  // Two requests for three changes of view: returning to the newest questions uses the list that
  // is already loaded.
  expect(await gateway.getQueryParams(QUESTIONS_PATH)).toEqual(expectedParams);
  expect(await gateway.getAnalyticsEventProperties('community_sort_oldest')).toHaveLength(1);

  // The third request is the next page. The wheel is turned until it has been sent.
  await scrollUntil(page, async () => expect(await gateway.getQueryParams(QUESTIONS_PATH)).toHaveLength(3));
  await expect(questionLinks(page).first()).toBeAttached();
  // With 50 questions per page, the second page starts at offset 50 and keeps the chosen sorting.
  expect((await gateway.getQueryParams(QUESTIONS_PATH))[2]).toEqual({ ...defaultParams, offset: '50' });
  await scrollUntil(page, () => expectEndOfList(page.getByRole('listitem'), 100));
  // Skips the first pages of the two sortings. The rest came from scrolling, and no offset may
  // appear twice.
  expect((await gateway.getQueryParams(QUESTIONS_PATH)).slice(2).map(({ offset }) => offset)).toEqual([
    '50',
    '100',
  ]);

  // Pressing the tab that is already open must scroll to the top.
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  // This link stands above the questions, so it is in view only after the page has scrolled back
  // up.
  await expect(page.getByRole('link', { name: 'بارداری', exact: true })).toBeInViewport();
});

test('clearing a search returns to the previous scroll position', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await openQuestions(page);
  // Found by its position in the complete list, which also works if only some of the rows are
  // rendered.
  const tenthQuestion = page.locator('[role=listitem][aria-posinset="10"]');
  // Small steps of 300 pixels, because the default distance could jump past the tenth question.
  await scrollUntil(page, () => expect(tenthQuestion).toBeInViewport({ timeout: 300 }), 300);
  // The position has to settle before it is stored, since it is compared to the pixel after the
  // search.
  const boxBeforeSearch = await getStableBox(tenthQuestion);

  const searchField = page.getByRole('searchbox', { name: createTextPattern('جست‌وجو در موضوعات') });
  // Types one letter at a time, 50 ms apart. The six letters must lead to a single request with
  // the whole word, so the app has to wait for a pause in typing.
  await searchField.pressSequentially('شیردهی', { delay: 50 });
  await expect(questionLinks(page).first()).toContainText('شیردهی');
  expect(await gateway.getQueryParams(SEARCH_PATH)).toEqual([{ q: 'شیردهی', limit: '40', offset: '0' }]);
  await expect(searchField).toBeFocused();
  await checkAccessibility();
  await searchField.fill('سفر به ماه');
  await expect(text('نتیجه‌ای پیدا نشد')).toBeVisible();
  await gateway.overrideResponse({ path: SEARCH_PATH, status: 400 });
  // Two spaces count as a search and are sent unchanged. The prepared error must neither take the
  // focus from the field nor clear it.
  await searchField.fill('  ');
  await expect(page.getByRole('main').getByRole('alert')).toBeVisible();
  expect((await gateway.getQueryParams(SEARCH_PATH)).at(-1)).toMatchObject({ q: '  ' });
  await expect(searchField).toBeFocused();
  await expect(searchField).toHaveValue('  ');

  // Only an empty field ends the search and brings the questions back.
  await searchField.fill('');
  await expect(tenthQuestion).toBeInViewport();
  // The list may need a moment to restore its position, so the exact box is polled.
  await expect.poll(() => tenthQuestion.boundingBox()).toEqual(boxBeforeSearch);
  // The start page was not loaded again for this. A reload would also lose the position.
  expect(await gateway.getQueryParams(HOME_LAYOUT_PATH)).toHaveLength(1);

  await searchField.fill('کاپ');
  await questionLinks(page).first().click();
  await expect(page).toHaveURL(/\/community-post\/102$/);
  expect(await gateway.getAnalyticsEventProperties('community_post_click')).toMatchObject([
    { question: '102' },
  ]);
});

test('sections load at the same time and do not move the content below them', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // Holds back four sections by four seconds each. One after the other they would need 16 seconds,
  // at the same time only 4.
  for (const path of ['category/', 'banner/1/', 'collection/13/', 'banner/2/'])
    await gateway.overrideResponse({ path: `v2/community/${path}`, delay: 4000 });
  // Tall enough to show the sections and the heading below them together, so that they load
  // without scrolling.
  await page.setViewportSize({ width: 390, height: 1400 });
  await openQuestions(page);
  // Measured while the sections are still loading. Their placeholders must already take up the
  // final height.
  const headingBox = await getStableBox(heading(page, ALL_QUESTIONS_TITLE));
  await expect(page.getByRole('link', { name: 'هفته‌ی سلامت پستان' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'نمایش همه' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'بارداری', exact: true })).toBeVisible();
  // Compared only after the delayed content has appeared. A placeholder with the wrong height
  // would have moved the heading.
  expect((await heading(page, ALL_QUESTIONS_TITLE).boundingBox())?.y).toBe(headingBox?.y);
});

test('two question lists on one page are sorted separately, and both load more at the end of the page', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  const getListUrl = (name: string) => `/api/v2/community/questions?list=${name}`;
  // Both lists use the same path and differ in the `list` parameter, which lets the test tell
  // their requests apart.
  const createListSection = (id: number, title: string, name: string) => ({
    section: { id, type: 'question_list', title, description: '', url: getListUrl(name) },
  });
  const collection = { ...createListSection(13, 'مجموعه', '').section, type: 'collection' };
  const sections = [
    createListSection(1, 'اول', 'one'),
    createListSection(2, ALL_QUESTIONS_TITLE, 'two'),
    { section: collection },
  ];
  await gateway.overrideResponse({ path: HOME_LAYOUT_PATH, body: { title: '', sections } });
  await openQuestions(page);
  const getOffsets = async () =>
    (await gateway.getQueryParams(QUESTIONS_PATH)).map(({ list: name, offset }) => `${name} ${offset}`);
  // The lists load in parallel, so the order of their requests isn't fixed. Sorting the entries
  // makes the comparison stable. The exact match also means that the collection section adds no
  // request to this path.
  expect((await getOffsets()).sort()).toEqual(['one 0', 'two 0']);
  // Four requests are two pages for each list. The first list must continue too, although the
  // second one is below it.
  await scrollUntil(page, async () => expect(await getOffsets()).toHaveLength(4));
  expect((await getOffsets()).sort()).toEqual(['one 0', 'one 50', 'two 0', 'two 50']);
  // The sort button of the second list is the last one on the page.
  await page.getByRole('button', { name: 'جدیدترین‌ها' }).last().click();
  await page.getByRole('radio', { name: 'محبوب‌ترین‌ها' }).click();
  // One button has the new label, so the first list has kept its own sorting.
  await expect(page.getByRole('button', { name: 'محبوب‌ترین‌ها' })).toHaveCount(1);
  expect((await gateway.getQueryParams(QUESTIONS_PATH)).at(-1)).toMatchObject({
    list: 'two',
    sort: 'comments',
  });
});

test('a collection loads again after an error, and shows a question that is on two pages only once', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  const path = '/api/v2/community/collection/13/questions/';
  const createQuestions = (...ids: number[]) =>
    ids.map((id) => ({ id, subject: `پرسش ${id}`, total_comments: 1 }));
  // Three answers for the same path, used up in the order in which they are registered: an error,
  // the first page, the second page.
  await gateway.overrideResponse({ path, status: 400 });
  await gateway.overrideResponse({
    path,
    body: { next: `${path}?limit=50&offset=2`, results: createQuestions(1, 2) },
  });
  // Question 2 is on both pages, as happens when a new question moves the others down between two
  // requests. `next` is null, so there is no further page.
  await gateway.overrideResponse({ path, body: { next: null, results: createQuestions(2, 3) } });
  await page.goto('/community-collection/13');
  await page.getByRole('main').getByRole('button', { name: 'تلاش مجدد' }).click();
  // The array must match all links in order. The pages hold 1, 2 and 2, 3, so a repeated question
  // would give four links instead of three.
  await expect(questionLinks(page)).toContainText([/^پرسش 1/, /^پرسش 2/, /^پرسش 3/]);
});

test('one press on retry reloads all sections that have failed', async ({ gateway, page, signIn }) => {
  await signIn();
  // Each of the three sections fails once, so a second request to each of them succeeds.
  for (const path of ['category/', 'collection/13/', 'questions/'])
    await gateway.overrideResponse({ path: `v2/community/${path}`, status: 404 });
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community');
  // The click needs exactly one match, so it also checks that the failed sections share one retry
  // button.
  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await expect(page.getByRole('link', { name: 'بارداری', exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: 'نمایش همه' })).toBeVisible();
  // One failed request and one from the retry.
  await expect.poll(() => gateway.getQueryParams(QUESTIONS_PATH)).toHaveLength(2);
});

test('empty, malformed and failed sections do not hide the other sections', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: 'v2/community/banner/2/', body: [] });
  // A malformed response: it should be an array of categories.
  await gateway.overrideResponse({ path: 'v2/community/category/', body: { length: 1 } });
  // Not found, in contrast to the empty and the malformed answers above. These sections must not
  // prevent the questions from loading.
  for (const path of ['banner/1/', 'collection/13/'])
    await gateway.overrideResponse({ path: `v2/community/${path}`, status: 404 });
  await openQuestions(page);
  // The heading of the collection stays although its content failed to load, but the button that
  // opens the whole collection must be missing.
  await expect(heading(page, 'پزشکان پاسخ داده‌اند')).toBeVisible();
  await expect(page.getByRole('button', { name: 'نمایش همه' })).toHaveCount(0);
});

test('the pages of a topic, a collection and a question for doctors show their content', async ({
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
  await expect(questionLinks(page).first()).toBeVisible();
  // On the page of a topic, the questions must not repeat the name of that topic.
  await expect(questionLinks(page).getByText('تغذیه', { exact: true })).toHaveCount(0);
  await checkAccessibility();
  expect(await gateway.getAnalyticsEventProperties('community_select_category')).toMatchObject([
    { category: 'تغذیه' },
  ]);

  await page.goBack();
  await page.getByRole('button', { name: 'نمایش همه' }).click();
  await expect(page).toHaveURL(/\/community-collection\/13$/);
  await expect(heading(page, 'پزشکان پاسخ داده‌اند')).toBeVisible();
  await expect(questionLinks(page).first()).toContainText('پریود');
  // A collection has a fixed order. It offers no sort button, and its request below has no `sort`
  // parameter.
  await expect(page.getByRole('button', { name: 'جدیدترین‌ها' })).toHaveCount(0);
  expect(await gateway.getQueryParams('/api/v2/community/collection/13/questions/')).toEqual([
    { limit: '50', offset: '0' },
  ]);

  await page.goto('/community-faq/101/7');
  await page.getByRole('button', { name: 'درد پریود تا کجا طبیعی است؟' }).click();
  await expect(text('دکتر مریم رضایی:')).toBeVisible();
  const secondQuestion = page.getByRole('button', { name: 'کی باید سونوگرافی بدهم؟' });
  await secondQuestion.click();
  await expect(text('دکتر نرگس کریمی:')).toBeVisible();
  // Opening one question closes the other, so at most one of these two answers is visible.
  await expect(text('دکتر مریم رضایی:')).toBeHidden();
  await checkAccessibility();
  await secondQuestion.click();
  await expect(text('دکتر نرگس کریمی:')).toBeHidden();
  // Three presses but two events: closing an answer must not be counted as reading it.
  // `toMatchObject` allows further properties in the events.
  expect(await gateway.getAnalyticsEventProperties('medical_faq_read')).toMatchObject([
    { questionId: '101', faq: 'دکتر مریم رضایی' },
    { questionId: '101', faq: 'دکتر نرگس کریمی' },
  ]);
});

test('a topic that no longer exists shows one message and is requested only once', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/community-category/nowhere');
  await expect(text('این موضوع دیگر وجود ندارد.')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'بازگشت' })).toBeVisible();
  // Asking again can't bring the topic back, so the app must not retry. The user gets one message
  // and a button to go back.
  expect(await gateway.getQueryParams('/api/v2/community/layout/nowhere')).toHaveLength(1);
});
