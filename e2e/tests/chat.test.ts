import type { Page } from '@playwright/test';
import { countChatConnections, simulateChatEvent } from '../chat.ts';
import { button, delayResponses, expect, NOW, test } from '../fixtures.ts';

const LOGIN = '/api/telehealth/v1/chat/login/';
const VIEW = '/api/chat/v4/channels/members/me/view';
const CHANNELS = /\/channels(\/members)?$/;
const LAST = 'یک ماه دیگه دوباره به من خبر بدید.';

/** Whether the clinic's tab has its dot, which has no text. */
const hasDot = (page: Page) =>
  page
    .getByRole('tab', { name: 'کلینیک' })
    .locator('div')
    .evaluateAll((nodes) => nodes.some((node) => node.clientWidth === 8 && node.clientHeight === 8));

/** What the chat shows, the newest first, without its hours. */
const said = (page: Page) =>
  page.getByRole('listitem').evaluateAll((rows) =>
    rows
      .map((row) => ({ place: Number(row.ariaPosInSet), text: row.textContent ?? '' }))
      .sort((one, other) => other.place - one.place)
      .map(({ text }) => text.replace(/\d\d:\d\d$/, '')),
  );

async function open(page: Page, code: string) {
  await page.goto(`/chat/${code}`);
  await expect(page.getByRole('listitem').last()).toBeVisible();
}

async function write(page: Page, text: string) {
  await page.getByRole('textbox').fill(text);
  await page.getByRole('textbox').press('Enter');
}

/** Marks visits in which she has something to read. */
const news = (page: Page) => page.getByText('پیام جدید', { exact: true });

test('a mark tells what she has not read', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const lists = async () =>
    (await gateway.getRequests('GET')).filter(({ path }) => CHANNELS.test(path)).length;
  await page.goto('/my-reservations/');
  await expect(news(page)).toHaveCount(1);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await page.waitForLoadState('networkidle');
  const before = await lists();
  await simulateChatEvent(gateway, { code: 'R104', say: 'سلام' });
  await expect(news(page)).toHaveCount(2);
  expect(await gateway.getRequests('POST', VIEW)).toEqual([]);

  await page
    .getByRole('link')
    .filter({ has: news(page) })
    .first()
    .click();
  await expect(page).toHaveURL(/\/chat\/R104$/);
  await expect.poll(() => gateway.getRequests('POST', VIEW)).toHaveLength(1);
  await write(page, 'ممنونم');
  await expect.poll(() => said(page)).toContain('ممنونم');
  expect((await said(page)).slice(0, 2)).toEqual(['ممنونم', 'سلام']);
  await button(page, 'بازگشت').last().click();
  await expect(news(page)).toHaveCount(1);
  expect(await lists()).toBe(before);
});

test('the record of a call is nothing to read, and takes nothing for read', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  await expect(news(page)).toHaveCount(1);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await page.waitForLoadState('networkidle');
  // In the first of these two visits the doctor's last words wait for her.
  for (const code of ['R101', 'R104']) await simulateChatEvent(gateway, { code, call: 'failure' });
  await expect.poll(() => gateway.getRequests('POST', VIEW)).toHaveLength(1);
  await page.reload();
  await expect(news(page)).toHaveCount(1);
});

test('each post stands once, also after new ones have pushed the pages on', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  const say = (text: string) => simulateChatEvent(gateway, { code: 'R101', say: text });
  const newest = async () => (await said(page))[0];
  await open(page, 'R101');
  const { id } = await say('یک');
  await expect.poll(newest).toBe('یک');
  await write(page, 'ممنونم');
  await expect.poll(newest).toBe('ممنونم');
  await simulateChatEvent(gateway, { code: 'R101', remove: id });
  await expect.poll(async () => (await said(page))[1]).toBe(LAST);

  await say('دو');
  await say('سه');
  await expect.poll(newest).toBe('سه');
  // The way to her first post loads all pages.
  await button(page, /سلام خانم دکتر، وقتتون بخیر/).click();
  // Four days and 110 posts but for the one that only says that the visit began, and three new ones.
  const count = String(4 + 109 + 3);
  await expect(page.getByRole('listitem').last()).toHaveAttribute('aria-setsize', count);
  await expect(page.locator('[aria-posinset="2"]')).toBeInViewport();
});

