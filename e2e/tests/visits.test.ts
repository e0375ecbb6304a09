import type { Page } from '@playwright/test';
import { countChatConnections, simulateChatEvent } from '../chat.ts';
import {
  button,
  clickButton,
  delayResponses,
  expect,
  getStableBox,
  NOW,
  signOut,
  test,
} from '../fixtures.ts';

const POSTS = '/api/chat/v4/posts';
const VIEW = '/api/chat/v4/channels/members/me/view';
const LIST = '/api/telehealth/v3/patients/me/reservations/';
const LOGIN = '/api/telehealth/v1/chat/login/';

const field = (page: Page) => page.getByRole('textbox');
const said = (page: Page, text: string) => page.getByRole('list').getByText(text, { exact: true });

/** The app's own purple, and its grey for what is over. */
const PURPLE = '[aria-checked=true]';

test('she waits for the session and for the doctor, and loses nothing that she writes', async ({
  checkAccessibility,
  expectRequest,
  setClock,
  context,
  gateway,
  page,
  takeScreenshots,
  signIn,
  text,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn({ now: NOW });
  const asked = async () =>
    (await gateway.getRequests('GET', '/api/telehealth/v3/reservations/R105/')).length;
  await page.goto('/chat/R105');
  await expect(page.getByRole('heading', { name: 'سارا محمدی' })).toBeVisible();
  await expect.poll(asked).toBeGreaterThan(2);
  await expect(field(page)).toHaveCount(0);
  await takeScreenshots('opening');

  await simulateChatEvent(gateway, { code: 'R105', status: 'waiting_for_doctor' });
  const timer = page.getByRole('timer');
  await expect(timer).toHaveText('02:00:00');
  await setClock('2025-12-22T12:01:00+03:30');
  await expect(timer).toHaveText('01:59:00');
  await gateway.clearRequests();
  // No recording of the session holds what is said here.
  const unrecorded = page.locator('.ym-hide-content[data-openreplay-hidden]');
  await expect(unrecorded.getByRole('timer')).toBeVisible();
  await expect(unrecorded.getByRole('textbox')).toBeVisible();
  await checkAccessibility();
  await clickButton(page, 'کپی');
  await expect(text('پیام با موفقیت کپی شد.')).toBeVisible();
  await expect(field(page)).toHaveValue(/^سن:\n/);
  const written = (await field(page).inputValue()).replace('سن:', 'سن: 31');
  await field(page).fill(written);
  expect(await asked()).toBe(0);

  await simulateChatEvent(gateway, { code: 'R105', status: 'chatting' });
  await expect(timer).toHaveCount(0);
  await expect(field(page)).toHaveValue(written);
  await simulateChatEvent(gateway, { sockets: 'close' });
  await clickButton(page, 'ارسال');
  await expectRequest('POST', POSTS);
  await expect(said(page, written)).toHaveCount(1);
  await expect(field(page)).toHaveValue('');
  await simulateChatEvent(gateway, { code: 'R105', say: 'سلام' });
  await expect(said(page, 'سلام')).toHaveCount(1);
  await expect(said(page, written)).toHaveCount(1);
  await expect(page.getByText('__CHAT_STARTED__')).toHaveCount(0);
  expect(await gateway.getRequests('POST', POSTS)).toHaveLength(1);
});

test('the doctor comes while the visit is still being read', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const holding = delayResponses(page, /\/reservations\/R100\//);
  await page.goto('/chat/R100', { waitUntil: 'commit' });
  const showVisit = await holding;
  await expect.poll(() => countChatConnections(gateway), { timeout: 10_000 }).toBe(1);
  await simulateChatEvent(gateway, { code: 'R100', status: 'chatting' });
  showVisit();
  await expect(field(page)).toBeVisible();
  await expect(page.getByRole('timer')).toHaveCount(0);
});

test('her list follows a visit from its beginning to its end', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  const first = page.getByRole('listitem').first();
  await expect(first).toContainText('در انتظار شروع مشاوره');
  await checkAccessibility(PURPLE);
  const news = page.getByText('پیام جدید', { exact: true });
  await expect(news).toHaveCount(1);
  await simulateChatEvent(gateway, { code: 'R100', status: 'chatting' });
  await expect(first).toContainText('در حال مشاوره');

  // What she has read is no news any more, without another look at the list.
  await gateway.clearRequests();
  await page.getByRole('link').filter({ has: news }).click();
  await expect(page).toHaveURL(/\/chat\/R101$/);
  await expectRequest('POST', VIEW);
  await page.getByRole('button', { name: 'بازگشت' }).last().click();
  await expect(first).toBeVisible();
  await expect(news).toHaveCount(0);
  await expect.poll(async () => (await gateway.getRequests('POST', VIEW)).length).toBe(2);
  expect(await gateway.getRequests('GET', LIST)).toEqual([]);

  await simulateChatEvent(gateway, { code: 'R100', status: 'finished' });
  await expect(first).toContainText('پایان یافته');
  await gateway.overrideResponse({ path: LIST, delay: 700 });
  await page.getByRole('checkbox', { name: 'مشاوره‌های فعال' }).click();
  await expect(first).toContainText('پایان یافته');
  await expect(text('پایان یافته')).toHaveCount(0);
  await expect(first).toBeVisible();
});

