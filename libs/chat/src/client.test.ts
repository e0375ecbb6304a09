import { GlobalEvent } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { resetMattermostAuth, updateMattermostAuth } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { MattermostFetchApi, signIn } from './client';
import { URLS } from './urls';

const access = `a.${btoa(JSON.stringify({ exp: 9_999_999_999 }))}.c`;
const toasts: string[] = [];
GlobalEvent.subscribe('showToast', ({ text }) => toasts.push(text));

function answer(config: InternalAxiosRequestConfig, status: number, body: object = {}) {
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

let logins = 0;
/** What the clinic answers to a sign-in: the next token, or a failure. */
let loginStatus = 200;
/** The token that the chat server takes. */
let valid = 'token-1';
const sent: { url?: string; token: unknown; body: unknown }[] = [];

beforeEach(async () => {
  [logins, loginStatus, valid] = [0, 200, 'token-1'];
  toasts.length = 0;
  await FetchApi.initialize({ env: 'production', getAccess: () => access });
  FetchApi.instance.defaults.adapter = (config) => {
    logins += 1;
    return answer(config, loginStatus, {
      token: `token-${logins}`,
      user_id: 'me',
      team_id: `team-${logins}`,
    });
  };
  const { data } = await signIn();
  store.dispatch(updateMattermostAuth(data));
  MattermostFetchApi.instance.defaults.adapter = (config) => {
    const token = config.headers.get('Authorization');
    sent.push({ url: config.url, token, body: config.data });
    return answer(config, token === `Bearer ${valid}` ? 200 : 401);
  };
  sent.length = 0;
});

test('one new sign-in serves all that were refused, and those that begin meanwhile', async () => {
  valid = 'token-2';
  const { instance } = MattermostFetchApi;
  const body = { channelId: 'a', message: '"سلام"' };
  const refused = [instance.post(URLS.CHAT_POST, body), instance.get(URLS.CHANNELS)];
  while (logins < 2) await Promise.resolve();
  const late = instance.get(URLS.CHANNEL_MEMBERS);
  await Promise.all([...refused, late]);

  expect(logins).toBe(2);
  expect(toasts).toEqual([]);
  const posts = sent.filter(({ url }) => url === URLS.CHAT_POST);
  expect(posts.map(({ token }) => token)).toEqual(['Bearer token-1', 'Bearer token-2']);
  expect(posts.map((post) => post.body)).toEqual(
    Array.from({ length: 2 }, () => JSON.stringify({ channel_id: 'a', message: '"سلام"' })),
  );
  const members = sent.filter(({ url }) => url?.endsWith('/members'));
  expect(members).toMatchObject([
    { url: 'chat/v4/users/me/teams/team-2/channels/members', token: 'Bearer token-2' },
  ]);
});

test('a second refusal ends it and says so once', async () => {
  valid = 'nobody';
  await expect(MattermostFetchApi.instance.post(URLS.CHAT_POST, {})).rejects.toThrow();
  expect(logins).toBe(2);
  expect(toasts).toEqual(['لطفا دوباره وارد شوید']);
  expect(store.getState().mattermostAuth).toEqual({});
});

test.each([403, 429, 503])('a sign-in that fails with %i takes nothing away', async (status) => {
  [loginStatus, valid] = [status, 'token-3'];
  await expect(MattermostFetchApi.instance.get(URLS.CHANNELS)).rejects.toThrow();
  loginStatus = 200;
  await MattermostFetchApi.instance.get(URLS.CHANNELS);
  expect(logins).toBe(3);
  expect(toasts).toEqual([]);
});

test('nothing goes out without a team, and who signs out meanwhile stays signed out', async () => {
  valid = 'token-2';
  const refused = MattermostFetchApi.instance.get(URLS.CHAT_POST);
  while (logins < 2) await Promise.resolve();
  store.dispatch(resetMattermostAuth());
  await expect(refused).rejects.toThrow();
  expect(store.getState().mattermostAuth).toEqual({});
  sent.length = 0;
  await expect(MattermostFetchApi.instance.get(URLS.CHANNELS)).rejects.toThrow('"team_id" does not exist');
  expect(sent).toEqual([]);
});
