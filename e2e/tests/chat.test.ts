import type { Page } from '@playwright/test';
import { countChatConnections, simulateChatEvent } from '../chat.ts';
import { button, delayResponses, expect, NOW, test } from '../fixtures.ts';

const CHAT_LOGIN_PATH = '/api/telehealth/v1/chat/login/';
const MARK_AS_READ_PATH = '/api/chat/v4/channels/members/me/view';
const CHANNEL_LISTS_PATTERN = /\/channels(\/members)?$/;
const LAST_STORED_MESSAGE = 'یک ماه دیگه دوباره به من خبر بدید.';

/** Whether the clinic tab has the dot for unread messages. The dot has no text, so it is recognised by its size. */
const hasUnreadDot = (page: Page) =>
  page
    .getByRole('tab', { name: 'کلینیک' })
    .locator('div')
    .evaluateAll((nodes) => nodes.some((node) => node.clientWidth === 8 && node.clientHeight === 8));

/** Returns the texts in the chat, newest first, without the time at their end. */
const getMessageTexts = (page: Page) =>
  page.getByRole('listitem').evaluateAll((rows) =>
    rows
      .map((row) => ({ position: Number(row.ariaPosInSet), text: row.textContent ?? '' }))
      .sort((first, second) => second.position - first.position)
      .map(({ text }) => text.replace(/\d\d:\d\d$/, '')),
  );

async function openChat(page: Page, visitCode: string) {
  await page.goto(`/chat/${visitCode}`);
  await expect(page.getByRole('listitem').last()).toBeVisible();
}

async function sendMessage(page: Page, text: string) {
  await page.getByRole('textbox').fill(text);
  await page.getByRole('textbox').press('Enter');
}

/** The labels of visits with unread messages. */
const newMessageLabels = (page: Page) => page.getByText('پیام جدید', { exact: true });

test('visits with unread messages have a label, which disappears when the chat has been opened', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  const countChannelRequests = async () =>
    (await gateway.getRequests('GET')).filter(({ path }) => CHANNEL_LISTS_PATTERN.test(path)).length;
  await page.goto('/my-reservations/');
  await expect(newMessageLabels(page)).toHaveCount(1);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await gateway.waitUntilIdle();
  const initialRequestCount = await countChannelRequests();
  await simulateChatEvent(gateway, { code: 'R104', say: 'سلام' });
  await expect(newMessageLabels(page)).toHaveCount(2);
  expect(await gateway.getRequests('POST', MARK_AS_READ_PATH)).toEqual([]);

  await page
    .getByRole('link')
    .filter({ has: newMessageLabels(page) })
    .first()
    .click();
  await expect(page).toHaveURL(/\/chat\/R104$/);
  await expect.poll(() => gateway.getRequests('POST', MARK_AS_READ_PATH)).toHaveLength(1);
  await sendMessage(page, 'ممنونم');
  await expect.poll(() => getMessageTexts(page)).toContain('ممنونم');
  expect((await getMessageTexts(page)).slice(0, 2)).toEqual(['ممنونم', 'سلام']);
  await button(page, 'بازگشت').last().click();
  await expect(newMessageLabels(page)).toHaveCount(1);
  expect(await countChannelRequests()).toBe(initialRequestCount);
});

test('a missed phone call neither counts as an unread message nor marks other messages as read', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  await expect(newMessageLabels(page)).toHaveCount(1);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await gateway.waitUntilIdle();
  // Visit R101 has an unread message, and R104 has none. The missed phone calls must not change that.
  for (const code of ['R101', 'R104']) await simulateChatEvent(gateway, { code, call: 'failure' });
  await expect.poll(() => gateway.getRequests('POST', MARK_AS_READ_PATH)).toHaveLength(1);
  await page.reload();
  await expect(newMessageLabels(page)).toHaveCount(1);
});

