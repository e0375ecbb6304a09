/*
 * Exercises the comments of a community question in a browser: filtering, sending, replying,
 * reacting and reporting, with the app's Persian labels as selectors. Each test signs in, opens a
 * screen, and then compares what the user sees with the requests that `gateway` has recorded.
 * Overrides change how the gateway answers, so they have to be registered before the action whose
 * request they should affect. Recorded requests add up during a test, which is why many checks
 * expect a running total or look at the last entry. The locator helpers at the top are evaluated
 * anew at each use, so they follow the app from one screen to the next.
 */
import type { Page } from '@playwright/test';
import {
  clickButton,
  createTextPattern,
  expect,
  setVisualViewportHeight,
  simulateReconnect,
  test,
} from '../fixtures.ts';

const COMMENTS_PATH = '/api/v2/community-v2/comment/question/';
const CREATE_COMMENT_PATH = '/api/v2/community-v2/comment/create';
const REPLIES_PATH = '/api/v2/community-v2/comment/501/thread-list/';
const REACTIONS_PATH = '/api/v2/community-v2/emojis/reactions/';
const REPORT_PATH = '/api/v2/community/comments/report/';

/**
 * Role queries skip hidden elements, so rows of a screen that is kept in the page but hidden are
 * not matched.
 */
const commentRows = (page: Page) => page.getByRole('listitem');
const commentField = (page: Page) =>
  page.getByRole('textbox', { name: createTextPattern('نظر خود در رابطه با این موضوع را بنویسید.') });
const sendButton = (page: Page) => page.getByRole('button', { name: 'ارسال' });
/**
 * Limited to the banner, because the same words can also be the text of a link or a heading in the
 * page's content.
 */
const pageTitle = (page: Page, name: string) => page.getByRole('banner').getByRole('heading', { name });

// The running total of list requests carries this test: one for the first load, one with both
// filters, one after they are removed. Sending a comment must leave it at 3.
test('the comments on a question can be filtered, and a new comment appears at the end of the list', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/community-post/101');
  await expect(pageTitle(page, 'پرسش از متخصص')).toBeVisible();
  await expect(commentRows(page).first()).toBeVisible();
  // The comparison below covers the whole array, so a duplicate request or an additional parameter
  // on the first load fails the test.
  const defaultParams = { question_id: '101', sort: 'oldest', filter: '', limit: '40', offset: '0' };
  expect(await gateway.getQueryParams(COMMENTS_PATH)).toEqual([defaultParams]);
  await checkAccessibility();

  await clickButton(page, 'فیلتر');
  await page.getByRole('checkbox', { name: createTextPattern('نظرات من') }).click();
  await page.getByRole('checkbox', { name: createTextPattern('پاسخ‌های پزشک') }).click();
  await clickButton(page, 'اعمال فیلترها');
  await expect(text('پاسخی یافت نشد')).toBeVisible();
  // The name can't be matched exactly, because the button also shows the number of active filters
  // once some are applied. The same locator therefore works with and without a number.
  const filterButton = page.getByRole('button', { name: createTextPattern('فیلتر', { exact: false }) });
  // Two filters are active. The digit may be Latin or Persian.
  await expect(filterButton).toContainText(/[2۲]/);
  // Both filters travel in one parameter, separated by a comma. The other parameters keep their
  // defaults, including offset 0, so the filtered list starts from its beginning.
  expect((await gateway.getQueryParams(COMMENTS_PATH)).at(-1)).toEqual({
    ...defaultParams,
    filter: 'my_comment,doctor_comments',
  });

  // The sheet remembers the applied filters, so clicking the same two checkboxes again clears
  // them.
  await filterButton.click();
  await page.getByRole('checkbox', { name: createTextPattern('نظرات من') }).click();
  await page.getByRole('checkbox', { name: createTextPattern('پاسخ‌های پزشک') }).click();
  await clickButton(page, 'اعمال فیلترها');
  await expect(commentRows(page)).not.toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // Removing the filters fetches the unfiltered list again instead of reusing the first response:
  // unfiltered, filtered, unfiltered makes 3. The rows can be visible before the request is
  // recorded, hence the poll.
  await expect.poll(async () => (await gateway.getQueryParams(COMMENTS_PATH)).length).toBe(3);

  await commentField(page).fill('من هم آزمایش دادم.');
  await expect(text('با احترام بنویسید و نام، شماره و نسخه‌ی کسی را منتشر نکنید.')).toBeVisible();
  await sendButton(page).click();
  // The body holds the question's id as a number, whereas the list request has it as the string
  // '101'.
  await expectRequest('POST', CREATE_COMMENT_PATH, { comment: 'من هم آزمایش دادم.', question_id: 101 });
  await expect(commentField(page)).toHaveValue('');
  await expect(text('9 پاسخ')).toBeAttached();
  // The oldest comment comes first, so the new one is the last. The list must scroll to it.
  await expect(commentRows(page).last()).toContainText('من هم آزمایش دادم.');
  await expect(commentRows(page).last()).toBeInViewport();
  // Still 3: the new row and the new total appeared without fetching the list again.
  expect(await gateway.getQueryParams(COMMENTS_PATH)).toHaveLength(3);

  // Sending has scrolled the list to its end, so the filter button has to be brought back into
  // view first.
  await filterButton.scrollIntoViewIfNeeded();
  await filterButton.click();
  await page.getByRole('checkbox', { name: createTextPattern('نظرات من') }).click();
  await clickButton(page, 'اعمال فیلترها');
  await expect(commentRows(page)).toHaveCount(3);
  expect((await gateway.getQueryParams(COMMENTS_PATH)).at(-1)).toEqual({
    ...defaultParams,
    filter: 'my_comment',
  });
});

