/*
 * Replaces the HTTP adapter with a mock, so the config that comes out of the request interceptors
 * can be checked without a network.
 */
import { SaleorFetchApi } from './client';

test('requests to the shop server include its cookies', async () => {
  await SaleorFetchApi.initialize({ env: 'production', noTransform: true });
  const adapter = jest.fn(async (config) => ({
    data: '',
    status: 200,
    statusText: 'OK',
    headers: {},
    config,
  }));
  SaleorFetchApi.instance.defaults.adapter = adapter;
  await SaleorFetchApi.instance.post('shop/graphql/', {});
  expect(adapter).toHaveBeenCalledWith(expect.objectContaining({ withCredentials: true }));
});
