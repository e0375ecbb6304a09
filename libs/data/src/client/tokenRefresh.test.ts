import { storage } from '@mirvela/core';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { signedInClientOptions } from '../store/signedInClientOptions';
import { type AuthState, startSession, updateAuth } from '../store/slices';
import { store } from '../store/store';
import { STATE_STORAGE_KEY, waitForStorageWrites } from '../store/storedState';
import { FetchApiClass, type FetchApiOptions } from './FetchApi';
import { URLS } from './urls';

const createToken = (name: string, lifetimeSeconds = 3600) =>
  `${name}.${btoa(JSON.stringify({ exp: globalThis.Date.now() / 1000 + lifetimeSeconds }))}.signature`;
const getTokenName = (token: unknown) => String(token).split('.')[0];

/** Each request as "path token". A refresh is described by its refresh token. */
let requests: string[] = [];
let usedRefreshTokens = new Set<string>();
/** Called while the server processes a refresh. */
let onRefresh = () => {};

beforeEach(() => {
  requests = [];
  usedRefreshTokens = new Set();
  onRefresh = () => {};
});

/** Simulates the gateway: a refresh token works only once. The new tokens of "a" are called "a+". */
async function respond(config: InternalAxiosRequestConfig) {
  const respondWith = (status: number, body: object) =>
    ({ data: JSON.stringify(body), status, statusText: '', headers: {}, config }) as AxiosResponse;
  if (config.url !== URLS.REFRESH) {
    requests.push(`${config.url} ${getTokenName(config.headers.get('Authorization'))}`);
    return respondWith(200, {});
  }
  const { refresh } = JSON.parse(config.data);
  requests.push(`refresh ${refresh}`);
  await new Promise((resolve) => setTimeout(resolve, 10));
  onRefresh();
  if (usedRefreshTokens.has(refresh))
    throw new AxiosError('', AxiosError.ERR_BAD_REQUEST, config, undefined, respondWith(401, {}));
  usedRefreshTokens.add(refresh);
  return respondWith(200, { access: createToken(`${refresh}+`), refresh: `${refresh}+` });
}

async function createClient(options: FetchApiOptions) {
  const client = new FetchApiClass();
  await client.initialize({ env: 'production', ...options });
  client.instance.defaults.adapter = respond;
  return client;
}

/** Creates a client whose program stores the tokens itself. At first, the access token has expired. */
async function createClientWithOwnSession(refresh: string) {
  const session: AuthState = { access: createToken(refresh, 10), refresh };
  const onUpdateAuth = jest.fn((tokens: AuthState) => void Object.assign(session, tokens));
  const onUnauthorized = jest.fn();
  const client = await createClient({
    getAccess: () => session.access,
    getRefresh: () => session.refresh,
    onUpdateAuth,
    onUnauthorized,
  });
  return { client, session, onUpdateAuth, onUnauthorized };
}

const sendRequests = (client: FetchApiClass, name: string, count = 1) =>
  Promise.all(Array.from({ length: count }, () => client.get(name)));

test('clients with different sessions refresh and store their own tokens', async () => {
  const [support, shop] = [await createClientWithOwnSession('a'), await createClientWithOwnSession('b')];
  const responses = [sendRequests(support.client, 'support'), sendRequests(shop.client, 'shop')];
  await Promise.resolve();
  expect(support.client.isRefreshing).not.toBe(shop.client.isRefreshing);
  await Promise.all(responses);
  expect(requests.sort()).toEqual(['refresh a', 'refresh b', 'shop Bearer b+', 'support Bearer a+']);
  expect([support.session.refresh, shop.session.refresh]).toEqual(['a+', 'b+']);
});

test('clients with the same refresh token refresh it only once, and each program stores the new tokens', async () => {
  const [support, shop] = [await createClientWithOwnSession('a'), await createClientWithOwnSession('a')];
  await Promise.all([sendRequests(support.client, 'support', 3), sendRequests(shop.client, 'shop', 2)]);
  expect(requests.filter((request) => request.startsWith('refresh'))).toEqual(['refresh a']);
  expect(requests.filter((request) => request.endsWith(' Bearer a+'))).toHaveLength(5);
  for (const { session, onUpdateAuth } of [support, shop]) {
    expect(session.refresh).toBe('a+');
    expect(onUpdateAuth).toHaveBeenCalledTimes(1);
  }
});

