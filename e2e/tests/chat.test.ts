import type { Page } from '@playwright/test';
import { expect, holdBack, NOW, press, test } from '../journey.ts';

const LOGIN = '/api/telehealth/v1/chat/login/';
const VIEW = '/api/chat/v4/channels/members/me/view';
const CHANNELS = /\/channels(\/members)?$/;

type Posted = { id: string };

const items = (page: Page) => page.getByTestId('item').allInnerTexts();

/** Whether the clinic's tab has its dot, which has no text. */
const hasDot = (page: Page) =>
  page
    .getByRole('tab', { name: 'کلینیک' })
    .locator('div')
    .evaluateAll((nodes) => nodes.some((node) => node.clientWidth === 8 && node.clientHeight === 8));

async function openVisit(page: Page, code: string) {
  await page.goto(`/kit/chat?visit=${code}`);
  await expect(page.getByTestId('session')).toHaveText('signed in');
}

test('a badge counts what she has not read', async ({ gateway, page, signIn }) => {
  await signIn();
  const act = (body: object) => gateway.control('POST', 'chat', body);
  const sockets = () => gateway.control<{ sockets: number }>('GET', 'chat').then((state) => state.sockets);
  const lists = async () => (await gateway.requests('GET')).filter(({ path }) => CHANNELS.test(path)).length;
  const counts = page.getByTestId('counts');

  await openVisit(page, 'R100');
  await expect(counts).toHaveText('unread: 1, R100: 0, R101: 2, R102: 0, R103: 0, R104: 0, R106: 0');
  await expect.poll(sockets).toBe(1);
  await page.waitForLoadState('networkidle');
  const before = await lists();
  await act({ code: 'R100', say: 'سلام' });
  await expect(counts).toContainText('unread: 2, R100: 1');
  expect(await gateway.requests('POST', VIEW)).toEqual([]);

  await act({ code: 'R100', status: 'chatting' });
  await expect(page.getByTestId('visit')).toHaveText('R100 chatting');
  await expect.poll(() => gateway.requests('POST', VIEW)).toHaveLength(1);
  await press(page, 'Write');
  await expect(page.getByTestId('item')).toHaveText([/message: ممنونم/, /message: سلام/, /date/]);
  await expect(counts).toContainText('R100: 1, R101: 2');
  expect(await lists()).toBe(before);

  await press(page, 'Mark as read');
  await expect(counts).toContainText('unread: 1, R100: 0');
});

test('each post stands once, also after new ones have pushed the pages on', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  const say = (text: string) => gateway.control<Posted>('POST', 'chat', { code: 'R101', say: text });
  await openVisit(page, 'R101');
  await expect(page.getByTestId('item')).toHaveCount(42);
  // The answer to her first post, which is on a page that isn't loaded.
  expect((await items(page)).filter((text) => text.includes('←'))).toEqual([
    'message: سلام دوباره! بله، در خدمتم. ← سلام خانم دکتر، وقتتون بخیر.',
  ]);

  const { id } = await say('یک');
  await expect(page.getByTestId('item').first()).toHaveText('message: یک');
  await press(page, 'Write');
  await expect(page.getByTestId('item').first()).toHaveText('message: ممنونم');
  await gateway.control('POST', 'chat', { code: 'R101', remove: id });
  await expect(page.getByTestId('item').nth(1)).toHaveText('message: یک ماه دیگه دوباره به من خبر بدید.');

  await say('دو');
  await say('سه');
  await expect(page.getByTestId('item').first()).toHaveText('message: سه');
  for (const count of [82 + 4, 114 + 3]) {
    await press(page, 'Older posts');
    await expect.poll(async () => (await items(page)).length).toBeGreaterThan(count - 10);
  }
  const texts = await items(page);
  expect(texts.filter((text) => text.startsWith('date'))).toHaveLength(4);
  // 110 posts but for the one that only says that the visit began, and three new ones.
  expect(texts).toHaveLength(4 + 109 + 3);
});

test('what a new answer quotes is fetched, however old it is', async ({ gateway, page, signIn }) => {
  await signIn();
  const say = (body: object) => gateway.control<Posted>('POST', 'chat', { code: 'R102', ...body });
  const { id } = await say({ say: 'یک' });
  for (let time = 0; time < 40; time += 1) await say({ say: 'خب' });
  await openVisit(page, 'R102');
  await expect(page.getByTestId('item').first()).toHaveText('message: خب');
  await say({ say: 'دو', reply_to: id });
  await expect(page.getByTestId('item').first()).toHaveText('message: دو ← یک');
});