test('she scrolls up also while the list is on its way to a new answer', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await open(page, 'R101');
  const last = page.getByText(LAST, { exact: true });
  await expect(last).toBeInViewport();
  await last.hover();
  await simulateChatEvent(gateway, { code: 'R101', say: 'یک' });
  await expect.poll(async () => (await said(page))[0], { intervals: [10] }).toBe('یک');
  for (let turn = 0; turn < 3; turn += 1) await page.mouse.wheel(0, -300);
  await expect(last).not.toBeInViewport();
});

test('what a new answer quotes is fetched, however old it is', async ({ gateway, page, signIn }) => {
  await signIn();
  const say = (body: object) => simulateChatEvent(gateway, { code: 'R101', ...body });
  const { id } = await say({ say: 'نخستین' });
  for (let time = 0; time < 40; time += 1) await say({ say: 'خب' });
  await open(page, 'R101');
  await expect.poll(async () => (await said(page))[0]).toBe('خب');
  await expect(page.getByText('نخستین')).toHaveCount(0);
  await say({ say: 'دو', reply_to: id });
  await expect(button(page, /نخستین/)).toBeVisible();
});

test('after a tunnel the list is right, over one connection', async ({ context, gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const newest = async () => (await said(page)).slice(0, 3);
  const say = (text: string) => simulateChatEvent(gateway, { code: 'R101', say: text });
  await page.goto('/my-reservations/');
  const visit = page.getByRole('link').filter({ has: news(page) });
  await visit.click();
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  const { id } = await say('فراموشش کنید');
  await expect.poll(newest).toContain('فراموشش کنید');

  await simulateChatEvent(gateway, { sockets: 'refuse' });
  await say('یک');
  await say('دو');
  await simulateChatEvent(gateway, { code: 'R101', remove: id });
  await simulateChatEvent(gateway, { sockets: 'open' });
  await expect.poll(() => countChatConnections(gateway), { timeout: 10_000 }).toBe(1);
  await expect.poll(newest, { timeout: 2000 }).toEqual(['دو', 'یک', LAST]);

  // An event that didn't come shows in the number of the next one.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await say('سه');
  await simulateChatEvent(gateway, { sockets: 'open' });
  await say('چهار');
  await expect.poll(newest).toEqual(['چهار', 'سه', 'دو']);

  await context.setOffline(true);
  await say('پنج');
  await context.setOffline(false);
  await expect.poll(newest).toContain('پنج');

  for (let time = 0; time < 3; time += 1) {
    await button(page, 'بازگشت').last().click();
    await expect(page).toHaveURL(/my-reservations/);
    await page.goForward();
    await expect(page).toHaveURL(/\/chat\/R101$/);
  }
  await say('شش');
  await expect.poll(newest).toContain('شش');
  expect(await countChatConnections(gateway)).toBe(1);
});

test('an answer that is older than the news takes none of it away', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  // She comes out of a tunnel while the first posts are on their way.
  await simulateChatEvent(gateway, { sockets: 'refuse' });
  const holding = delayResponses(page, /\/posts\?/);
  await page.goto('/chat/R101', { waitUntil: 'commit' });
  const showPosts = await holding;
  await simulateChatEvent(gateway, { code: 'R101', say: 'یک' });
  await simulateChatEvent(gateway, { sockets: 'open' });
  await expect.poll(() => countChatConnections(gateway), { timeout: 10_000 }).toBe(1);
  showPosts();
  await expect.poll(async () => (await said(page))[0]).toBe('یک');
});

test('what she has read stays read when an older count arrives', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  await expect(news(page)).toHaveCount(1);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  const holding = delayResponses(page, /\/members$/);
  await simulateChatEvent(gateway, { sockets: 'close' });
  const showMembers = await holding;
  await page
    .getByRole('link')
    .filter({ has: news(page) })
    .click();
  await expectRequest('POST', VIEW);
  await button(page, 'بازگشت').last().click();
  await expect(news(page)).toHaveCount(0);
  const answered = page.waitForResponse(/\/members$/);
  showMembers();
  await answered;
  await page.waitForLoadState('networkidle');
  await expect(news(page)).toHaveCount(0);
});

