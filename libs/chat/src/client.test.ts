import { GlobalEvent } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { resetMattermostAuth, updateMattermostAuth } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { MattermostFetchApi, requestChatToken } from './client';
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
/** The status of the clinic's response to a login request. With 200, the response contains the next token. */
let loginStatus = 200;
/** The only token that the chat server accepts. With any other token, it responds with 401. */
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
  const { data } = await requestChatToken();
  store.dispatch(updateMattermostAuth(data));
  MattermostFetchApi.instance.defaults.adapter = (config) => {
    const token = config.headers.get('Authorization');
    sentRequests.push({ url: config.url, token, body: config.data });
    return respond(config, token === `Bearer ${acceptedToken}` ? 200 : 401);
  };
  sentRequests.length = 0;
});

test('one token renewal serves all rejected requests, and requests that start during the renewal', async () => {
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
  expect(postRequests.map((request) => request.body)).toEqual(
    Array.from({ length: 2 }, () => JSON.stringify({ channel_id: 'a', message: '"سلام"' })),
  );
  const memberRequests = sentRequests.filter(({ url }) => url?.endsWith('/members'));
  expect(memberRequests).toMatchObject([
    { url: 'chat/v4/users/me/teams/team-2/channels/members', token: 'Bearer token-2' },
  ]);
});

test('when the new token is rejected, too, the chat session ends and one message is shown', async () => {
  acceptedToken = 'unknown-token';
  await expect(MattermostFetchApi.instance.post(URLS.CHAT_POST, {})).rejects.toThrow();
  expect(loginCount).toBe(2);
  expect(toasts).toEqual(['لطفا دوباره وارد شوید']);
  expect(store.getState().mattermostAuth).toEqual({});
});

test.each([403, 429, 503])(
  'a token renewal that fails with %i keeps the session, and the next request renews the token',
  async (status) => {
    [loginStatus, acceptedToken] = [status, 'token-3'];
    await expect(MattermostFetchApi.instance.get(URLS.CHANNELS)).rejects.toThrow();
    loginStatus = 200;
    await MattermostFetchApi.instance.get(URLS.CHANNELS);
    expect(loginCount).toBe(3);
    expect(toasts).toEqual([]);
  },
);

test('signing out during a token renewal discards the new token, and requests without a team id are not sent', async () => {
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
