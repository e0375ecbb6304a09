/*
 * Drives the assistant chat through whole conversations and checks both what the user sees and
 * which requests `gateway` has recorded. A test signs in with a data seed, opens the chat and
 * waits for the footer, since the controls for answering appear after the typing animation. It
 * then sends answers and compares the bubbles, the text field and the requests. Slow, failed or
 * lost responses must be set up with `gateway.overrideResponse` before the answer is sent.
 */
import type { Page, Route } from '@playwright/test';
import { clickButton, createTextPattern, expect, NOW, simulateReconnect, test } from '../fixtures.ts';

const ASSISTANT_SESSIONS_PATH = '/api/wellbeing/v1/assistant/flows/sessions/';
const ANSWER_PATH = `${ASSISTANT_SESSIONS_PATH}7/answer/`;

const FIRST_MESSAGE = 'سلام! من ویمو هستم. دوست داری امروز درباره‌ی چی حرف بزنیم؟';
const MOOD_OPTION = 'خلق‌وخوی این روزهام';
const LOADING_TEXT = 'در حال تولید پاسخ';
/**
 * The trailing space belongs to the value: the field and the request must keep it, and it counts
 * towards the length of 10 characters used below.
 */
const USER_ANSWER = 'دلم گرفته ';

/** Test data in which the user has already answered the assistant's first question. */
const STARTED_CONVERSATION_SEED = { seed: 'cycle', assistant: 'late', now: NOW };

const chatBubbles = (page: Page) => page.getByRole('listitem');
/**
 * `last()` is evaluated at every use. After an answer, this is first the bubble with the loading
 * text and later the assistant's reply.
 */
const latestBubble = (page: Page) => chatBubbles(page).last();
const answerField = (page: Page) => page.getByRole('textbox');
const optionButton = (page: Page, name: string) =>
  page.getByRole('button', { name: createTextPattern(name) });

const footer = (page: Page) => page.getByTestId('footer');
/** The footer has the controls for the user's answer. It opens after the assistant has finished typing. */
const expectFooterToBeVisible = (page: Page) => expect(footer(page)).toBeVisible({ timeout: 30_000 });

/** The assistant's latest message. The element exists only while the app types the message letter by letter. */
const messageBeingTyped = (page: Page) => latestBubble(page).getByTestId('typewriter');

test.describe.configure({ timeout: 60_000 });