test('each message is shown once, even if new messages have shifted the pages of the list', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  const sendDoctorMessage = (text: string) => simulateChatEvent(gateway, { code: 'R101', say: text });
  const getLatestMessage = async () => (await getMessageTexts(page))[0];
  await openChat(page, 'R101');
  const { id } = await sendDoctorMessage('یک');
  await expect.poll(getLatestMessage).toBe('یک');
  await sendMessage(page, 'ممنونم');
  await expect.poll(getLatestMessage).toBe('ممنونم');
  await simulateChatEvent(gateway, { code: 'R101', remove: id });
  await expect.poll(async () => (await getMessageTexts(page))[1]).toBe(LAST_STORED_MESSAGE);

  await sendDoctorMessage('دو');
  await sendDoctorMessage('سه');
  await expect.poll(getLatestMessage).toBe('سه');
  // A click on a quoted message scrolls to the original. Here that is the oldest message, so the app loads all pages.
  await button(page, /سلام خانم دکتر، وقتتون بخیر/).click();
  // 4 date headings, 109 stored messages and 3 new ones. The chat hides the message that only marks the visit's start.
  const expectedItemCount = String(4 + 109 + 3);
  await expect(page.getByRole('listitem').last()).toHaveAttribute('aria-setsize', expectedItemCount);
  await expect(page.locator('[aria-posinset="2"]')).toBeInViewport();
});

test('the user can scroll up while the list is scrolling down to a new message', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await openChat(page, 'R101');
  const lastMessage = page.getByText(LAST_STORED_MESSAGE, { exact: true });
  await expect(lastMessage).toBeInViewport();
  await lastMessage.hover();
  await simulateChatEvent(gateway, { code: 'R101', say: 'یک' });
  await expect.poll(async () => (await getMessageTexts(page))[0], { intervals: [10] }).toBe('یک');
  for (let index = 0; index < 3; index += 1) await page.mouse.wheel(0, -300);
  await expect(lastMessage).not.toBeInViewport();
});

test('a quoted message is fetched if it is too old to be in the list', async ({ gateway, page, signIn }) => {
  await signIn();
  const simulateDoctorMessage = (body: object) => simulateChatEvent(gateway, { code: 'R101', ...body });
  const { id } = await simulateDoctorMessage({ say: 'نخستین' });
  for (let index = 0; index < 40; index += 1) await simulateDoctorMessage({ say: 'خب' });
  await openChat(page, 'R101');
  await expect.poll(async () => (await getMessageTexts(page))[0]).toBe('خب');
  await expect(page.getByText('نخستین')).toHaveCount(0);
  await simulateDoctorMessage({ say: 'دو', reply_to: id });
  await expect(button(page, /نخستین/)).toBeVisible();
});