// Whether the button is needed depends on the width of the text, so it has to be measured again
// whenever the viewport changes.
test('a long question is cut after four lines, also after the phone was turned', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // This text has more than four lines only while the phone is upright.
  const question = { id: 103, subject: 'خون‌ریزی زیاد', description: 'خون‌ریزی زیاد '.repeat(20) };
  // The description is a phrase of 14 characters repeated 20 times, so 280 characters. It has to
  // be registered before the page opens, because the question is requested on load.
  await gateway.overrideResponse({ path: 'v2/community/questions/103/', body: question });
  await page.goto('/community-post/103');
  const showMoreButton = page.getByRole('button', { name: 'نمایش بیشتر' });
  await expect(showMoreButton).toBeVisible();
  // Width and height are swapped. The wider lines let the text fit into four lines, so the button
  // must disappear.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(showMoreButton).toHaveCount(0);
  await page.setViewportSize({ width: 390, height: 844 });
  // The click waits for the button, so it also proves that the button has come back in the upright
  // position.
  await showMoreButton.click();
  await expect(page.getByRole('button', { name: 'بستن' })).toBeVisible();
});

test('a comment can only be sent after its question has loaded, and a double click sends it once', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  // Holds the question back for three seconds, which leaves time to type and to press the button
  // while the question is still loading.
  await gateway.overrideResponse({ path: 'v2/community/questions/103/', delay: 3000 });
  await page.goto('/community-collection/14');
  const questionLink = page.getByRole('link', { name: 'خون‌ریزی زیاد' });
  await questionLink.click();
  await expect(page).toHaveURL(/\/community-post\/103$/);
  await commentField(page).fill('سلام');
  await expect(sendButton(page)).toBeDisabled();
  // Without `force`, Playwright would wait until the button is enabled and then really send the
  // comment. The forced click reaches the disabled button at once and must have no effect.
  await sendButton(page).click({ force: true });
  await expect(text('پاسخ خود را بنویسید.')).toBeVisible();
  // The title shows that the question has loaded. Checking for requests only after this point also
  // catches a click that the app had remembered and carried out late.
  await expect(pageTitle(page, 'خون‌ریزی زیاد')).toBeVisible();
  await expect(text('پاسخ‌های کاربران')).toHaveCount(0);
  expect(await gateway.getRequests('POST', CREATE_COMMENT_PATH)).toEqual([]);
  await checkAccessibility();

  // If the server rejects the comment, its text must stay in the field. Otherwise the user would have to type it again.
  await gateway.overrideResponse({
    path: CREATE_COMMENT_PATH,
    status: 400,
    body: { errors: { fa: 'بعداً دوباره بنویسید.' } },
  });
  // This press uses up the rejection above, so the next send gets a normal answer.
  await sendButton(page).click();
  await expect(text('بعداً دوباره بنویسید.')).toBeVisible();
  await expect(commentField(page)).toHaveValue('سلام');
  // Forgets the rejected request. Otherwise the count after the double click would be 2 even if
  // the app sent the comment only once.
  await gateway.clearRequests();
  // The delay keeps the first request open while the second click arrives. With an instant
  // response, the second click might find an empty field and prove nothing.
  await gateway.overrideResponse({ path: CREATE_COMMENT_PATH, delay: 500 });
  await sendButton(page).dblclick();
  await expect(commentRows(page)).toHaveCount(1);
  await expect(commentField(page)).toHaveValue('');
  expect(await gateway.getRequests('POST', CREATE_COMMENT_PATH)).toHaveLength(1);
  await page.goBack();
  // The list that the user came from must show the new total too, although it was loaded before
  // the comment existed.
  await expect(questionLink).toContainText(createTextPattern('1 پاسخ', { exact: false }));
});

