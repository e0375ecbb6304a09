import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, test } from '../fixtures.ts';

const NOTES = '/api/v1/kit/notes/';
const COUNT = `${NOTES}count/`;
const REFRESH = '/api/v1/accounts/login/refresh/';
/** Ten seconds before a token of noon expires. */
const LATE = '2025-12-22T12:59:50+03:30';

const WEAK_INTERNET = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';
const SIGN_IN_AGAIN = 'لطفا دوباره وارد شوید';
const SERVER_ERROR = 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.';

const stored = (page: Page) => page.evaluate(() => localStorage.getItem('persist:root') ?? '');
const storedAuth = async (page: Page) => JSON.parse(JSON.parse(await stored(page)).auth);

/** Opens the part and waits until all that it reads by itself has come. */
async function open(page: Page) {
  await page.goto('/kit/requests');
  await expect(page.getByTestId('notes')).toHaveText('40 of 50 notes');
  await expect(page.getByTestId('Two')).toHaveText('Two: 50 notes, 1 answers');
}

test('five reads with an expiring token renew the session once', async ({
  setClock,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ now: NOW });
  await open(page);
  await setClock(LATE);
  await gateway.clearRequests();

  await clickButton(page, 'Read five times');
  await expect(page.getByTestId('results')).toHaveText(Array(5).fill('read 200').join(', '));
  const [refresh, ...reads] = await gateway.getRequests();
  expect(refresh?.path).toBe(REFRESH);
  expect(refresh?.headers.authorization).toBe(`Bearer ${access}`);
  expect(reads.map(({ path }) => path)).toEqual(Array(5).fill(COUNT));
  const renewed = await storedAuth(page);
  expect(renewed.access).not.toBe(access);
  for (const { headers } of reads) expect(headers.authorization).toBe(`Bearer ${renewed.access}`);
});

test('two tabs share one renewal', async ({ setClock, context, gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const tabs = [page, await context.newPage()];
  for (const tab of tabs) await open(tab);
  await setClock(LATE);

  await Promise.all(tabs.map((tab) => clickButton(tab, 'Read')));
  for (const tab of tabs) await expect(tab.getByTestId('results')).toHaveText('read 200');
  expect(await gateway.getRequests('POST', REFRESH)).toHaveLength(1);
});

test('a signed-out user asks without a token', async ({ gateway, page }) => {
  await gateway.overrideResponse({ path: COUNT, times: 9, body: { count: 7 } });
  await gateway.overrideResponse({ path: NOTES, body: [] });
  await page.goto('/kit/requests');
  await clickButton(page, 'Read');
  await expect(page.getByTestId('results')).toHaveText('read 200');
  const { headers = {} } = (await gateway.getRequests('GET', COUNT)).at(-1) ?? {};
  expect(headers).not.toHaveProperty('authorization');
  expect(headers).toMatchObject({
    language: 'fa',
    'device-type': 'web',
    'project-name': 'mobile',
    'pwa-installed': 'true',
    'fingerprint-web': expect.stringMatching(/^[0-9a-f]{32}$/),
  });
  expect(await gateway.getRequests('POST', REFRESH)).toEqual([]);
});

test('a lost read is repeated twice, a lost write never', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  await gateway.clearRequests();
  const sent: number[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith(COUNT)) sent.push(performance.now());
  });

  await gateway.overrideResponse({ path: COUNT, drop: 'after', times: 3 });
  await clickButton(page, 'Read');
  await expect(page.getByTestId('results')).toHaveText('read ERR_NETWORK');
  expect(await gateway.getRequests('GET', COUNT)).toHaveLength(3);
  const [first = 0, second = 0, third = 0] = sent;
  // Half a second of patience with a busy machine.
  for (const [pause, shortest] of [
    [second - first, 500],
    [third - second, 1000],
  ] as const) {
    expect(pause).toBeGreaterThan(shortest - 20);
    expect(pause).toBeLessThan(shortest + 1000);
  }

  // A server that is asked too often says for how long it wants to be left alone.
  const haste = { status: 429, headers: { 'retry-after': '2' } };
  await page.route(`**${COUNT}`, (route) => route.fulfill(haste), { times: 1 });
  sent.length = 0;
  await clickButton(page, 'Read');
  await expect.poll(() => sent.length).toBe(2);
  expect((sent[1] ?? 0) - (sent[0] ?? 0)).toBeGreaterThan(1980);

  await gateway.overrideResponse({ method: 'POST', path: NOTES, drop: 'after' });
  await clickButton(page, 'Add a note');
  await expect(page.getByTestId('toasts')).toHaveText(WEAK_INTERNET);
  await clickButton(page, 'Refresh');
  await expect(page.getByTestId('One')).toContainText('51 notes');
  expect(await gateway.getRequests('POST', NOTES)).toHaveLength(1);
});

