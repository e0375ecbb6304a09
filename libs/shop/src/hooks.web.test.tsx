import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { act, renderHook, waitFor } from '@testing-library/react';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import * as shop from './all';
import { SaleorFetchApi } from './client';

type Body = { query: string; operationName?: string; variables?: Record<string, unknown> };

const onUnauthorized = jest.fn();
const accessToken = `a.${btoa(JSON.stringify({ exp: 1 }))}.b`;
let sentRequests: InternalAxiosRequestConfig[] = [];
let getResponse: (body: Body) => AxiosError | { data?: unknown; errors?: object[] };

beforeAll(async () => {
  await SaleorFetchApi.initialize({ env: 'production', noTransform: true, onUnauthorized });
  SaleorFetchApi.instance.defaults.adapter = async (config) => {
    sentRequests.push(config);
    const response = getResponse(JSON.parse(config.data));
    if (response instanceof AxiosError) throw Object.assign(response, { config });
    return { data: JSON.stringify(response), status: 200, statusText: '', headers: {}, config } as never;
  };
});

beforeEach(() => {
  sentRequests = [];
  getResponse = () => ({ data: {} });
  Object.assign(SaleorFetchApi, { getAccess: undefined, getRefresh: undefined });
});

const wrapper = QueryClientProvider;
const getOperationName = (text: string) => /(?:query|mutation) (\w+)/.exec(text)?.[1] ?? text;

/** Returns a request's URL, the name in its GraphQL text, its variables, and how long a web server may cache it. */
function describeRequest({ url, data, serverCacheTtl }: InternalAxiosRequestConfig) {
  const { query, variables } = JSON.parse(data) as Body;
  return [url, getOperationName(query), variables, serverCacheTtl];
}

test.each([
  [{ wishListAddProduct: { errors: [{ message: 'نشد.' }, { message: 'هنوز نه.' }] } }, 'نشد.'],
  [{ wishListAddProduct: null }, 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
])('a mutation rejected by the shop fails and shows one toast', async (data, message) => {
  const toasts: string[] = [];
  const unsubscribe = GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));
  getResponse = () => ({ data });
  const { result } = renderHook(shop.useWishListAddProductMutation, { wrapper });
  await act(() => expect(result.current.mutateAsync({ productId: '1' })).rejects.toThrow(message));
  expect(toasts).toEqual([message]);
  unsubscribe();
});

const errors = [{ message: 'فروشگاه در دسترس نیست.' }];
const wishList = { edges: [{ node: { product: { id: '1' } } }] };

test.each([
  ['no data but errors', { product: null, me: null }, errors, 'error', 'error'],
  ['no data and no errors', { product: null, me: null }, undefined, 'success', 'success'],
  ['the requested data and errors', { product: {}, me: { wishList } }, errors, 'success', 'success'],
  ['only other data and errors', { me: { wishList: null } }, errors, 'success', 'error'],
])('queries whose response contains %s', async (_, data, responseErrors, productStatus, listStatus) => {
  getResponse = () => ({ data, errors: responseErrors });
  const { result } = renderHook(
    () => [shop.useProductDetails('1').status, shop.useWishListProductsQuery().status],
    { wrapper },
  );
  await waitFor(() => expect(result.current).toEqual([productStatus, listStatus]));
});

test('queries are cached under their operation name, text and variables', async () => {
  const query = shop.MyOrdersDocument;
  const variables = { status: '' };
  const listKey = 'me.orders';
  const { result } = renderHook(
    () => {
      shop.useGraphqlQuery({ operationName: 'A', query, variables });
      shop.useGraphqlInfiniteQuery({ operationName: 'B', query, variables, listKey });
      shop.useSaleorPrefetchGraphqlQuery({ operationName: 'C', query, variables });
      shop.useSaleorPrefetchGraphqlInfiniteQuery({ operationName: 'D', query, variables, listKey });
      return useQueryClient().queryClient.getQueryCache();
    },
    { wrapper },
  );
  await waitFor(() => expect(result.current.getAll().every(({ state }) => state.data)).toBe(true));
  const keys = result.current.getAll().map(({ queryKey }) => queryKey);
  expect(keys).toEqual(['A', 'B', 'C', 'D'].map((name) => [name, query.toString(), variables]));
});

test('useSellerOrderDetailQuery sends no request without an order code', () => {
  const { result } = renderHook(() => shop.useSellerOrderDetailQuery(''), { wrapper });
  expect(result.current.isFetching).toBe(false);
});