/**
 * The pattern needs at least one character, so an empty toast container doesn't count as a
 * message.
 */
const toastText = (page: Page) => page.getByTestId('Toast').getByText(/./);

// Registers the same test twice, with two ways for the app to find out that the comment was
// published after all. `as const` keeps each entry a pair of a title and a function, so that
// `runTrigger` can be called.
for (const [trigger, runTrigger] of [
  ['the app refetches the comments', simulateReconnect],
  ['the user sends it again', (page: Page) => sendButton(page).click()],
] as const)
  test(`a comment whose response is lost is published only once when ${trigger}`, async ({
    gateway,
    page,
    signIn,
    text,
  }) => {
    await signIn();
    await page.goto('/community-post/103');
    await expect(text('پاسخ خود را بنویسید.')).toBeVisible();
    // The comment reaches the server, but the app never gets the answer. It can't tell this from a
    // comment that was not published.
    await gateway.overrideResponse({ path: CREATE_COMMENT_PATH, lostPart: 'response' });
    // Compares the path alone, so the query parameters don't matter. It is kept in a variable
    // because `unroute` needs the same function that was passed to `route`.
    const isCommentsUrl = ({ pathname }: URL) => pathname === COMMENTS_PATH;
    // While the list can't be fetched either, the app has no way to look the comment up. It must
    // report an error and keep the text.
    await page.route(isCommentsUrl, (route) => route.abort());
    await commentField(page).fill('من هم همین‌طور.');
    await sendButton(page).click();
    await expect(toastText(page).first()).toBeVisible();
    await expect(commentField(page)).toHaveValue('من هم همین‌طور.');
    await expect(commentField(page)).toBeEditable();

    // From here on the list can be fetched again, so the published comment can be found in it.
    await page.unroute(isCommentsUrl);
    await runTrigger(page);
    await expect(commentRows(page)).toHaveCount(1);
    await expect(commentField(page)).toHaveValue('');
    // One request in both runs. Even when the user presses the button again, the app must notice
    // that the comment is already published instead of posting it a second time.
    expect(await gateway.getRequests('POST', CREATE_COMMENT_PATH)).toHaveLength(1);

    // Sending the same text again must create a second comment. This time, only the response is lost: the app can still
    // find the comment in the list. So the user must not see an error.
    await expect(toastText(page)).toHaveCount(0, { timeout: 15_000 });
    // The earlier error message had to be gone before this point, because the check for no toast
    // at the end couldn't tell an old message from a new one. The list is not blocked this time.
    await gateway.overrideResponse({ path: CREATE_COMMENT_PATH, lostPart: 'response' });
    await commentField(page).fill('من هم همین‌طور.');
    await sendButton(page).click();
    await expect(commentRows(page)).toHaveCount(2);
    await expect(commentField(page)).toHaveValue('');
    await expect(toastText(page)).toHaveCount(0);
    // One request from the first part and one from here. The same text must not be mistaken for
    // the comment that is already published.
    expect(await gateway.getRequests('POST', CREATE_COMMENT_PATH)).toHaveLength(2);
  });