test('a failure is told once, a silent one to the screen alone', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  await expect(page.getByTestId('silent')).toHaveText('{"isLoading":true,"isInitialLoading":false}');

  await gateway.overrideResponse({ path: COUNT, status: 500, times: 3 });
  await clickButton(page, 'Read silently');
  await expect(page.getByTestId('silent')).toHaveText(SERVER_ERROR);
  await expect(page.getByTestId('toasts')).toHaveText('');
  await gateway.overrideResponse({ path: COUNT, status: 500, times: 3 });
  await clickButton(page, 'Refresh');
  await expect(page.getByTestId('toasts')).toHaveText(SERVER_ERROR);

  await gateway.callControl('POST', 'session', { end: true });
  await page.reload();
  await expect(page.getByTestId('session')).toHaveText('Signed out');
  const toasts = await page.getByTestId('toasts').innerText();
  expect([...new Set(toasts.split('\n'))]).toEqual([SIGN_IN_AGAIN]);
  expect(await storedAuth(page)).toEqual({});
});

test('components share an answer, and only new ones draw', async ({ gateway, page, signIn }) => {
  await signIn();
  await open(page);
  expect(await gateway.getRequests('GET', COUNT)).toHaveLength(1);
  const quiet = page.getByTestId('Quiet');
  const drawn = await quiet.getAttribute('data-render-count');

  await clickButton(page, 'Refresh');
  await expect(page.getByTestId('One')).toHaveText('One: 50 notes, 2 answers');
  await expect(quiet).toHaveAttribute('data-render-count', drawn ?? '');

  await clickButton(page, 'Patch');
  await expect(page.getByTestId('One')).toHaveText('One: 1050 notes, 2 answers');
  await expect(page.getByTestId('Two')).toHaveText('Two: 1050 notes, 2 answers');
  await expect(quiet).toHaveText('Quiet: 1050 notes');
});

test("the server's link decides how a list goes on", async ({ gateway, page, signIn }) => {
  await signIn();
  const notes = Array.from({ length: 17 }, (_, id) => ({ id, text: 'Note' }));
  const next = `${gateway.origin}${NOTES}?limit=15&offset=15`;
  await gateway.overrideResponse({ path: NOTES, body: { count: 17, next, results: notes.slice(0, 15) } });
  // A new note has moved the others on, so that one comes again.
  await gateway.overrideResponse({
    path: NOTES,
    body: { count: 17, next: null, results: notes.slice(14) },
    delay: 300,
  });
  await page.goto('/kit/requests');
  await expect(page.getByTestId('notes')).toHaveText('15 of 17 notes');
  // Whoever asks again while the page is on its way waits for the same.
  await page.getByRole('button', { name: 'More notes' }).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expect(page.getByTestId('notes')).toHaveText('17 of 17 notes');
  await expect(page.getByRole('button', { name: 'More notes' })).toHaveCount(0);
  expect((await gateway.getRequests('GET', NOTES)).map(({ query }) => query)).toEqual([
    { limit: '40', offset: '0' },
    { limit: '15', offset: '15' },
  ]);
});

test('a returning connection refreshes what is stale', async ({
  setClock,
  context,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await open(page);
  const reconnect = async () => {
    await context.setOffline(true);
    await context.setOffline(false);
  };
  await reconnect();
  await clickButton(page, 'Read');
  await expect(page.getByTestId('results')).toHaveText('read 200');
  await expect(page.getByTestId('One')).toHaveText('One: 50 notes, 1 answers');

  await setClock('2025-12-22T12:01:01+03:30');
  await reconnect();
  await expect(page.getByTestId('One')).toHaveText('One: 50 notes, 2 answers');
  expect(await gateway.getRequests('GET', COUNT)).toHaveLength(3);
});

test('who signs in stays signed in', async ({ gateway, page }) => {
  const faults: Error[] = [];
  page.on('pageerror', (fault) => faults.push(fault));
  await gateway.overrideResponse({ path: COUNT, body: { count: 7 } });
  await gateway.overrideResponse({ path: NOTES, body: [] });
  await page.addInitScript(() => {
    if (!localStorage.getItem('persist:root')) localStorage.setItem('persist:root', '{"auth":"{damaged');
  });
  await page.goto('/kit/requests');
  await expect(page.getByTestId('session')).toHaveText('Signed out');
  await clickButton(page, 'Sign in');
  await expect(page.getByTestId('session')).toHaveText('Signed in');
  const { access, refresh } = await storedAuth(page);
  expect(await stored(page)).toBe(
    `{"auth":"{\\"access\\":\\"${access}\\",\\"refresh\\":\\"${refresh}\\"}","partner":"{}","_persist":"{\\"version\\":-1,\\"rehydrated\\":true}"}`,
  );
  await open(page);
  await expect(page.getByTestId('session')).toHaveText('Signed in');
  expect(faults).toEqual([]);
});