test.each([
  ['signs out', 200, { access: undefined, refresh: undefined }, []],
  ['signs out', 401, { access: undefined, refresh: undefined }, []],
  ['signs in to another account', 200, { access: createToken('b'), refresh: 'b' }, ['next Bearer b']],
  ['signs in to another account', 401, { access: createToken('b'), refresh: 'b' }, ['next Bearer b']],
])(
  'if the user %s during a refresh with the status %i, the refresh does not change the new session',
  async (_action, status, newSession, expectedRequests) => {
    const { client, session, onUpdateAuth, onUnauthorized } = await createClientWithOwnSession('a');
    if (status === 401) usedRefreshTokens.add('a');
    let nextRequest: Promise<unknown> | undefined;
    onRefresh = () => {
      Object.assign(session, newSession);
      if (session.access) nextRequest = client.get('next');
    };
    await expect(client.get('previous')).rejects.toMatchObject({ name: 'CanceledError' });
    await nextRequest;
    expect(requests).toEqual(['refresh a', ...expectedRequests]);
    expect(session).toEqual(newSession);
    expect(onUpdateAuth).not.toHaveBeenCalled();
    expect(onUnauthorized).not.toHaveBeenCalled();
  },
);

test("the app's clients refresh their common session only once", async () => {
  store.dispatch(startSession({ access: createToken('a', 10), refresh: 'a' }));
  const clients = [await createClient(signedInClientOptions), await createClient(signedInClientOptions)];
  await Promise.all(clients.map((client) => sendRequests(client, 'app', 5)));
  expect(requests).toEqual(['refresh a', ...Array(10).fill('app Bearer a+')]);
  expect(store.getState().auth).toMatchObject({ refresh: 'a+', signIn: expect.any(Number) });
});

test('tokens that another tab has refreshed are used by the app, but not by a program with its own session', async () => {
  store.dispatch(updateAuth({ access: createToken('a', 10), refresh: 'a' }));
  await waitForStorageWrites();
  const auth = JSON.stringify({ access: createToken('other tab'), refresh: 'other tab' });
  await storage.setItem(STATE_STORAGE_KEY, JSON.stringify({ auth }));
  const shop = await createClientWithOwnSession('b');
  await shop.client.get('shop');
  expect(shop.session.refresh).toBe('b+');
  const app = await createClient(signedInClientOptions);
  await app.get('app');
  expect(requests).toEqual(['refresh b', 'shop Bearer b+', 'app Bearer other tab']);
  expect(store.getState().auth.refresh).toBe('other tab');
});

test('requests share the refresh if the tokens that another tab has stored have expired, too', async () => {
  store.dispatch(startSession({ access: createToken('a', 5), refresh: 'a' }));
  await waitForStorageWrites();
  const auth = JSON.stringify({ access: createToken('other tab', 10), refresh: 'other tab' });
  await storage.setItem(STATE_STORAGE_KEY, JSON.stringify({ auth }));
  const app = await createClient(signedInClientOptions);
  let nextRequest: Promise<unknown> | undefined;
  onRefresh = () => {
    nextRequest ??= app.get('next');
  };
  await app.get('first');
  await nextRequest;
  expect(requests).toEqual(['refresh other tab', 'first Bearer other tab+', 'next Bearer other tab+']);
  expect(app.isRefreshing).toBeUndefined();
});

test("a request waits for a refresh of its own session, but not for that of another app user's session", async () => {
  store.dispatch(startSession({ access: createToken('a'), refresh: 'a' }));
  const [main, shop] = [await createClient(signedInClientOptions), await createClient(signedInClientOptions)];
  const refresh = main.refreshToken().catch((error) => error.name);
  const previousRequest = shop.get('previous').catch((error) => error.name);
  await new Promise((resolve) => setTimeout(resolve, 5));
  store.dispatch(startSession({ access: createToken('b'), refresh: 'b' }));
  await shop.get('next');
  expect(await Promise.all([refresh, previousRequest])).toEqual(['CanceledError', 'CanceledError']);
  expect(requests).toEqual(['refresh a', 'next Bearer b']);

  await Promise.all([main.refreshToken(), shop.get('next')]);
  expect(requests.slice(2)).toEqual(['refresh b', 'next Bearer b+']);
});

test('a request is cancelled if another user signs in before its refresh is sent', async () => {
  store.dispatch(startSession({ access: createToken('a', 10), refresh: 'a' }));
  const app = await createClient(signedInClientOptions);
  const previousRequest = app.get('previous');
  await Promise.resolve();
  store.dispatch(startSession({ access: createToken('b'), refresh: 'b' }));
  await expect(previousRequest).rejects.toMatchObject({ name: 'CanceledError' });
  expect(requests).toEqual([]);
});