test('a comment stays in its field after an empty response, and can be sent again over a slow connection', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-post/103');
  await expect(pageTitle(page, 'خون‌ریزی زیاد')).toBeVisible();
  // The request succeeds by its status, but the body lacks the created comment. The app must treat
  // this as a failure and keep the text.
  await gateway.overrideResponse({ path: CREATE_COMMENT_PATH, body: {} });
  await commentField(page).fill('سلام');
  await sendButton(page).click();
  await expect(toastText(page).first()).toBeVisible();
  await expect(commentField(page)).toHaveValue('سلام');
  // Each request for the list now takes five seconds. The high `times` keeps the delay in force if
  // the app fetches the list repeatedly.
  await gateway.overrideResponse({ path: COMMENTS_PATH, delay: 5000, times: 99 });
  await sendButton(page).click();
  // One row in total after two sends, so the attempt with the empty response must not leave a row
  // of its own.
  await expect(commentRows(page)).toHaveCount(1);
  await expect(commentField(page)).toHaveValue('');
});

test('a comment that fails after the user has left the question is in its field when the question opens again', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-collection/14');
  const questionLink = page.getByRole('link', { name: 'خون‌ریزی زیاد' });
  await questionLink.click();
  await expect(pageTitle(page, 'خون‌ریزی زیاد')).toBeVisible();
  // The delay lets the user leave the question before the failure arrives. The text then has to be
  // kept outside the screen that was closed.
  await gateway.overrideResponse({ path: CREATE_COMMENT_PATH, status: 500, delay: 700 });
  await commentField(page).fill('سلام');
  await sendButton(page).click();
  await page.goBack();
  // The message must also appear on the collection page. Waiting for it ensures that the request
  // has failed before the question is opened again.
  await expect(toastText(page).first()).toBeVisible();
  await questionLink.click();
  await expect(commentField(page)).toHaveValue('سلام');
});

test('a comment is published once if the user goes back while it is being sent', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-collection/14');
  const questionLink = page.getByRole('link', { name: 'خون‌ریزی زیاد' });
  // Has to start on the collection page and ends there again. The response needs a delay, so that
  // the user goes back while the comment is still being sent.
  const sendAndGoBack = async (commentText: string, responseOverride: object) => {
    await questionLink.click();
    // The previous comment was published, so its text must not come back as a draft.
    await expect(commentField(page)).toHaveValue('');
    await gateway.overrideResponse({ path: CREATE_COMMENT_PATH, ...responseOverride });
    await commentField(page).fill(commentText);
    await sendButton(page).click();
    await page.goBack();
  };
  await sendAndGoBack('سلام', { delay: 700 });
  // Waits until the first comment is counted. Otherwise the next round could start while it is
  // still being sent.
  await expect(questionLink).toContainText(createTextPattern('1 پاسخ', { exact: false }));
  // The response is lost as well. The total can only reach 2 if the app finds the published
  // comment without the user's help.
  await sendAndGoBack('من هم', { delay: 700, lostPart: 'response' });
  await expect(questionLink).toContainText(createTextPattern('2 پاسخ', { exact: false }));
  // The third comment is still being sent when the question opens again, and fails after that. Its text must stay in
  // the field the whole time.
  await sendAndGoBack('ممنون', { delay: 2500, status: 500 });
  await questionLink.click();
  await expect(commentField(page)).toHaveValue('ممنون');
  // The field is locked while its comment is being sent, so that the user can't change a text that
  // is already on its way.
  await expect(commentField(page)).not.toBeEditable();
  await expect(toastText(page).first()).toBeVisible();
  await expect(commentField(page)).toBeEditable();
  await expect(commentField(page)).toHaveValue('ممنون');
  await sendButton(page).click();
  await expect(commentRows(page)).toHaveCount(3);
  await expect(commentField(page)).toHaveValue('');
  // Two published comments, the failed third one and its second attempt make 4 requests for 3
  // rows.
  expect(await gateway.getRequests('POST', CREATE_COMMENT_PATH)).toHaveLength(4);
});