test('of many visits each page comes once, and of none she is told', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/my-reservations/');
  await page.getByRole('checkbox', { name: 'مشاوره‌های پایان یافته' }).click();
  const offsets = async () =>
    (await gateway.getRequests('GET', LIST))
      .filter(({ query }) => query.status === 'ended')
      .map(({ query }) => query.offset);
  const last = page.locator('[aria-posinset="123"]');
  await expect(async () => {
    await page.mouse.move(200, 500);
    await page.mouse.wheel(0, 20_000);
    await expect(last).toBeVisible({ timeout: 300 });
  }).toPass();
  // Each connection to the chat reads again what is there.
  expect([...new Set(await offsets())]).toEqual(['0', '50', '100']);

  await gateway.overrideResponse({ path: LIST, body: { count: 0, next: null, results: [] }, times: 9 });
  await page.reload();
  await expect(text('در حال حاضر مشاوره‌ای موجود نیست.')).toBeVisible();
  await page.getByRole('checkbox', { name: 'مشاوره‌های فعال' }).click();
  await expect(text('در حال حاضر مشاوره‌ی فعالی ندارید.')).toBeVisible();
});

/** Answers each question of the survey about a visit. */
async function rate(page: Page) {
  await page.getByTestId('filledStar').nth(3).click();
  await clickButton(page, 'بعدی');
  await page.getByRole('checkbox').first().click();
  await clickButton(page, 'بعدی');
  await page.getByRole('radio').or(page.getByRole('checkbox')).first().click();
  await page
    .getByRole('button', { name: /بعدی|ثبت/ })
    .last()
    .click();
}

test('she may rate in the chat, too, and is asked nowhere else by then', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  await page.goto('/telehealth');
  const card = text('از آخرین مشاوره‌ات راضی بودی؟');
  await expect(card).toBeVisible();
  await clickButton(page, 'مشاوره‌های من، پیام جدید');
  await page.getByRole('link').filter({ hasText: 'پایان یافته' }).first().click();
  await expect(page).toHaveURL(/\/chat\/R102$/);
  await clickButton(page, 'ثبت بازخورد');
  await rate(page);
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  const read = page.waitForResponse(/\/reservations\/R102\//);
  await simulateChatEvent(gateway, { sockets: 'close' });
  await (await read).finished();
  await page.getByRole('dialog').getByRole('button', { name: 'بستن' }).last().click();
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();
  const leave = () => page.getByRole('button', { name: 'بازگشت' }).last().click();
  await leave();
  await expect(page).toHaveURL(/my-reservations/);
  await leave();
  await expect(text('چرا کلینیک میرولا؟')).toBeVisible();
  await expect(card).toHaveCount(0);
});

