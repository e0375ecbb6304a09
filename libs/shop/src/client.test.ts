import { SaleorFetchApi } from './client';

test('the shop knows her by its cookies too', async () => {
  await SaleorFetchApi.initialize({ env: 'production', noTransform: true });
  const answer = jest.fn(async (config) => ({
    data: '',
    status: 200,
    statusText: 'OK',
    headers: {},
    config,
  }));
  SaleorFetchApi.instance.defaults.adapter = answer;
  await SaleorFetchApi.instance.post('shop/graphql/', {});
  expect(answer).toHaveBeenCalledWith(expect.objectContaining({ withCredentials: true }));
});