test('a reply to a comment appears in its thread and is counted on the page of the question', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/community-post/102');
  await commentRows(page).first().getByRole('button', { name: /^پاسخ/ }).first().click();
  await expect(page).toHaveURL(/\/community-thread\/501$/);
  // The question's screen can remain in the page behind the thread. The filter picks the main area
  // that is currently shown.
  const thread = page.getByRole('main').filter({ visible: true });
  const replies = thread.getByRole('listitem');
  await expect(replies.first()).toContainText('دکتر لیلا احمدی');
  const quotedReply = replies.filter({ hasText: 'من با اندازه‌ی کوچک شروع کردم' });
  // The reply contains the text of the comment that it answers, in addition to its own.
  await expect(quotedReply).toContainText('برای بار اول چه اندازه‌ای را پیشنهاد می‌کنید؟');
  await expect(replies.first()).not.toContainText('من دو سال است');
  await expect(text('پاسخ تیم پشتیبانی میرولا:')).toBeVisible();
  await checkAccessibility();

  // Closing the quoted comment must also clear the text, because it was written as a reply to that comment.
  const replyField = thread.locator('textarea');
  await quotedReply.getByRole('button', { name: 'پاسخ', exact: true }).click();
  await expect(replyField).toBeFocused();
  await replyField.fill('ممنون');
  await thread.getByRole('button', { name: 'بستن' }).click();
  await expect(replyField).toHaveValue('');

  // No comment is quoted any more, so the request names the thread's own comment, 501, as both the
  // thread and the root.
  await replyField.fill('چه خوب که نوشتید.');
  await thread.getByRole('button', { name: 'ارسال' }).click();
  await expectRequest('POST', CREATE_COMMENT_PATH, {
    comment: 'چه خوب که نوشتید.',
    question_id: 102,
    thread_comment_id: 501,
    root_comment_id: 501,
  });
  // A thread puts the new reply first, unlike the list on the question's page, where a new comment
  // comes last.
  await expect(replies.first()).toContainText('چه خوب که نوشتید.');
  expect(await gateway.getQueryParams(REPLIES_PATH)).toHaveLength(1);
  // Scrolls until the last reply is reached. The attribute holds the position in the complete
  // list, so it works even if not every row is rendered. The short timeout makes an attempt fail
  // quickly, and the block then scrolls again.
  await expect(async () => {
    await page.mouse.move(195, 400);
    await page.mouse.wheel(0, 3000);
    await expect(replies.last()).toHaveAttribute('aria-posinset', '46', { timeout: 300 });
  }).toPass();
  // Pages hold 40 replies, so two requests cover the 45 old ones. The reply that was added in
  // between must not shift the second offset to 41.
  expect((await gateway.getQueryParams(REPLIES_PATH)).map(({ offset }) => offset)).toEqual(['0', '40']);

  // The thread had 45 replies. The page of the question must count the new one without a reload.
  await page.goBack();
  await expect(commentRows(page).first()).toContainText(createTextPattern('پاسخ (46)', { exact: false }));
});

