import { AxiosHeaders, type InternalAxiosRequestConfig } from 'axios';
import { sendThroughCache } from './serverCache';

test('a reply is kept for its user, language and parameters, unless it lists errors', async () => {
  const kept = new Map();
  const cache = {
    get: async (key: string) => kept.get(key),
    set: async (key: string, entry: object, seconds: number) => kept.set(key, { ...entry, seconds }),
  };
  let body = '{}';
  const send = jest.fn(async (config) => ({
    data: body,
    status: 200,
    statusText: 'OK',
    headers: {},
    config,
  }));
  const ask = async (serverCacheTtl?: number, Authorization = 'Bearer a') => {
    const headers = new AxiosHeaders({ Authorization, Language: 'fa' });
    const request = { method: 'get', url: 'https://gateway/api/v2/period/', params: { page: 1 }, headers };
    return sendThroughCache(cache, send)({ ...request, serverCacheTtl } as InternalAxiosRequestConfig);
  };

  expect((await ask(60)).headers).toEqual({});
  expect((await ask(60)).headers).toEqual({ 'x-cache': 'HIT' });
  expect([...kept.keys()]).toEqual([
    'GET:https://gateway/api/v2/period/?page=1:auth=1fa71e9985cd34c3e5a35a5f6a862e5f:lang=fa',
  ]);
  await ask(60, 'Bearer b');
  await ask();
  await ask(0);
  expect(send).toHaveBeenCalledTimes(4);

  body = '{"data":null,"errors":[{}]}';
  for (const _ of [1, 2]) expect((await ask(60, 'Bearer c')).headers).toEqual({});
});