test('a complete conversation, without any of its text in the analytics events', async ({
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
  // Shows that typing is in progress: the typewriter element must exist, but must not contain the
  // complete message yet.
  await expect(messageBeingTyped(page)).not.toHaveText(createTextPattern(FIRST_MESSAGE));
  await expect(footer(page)).toBeHidden();
  await expectFooterToBeVisible(page);
  await expect(latestBubble(page)).toContainText(createTextPattern(FIRST_MESSAGE, { exact: false }));
  await expect(optionButton(page, 'تغذیه (به زودی)')).toBeDisabled();
  await checkAccessibility();

  let bubbleTextsWhenSent: string[] = [];
  // Reads the bubbles while the request is held back, so no response can replace the loading text
  // too early.
  const recordBubbleTexts = async (route: Route) => {
    bubbleTextsWhenSent = await chatBubbles(page).allInnerTexts();
    await route.continue();
  };
  await page.route(`**${ANSWER_PATH}`, recordBubbleTexts, { times: 1 });
  // Press two options at the same moment. Only the first one may be sent.
  const secondOption = await optionButton(page, 'درد پریود').elementHandle();
  // Both clicks run in one script, without a pause. Two Playwright clicks would give the app time
  // to disable or remove the second option. The second button is passed as an element handle
  // because a locator can't be handed to the page.
  await optionButton(page, MOOD_OPTION).evaluate((firstElement: HTMLElement, secondElement) => {
    firstElement.click();
    (secondElement as HTMLElement).click();
  }, secondOption);
  await expectRequest('POST', ANSWER_PATH, { option_id: 112, node_id: 11 });
  // Sending adds two bubbles at the end: the user's answer, then the one with the loading text.
  const [userBubbleText = '', assistantBubbleText] = bubbleTextsWhenSent.slice(-2);
  expect(userBubbleText).toMatch(createTextPattern(MOOD_OPTION, { exact: false }));
  expect(assistantBubbleText).toContain(LOADING_TEXT);
  await expect(page.getByText(LOADING_TEXT)).toHaveCount(0);
  await expect(messageBeingTyped(page)).toBeVisible();
  // A new chat has three list items, as the restart test shows. The answer and the reply make 3 +
  // 2 = 5.
  await expect(chatBubbles(page)).toHaveCount(5);
  await expectFooterToBeVisible(page);

  // The assistant accepts 200 characters. Enter one more: the field must cut it off.
  await answerField(page).pressSequentially(USER_ANSWER);
  await answerField(page).press('Enter');
  // `USER_ANSWER` has 10 characters and the line break is one more, so 201 - 10 - 1 = 190 letters
  // make 201 characters in total. The expected value has 189 letters: 10 + 1 + 189 = 200.
  await page.keyboard.insertText('آ'.repeat(201 - USER_ANSWER.length - 1));
  const multilineText = `${USER_ANSWER}\n${'آ'.repeat(200 - USER_ANSWER.length - 1)}`;
  await expect(answerField(page)).toHaveValue(multilineText);
  // Enter alone added a line break above, so sending takes Control+Enter. The `node_id` moves on
  // with the conversation: 11, then 12, then 13.
  await answerField(page).press('Control+Enter');
  await expectRequest('POST', ANSWER_PATH, { text_answer: multilineText, node_id: 12 });
  await expect(messageBeingTyped(page)).toBeVisible();
  await expect(page.getByRole('link', { name: 'رفتن به تقویم' })).toBeHidden();
  // Advance the frozen clock: a message is only reported as seen after it has been visible for some time.
  await setClock('2025-12-22T12:00:10+03:30');
  await expectFooterToBeVisible(page);
  await checkAccessibility();

  await page.getByRole('link', { name: 'رفتن به تقویم' }).click();
  await expect(page).toHaveURL(/\/calendar$/);
  await page.goBack();
  await expect(latestBubble(page)).toBeInViewport();
  // The message was already typed before the user left, so it must not be typed again.
  await expect(page.getByTestId('typewriter')).toHaveCount(0);

  await clickButton(page, 'راضی بودم');
  await expectRequest('POST', `${ASSISTANT_SESSIONS_PATH}7/rating/`, { value: 'like' });
  await expect(optionButton(page, 'ادامه گفتگو')).toBeVisible();
  await expectFooterToBeVisible(page);
  await clickButton(page, 'ادامه گفتگو');
  await expectRequest('POST', ANSWER_PATH, { text_answer: 'ادامه گفتگو', node_id: 13 });
  await expectFooterToBeVisible(page);
  await expect(page.getByText(createTextPattern('3 پیام باقی‌مانده'))).toBeVisible();

  // Events can arrive some time after the action, so the names are fetched again until all six are
  // there. Their order and additional events don't matter.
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
  // Two options were pressed, but the ignored press must not be reported either.
  expect(await gateway.getAnalyticsEventProperties('assist_message_option_click')).toHaveLength(1);
  // This must come after the wait above: without any events, the check would pass and prove
  // nothing. The answer is trimmed so that a copy without the trailing space is found as well.
  const telemetry = JSON.stringify(await gateway.getTelemetry());
  for (const privateText of [USER_ANSWER.trim(), 'تنها نیستی']) expect(telemetry).not.toContain(privateText);
});

test('returning to the browser tab while an answer is being sent does not remove the answer', async ({
  returnToTab,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/assist');
  await expectFooterToBeVisible(page);
  // The delay keeps the answer pending while the return to the tab makes the app refetch the chat.
  await gateway.overrideResponse({ method: 'POST', path: ANSWER_PATH, delay: 6000 });
  await optionButton(page, MOOD_OPTION).click();
  await expect(latestBubble(page)).toContainText(LOADING_TEXT);
  // Opening the chat has already fetched it, so a new request can only be recognized by comparing
  // with this earlier count.
  const previousFetchCount = (await gateway.getRequests('GET', ASSISTANT_SESSIONS_PATH)).length;
  await returnToTab('2025-12-22T12:02:00+03:30');
  await expect
    .poll(async () => (await gateway.getRequests('GET', ASSISTANT_SESSIONS_PATH)).length)
    .toBeGreaterThan(previousFetchCount);
  await expect(page.getByText(createTextPattern(MOOD_OPTION, { exact: false }))).not.toHaveCount(0);
  await expectFooterToBeVisible(page);
  await expect(chatBubbles(page)).toHaveCount(5);
  await expect(answerField(page)).toBeEditable();
});

test('an answer that could not be sent returns to the text field', async ({ gateway, page, signIn }) => {
  await signIn(STARTED_CONVERSATION_SEED);
  await page.goto('/assist');
  await expectFooterToBeVisible(page);
  // The text is entered just once. Each failed attempt must put it back into the field, from where
  // the next attempt sends it.
  await answerField(page).fill(USER_ANSWER);
  // A successful response contains the assistant's next message. The app must treat a response without it as an error.
  for (const failedResponse of [{ status: 500 }, { body: {} }]) {
    await gateway.overrideResponse({ method: 'POST', path: ANSWER_PATH, ...failedResponse, delay: 2000 });
    await clickButton(page, 'ارسال');
    await expect(latestBubble(page)).toContainText(LOADING_TEXT);
    await expectFooterToBeVisible(page);
    // The count is the same in both rounds, so a failed attempt must remove its own bubbles again.
    // Otherwise there would be 6 + 2 = 8.
    await expect(chatBubbles(page)).toHaveCount(6);
    await expect(answerField(page)).toHaveValue(USER_ANSWER);
  }

  // The server saves the answer, but its response gets lost. The app must find the answer by refetching the chat.
  await gateway.overrideResponse({ method: 'POST', path: ANSWER_PATH, lostPart: 'response' });
  await clickButton(page, 'ارسال');
  await expect(page.getByRole('heading', { name: 'ثبت نظر' })).toBeVisible({ timeout: 15_000 });
  await expect(
    chatBubbles(page).filter({ hasText: createTextPattern(USER_ANSWER, { exact: false }) }),
  ).toHaveCount(1);
});

for (const [trigger, runTrigger] of [
  ['the connection returns', simulateReconnect],
  ['the user sends it again', (page: Page) => clickButton(page, 'ارسال')],
] as const)
  test(`a saved answer whose response was lost appears when ${trigger}`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn(STARTED_CONVERSATION_SEED);
    await page.goto('/assist');
    await expectFooterToBeVisible(page);
    await gateway.overrideResponse({ method: 'POST', path: ANSWER_PATH, lostPart: 'response' });
    // Refetching the chat must fail as well. Otherwise the app would find the saved answer immediately.
    await page.route(`**${ASSISTANT_SESSIONS_PATH}`, (route) => route.abort());
    await answerField(page).fill(USER_ANSWER);
    await clickButton(page, 'ارسال');
    const toastText = page.getByTestId('Toast').getByText(/./);
    await expect(toastText.first()).toBeVisible();
    await expectFooterToBeVisible(page);
    await expect(answerField(page)).toHaveValue(USER_ANSWER);
    // Wait until the first error message is gone, so that the check at the end can notice a new
    // one.
    await expect(toastText).toHaveCount(0, { timeout: 15_000 });

    // The blocked pattern matches URLs that end with the sessions path. It stopped the refetch but
    // not the answer, whose URL continues with `7/answer/`. It must be removed before the trigger,
    // or the app couldn't find the saved answer.
    await page.unroute(`**${ASSISTANT_SESSIONS_PATH}`);
    await runTrigger(page);
    await expect(page.getByRole('heading', { name: 'ثبت نظر' })).toBeVisible({ timeout: 15_000 });
    await expect(
      chatBubbles(page).filter({ hasText: createTextPattern(USER_ANSWER, { exact: false }) }),
    ).toHaveCount(1);
    await expect(toastText).toHaveCount(0);
    // This holds for both triggers: pressing the button again must lead to the saved answer, not
    // send it a second time.
    expect(await gateway.getRequests('POST', ANSWER_PATH)).toHaveLength(1);
  });

test('an earlier conversation opens without typing animation, and can be restarted', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn(STARTED_CONVERSATION_SEED);
  await page.goto('/assist');
  await expect(page.getByText(createTextPattern('30 آذر'))).toBeVisible();
  await expect(page.getByText(createTextPattern('1 دی'))).toBeVisible();
  await expect(page.getByTestId('typewriter')).toHaveCount(0);
  await expectFooterToBeVisible(page);
  // Only 300 pixels remain above the keyboard of a small phone. A long text must not push the send button out of view.
  await page.setViewportSize({ width: 390, height: 300 });
  await answerField(page).fill('سلام\n'.repeat(12));
  await expect(page.getByRole('button', { name: 'ارسال' })).toBeInViewport({ ratio: 1 });
  await clickButton(page, 'گزینه‌های گفتگو');
  await clickButton(page, 'شروع گفتگوی جدید');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(chatBubbles(page)).toHaveCount(3);
  await expect(footer(page)).toBeHidden();
  await expectFooterToBeVisible(page);
  await expect(optionButton(page, MOOD_OPTION)).toBeVisible();
  await expect(latestBubble(page)).toBeInViewport();
  await page.setViewportSize({ width: 390, height: 844 });

  await signIn({ seed: 'cycle', assistant: 'stale', now: NOW });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'پایان گفتگو' })).toBeVisible();
  await expectFooterToBeVisible(page);
  await expect(optionButton(page, 'ادامه گفتگو')).toHaveCount(0);
  await clickButton(page, 'گفتگوی جدید');
  expect((await expectRequest('POST', `${ASSISTANT_SESSIONS_PATH}7/restart/`)).body).toBeFalsy();
  await expect(messageBeingTyped(page)).toBeVisible();
  await expectFooterToBeVisible(page);
  await expect(chatBubbles(page)).toHaveCount(3);

  // Forget the requests of the earlier accounts, because the last check expects an empty list.
  await gateway.clearRequests();
  // This account is not in the experiment that enables the assistant.
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/home');
  // Wait for the content first: the button is also missing from a page that is still empty.
  await expect(page.getByRole('main')).toBeVisible();
  await expect(page.getByRole('button', { name: 'دستیار هوشمند' })).toHaveCount(0);
  await page.goto('/assist');
  await expect(page.getByRole('progressbar')).toBeVisible();
  expect(await gateway.getRequests('GET', ASSISTANT_SESSIONS_PATH)).toEqual([]);
});