test('a thread that is opened after another one has its own draft, and going back shows its question', async ({
  page,
  signIn,
}) => {
  await signIn();
  // Runs before the app's own scripts and marks the terms as accepted by account 1. Otherwise the
  // terms dialog would cover the community tab later in this test.
  await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
  await page.goto('/community-thread/501');
  await commentRows(page).first().getByRole('button', { name: 'پاسخ' }).click();
  // This draft belongs to thread 501 and is deliberately left unsent.
  await commentField(page).fill('ممنون');
  await page.getByRole('link', { name: createTextPattern('پاسخ تیم پشتیبانی میرولا:') }).click();
  await page.getByRole('tab', { name: 'گفتگو' }).click();
  await page.getByRole('link', { name: /درد پریودم هر ماه/ }).click();
  await commentRows(page).first().getByRole('button', { name: /^پاسخ/ }).first().click();
  await expect(page).toHaveURL(/\/community-thread\/301$/);
  // The draft of thread 501 must not show up here, even though both threads use the same kind of
  // screen.
  await expect(commentField(page)).toHaveValue('');
  // Thread 301 was opened from question 101, so going back must lead there and not to the earlier
  // thread.
  await page.goBack();
  await expect(page).toHaveURL(/\/community-post\/101$/);
});

test('a reaction appears on all screens with the comment, and reappears if the server rejects its removal', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-post/102');
  const comment = commentRows(page).first();
  // Reactions are toggle buttons. `aria-pressed` is true on those that the user has chosen.
  const reactionButtons = comment.locator('[aria-pressed]');
  await expect(reactionButtons.first()).toBeVisible();
  await comment.getByRole('button', { name: 'بازخورد به نظر' }).first().click();
  const emojiButtons = page.getByRole('dialog').locator('[aria-pressed]');
  await expect(emojiButtons).toHaveCount(11);
  const buttonTops = await emojiButtons.evaluateAll((buttons) =>
    buttons.map((button) => Math.round(button.getBoundingClientRect().top)),
  );
  // Groups the buttons by their rounded top edge, which gives the number per row: 11 emojis make
  // rows of 4, 4 and 3. Rounding keeps tiny differences in position from splitting a row.
  expect(
    [...new Set(buttonTops)].map((rowTop) => buttonTops.filter((buttonTop) => buttonTop === rowTop).length),
  ).toEqual([4, 4, 3]);
  await emojiButtons.nth(4).click();
  await expectRequest('POST', REACTIONS_PATH, { comment_id: 501, emoji_id: 5 });
  // Searches the whole page. The text check below needs exactly one match, so it also fails if a
  // second reaction is marked as the user's own.
  const ownReactions = page.locator('[aria-pressed=true]');
  await expect(ownReactions).toHaveText(/^[1۱] 🌹$/u);

  await comment.getByRole('button', { name: /^پاسخ/ }).first().click();
  await expect(page).toHaveURL(/\/community-thread\/501$/);
  // The question's screen may still hold a copy of the same reaction, so only the visible one is
  // examined.
  const reactionInThread = ownReactions.filter({ visible: true });
  await expect(reactionInThread).toHaveText(/^[1۱] 🌹$/u);

  // The app removes the reaction before the server responds. The server rejects this, so the reaction must reappear.
  await gateway.overrideResponse({ path: REACTIONS_PATH, status: 400, delay: 500 });
  await reactionInThread.click();
  // Must be seen within the 500 ms before the rejection arrives. After that, the reaction is back.
  await expect(reactionInThread).toHaveCount(0);
  await expectRequest('DELETE', REACTIONS_PATH, { comment_id: 501, emoji_id: 5 });
  await expect(reactionInThread).toHaveText(/^[1۱] 🌹$/u);
  // The rejection was used up by the first attempt, so this removal succeeds.
  await reactionInThread.click();
  // Waits until the second removal has been sent before leaving the thread.
  await expect.poll(async () => (await gateway.getRequests('DELETE', REACTIONS_PATH)).length).toBe(2);
  await page.goBack();
  // Waits for the reactions of others first. On a page that is still empty, the next check would
  // pass without proving anything.
  await expect(reactionButtons.first()).toBeVisible();
  await expect(ownReactions).toHaveCount(0);
});

