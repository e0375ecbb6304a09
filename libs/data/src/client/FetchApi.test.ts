import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { getErrorMessage } from '../errors/errors';
import { captureSentryException } from '../telemetry';
import { FetchApi, FetchApiClass, type FetchApiOptions } from './FetchApi';

jest.mock('../telemetry', () => ({
  ...jest.requireActual('../telemetry'),
  captureSentryException: jest.fn(),
}));

const token = (name: string, seconds = 3600) =>
  `${name}.${btoa(JSON.stringify({ exp: globalThis.Date.now() / 1000 + seconds }))}.signature`;

async function makeClient(options?: FetchApiOptions) {
  const client = new FetchApiClass();
  const session = { access: token('first') };
  const [onUnauthorized, onUpdateAuth] = [jest.fn(), jest.fn()];
  await client.initialize({
    env: 'production',
    getAccess: () => session.access,
    getRefresh: () => 'r',
    onUnauthorized,
    onUpdateAuth,
    ...options,
  });
  const sent: InternalAxiosRequestConfig[] = [];
  const answer = jest.fn(async (config: InternalAxiosRequestConfig) => {
    sent.push(config);
    return { data: '{}', status: 200, statusText: 'OK', headers: {}, config } as AxiosResponse;
  });
  client.instance.defaults.adapter = answer;
  return { client, session, onUnauthorized, onUpdateAuth, sent, answer };
}

test('the token goes to the gateway alone', async () => {
  const { client, session, sent } = await makeClient();
  const origin = client.baseURL.replace('/api/', '');
  const signed = ['v2/period/', '/v2/period/', `${origin}/api/v2/period/`];
  const unsigned = [
    'https://pay.example/x',
    '//pay.example/x',
    '///pay.example/x',
    `${origin}.example/x`,
    `${origin}@pay.example/x`,
  ];
  for (const address of [...signed, ...unsigned]) await client.instance.get(address);
  expect(sent.map(({ headers }) => headers.get('Authorization'))).toEqual([
    ...signed.map(() => `Bearer ${session.access}`),
    ...unsigned.map(() => undefined),
  ]);
});

test('no two reads from the gateway are equal, or Safari would answer the second with the first', async () => {
  const { client, sent } = await makeClient();
  for (const address of ['v2/period/', 'v2/period/', 'https://pay.example/x', 'https://pay.example/x'])
    await client.instance.get(address);
  const [first, second, ...others] = sent.map(({ headers }) => headers.get('read-number'));
  expect(first).toBeTruthy();
  expect(second).not.toBe(first);
  // Others would have to allow it.
  expect(others).toEqual([undefined, undefined]);
});

test('a refusal ends the session, unless its token has been replaced since', async () => {
  const { client, session, onUnauthorized, answer } = await makeClient();
  const refuse = (config: InternalAxiosRequestConfig) =>
    Promise.reject(
      new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, { status: 401, data: '' } as AxiosResponse),
    );
  answer.mockImplementationOnce((config) => {
    session.access = token('second');
    return refuse(config);
  });
  await expect(client.instance.get('v2/period/')).rejects.toThrow();
  expect(onUnauthorized).not.toHaveBeenCalled();

  answer.mockImplementationOnce(refuse);
  await expect(client.instance.get('v2/period/')).rejects.toThrow();
  expect(onUnauthorized).toHaveBeenCalledTimes(1);

  // She has signed out while it was on its way.
  answer.mockImplementationOnce((config) => {
    session.access = '';
    return refuse(config);
  });
  await expect(client.instance.get('v2/period/')).rejects.toThrow();
  expect(onUnauthorized).toHaveBeenCalledTimes(1);
});

test('a damaged token is renewed as an old one is', async () => {
  const { client, session, onUpdateAuth, sent, answer } = await makeClient();
  session.access = 'damaged';
  const pair = { access: token('second'), refresh: 's' };
  answer.mockImplementationOnce(
    async (config) => ({ data: pair, status: 200, statusText: '', headers: {}, config }) as AxiosResponse,
  );
  await client.instance.get('v2/period/');
  expect(onUpdateAuth).toHaveBeenCalledWith(pair);
  expect(sent[0]?.headers.get('Authorization')).toBe(`Bearer ${pair.access}`);
});