test('after a tunnel the list is right, over one connection', async ({ context, gateway, page, signIn }) => {
  await signIn();
  const act = (body: object) => gateway.control<Posted>('POST', 'chat', body);
  const sockets = () => gateway.control<{ sockets: number }>('GET', 'chat').then((state) => state.sockets);
  const newest = async () => (await items(page)).slice(0, 3);
  await openVisit(page, 'R101');
  await expect.poll(sockets).toBe(1);
  const { id } = await act({ code: 'R101', say: 'فراموشش کنید' });
  await expect.poll(newest).toContain('message: فراموشش کنید');

  await act({ sockets: 'refuse' });
  await act({ code: 'R101', say: 'یک' });
  await act({ code: 'R101', say: 'دو' });
  await act({ code: 'R101', remove: id });
  await act({ sockets: 'open' });
  const right = ['message: دو', 'message: یک', 'message: یک ماه دیگه دوباره به من خبر بدید.'];
  await expect.poll(sockets, { timeout: 10_000 }).toBe(1);
  await expect.poll(newest, { timeout: 2000 }).toEqual(right);

  // An event that didn't come shows in the number of the next one.
  await act({ sockets: 'mute' });
  await act({ code: 'R101', say: 'سه' });
  await act({ sockets: 'open' });
  await act({ code: 'R101', say: 'چهار' });
  await expect.poll(newest).toEqual(['message: چهار', 'message: سه', 'message: دو']);

  await context.setOffline(true);
  await act({ code: 'R101', say: 'پنج' });
  await context.setOffline(false);
  await expect.poll(newest).toContain('message: پنج');

  await press(page, 'Connect ten times');
  await act({ code: 'R101', say: 'شش' });
  await expect.poll(newest).toContain('message: شش');
  expect(await sockets()).toBe(1);
});

test('an answer that is older than the news takes none of it away', async ({ gateway, page, signIn }) => {
  await signIn();
  const act = (body: object) => gateway.control('POST', 'chat', body);
  const sockets = () => gateway.control<{ sockets: number }>('GET', 'chat').then((state) => state.sockets);
  const counts = page.getByTestId('counts');

  // She comes out of a tunnel while the first posts are on their way.
  await act({ sockets: 'refuse' });
  const holding = holdBack(page, /\/posts\?/);
  await page.goto('/kit/chat?visit=R101', { waitUntil: 'commit' });
  const showPosts = await holding;
  await act({ code: 'R101', say: 'یک' });
  await act({ sockets: 'open' });
  await expect.poll(sockets, { timeout: 10_000 }).toBe(1);
  showPosts();
  await expect(page.getByTestId('item').first()).toHaveText('message: یک');
  await expect(counts).toContainText('R101: 3');

  // What she has read stays read.
  await act({ sockets: 'close' });
  const showMembers = await holdBack(page, /\/members$/);
  await press(page, 'Mark as read');
  await expect(counts).toContainText('R101: 0');
  const answered = page.waitForResponse(/\/members$/);
  showMembers();
  await answered;
  await page.waitForLoadState('networkidle');
  await expect(counts).toContainText('R101: 0');
});

test('a token that has run out is replaced unseen', async ({ gateway, page, signIn }) => {
  await signIn();
  const act = (body: object) => gateway.control('POST', 'chat', body);
  await openVisit(page, 'R101');
  await expect(page.getByTestId('item').first()).toBeVisible();
  await act({ expire: true });
  await press(page, 'Write');
  await expect(page.getByTestId('item').first()).toHaveText('message: ممنونم');
  await act({ code: 'R101', say: 'خواهش می‌کنم' });
  await expect(page.getByTestId('item').first()).toHaveText('message: خواهش می‌کنم');
  await expect(page.getByTestId('toasts')).toBeEmpty();
  expect(await gateway.requests('GET', LOGIN)).toHaveLength(2);
});

test('a chat that was not there at the start comes with the next one', async ({ gateway, page, signIn }) => {
  await signIn();
  await gateway.script({ path: LOGIN, status: 500, times: 99 });
  await page.goto('/home');
  // A read is tried three times.
  await expect.poll(() => gateway.requests('GET', LOGIN), { timeout: 20_000 }).toHaveLength(3);
  await expect(page.getByRole('tab', { name: 'کلینیک' })).toBeVisible();
  expect(await hasDot(page)).toBe(false);
  await expect(page.getByTestId('Toast')).toBeEmpty();
  await gateway.heal();
  await page.getByRole('tab', { name: 'کلینیک' }).click();
  await page.getByRole('tab', { name: 'سیکل' }).click();
  expect(await gateway.requests('GET', LOGIN)).toHaveLength(3);

  // The page of a failed start has the only button that starts the app again.
  await page.evaluate(() => {
    history.pushState({}, '', '/no-internet');
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  });
  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await expect.poll(() => hasDot(page)).toBe(true);
  expect(await gateway.requests('GET', LOGIN)).toHaveLength(4);
});
