/*
 * Checks how the demo page at `/kit/requests` sends, retries, shares and caches its API requests,
 * and what happens to the session tokens. The tests click buttons, read the results from elements
 * with test ids, and compare them with the requests that the gateway has recorded. The gateway
 * also plays the failing server: an override replaces its answer for a path a limited number of
 * times. Tests that depend on time sign in at `NOW` and move the clock only after the page has
 * loaded.
 */
import type { Page } from '@playwright/test';
import { clickButton, expect, NOW, test } from '../fixtures.ts';

const NOTES_PATH = '/api/v1/kit/notes/';
const NOTE_COUNT_PATH = `${NOTES_PATH}count/`;
const TOKEN_REFRESH_PATH = '/api/v1/accounts/login/refresh/';
/** Access tokens expire after one hour. A token that was issued at `NOW` expires 10 seconds after this time. */
const SHORTLY_BEFORE_EXPIRY = '2025-12-22T12:59:50+03:30';

const WEAK_INTERNET_TEXT = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';
const SIGN_IN_AGAIN_TEXT = 'لطفا دوباره وارد شوید';
const SERVER_ERROR = 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.';

const getPersistedState = (page: Page) => page.evaluate(() => localStorage.getItem('persist:root') ?? '');
/**
 * The stored state is JSON inside JSON: the outer object maps each slice to a string, which needs
 * a second parse. Without a stored state, the empty string from `getPersistedState` makes the
 * outer parse throw.
 */
const getPersistedTokens = async (page: Page) => JSON.parse(JSON.parse(await getPersistedState(page)).auth);

/** Opens the demo page and waits for its first requests. "1 answers" means that `onSuccess` was called once. */
async function openRequestsPage(page: Page) {
  await page.goto('/kit/requests');
  await expect(page.getByTestId('notes')).toHaveText('40 of 50 notes');
  await expect(page.getByTestId('Two')).toHaveText('Two: 50 notes, 1 answers');
}

test('five simultaneous requests with an expiring token renew the session only once', async ({
  setClock,
  gateway,
  page,
  signIn,
}) => {
  const { access: accessToken } = await signIn({ now: NOW });
  await openRequestsPage(page);
  await setClock(SHORTLY_BEFORE_EXPIRY);
  // The token still has 10 seconds left, so the app must renew it before it sends anything, not
  // after a refusal. The empty log makes the renewal the first entry below.
  await gateway.clearRequests();

  await clickButton(page, 'Read five times');
  await expect(page.getByTestId('results')).toHaveText(Array(5).fill('read 200').join(', '));
  const [refreshRequest, ...countRequests] = await gateway.getRequests();
  expect(refreshRequest?.path).toBe(TOKEN_REFRESH_PATH);
  expect(refreshRequest?.headers.authorization).toBe(`Bearer ${accessToken}`);
  expect(countRequests.map(({ path }) => path)).toEqual(Array(5).fill(NOTE_COUNT_PATH));
  const newTokens = await getPersistedTokens(page);
  expect(newTokens.access).not.toBe(accessToken);
  for (const { headers } of countRequests) expect(headers.authorization).toBe(`Bearer ${newTokens.access}`);
});

test('two browser tabs renew the session only once', async ({ setClock, context, gateway, page, signIn }) => {
  await signIn({ now: NOW });
  const tabs = [page, await context.newPage()];
  for (const tab of tabs) await openRequestsPage(tab);
  await setClock(SHORTLY_BEFORE_EXPIRY);

  // Both clicks must happen together. One after the other, the second tab could simply find the
  // tokens that the first tab had already renewed.
  await Promise.all(tabs.map((tab) => clickButton(tab, 'Read')));
  for (const tab of tabs) await expect(tab.getByTestId('results')).toHaveText('read 200');
  expect(await gateway.getRequests('POST', TOKEN_REFRESH_PATH)).toHaveLength(1);
});

test('requests of a signed-out user have no authorization header', async ({ gateway, page }) => {
  await gateway.overrideResponse({ path: NOTE_COUNT_PATH, times: 9, body: { count: 7 } });
  await gateway.overrideResponse({ path: NOTES_PATH, body: [] });
  await page.goto('/kit/requests');
  await clickButton(page, 'Read');
  await expect(page.getByTestId('results')).toHaveText('read 200');
  // The page reads the count while it loads, too, so the last request is the one from the click.
  // If there is none, the empty headers pass the first check but fail `toMatchObject`.
  const { headers = {} } = (await gateway.getRequests('GET', NOTE_COUNT_PATH)).at(-1) ?? {};
  expect(headers).not.toHaveProperty('authorization');
  expect(headers).toMatchObject({
    language: 'fa',
    'device-type': 'web',
    'project-name': 'mobile',
    'pwa-installed': 'true',
    'fingerprint-web': expect.stringMatching(/^[0-9a-f]{32}$/),
  });
  expect(await gateway.getRequests('POST', TOKEN_REFRESH_PATH)).toEqual([]);
});