test('a text that seemed lost leaves the field when it turns up in the chat', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  await expect(field(page)).toBeVisible();
  // The connection begins with another look at the posts.
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await page.waitForLoadState('networkidle');
  // It is written, but neither answer nor event nor a look at the posts tells her.
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await gateway.overrideResponse({ path: POSTS, method: 'POST', drop: 'after' });
  const newest = /\/channels\/\w+\/posts/;
  await page.route(newest, (route) => route.abort());
  // Above an open keyboard there is little room.
  await page.setViewportSize({ width: 390, height: 420 });
  await field(page).fill('بعد\n'.repeat(20));
  await expect(page.getByRole('button', { name: 'ارسال', exact: true })).toBeInViewport({ ratio: 1 });
  const pain = 'درد دارم\nاز دیروز\nزیر شکم';
  await field(page).fill(pain);
  await field(page).press('Enter');
  await expect(field(page)).toHaveValue(pain);
  // She sees that it is there.
  const told = page.getByTestId('Toast').getByText(/./);
  const bottomOf = async () => {
    const { y = 0, height = 0 } = (await told.boundingBox()) ?? {};
    return y + height;
  };
  await expect(told).toBeVisible();
  const { y: top = 0 } = (await field(page).boundingBox()) ?? {};
  await expect.poll(bottomOf).toBeLessThan(top);
  await field(page).fill(`${pain}\nخیلی`);
  await page.unroute(newest);
  await simulateChatEvent(gateway, { sockets: 'open' });
  await simulateChatEvent(gateway, { code: 'R101', say: 'سلام' });
  await expect(said(page, pain)).toHaveCount(1);
  await expect(field(page)).toHaveValue('خیلی');
});

test('a text that seemed lost is not written again when she sends it once more', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await page.waitForLoadState('networkidle');
  await simulateChatEvent(gateway, { sockets: 'mute' });
  await gateway.overrideResponse({ path: POSTS, method: 'POST', drop: 'after' });
  const newest = /\/channels\/\w+\/posts/;
  await page.route(newest, (route) => route.abort());
  await field(page).fill('درد دارم');
  await field(page).press('Enter');
  await expect(field(page)).toHaveValue('درد دارم');
  await page.unroute(newest);
  await field(page).press('Enter');
  await expect(said(page, 'درد دارم')).toHaveCount(1);
  expect(await gateway.getRequests('POST', POSTS)).toHaveLength(1);
  // Now that she sees it, the same words are another message.
  await field(page).fill('درد دارم');
  await field(page).press('Enter');
  await expect(said(page, 'درد دارم')).toHaveCount(2);
});

test('a text that fails when she has left the chat is in the field when she comes back', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  const visit = page.getByRole('link').filter({ hasText: 'در حال مشاوره' }).first();
  await visit.click();
  await gateway.overrideResponse({ path: POSTS, method: 'POST', status: 500, delay: 700 });
  await field(page).fill('درد دارم');
  await field(page).press('Enter');
  await page.getByRole('button', { name: 'بازگشت' }).last().click();
  await expect(page.getByTestId('Toast')).not.toBeEmpty();
  await visit.click();
  await expect(field(page)).toHaveValue('درد دارم');
});

test('a file on its way is there when she comes back, and a quote goes with its post', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/my-reservations/');
  const visit = page.getByRole('link').filter({ hasText: 'در حال مشاوره' }).first();
  await visit.click();
  await gateway.overrideResponse({ path: '/api/chat/v4/files', method: 'POST', delay: 2500 });
  const chooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await chooser).setFiles([{ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) }]);
  await expect(said(page, 'a.pdf')).toBeVisible();
  await page.getByRole('button', { name: 'بازگشت' }).last().click();
  await visit.click();
  await expect(page).toHaveURL(/R104$/);
  await expect(page.getByRole('button', { name: 'لغو ارسال یا دریافت' })).toBeVisible();
  await expect(said(page, 'a.pdf')).toHaveCount(1);
  await expect(page.getByRole('button', { name: 'ذخیره a.pdf' })).toBeVisible();
  await expect(said(page, 'a.pdf')).toHaveCount(1);

  const { id } = await gateway.callControl<{ id: string }>('POST', 'chat', { code: 'R104', say: 'یک لحظه' });
  await said(page, 'یک لحظه').click({ button: 'right' });
  await clickButton(page, 'پاسخ');
  const banner = page.getByRole('button', { name: 'لغو پاسخ' });
  await expect(banner).toBeVisible();
  await simulateChatEvent(gateway, { code: 'R104', remove: id });
  await expect(banner).toHaveCount(0);
});