test('reporting a comment shows a confirmation, and an error keeps the entered report', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn();
  // The list of reasons fails to load at first. The user must be able to load it again in the sheet.
  await gateway.overrideResponse({ path: `${REPORT_PATH}reasons/`, status: 400, times: 2 });
  await page.goto('/community-post/102');
  // Opens the sheet for the first comment on the page. It is used again at the end to check that
  // the sheet starts empty.
  const openReportSheet = async () => {
    await commentRows(page)
      .first()
      .getByRole('button', { name: createTextPattern('سایر گزینه‌ها') })
      .first()
      .click();
    await clickButton(page, 'گزارش تخلف');
  };
  await openReportSheet();
  const submitButton = page.getByRole('button', { name: 'ثبت گزارش' });
  await expect(submitButton).toBeDisabled();
  await clickButton(page, 'تلاش مجدد');
  await page.getByRole('radio', { name: 'دلیل دیگر' }).click();
  // This reason needs an explanation, so choosing it is not enough to enable the button.
  await expect(submitButton).toBeDisabled();
  const descriptionField = page.getByRole('textbox', { name: 'متن گزارش خود را بنویسید.' });
  await descriptionField.click();
  // Shrinks the visible area as an on-screen keyboard does. The sheet must move so that the whole
  // text field stays visible, hence a ratio of 1.
  await setVisualViewportHeight(page, 430);
  await expect(descriptionField).toBeInViewport({ ratio: 1 });
  await setVisualViewportHeight(page, 844);
  await descriptionField.fill('نام پزشک مرا نوشته است.');
  await checkAccessibility();
  const confirmation = text('تخلف گزارش‌شده با موفقیت ثبت شد.');
  // Rejects the first submission only. The second one, with the same input, goes through.
  await gateway.overrideResponse({
    path: REPORT_PATH,
    status: 400,
    body: { errors: { fa: 'گزارش ثبت نشد.' } },
  });
  await submitButton.click();
  await expect(text('گزارش ثبت نشد.')).toBeVisible();
  // Send again without new input: the error must not have cleared the reason or the text.
  await submitButton.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectRequest('POST', REPORT_PATH, {
    description: 'نام پزشک مرا نوشته است.',
    comment: 501,
    reason: 4,
  });
  await expect(confirmation).toBeVisible();
  await openReportSheet();
  // Waits for the four reasons. Before they have loaded, the check for no chosen reason would pass
  // on its own.
  await expect(page.getByRole('radio')).toHaveCount(4);
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
});

test('a report that is still being sent does not close the report sheet of another comment', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await page.goto('/community-post/102');
  const submitButton = page.getByRole('button', { name: 'ثبت گزارش' });
  // Expects that no sheet is open. A new sheet must have no reason chosen, even while the report
  // on another comment is still being sent.
  const startReport = async (rowIndex: number) => {
    await commentRows(page)
      .nth(rowIndex)
      .getByRole('button', { name: createTextPattern('سایر گزینه‌ها') })
      .first()
      .click();
    await clickButton(page, 'گزارش تخلف');
    await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
    await page.getByRole('radio').first().click();
  };
  // Limited to POST, so that the delay applies to sending a report. The three seconds cover
  // closing this sheet and filling in the next one.
  await gateway.overrideResponse({ method: 'POST', path: REPORT_PATH, delay: 3000 });
  await startReport(0);
  await submitButton.click();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await startReport(1);
  // The toast shows that the first report has finished while the second sheet is open. This is the
  // moment at which the app could close the wrong sheet.
  await expect(toastText(page).first()).toBeVisible();
  // Works only if the sheet is still open and its reason still chosen, since the button is
  // disabled without one.
  await submitButton.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const reports = await gateway.getRequests('POST', REPORT_PATH);
  // The ids show that each sheet reported its own comment, in the order in which they were
  // submitted.
  expect(reports.map(({ body }) => body.comment)).toEqual([501, 500]);
});