test('a failed GET request is retried twice, a failed POST request never', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openRequestsPage(page);
  await gateway.clearRequests();
  const requestTimes: number[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith(NOTE_COUNT_PATH)) requestTimes.push(performance.now());
  });

  // Three lost responses cover the first attempt and both retries. The requests still reach the
  // gateway, so it records all three.
  await gateway.overrideResponse({ path: NOTE_COUNT_PATH, lostPart: 'response', times: 3 });
  await clickButton(page, 'Read');
  await expect(page.getByTestId('results')).toHaveText('read ERR_NETWORK');
  expect(await gateway.getRequests('GET', NOTE_COUNT_PATH)).toHaveLength(3);
  const [firstTime = 0, secondTime = 0, thirdTime = 0] = requestTimes;
  // The app adds a random delay of up to 500 ms to the minimum delay. Allow another 500 ms for a busy machine.
  for (const [actualDelay, minimumDelay] of [
    [secondTime - firstTime, 500],
    [thirdTime - secondTime, 1000],
  ] as const) {
    // For the first retry, this accepts more than 480 ms and less than 1500 ms: 500 ms minimum, up
    // to 500 ms random delay and 500 ms reserve. The second retry gets 980 to 2000 ms. The 20 ms
    // below the minimum allow for imprecise timers.
    expect(actualDelay).toBeGreaterThan(minimumDelay - 20);
    expect(actualDelay).toBeLessThan(minimumDelay + 1000);
  }

  // With the status 429, the server says how many seconds the app must wait before it retries.
  const tooManyRequests = { status: 429, headers: { 'retry-after': '2' } };
  await page.route(`**${NOTE_COUNT_PATH}`, (route) => route.fulfill(tooManyRequests), { times: 1 });
  requestTimes.length = 0;
  await clickButton(page, 'Read');
  await expect.poll(() => requestTimes.length).toBe(2);
  // 1980 ms are the 2 seconds of `retry-after` minus the same 20 ms. The normal first delay is at
  // most about 1000 ms, so it could not pass this check.
  expect((requestTimes[1] ?? 0) - (requestTimes[0] ?? 0)).toBeGreaterThan(1980);

  // The response is lost after the gateway has stored the note, which is why a refresh finds 51
  // notes. A retry would store the note a second time.
  await gateway.overrideResponse({ method: 'POST', path: NOTES_PATH, lostPart: 'response' });
  await clickButton(page, 'Add a note');
  await expect(page.getByTestId('toasts')).toHaveText(WEAK_INTERNET_TEXT);
  await clickButton(page, 'Refresh');
  await expect(page.getByTestId('One')).toContainText('51 notes');
  expect(await gateway.getRequests('POST', NOTES_PATH)).toHaveLength(1);
});

test('a failed query shows one toast, and a silent query shows none', async ({ gateway, page, signIn }) => {
  await signIn();
  await openRequestsPage(page);
  await expect(page.getByTestId('silent')).toHaveText('{"isLoading":true,"isInitialLoading":false}');

  // Three errors cover the first attempt and two retries, so the query fails as a whole. The
  // override is then used up and must be set again for the next click.
  await gateway.overrideResponse({ path: NOTE_COUNT_PATH, status: 500, times: 3 });
  await clickButton(page, 'Read silently');
  await expect(page.getByTestId('silent')).toHaveText(SERVER_ERROR);
  await expect(page.getByTestId('toasts')).toHaveText('');
  await gateway.overrideResponse({ path: NOTE_COUNT_PATH, status: 500, times: 3 });
  await clickButton(page, 'Refresh');
  await expect(page.getByTestId('toasts')).toHaveText(SERVER_ERROR);

  await gateway.callControlApi('POST', 'session', { end: true });
  await page.reload();
  await expect(page.getByTestId('session')).toHaveText('Signed out');
  const toasts = await page.getByTestId('toasts').innerText();
  // Several refused requests may each show a toast, so equal lines are merged. A different message
  // still fails the test.
  expect([...new Set(toasts.split('\n'))]).toEqual([SIGN_IN_AGAIN_TEXT]);
  expect(await getPersistedTokens(page)).toEqual({});
});