test('who signs out with a file on its way hears that it was not sent', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  await page.goto('/profile');
  await clickButton(page, /مشاوره‌های من/);
  await page.getByRole('link').filter({ hasText: 'در حال مشاوره' }).first().click();
  // Later the phone may be in other hands.
  await gateway.overrideResponse({ path: '/api/chat/v4/files', method: 'POST', delay: 60_000 });
  const chooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await chooser).setFiles([{ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) }]);
  await expect(said(page, 'a.pdf')).toBeVisible();
  for (const address of [/my-reservations/, /profile$/]) {
    await page.getByRole('button', { name: 'بازگشت' }).last().click();
    await expect(page).toHaveURL(address);
  }
  await signOut(page);
  await expect(page).toHaveURL(/\/join$/);
  // Nobody asks her to sign in again: she has left by herself.
  await expect(page.getByTestId('Toast')).toHaveText(/a\.pdf/);
});

test('what she has read in the open chat is not new at the next start', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  await expect(field(page)).toBeVisible();
  await expect.poll(() => countChatConnections(gateway)).toBe(1);
  await page.waitForLoadState('networkidle');
  await gateway.clearRequests();
  await simulateChatEvent(gateway, { code: 'R101', say: 'سلام' });
  await expect(said(page, 'سلام')).toBeVisible();
  await expect.poll(() => gateway.getRequests('POST', VIEW)).toHaveLength(1);
  // As when the app is closed: nothing is said of leaving.
  await page.goto('/my-reservations/');
  await expect(page.getByRole('listitem').first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  await expect(page.getByText('پیام جدید', { exact: true })).toHaveCount(0);
});

test('she rates her last visit once', async ({ page, signIn, text }) => {
  await signIn({ now: NOW });
  await page.goto('/telehealth');
  const card = text('از آخرین مشاوره‌ات راضی بودی؟');
  await expect(card).toBeVisible();
  await clickButton(page, 'ثبت نظر');
  await rate(page);
  await expect(text('ممنون که نظرت را گفتی')).toBeVisible();
  await expect(card).toHaveCount(0);
  await page.getByRole('button', { name: 'بستن' }).last().click();
  await expect(text('ممنون که نظرت را گفتی')).toHaveCount(0);
  await expect(card).toHaveCount(0);
  await page.goto('/chat/R102');
  await expect(text('بازخورد شما ثبت شده است')).toBeVisible();
  await expect(page.getByRole('button', { name: 'ثبت بازخورد' })).toHaveCount(0);
});

test('a link in a message leads where it says', async ({ gateway, page, signIn }) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  const own = `${gateway.origin}/calendar`;
  const foreign = `https://other.example/?next=${own}`;
  const encoded = 'https://other.example/a%20b?c=%';
  for (const say of [own, foreign, encoded, 'javascript:alert(1)'])
    await simulateChatEvent(gateway, { code: 'R101', say });
  await expect(said(page, 'javascript:alert(1)')).toBeVisible();
  await expect(page.getByRole('link', { name: 'javascript' })).toHaveCount(0);
  for (const address of [foreign, encoded]) {
    await page.getByRole('link', { name: address, exact: true }).click();
    await expect(page).toHaveURL(/\/browser-link\//);
    await expect(page.locator('iframe')).toHaveAttribute('src', address);
    await expect(page.getByText('\u200eother.example', { exact: true })).toBeVisible();
    await page.goBack();
  }
  const told = JSON.stringify(await gateway.getTelemetryRecords('analytics'));
  expect(told).toContain('BrowserLink');
  for (const written of ['other.example', btoa('https://other.example')]) expect(told).not.toContain(written);
  await page.getByRole('link', { name: own, exact: true }).click();
  await expect(page).toHaveURL(own);
});