test('after a lost connection, the chat shows all messages and uses a single connection', async ({
  context,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  const getLatestMessages = async () => (await getMessageTexts(page)).slice(0, 3);
  const sendDoctorMessage = (text: string) => simulateChatEvent(gateway, { code: 'R101', say: text });
  await page.goto('/my-reservations/');
  const visitLink = page.getByRole('link').filter({ has: newMessageLabels(page) });
  await visitLink.click();
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  const { id } = await sendDoctorMessage('فراموشش کنید');
  await expect.poll(getLatestMessages).toContain('فراموشش کنید');

  await simulateChatEvent(gateway, { sockets: 'refuse' });
  await sendDoctorMessage('یک');
  await sendDoctorMessage('دو');
  await simulateChatEvent(gateway, { code: 'R101', remove: id });
  await simulateChatEvent(gateway, { sockets: 'open' });
  await expect.poll(() => countChatConnections(gateway), { timeout: 10_000 }).toBe(1);
  await expect.poll(getLatestMessages, { timeout: 2000 }).toEqual(['دو', 'یک', LAST_STORED_MESSAGE]);

  // The muted server drops an event. Events are numbered, so the app must notice the gap at the next event and fetch
  // the missing message.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await sendDoctorMessage('سه');
  await simulateChatEvent(gateway, { sockets: 'open' });
  await sendDoctorMessage('چهار');
  await expect.poll(getLatestMessages).toEqual(['چهار', 'سه', 'دو']);

  await context.setOffline(true);
  await sendDoctorMessage('پنج');
  await context.setOffline(false);
  await expect.poll(getLatestMessages).toContain('پنج');

  // Opening the chat again must not open another connection.
  for (let index = 0; index < 3; index += 1) {
    await button(page, 'بازگشت').last().click();
    await expect(page).toHaveURL(/my-reservations/);
    await page.goForward();
    await expect(page).toHaveURL(/\/chat\/R101$/);
  }
  await sendDoctorMessage('شش');
  await expect.poll(getLatestMessages).toContain('شش');
  expect(await countChatConnections(gateway)).toBe(1);
});

test('a late response with older messages does not remove a new one', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  // The response with the first messages is delayed. Meanwhile, the chat connects and receives a new message.
  await simulateChatEvent(gateway, { sockets: 'refuse' });
  const releasePostsPromise = delayResponses(page, /\/posts\?/);
  await page.goto('/chat/R101', { waitUntil: 'commit' });
  const releasePosts = await releasePostsPromise;
  await simulateChatEvent(gateway, { code: 'R101', say: 'یک' });
  await simulateChatEvent(gateway, { sockets: 'open' });
  await expect.poll(() => countChatConnections(gateway), { timeout: 10_000 }).toBe(1);
  releasePosts();
  await expect.poll(async () => (await getMessageTexts(page))[0]).toBe('یک');
});

test('a read message stays read when an outdated unread count arrives', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  await expect(newMessageLabels(page)).toHaveCount(1);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  const unreadCountsDelayed = delayResponses(page, /\/members$/);
  await simulateChatEvent(gateway, { sockets: 'close' });
  const releaseUnreadCounts = await unreadCountsDelayed;
  await page
    .getByRole('link')
    .filter({ has: newMessageLabels(page) })
    .click();
  await expectRequest('POST', MARK_AS_READ_PATH);
  await button(page, 'بازگشت').last().click();
  await expect(newMessageLabels(page)).toHaveCount(0);
  const unreadCountsReceived = page.waitForResponse(/\/members$/);
  releaseUnreadCounts();
  await unreadCountsReceived;
  await gateway.waitUntilIdle();
  await expect(newMessageLabels(page)).toHaveCount(0);
});

test('if marking messages as read fails, the app repeats it after reconnecting', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: MARK_AS_READ_PATH, lostPart: 'request' });
  await openChat(page, 'R101');
  await expectRequest('POST', MARK_AS_READ_PATH);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await simulateChatEvent(gateway, { sockets: 'close' });
  await expect
    .poll(async () => (await gateway.getRequests('POST', MARK_AS_READ_PATH)).at(-1)?.status)
    .toBe(200);
  await page.goto('/my-reservations/');
  await expect(page.getByRole('link').first()).toBeVisible();
  await gateway.waitUntilIdle();
  await expect(newMessageLabels(page)).toHaveCount(0);
});

test('an expired chat token is renewed without a message to the user', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const getLatestMessage = async () => (await getMessageTexts(page))[0];
  await openChat(page, 'R101');
  await simulateChatEvent(gateway, { expire: true });
  await sendMessage(page, 'ممنونم');
  await expect.poll(getLatestMessage).toBe('ممنونم');
  await simulateChatEvent(gateway, { code: 'R101', say: 'خواهش می‌کنم' });
  await expect.poll(getLatestMessage).toBe('خواهش می‌کنم');
  await expect(page.getByTestId('Toast')).toBeEmpty();
  expect(await gateway.getRequests('GET', CHAT_LOGIN_PATH)).toHaveLength(2);
});