test('components with the same query share its response, and render again only if the data changes', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  await openRequestsPage(page);
  expect(await gateway.getRequests('GET', NOTE_COUNT_PATH)).toHaveLength(1);
  const renderCounter = page.getByTestId('Quiet');
  const previousRenderCount = await renderCounter.getAttribute('data-render-count');

  await clickButton(page, 'Refresh');
  // The second answer must have arrived before the render count is compared. Otherwise the count
  // could be unchanged simply because nothing had happened yet.
  await expect(page.getByTestId('One')).toHaveText('One: 50 notes, 2 answers');
  await expect(renderCounter).toHaveAttribute('data-render-count', previousRenderCount ?? '');

  await clickButton(page, 'Patch');
  await expect(page.getByTestId('One')).toHaveText('One: 1050 notes, 2 answers');
  await expect(page.getByTestId('Two')).toHaveText('Two: 1050 notes, 2 answers');
  await expect(renderCounter).toHaveText('Quiet: 1050 notes');
});

test("the next page of a list is requested with the limit and offset from the server's link", async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn();
  // The two pages hold the ids 0 to 14 and 14 to 16. That makes 18 entries, but only 17 different
  // notes.
  const notes = Array.from({ length: 17 }, (_, id) => ({ id, text: 'Note' }));
  const next = `${gateway.origin}${NOTES_PATH}?limit=15&offset=15`;
  await gateway.overrideResponse({
    path: NOTES_PATH,
    body: { count: 17, next, results: notes.slice(0, 15) },
  });
  // Simulate that a note was added after the first page had loaded. The second page then repeats a note of the first
  // page. It must appear only once.
  await gateway.overrideResponse({
    path: NOTES_PATH,
    body: { count: 17, next: null, results: notes.slice(14) },
    delay: 300,
  });
  await page.goto('/kit/requests');
  await expect(page.getByTestId('notes')).toHaveText('15 of 17 notes');
  // Two clicks in a row must request the next page only once.
  await page.getByRole('button', { name: 'More notes' }).evaluate((button: HTMLElement) => {
    // Both clicks run in one go in the browser, without waiting for the first one's request, which
    // the delay of 300 ms keeps open.
    button.click();
    button.click();
  });
  await expect(page.getByTestId('notes')).toHaveText('17 of 17 notes');
  await expect(page.getByRole('button', { name: 'More notes' })).toHaveCount(0);
  // The app's own limit is 40, so the 15 in the second request can only come from the link.
  expect((await gateway.getRequests('GET', NOTES_PATH)).map(({ query }) => query)).toEqual([
    { limit: '40', offset: '0' },
    { limit: '15', offset: '15' },
  ]);
});

test('restoring the connection fetches only stale data again', async ({
  setClock,
  context,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await openRequestsPage(page);
  const reconnect = async () => {
    await context.setOffline(true);
    await context.setOffline(false);
  };
  await reconnect();
  // This read gives a wrong refetch some time to show up before the answers are counted.
  await clickButton(page, 'Read');
  await expect(page.getByTestId('results')).toHaveText('read 200');
  await expect(page.getByTestId('One')).toHaveText('One: 50 notes, 1 answers');

  // This is 61 seconds after `NOW`, so the loaded data now counts as stale.
  await setClock('2025-12-22T12:01:01+03:30');
  await reconnect();
  await expect(page.getByTestId('One')).toHaveText('One: 50 notes, 2 answers');
  expect(await gateway.getRequests('GET', NOTE_COUNT_PATH)).toHaveLength(3);
});

test('a user who signs in stays signed in after a reload, even if the stored session was damaged before', async ({
  gateway,
  page,
}) => {
  const pageErrors: Error[] = [];
  page.on('pageerror', (error) => pageErrors.push(error));
  await gateway.overrideResponse({ path: NOTE_COUNT_PATH, body: { count: 7 } });
  await gateway.overrideResponse({ path: NOTES_PATH, body: [] });
  // An init script runs before the page's own scripts on each navigation. The condition keeps it
  // from overwriting the session that the sign-in has stored when the page loads again.
  await page.addInitScript(() => {
    if (!localStorage.getItem('persist:root')) localStorage.setItem('persist:root', '{"auth":"{damaged');
  });
  await page.goto('/kit/requests');
  await expect(page.getByTestId('session')).toHaveText('Signed out');
  await clickButton(page, 'Sign in');
  await expect(page.getByTestId('session')).toHaveText('Signed in');
  const { access, refresh } = await getPersistedTokens(page);
  expect(await getPersistedState(page)).toBe(
    `{"auth":"{\\"access\\":\\"${access}\\",\\"refresh\\":\\"${refresh}\\"}","partner":"{}","_persist":"{\\"version\\":-1,\\"rehydrated\\":true}"}`,
  );
  await openRequestsPage(page);
  await expect(page.getByTestId('session')).toHaveText('Signed in');
  expect(pageErrors).toEqual([]);
});