test('useTokenRefreshMutation sends no access token, and a 401 response does not sign the user out', async () => {
  Object.assign(SaleorFetchApi, { getAccess: () => accessToken, getRefresh: () => 'r' });
  getResponse = () =>
    new AxiosError('', 'ERR_BAD_REQUEST', undefined, undefined, { status: 401 } as AxiosResponse);
  const { result } = renderHook(shop.useTokenRefreshMutation, { wrapper });
  await act(() => expect(result.current.mutateAsync({ refreshToken: 'a' })).rejects.toThrow());
  expect(sentRequests.map(({ url, headers }) => [url, headers.get('Authorization')])).toEqual([
    ['shop/graphql/', undefined],
  ]);
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test('useServerProductDetails merges cached product data with current data', async () => {
  getResponse = ({ query }) => {
    const isCached = getOperationName(query).endsWith('Cached');
    return { data: { product: { id: '1', ...(isCached ? { name: 'a' } : { variants: [] }) } } };
  };
  const onSuccess = jest.fn();
  const { result } = renderHook(() => shop.useServerProductDetails('1', true, onSuccess), { wrapper });
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  const { data, isLoading, isError, refetch } = result.current;
  expect([data, isLoading, isError]).toEqual([
    { product: { id: '1', name: 'a', variants: [] } },
    false,
    false,
  ]);
  const variables = { id: '1', channel: 'irr', isRestricted: true };
  const expectedRequests = [
    ['shop/graphql/', 'ProductDetailsCached', variables, 86_400],
    ['shop/graphql/', 'ProductDetailsRealtime', variables, undefined],
  ];
  expect(sentRequests.map(describeRequest)).toEqual(expectedRequests);
  await act(refetch);
  expect(sentRequests.map(describeRequest)).toEqual([...expectedRequests, ...expectedRequests]);
  expect(onSuccess).toHaveBeenCalledTimes(2);
});

test('category trees that fail to load are left out and logged', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const edges = ['1', '2', '3'].map((id) => ({ node: { id } }));
  getResponse = ({ variables }) => {
    if (!variables) return { data: { categories: { edges } } };
    return variables.categoryId === '2'
      ? new AxiosError('lost')
      : { data: { category: variables.categoryId } };
  };
  const { result } = renderHook(() => shop.useServerProductCategoriesAllLevelChildrenMany(true), { wrapper });
  await waitFor(() => expect(result.current.isSuccess).toBe(true));
  const { categories, data } = result.current;
  expect(categories).toEqual(edges);
  expect(data).toEqual([{ data: { category: '1' } }, { data: { category: '3' } }]);
  expect(sentRequests.every(({ serverCacheTtl }) => serverCacheTtl === 172_800)).toBe(true);
  expect(log.mock.calls).toEqual([
    ['useServerProductCategoriesAllLevelChildrenMany: failed to load 1 category(ies)', ['AxiosError']],
  ]);
  log.mockRestore();
});

test('useSaleorPrefetchGraphqlInfiniteQuery loads the next page by cursor', async () => {
  getResponse = ({ variables }) => {
    const isLast = variables?.after === 'b';
    const pageInfo = { hasNextPage: !isLast, endCursor: isLast ? null : 'b' };
    return { data: { products: { pageInfo, edges: [{ node: isLast ? 2 : 1 }] } } };
  };
  const options = { query: shop.ProductsListDocument, listKey: 'products' } as const;
  const { result } = renderHook(() => shop.useSaleorPrefetchGraphqlInfiniteQuery(options), { wrapper });
  await waitFor(() => expect(result.current.data).toEqual([1]));
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.data).toEqual([1, 2]));
  expect(result.current.hasNextPage).toBe(false);
});

/**
 * Starts a real HTTP server and returns the form fields that it receives. A mock couldn't show whether servers can read
 * them.
 */
async function receiveForms(sendForm: (baseUrl: string) => Promise<void>) {
  const NodeResponse = runInThisContext('Response') as typeof Response;
  const parts: [string, string][] = [];
  const server = createServer(async (request, response) => {
    response.setHeader('Access-Control-Allow-Origin', request.headers.origin ?? '*');
    response.setHeader('Access-Control-Allow-Credentials', 'true');
    response.setHeader(
      'Access-Control-Allow-Headers',
      request.headers['access-control-request-headers'] ?? '',
    );
    if (request.method === 'POST') {
      const chunks: Buffer[] = [];
      for await (const chunk of request) chunks.push(chunk);
      const headers = { 'content-type': request.headers['content-type'] ?? '' };
      const form = await new NodeResponse(Buffer.concat(chunks), { headers }).formData();
      for (const [name, value] of form as unknown as Iterable<[string, string | Blob]>)
        parts.push([name, typeof value === 'string' ? value : await value.text()]);
    }
    response.end('{"data":{}}');
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  try {
    await sendForm(`http://127.0.0.1:${(server.address() as AddressInfo).port}/api/`);
  } finally {
    server.close();
  }
  return parts;
}

test('an upload sends the file in a form that a server can read', async () => {
  const { defaults } = SaleorFetchApi.instance;
  const { adapter, baseURL } = defaults;
  const onUploadProgress = jest.fn();
  const { result } = renderHook(() => shop.useBatchBulkCreateMutation('file', onUploadProgress), { wrapper });
  const parts = await receiveForms(async (baseUrl) => {
    Object.assign(defaults, { adapter: 'xhr', baseURL: baseUrl });
    await act(() => result.current.mutateAsync({ file: new Blob(['a;b']) }));
  }).finally(() => Object.assign(defaults, { adapter, baseURL }));
  expect(parts).toEqual([
    ['operations', expect.stringContaining('"variables":{"file":null,"channel":"irr"}')],
    ['map', '{"1":["variables.file"]}'],
    ['1', 'a;b'],
  ]);
  expect(onUploadProgress).toHaveBeenCalled();
});
