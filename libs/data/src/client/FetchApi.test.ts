import { getApiServerOrigin } from '@mirvela/core';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { getErrorMessage } from '../errors/errors';
import { captureSentryException } from '../telemetry';
import { FetchApi, FetchApiClass, type FetchApiOptions } from './FetchApi';

jest.mock('../telemetry', () => ({
  ...jest.requireActual('../telemetry'),
  captureSentryException: jest.fn(),
}));

const createToken = (name: string, lifetimeSeconds = 3600) =>
  `${name}.${btoa(JSON.stringify({ exp: globalThis.Date.now() / 1000 + lifetimeSeconds }))}.signature`;

async function createClient(options?: FetchApiOptions) {
  const client = new FetchApiClass();
  const session = { access: createToken('first') };
  const [onUnauthorized, onUpdateAuth] = [jest.fn(), jest.fn()];
  await client.initialize({
    env: 'production',
    getAccess: () => session.access,
    getRefresh: () => 'r',
    onUnauthorized,
    onUpdateAuth,
    ...options,
  });
  const sentRequests: InternalAxiosRequestConfig[] = [];
  const adapter = jest.fn(async (config: InternalAxiosRequestConfig) => {
    sentRequests.push(config);
    return { data: '{}', status: 200, statusText: 'OK', headers: {}, config } as AxiosResponse;
  });
  client.instance.defaults.adapter = adapter;
  return { client, session, onUnauthorized, onUpdateAuth, sentRequests, adapter };
}

test('the access token is sent to the gateway only', async () => {
  const { client, session, sentRequests } = await createClient();
  const origin = client.baseURL.replace('/api/', '');
  const gatewayUrls = ['v2/period/', '/v2/period/', `${origin}/api/v2/period/`];
  const otherUrls = [
    'https://pay.example/x',
    '//pay.example/x',
    '///pay.example/x',
    `${origin}.example/x`,
    `${origin}@pay.example/x`,
  ];
  for (const url of [...gatewayUrls, ...otherUrls]) await client.instance.get(url);
  expect(sentRequests.map(({ headers }) => headers.get('Authorization'))).toEqual([
    ...gatewayUrls.map(() => `Bearer ${session.access}`),
    ...otherUrls.map(() => undefined),
  ]);
});

test('a full URL of the API server is requested from the base URL, with the access token', async () => {
  const { client, session, sentRequests } = await createClient();
  const path = 'payment/v1/wallets/?page=2';
  await client.instance.get(`${getApiServerOrigin('production')}/api/${path}`);
  expect(sentRequests[0]?.url).toBe(client.baseURL + path);
  expect(sentRequests[0]?.headers.get('Authorization')).toBe(`Bearer ${session.access}`);
});

test('every GET request to the gateway has a unique header, because Safari merges identical requests', async () => {
  const { client, sentRequests } = await createClient();
  for (const url of ['v2/period/', 'v2/period/', 'https://pay.example/x', 'https://pay.example/x'])
    await client.instance.get(url);
  const [firstNumber, secondNumber, ...otherHostNumbers] = sentRequests.map(({ headers }) =>
    headers.get('read-number'),
  );
  expect(firstNumber).toBeTruthy();
  expect(secondNumber).not.toBe(firstNumber);
  // The header `read-number` only makes requests unique. Other hosts would reject it (CORS).
  expect(otherHostNumbers).toEqual([undefined, undefined]);
});

test('a 401 response ends the session, unless the access token has been replaced or removed since', async () => {
  const { client, session, onUnauthorized, adapter } = await createClient();
  const respondWith401 = (config: InternalAxiosRequestConfig) =>
    Promise.reject(
      new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, { status: 401, data: '' } as AxiosResponse),
    );
  adapter.mockImplementationOnce((config) => {
    session.access = createToken('second');
    return respondWith401(config);
  });
  await expect(client.instance.get('v2/period/')).rejects.toThrow();
  expect(onUnauthorized).not.toHaveBeenCalled();

  adapter.mockImplementationOnce(respondWith401);
  await expect(client.instance.get('v2/period/')).rejects.toThrow();
  expect(onUnauthorized).toHaveBeenCalledTimes(1);

  // The user signs out while the request is in progress.
  adapter.mockImplementationOnce((config) => {
    session.access = '';
    return respondWith401(config);
  });
  await expect(client.instance.get('v2/period/')).rejects.toThrow();
  expect(onUnauthorized).toHaveBeenCalledTimes(1);
});

test('a damaged access token is refreshed like an expired one', async () => {
  const { client, session, onUpdateAuth, sentRequests, adapter } = await createClient();
  session.access = 'damaged';
  const newTokens = { access: createToken('second'), refresh: 's' };
  adapter.mockImplementationOnce(
    async (config) =>
      ({ data: newTokens, status: 200, statusText: '', headers: {}, config }) as AxiosResponse,
  );
  await client.instance.get('v2/period/');
  expect(onUpdateAuth).toHaveBeenCalledWith(newTokens);
  expect(sentRequests[0]?.headers.get('Authorization')).toBe(`Bearer ${newTokens.access}`);
});

