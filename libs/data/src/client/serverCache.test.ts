import { AxiosHeaders, type InternalAxiosRequestConfig } from 'axios';
import { createCachingAdapter } from './serverCache';

test('a response is cached per user, language and parameters, unless it contains errors', async () => {
  const storedResponses = new Map();
  const cache = {
    get: async (key: string) => storedResponses.get(key),
    set: async (key: string, response: object, ttlSeconds: number) =>
      storedResponses.set(key, { ...response, ttlSeconds }),
  };
  let body = '{}';
  const send = jest.fn(async (config) => ({
    data: body,
    status: 200,
    statusText: 'OK',
    headers: {},
    config,
  }));
  const sendRequest = async (serverCacheTtl?: number, Authorization = 'Bearer a') => {
    const headers = new AxiosHeaders({ Authorization, Language: 'fa' });
    const request = { method: 'get', url: 'https://gateway/api/v2/period/', params: { page: 1 }, headers };
    return createCachingAdapter(cache, send)({ ...request, serverCacheTtl } as InternalAxiosRequestConfig);
  };

  expect((await sendRequest(60)).headers).toEqual({});
  expect((await sendRequest(60)).headers).toEqual({ 'x-cache': 'HIT' });
  expect([...storedResponses.keys()]).toEqual([
    'GET:https://gateway/api/v2/period/?page=1:auth=1fa71e9985cd34c3e5a35a5f6a862e5f:lang=fa',
  ]);
  await sendRequest(60, 'Bearer b');
  await sendRequest();
  await sendRequest(0);
  expect(send).toHaveBeenCalledTimes(4);

  body = '{"data":null,"errors":[{}]}';
  for (const _ of [1, 2]) expect((await sendRequest(60, 'Bearer c')).headers).toEqual({});
});