test('what she has read while the line was gone leaves no mark', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await gateway.overrideResponse({ path: VIEW, drop: 'before' });
  await open(page, 'R101');
  await expectRequest('POST', VIEW);
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await simulateChatEvent(gateway, { sockets: 'close' });
  await expect.poll(async () => (await gateway.getRequests('POST', VIEW)).at(-1)?.status).toBe(200);
  await page.goto('/my-reservations/');
  await expect(page.getByRole('link').first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  await expect(news(page)).toHaveCount(0);
});

test('a token that has run out is replaced unseen', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const newest = async () => (await said(page))[0];
  await open(page, 'R101');
  await simulateChatEvent(gateway, { expire: true });
  await write(page, 'ممنونم');
  await expect.poll(newest).toBe('ممنونم');
  await simulateChatEvent(gateway, { code: 'R101', say: 'خواهش می‌کنم' });
  await expect.poll(newest).toBe('خواهش می‌کنم');
  await expect(page.getByTestId('Toast')).toBeEmpty();
  expect(await gateway.getRequests('GET', LOGIN)).toHaveLength(2);
});

// The first two are tried three times.
for (const [what, failure, times] of [
  ['lost', { drop: 'before' as const }, 3],
  ['broken', { status: 503 }, 3],
  ['refused', { status: 429 }, 1],
] as const)
  test(`a token runs out while sign-ins are ${what}: the chat comes back by itself, and asks for nothing`, async ({
    gateway,
    page,
    signIn,
  }) => {
    await signIn({ now: NOW });
    const toast = page.getByTestId('Toast');
    const logins = async () => (await gateway.getRequests('GET', LOGIN)).length;
    const fail = async () => {
      const before = await logins();
      await gateway.overrideResponse({ path: LOGIN, ...failure, times: 99 });
      await simulateChatEvent(gateway, { expire: true });
      await expect.poll(logins, { timeout: 20_000 }).toBeGreaterThan(before + times);
      await gateway.clearOverrides();
      await expect.poll(() => countChatConnections(gateway), { timeout: 20_000 }).toBe(1);
    };
    await page.goto('/my-reservations/');
    await expect(news(page)).toHaveCount(1);
    await expect.poll(() => countChatConnections(gateway)).toBe(1);
    await fail();
    await simulateChatEvent(gateway, { code: 'R104', say: 'سلام' });
    await expect(news(page)).toHaveCount(2);

    await open(page, 'R101');
    await expect.poll(() => countChatConnections(gateway)).toBe(1);
    await fail();
    await simulateChatEvent(gateway, { code: 'R101', say: 'یک' });
    await expect.poll(async () => (await said(page))[0]).toBe('یک');
    await expect(toast).toBeEmpty();
  });

test('an open chat comes back as often as its sign-in is refused', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page, 'R101');
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  // The third time the next sign-in is refused, too.
  for (const [round, times] of [1, 1, 2].entries()) {
    await gateway.overrideResponse({ path: LOGIN, status: 403, times });
    await simulateChatEvent(gateway, { expire: true });
    await expect.poll(() => countChatConnections(gateway), { timeout: 20_000 }).toBe(1);
    await simulateChatEvent(gateway, { code: 'R101', say: `خب ${round}` });
    await expect.poll(async () => (await said(page))[0]).toBe(`خب ${round}`);
  }
});

test('a chat that was not there at the start comes with the next one', async ({ gateway, page, signIn }) => {
  await signIn();
  await gateway.overrideResponse({ path: LOGIN, status: 500, times: 99 });
  await page.goto('/home');
  // A read is tried three times.
  await expect.poll(() => gateway.getRequests('GET', LOGIN), { timeout: 20_000 }).toHaveLength(3);
  await expect(page.getByRole('tab', { name: 'کلینیک' })).toBeVisible();
  expect(await hasDot(page)).toBe(false);
  await expect(page.getByTestId('Toast')).toBeEmpty();
  await gateway.clearOverrides();
  await page.getByRole('tab', { name: 'کلینیک' }).click();
  await page.getByRole('tab', { name: 'سیکل' }).click();
  expect(await gateway.getRequests('GET', LOGIN)).toHaveLength(3);

  // The page of a failed start has the only button that starts the app again.
  await page.evaluate(() => {
    history.pushState({}, '', '/no-internet');
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  });
  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await expect.poll(() => hasDot(page)).toBe(true);
  expect(await gateway.getRequests('GET', LOGIN)).toHaveLength(4);
});