test("the server's clock says when a token has expired, not the phone's", async () => {
  const { client, onUpdateAuth, answer } = await makeClient();
  const pair = { access: token('second', 7200), refresh: 's' };
  const tellTime = (ahead: number, data: unknown) =>
    answer.mockImplementationOnce(async (config) => {
      const date = new globalThis.Date(globalThis.Date.now() + ahead * 1000).toUTCString();
      return { data, status: 200, statusText: '', headers: { date }, config } as unknown as AxiosResponse;
    });
  tellTime(0, {});
  await client.instance.get('v2/period/');
  expect(onUpdateAuth).not.toHaveBeenCalled();

  // The phone is an hour slow.
  tellTime(3600, {});
  await client.instance.get('v2/period/');
  tellTime(3600, pair);
  tellTime(0, {});
  await client.instance.get('v2/period/');
  expect(onUpdateAuth).toHaveBeenCalledWith(pair);
});

test('a slow phone that learns by a refusal that its token had run out renews it and asks again', async () => {
  const { client, session, onUnauthorized, onUpdateAuth, sent, answer } = await makeClient();
  onUpdateAuth.mockImplementation((pair) => Object.assign(session, pair));
  const headers = { date: new globalThis.Date(globalThis.Date.now() + 3_600_000).toUTCString() };
  const refusal = { status: 401, data: '', headers } as unknown as AxiosResponse;
  answer.mockImplementationOnce((config) =>
    Promise.reject(new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, refusal)),
  );
  const pair = { access: token('second', 7200), refresh: 's' };
  answer.mockImplementationOnce(
    async (config) =>
      ({ data: pair, status: 200, statusText: '', headers, config }) as unknown as AxiosResponse,
  );
  await client.instance.post('v2/period/', { cycleLength: 28 });
  expect(onUnauthorized).not.toHaveBeenCalled();
  expect(sent.map(({ headers, data }) => [headers.get('Authorization'), data])).toEqual([
    [`Bearer ${pair.access}`, '{"cycle_length":28}'],
  ]);
});

test('a client that leaves bodies as they are sends files', async () => {
  const { client, sent } = await makeClient({ noTransform: true });
  const files = new FormData();
  files.append('image', 'a');
  await client.instance.post('shop/v1/upload/', files);
  await client.instance.post('shop/graphql/', { categoryId: 1 });
  expect(sent.map(({ data }) => data)).toEqual([files, '{"categoryId":1}']);
});

test('a renewal that ends after the sign-out signs nobody in', async () => {
  const { client, session, onUpdateAuth, sent, answer } = await makeClient();
  session.access = token('first', 10);
  jest.mocked(captureSentryException).mockClear();
  answer.mockImplementationOnce(async (config) => {
    session.access = '';
    return {
      data: { access: token('second') },
      status: 200,
      statusText: '',
      headers: {},
      config,
    } as AxiosResponse;
  });
  await expect(client.instance.get('v2/period/')).rejects.toMatchObject({ name: 'CanceledError' });
  expect(onUpdateAuth).not.toHaveBeenCalled();
  expect(sent).toEqual([]);
  expect(captureSentryException).not.toHaveBeenCalled();
});

test('null arrives as left out, except where the request keeps it', async () => {
  const { client, answer } = await makeClient();
  answer.mockImplementation(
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
])('a %s that is answered with 200 and %s', async (method, data, read) => {
  await FetchApi.initialize({ env: 'production' });
  const adapter = async (config: InternalAxiosRequestConfig) =>
    ({ data, status: 200, statusText: '', headers: {}, config }) as AxiosResponse;
  const answer = FetchApi.instance.request({ url: 'v2/period/', method, adapter }).then(
    (reply) => reply.data,
    (failure) => getErrorMessage(failure),
  );
  expect(await answer).toEqual(read);
});