test("the server's clock decides whether a token has expired, not the device's clock", async () => {
  const { client, onUpdateAuth, adapter } = await createClient();
  const newTokens = { access: createToken('second', 7200), refresh: 's' };
  const respondWithClockOffset = (offsetSeconds: number, data: unknown) =>
    adapter.mockImplementationOnce(async (config) => {
      const date = new globalThis.Date(globalThis.Date.now() + offsetSeconds * 1000).toUTCString();
      return { data, status: 200, statusText: '', headers: { date }, config } as unknown as AxiosResponse;
    });
  respondWithClockOffset(0, {});
  await client.instance.get('v2/period/');
  expect(onUpdateAuth).not.toHaveBeenCalled();

  // The device's clock is an hour behind the server's clock.
  respondWithClockOffset(3600, {});
  await client.instance.get('v2/period/');
  respondWithClockOffset(3600, newTokens);
  respondWithClockOffset(0, {});
  await client.instance.get('v2/period/');
  expect(onUpdateAuth).toHaveBeenCalledWith(newTokens);
});

test('when a device with a slow clock gets a 401 for an expired token, it refreshes the token and retries the request', async () => {
  const { client, session, onUnauthorized, onUpdateAuth, sentRequests, adapter } = await createClient();
  onUpdateAuth.mockImplementation((newTokens) => Object.assign(session, newTokens));
  const headers = { date: new globalThis.Date(globalThis.Date.now() + 3_600_000).toUTCString() };
  const unauthorizedResponse = { status: 401, data: '', headers } as unknown as AxiosResponse;
  adapter.mockImplementationOnce((config) =>
    Promise.reject(new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, unauthorizedResponse)),
  );
  const newTokens = { access: createToken('second', 7200), refresh: 's' };
  adapter.mockImplementationOnce(
    async (config) =>
      ({ data: newTokens, status: 200, statusText: '', headers, config }) as unknown as AxiosResponse,
  );
  await client.instance.post('v2/period/', { cycleLength: 28 });
  expect(onUnauthorized).not.toHaveBeenCalled();
  expect(sentRequests.map(({ headers, data }) => [headers.get('Authorization'), data])).toEqual([
    [`Bearer ${newTokens.access}`, '{"cycle_length":28}'],
  ]);
});

test('a client with noTransform sends forms with files and keeps the keys of JSON bodies', async () => {
  const { client, sentRequests } = await createClient({ noTransform: true });
  const files = new FormData();
  files.append('image', 'a');
  await client.instance.post('shop/v1/upload/', files);
  await client.instance.post('shop/graphql/', { categoryId: 1 });
  expect(sentRequests.map(({ data }) => data)).toEqual([files, '{"categoryId":1}']);
});

test('a token refresh that finishes after sign-out does not sign the user in again', async () => {
  const { client, session, onUpdateAuth, sentRequests, adapter } = await createClient();
  session.access = createToken('first', 10);
  jest.mocked(captureSentryException).mockClear();
  adapter.mockImplementationOnce(async (config) => {
    session.access = '';
    return {
      data: { access: createToken('second') },
      status: 200,
      statusText: '',
      headers: {},
      config,
    } as AxiosResponse;
  });
  await expect(client.instance.get('v2/period/')).rejects.toMatchObject({ name: 'CanceledError' });
  expect(onUpdateAuth).not.toHaveBeenCalled();
  expect(sentRequests).toEqual([]);
  expect(captureSentryException).not.toHaveBeenCalled();
});

test('null values are removed from responses unless the request sets keepNullValues', async () => {
  const { client, adapter } = await createClient();
  adapter.mockImplementation(
    async (config) => ({ data: '{"selected_time":null}', status: 200, headers: {}, config }) as AxiosResponse,
  );
  expect((await client.instance.get('v2/period/')).data).toStrictEqual({});
  const { data } = await client.instance.get('v2/period/', { keepNullValues: true });
  expect(data).toStrictEqual({ selectedTime: null });
});

test.each([
  ['get', 'null', undefined],
  ['get', '{"errors":{"fa":"نه"},"results":null}', 'نه'],
  ['get', '{"errors":["نه"],"results":[]}', { errors: ['نه'], results: [] }],
  ['post', '{"errors":[{"message":"نه"}],"id":7}', 'نه'],
  ['post', '{"errors":{},"id":7}', { errors: {}, id: 7 }],
])(
  'the result of a %s request whose response has status 200 and the body %s',
  async (method, data, expectedResult) => {
    await FetchApi.initialize({ env: 'production' });
    const adapter = async (config: InternalAxiosRequestConfig) =>
      ({ data, status: 200, statusText: '', headers: {}, config }) as AxiosResponse;
    const result = FetchApi.instance.request({ url: 'v2/period/', method, adapter }).then(
      (response) => response.data,
      (error) => getErrorMessage(error),
    );
    expect(await result).toEqual(expectedResult);
  },
);