test('a chat that could not be signed in to is signed in to by the visit', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  // A read is sent up to three times.
  await gateway.overrideResponse({ path: LOGIN, status: 500, times: 3 });
  await page.goto('/chat/R101');
  await expect(said(page, 'یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible({ timeout: 15_000 });
});

test('without the chat server she is told, and one report goes out', async ({ gateway, page, signIn }) => {
  const { access } = await signIn({ now: NOW });
  await gateway.overrideResponse({ path: LOGIN, status: 500, times: 99 });
  await page.goto('/chat/R101');
  await expect(page.getByRole('button', { name: 'تلاش مجدد' })).toBeVisible({ timeout: 15_000 });
  const failures = async () =>
    (await gateway.getTelemetryRecords<object>('crashes'))
      .map((report) => JSON.stringify(report))
      .filter((report) => report.includes('Failed to initialize'));
  await expect.poll(failures).toHaveLength(1);
  expect(String(await failures())).not.toContain(access);

  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(said(page, 'یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible();
});

test('a chat that refuses the tokens it gives says so, and is asked for no more of them', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ now: NOW });
  const body = { token: 'unknown', user_id: 'me', team_id: 'team' };
  await gateway.overrideResponse({ path: LOGIN, times: 999, body });
  await page.goto('/chat/R101');
  await expect(button(page, 'تلاش مجدد')).toBeVisible();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  expect(await gateway.getRequests('GET', LOGIN)).toHaveLength(2);

  await gateway.clearOverrides();
  await clickButton(page, 'تلاش مجدد');
  await expect(said(page, 'یک ماه دیگه دوباره به من خبر بدید.')).toBeVisible();
});

test('a quoted post is found among the oldest, and a press leads back to the newest', async ({
  expectRequest,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/chat/R101');
  const quote = page.getByRole('button', { name: 'سلام خانم دکتر، وقتتون بخیر.' });
  await quote.click();
  await expect(page.locator('[aria-posinset="2"]')).toBeInViewport();

  // A file doesn't wait until she comes back to where its bubble stands.
  const chooser = page.waitForEvent('filechooser');
  await clickButton(page, 'ارسال پیوست');
  await (await chooser).setFiles([{ name: 'a.pdf', mimeType: 'application/pdf', buffer: Buffer.alloc(9) }]);
  await expectRequest('POST', '/api/chat/v4/files');
  await expect(page.locator('[aria-posinset="2"]')).toBeInViewport();
  await clickButton(page, 'رفتن به آخرین پیام');
  await expect(said(page, 'a.pdf')).toBeInViewport();

  // Not far up, a new one is out of sight all the same.
  const latest = page.getByRole('button', { name: 'رفتن به آخرین پیام' });
  await expect(latest).toBeHidden();
  await said(page, 'a.pdf').hover();
  await page.mouse.wheel(0, -150);
  await expect(said(page, 'a.pdf')).not.toBeInViewport();
  await getStableBox(said(page, 'a.pdf'));
  await expect(latest).toBeHidden();
  await simulateChatEvent(gateway, { code: 'R101', say: 'رسید، ممنون' });
  await latest.click();
  await expect(said(page, 'رسید، ممنون')).toBeInViewport();
  await expect(latest).toBeHidden();
});

test('similar doctors stand from the right, and open', async ({ page, signIn }) => {
  await signIn({ now: NOW });
  await page.goto('/doctor-detail/12/5');
  await expect(page.getByRole('heading', { name: 'متخصصان مشابه' })).toBeAttached();
  const card = page.getByRole('link', { name: 'نسرین رضایی' });
  await card.scrollIntoViewIfNeeded();
  const right = async () => {
    const { x = 0, width = 0 } = (await card.boundingBox()) ?? {};
    return x + width;
  };
  await expect.poll(right).toBeGreaterThan(350);
  await card.click();
  await expect(page.getByRole('heading', { name: /نسرین رضایی/ }).last()).toBeVisible();
  await expect(page).toHaveURL(/\/doctor-detail\/12\/9$/);
});