// The last value is the number of requests in one login attempt. If a request is lost or answered with 503, the app
// repeats it twice in the same attempt. After 429, it doesn't.
for (const [loginResult, loginResponseOverride, requestsPerAttempt] of [
  ['lost', { lostPart: 'request' as const }, 3],
  ['answered with 503', { status: 503 }, 3],
  ['answered with 429', { status: 429 }, 1],
] as const)
  test(`the chat reconnects by itself if its token expires while logins are ${loginResult}`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ now: NOW });
    const toast = page.getByTestId('Toast');
    const countLogins = async () => (await gateway.getRequests('GET', CHAT_LOGIN_PATH)).length;
    const expireTokenWhileLoginsFail = async () => {
      const previousLoginCount = await countLogins();
      await gateway.overrideResponse({ path: CHAT_LOGIN_PATH, ...loginResponseOverride, times: 99 });
      await simulateChatEvent(gateway, { expire: true });
      await expect
        .poll(countLogins, { timeout: 20_000 })
        .toBeGreaterThan(previousLoginCount + requestsPerAttempt);
      await gateway.clearOverrides();
      await expect.poll(() => countChatConnections(gateway), { timeout: 20_000 }).toBe(1);
    };
    await page.goto('/my-reservations/');
    await expect(newMessageLabels(page)).toHaveCount(1);
    await expect.poll(() => countChatConnections(gateway)).toBe(1);
    await expireTokenWhileLoginsFail();
    await simulateChatEvent(gateway, { code: 'R104', say: 'سلام' });
    await expect(newMessageLabels(page)).toHaveCount(2);

    await openChat(page, 'R101');
    await expect.poll(() => countChatConnections(gateway)).toBe(1);
    await expireTokenWhileLoginsFail();
    await simulateChatEvent(gateway, { code: 'R101', say: 'یک' });
    await expect.poll(async () => (await getMessageTexts(page))[0]).toBe('یک');
    await expect(toast).toBeEmpty();
  });

test('an open chat reconnects each time its login has been rejected', async ({ gateway, page, signIn }) => {
  await signIn();
  await openChat(page, 'R101');
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  // In the last round, two logins in a row are rejected.
  for (const [round, rejectedLoginCount] of [1, 1, 2].entries()) {
    await gateway.overrideResponse({ path: CHAT_LOGIN_PATH, status: 403, times: rejectedLoginCount });
    await simulateChatEvent(gateway, { expire: true });
    await expect.poll(() => countChatConnections(gateway), { timeout: 20_000 }).toBe(1);
    await simulateChatEvent(gateway, { code: 'R101', say: `خب ${round}` });
    await expect.poll(async () => (await getMessageTexts(page))[0]).toBe(`خب ${round}`);
  }
});

test('if the chat login fails at the start, the app repeats it at its next start', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: CHAT_LOGIN_PATH, status: 500, times: 99 });
  await page.goto('/home');
  // The app sends a failed GET request three times in total.
  await expect.poll(() => gateway.getRequests('GET', CHAT_LOGIN_PATH), { timeout: 20_000 }).toHaveLength(3);
  await expect(page.getByRole('tab', { name: 'کلینیک' })).toBeVisible();
  expect(await hasUnreadDot(page)).toBe(false);
  await expect(page.getByTestId('Toast')).toBeEmpty();
  await gateway.clearOverrides();
  await page.getByRole('tab', { name: 'کلینیک' }).click();
  await page.getByRole('tab', { name: 'سیکل' }).click();
  expect(await gateway.getRequests('GET', CHAT_LOGIN_PATH)).toHaveLength(3);

  // Only the error page of a failed start has a button that starts the app again. Open that page without a reload.
  await page.evaluate(() => {
    history.pushState({}, '', '/no-internet');
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  });
  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await expect.poll(() => hasUnreadDot(page)).toBe(true);
  expect(await gateway.getRequests('GET', CHAT_LOGIN_PATH)).toHaveLength(4);
});
