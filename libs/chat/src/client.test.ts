import { GlobalEvent } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { resetMattermostAuth, updateMattermostAuth } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { MattermostFetchApi, signIn } from './client';
import { URLS } from './urls';

const accessToken = `a.${btoa(JSON.stringify({ exp: 9_999_999_999 }))}.c`;
const toasts: string[] = [];
GlobalEvent.subscribe('showToast', ({ text }) => toasts.push(text));

function respond(config: InternalAxiosRequestConfig, status: number, body: object = {}) {
  const response = {
    data: JSON.stringify(body),
    status,
    statusText: '',
    headers: {},
    config,
  } as AxiosResponse;
  if (status < 400) return Promise.resolve(response);
  return Promise.reject(new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, response));
}

let loginCount = 0;
/** What the clinic answers to a sign-in: the next token, or a failure. */
let loginStatus = 200;
/** The token that the chat server takes. */
let acceptedToken = 'token-1';
const sentRequests: { url?: string; token: unknown; body: unknown }[] = [];

beforeEach(async () => {
  [loginCount, loginStatus, acceptedToken] = [0, 200, 'token-1'];
  toasts.length = 0;
  await FetchApi.initialize({ env: 'production', getAccess: () => accessToken });
  FetchApi.instance.defaults.adapter = (config) => {
    loginCount += 1;
    return respond(config, loginStatus, {
      token: `token-${loginCount}`,
      user_id: 'me',
      team_id: `team-${loginCount}`,
    });
  };
  const { data } = await signIn();
  store.dispatch(updateMattermostAuth(data));
  MattermostFetchApi.instance.defaults.adapter = (config) => {
    const token = config.headers.get('Authorization');
    sentRequests.push({ url: config.url, token, body: config.data });
    return respond(config, token === `Bearer ${acceptedToken}` ? 200 : 401);
  };
  sentRequests.length = 0;
});

test('one new sign-in serves all that were refused, and those that begin meanwhile', async () => {
  acceptedToken = 'token-2';
  const { instance } = MattermostFetchApi;
  const body = { channelId: 'a', message: '"سلام"' };
  const rejectedRequests = [instance.post(URLS.CHAT_POST, body), instance.get(URLS.CHANNELS)];
  while (loginCount < 2) await Promise.resolve();
  const laterRequest = instance.get(URLS.CHANNEL_MEMBERS);
  await Promise.all([...rejectedRequests, laterRequest]);

  expect(loginCount).toBe(2);
  expect(toasts).toEqual([]);
  const postRequests = sentRequests.filter(({ url }) => url === URLS.CHAT_POST);
  expect(postRequests.map(({ token }) => token)).toEqual(['Bearer token-1', 'Bearer token-2']);
  expect(postRequests.map((post) => post.body)).toEqual(
    Array.from({ length: 2 }, () => JSON.stringify({ channel_id: 'a', message: '"سلام"' })),
  );
  const memberRequests = sentRequests.filter(({ url }) => url?.endsWith('/members'));
  expect(memberRequests).toMatchObject([
    { url: 'chat/v4/users/me/teams/team-2/channels/members', token: 'Bearer token-2' },
  ]);
});

test('a second refusal ends it and says so once', async () => {
  acceptedToken = 'nobody';
  await expect(MattermostFetchApi.instance.post(URLS.CHAT_POST, {})).rejects.toThrow();
  expect(loginCount).toBe(2);
  expect(toasts).toEqual(['لطفا دوباره وارد شوید']);
  expect(store.getState().mattermostAuth).toEqual({});
});

test.each([403, 429, 503])('a sign-in that fails with %i takes nothing away', async (status) => {
  [loginStatus, acceptedToken] = [status, 'token-3'];
  await expect(MattermostFetchApi.instance.get(URLS.CHANNELS)).rejects.toThrow();
  loginStatus = 200;
  await MattermostFetchApi.instance.get(URLS.CHANNELS);
  expect(loginCount).toBe(3);
  expect(toasts).toEqual([]);
});

test('nothing goes out without a team, and who signs out meanwhile stays signed out', async () => {
  acceptedToken = 'token-2';
  const rejectedRequest = MattermostFetchApi.instance.get(URLS.CHAT_POST);
  while (loginCount < 2) await Promise.resolve();
  store.dispatch(resetMattermostAuth());
  await expect(rejectedRequest).rejects.toThrow();
  expect(store.getState().mattermostAuth).toEqual({});
  sentRequests.length = 0;
  await expect(MattermostFetchApi.instance.get(URLS.CHANNELS)).rejects.toThrow('"team_id" does not exist');
  expect(sentRequests).toEqual([]);
});
