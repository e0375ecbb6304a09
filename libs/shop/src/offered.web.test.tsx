import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { runInThisContext } from 'node:vm';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { act, renderHook, waitFor } from '@testing-library/react';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import * as shop from './all';
import { SaleorFetchApi } from './client';
import { OrderDirection, OrderSortField } from './documents';

// No screen of the app calls these: they are there for the other programs that share this library.
const hooks: Record<string, unknown> = shop;

type Body = { query: string; operationName?: string; variables?: Record<string, unknown> };

const onUnauthorized = jest.fn();
const access = `a.${btoa(JSON.stringify({ exp: 1 }))}.b`;
let sent: InternalAxiosRequestConfig[] = [];
let answer: (body: Body) => unknown = () => ({});

beforeAll(async () => {
  await SaleorFetchApi.initialize({ env: 'production', noTransform: true, onUnauthorized });
  SaleorFetchApi.instance.defaults.adapter = async (config) => {
    sent.push(config);
    const data = answer(JSON.parse(config.data));
    if (data instanceof AxiosError) throw Object.assign(data, { config });
    return { data: JSON.stringify({ data }), status: 200, statusText: '', headers: {}, config } as never;
  };
});

beforeEach(() => {
  sent = [];
  answer = () => ({});
});

function open(name: string, args: unknown[]) {
  const hook = hooks[name] as (...args: unknown[]) => Record<string, unknown>;
  return renderHook(() => ({ hook: hook(...args), cache: useQueryClient().queryClient }), {
    wrapper: QueryClientProvider,
  }).result;
}

async function write(name: string, args: unknown[], variables: object) {
  const result = open(name, args);
  await act(() => (result.current.hook.mutateAsync as (variables: object) => Promise<unknown>)(variables));
}

const nameIn = (text: string) => /(?:query|mutation) (\w+)/.exec(text)?.[1] ?? text;

/** A request as it left the client: method and path, document, the name sent, variables. */
function describeRequest({ method, url, data }: InternalAxiosRequestConfig) {
  const { query, operationName, variables } = JSON.parse(data) as Body;
  return [`${method} ${url}`, nameIn(query), operationName, variables];
}

const channel = 'irr';
const shown = { channel, isRestricted: true };
const page = { first: 40, after: '' };
const few = { after: '', first: 10 };
const order = { direction: OrderDirection.Desc, field: 'RATING' };
const sortBy = { direction: OrderDirection.Asc, field: OrderSortField.Number };
const filter = { search: 'a' };

/** The hook, what it is called with, the document, the variables on the wire, those in the key, the name sent. */
type Read = [string, unknown[], string, object?, object?, string?];

test.each<Read>([
  [
    'useSellerOrdersQuery',
    [filter, sortBy],
    'SellerOrderList',
    { ...few, filter, sortBy },
    { filter, sortBy, first: 10 },
  ],
  [
    'useSellerOrderDetailQuery',
    ['1'],
    'OrderDetailByCode',
    { code: '1' },
    { code: '1' },
    'OrderDetailByCode',
  ],
  [
    'useSellerProductsQuery',
    [{ search: 'a' }],
    'SellerProductsList',
    { ...few, channel, search: 'a' },
    { channel, first: 10, search: 'a' },
  ],
  [
    'useSellerProductDetails',
    ['1'],
    'SellerProductDetails',
    { id: '1', channel },
    { id: '1', channel },
    'SellerProductDetails',
  ],
  ['useWarehouseListQuery', [], 'Warehouses', few, { first: 10 }],
  ['useSellerProfileQuery', [], 'SellerProfile'],
  [
    'useGetCheckoutServerQuery',
    [true, 1],
    'GetCheckout',
    { checkoutId: '1' },
    { checkoutId: '1' },
    'GetCheckout',
  ],
  [
    'useServerCategoryProductsQuery',
    ['1', 'a', order],
    'PLPCategory',
    { ...few, categoryId: '1', categorySlug: 'a', order, ...shown },
    { categoryId: '1', categorySlug: 'a', order, first: 10, ...shown },
  ],
  [
    'useServerCollectionProductsQuery',
    ['a', order],
    'PLPCollection',
    { ...page, order, slug: 'a', ...shown },
    { order, slug: 'a', ...shown },
  ],
  [
    'useServerBrandProductsQuery',
    ['1', 'a', order],
    'PLPBrandBySlug',
    { ...page, brandId: '1', brandSlug: 'a', order, ...shown },
    { brandId: '1', brandSlug: 'a', order, ...shown },
  ],
  [
    'useServerBrandProductsQuery',
    ['1'],
    'PLPBrand',
    { ...page, brandId: '1', ...shown },
    { brandId: '1', ...shown },
  ],
  [
    'useServerProductSubCategoriesQuery',
    ['1', 'a'],
    'ProductsCategoryChildrenParents',
    { categoryId: '1', categorySlug: 'a' },
    { categoryId: '1', categorySlug: 'a' },
  ],
  [
    'useServerProductCategoriesAllLevelChildren',
    ['1'],
    'ProductsCategoryAllLevelChildren',
    { categoryId: '1' },
    { categoryId: '1' },
  ],
  ['useServerProductCategoriesQuery', [], 'ProductCategories'],
])('%s asks with %j', async (...[name, args, document, variables, kept, operationName]: Read) => {
  const result = open(name, args);
  await waitFor(() => expect(result.current.hook.isSuccess).toBe(true));
  expect(sent.map(describeRequest)).toEqual([['post shop/graphql/', document, operationName, variables]]);
  const entries = result.current.cache.getQueryCache().getAll();
  expect(
    entries.map(({ queryKey: [name, text, variables] }) => [name, nameIn(String(text)), variables]),
  ).toEqual([[operationName, document, kept]]);
});

const note = { message: 'a' };

/** The hook, what it is called with, the document, what the caller sends, the name sent. */
type Write = [string, unknown[], string, object, string?];

test.each<Write>([
  [
    'useSellerOrderWeightSizeUpdateMutation',
    [],
    'OrderWeightSizeUpdate',
    { id: '1', input: [{ size: '2' }] },
    'OrderWeightSizeUpdate',
  ],
  [
    'useSellerOrderShipmentStatusBulkUpdate',
    [],
    'OrderShipmentStatusBulkUpdate',
    { ids: ['1'], shipmentStatus: 'STARTED' },
    'OrderShipmentStatusBulkUpdate',
  ],
  [
    'useSellerOrderFulfillmentReturnProductsMutation',
    [],
    'OrderFulfillmentReturnProducts',
    { orderId: '1', refund: true },
    'OrderFulfillmentReturnProducts',
  ],
  ['useOrderCancelMutation', ['1'], 'OrderCancel', { id: '2' }],
  [
    'useFulfillmentCancelMutation',
    [],
    'OrderFulfillmentCancel',
    { id: '1', warehouseId: '2' },
    'OrderFulfillmentCancel',
  ],
  ['useOrderAddNoteMutation', [], 'OrderNoteAdd', { orderId: '1', ...note }, 'OrderNoteAdd'],
  ['useOrderUpdateNoteMutation', [], 'OrderNoteUpdate', { note: '1', ...note }, 'OrderNoteUpdate'],
  ['useSellerSendToSnappBoxMutation', [], 'SendOrderToSnappBox', { ids: ['1'] }, 'SendOrderToSnappBox'],
  ['useExportPodroMutation', [], 'ExportPodro', {}, 'ExportPodro'],
  ['useLoginMutation', [], 'loginWithoutDetails', { email: 'a', password: 'b' }],
  ['useTokenRefreshMutation', [], 'tokenRefresh', { refreshToken: 'a' }],
])('%s sends what it is given', async (...[name, args, document, variables, operationName]: Write) => {
  await write(name, args, variables);
  expect(sent.map(describeRequest)).toEqual([
    ['post shop/graphql/', document, operationName, { ...variables, channel }],
  ]);
});

test('an order is cancelled by the id of the hook when the call has none', async () => {
  await write('useOrderCancelMutation', ['1'], {});
  expect(sent.map((request) => describeRequest(request)[3])).toEqual([{ id: '1', channel }]);
});

test('without a code no order is asked for', () => {
  const result = open('useSellerOrderDetailQuery', ['']);
  expect(result.current.hook.isFetching).toBe(false);
});

test('an invalidation reaches the lists of every filter and order, and one order alone', async () => {
  const result = renderHook(
    () => ({
      lists: [shop.useSellerOrdersQuery(), shop.useSellerOrdersQuery(filter, sortBy)],
      orders: [shop.useSellerOrderDetailQuery('1'), shop.useSellerOrderDetailQuery('2')],
      allLists: shop.useInvalidateSellerOrders(),
      order: shop.useInvalidateSellerOrderDetail('2'),
    }),
    { wrapper: QueryClientProvider },
  ).result;
  await waitFor(() => expect(result.current.orders[1]?.isSuccess).toBe(true));
  sent = [];
  await act(() => result.current.allLists.invalidate());
  await act(() => result.current.order.invalidate());
  expect(sent.map((request) => describeRequest(request)[3])).toEqual([
    few,
    { ...few, filter, sortBy },
    { code: '2' },
  ]);
});

test('a token of the shop is renewed while the session has run out, and a refusal signs nobody out', async () => {
  Object.assign(SaleorFetchApi, { getAccess: () => access, getRefresh: () => 'r' });
  answer = () =>
    new AxiosError('', 'ERR_BAD_REQUEST', undefined, undefined, { status: 401 } as AxiosResponse);
  await expect(write('useTokenRefreshMutation', [], { refreshToken: 'a' })).rejects.toThrow();
  Object.assign(SaleorFetchApi, { getAccess: undefined, getRefresh: undefined });
  expect(sent.map(({ url, headers }) => [url, headers.get('Authorization')])).toEqual([
    ['shop/graphql/', undefined],
  ]);
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test('a product for a web server is put together of what changes seldom and what is true now', async () => {
  answer = ({ query }) => ({
    product: nameIn(query).endsWith('Cached') ? { id: '1', name: 'a' } : { id: '1', variants: [] },
  });
  const result = open('useServerProductDetails', ['1']);
  await waitFor(() => expect(result.current.hook.isSuccess).toBe(true));
  expect(result.current.hook.data).toEqual({ product: { id: '1', name: 'a', variants: [] } });
  const variables = { id: '1', ...shown };
  expect(sent.map((request) => [...describeRequest(request), request.serverCacheTtl])).toEqual([
    ['post shop/graphql/', 'ProductDetailsCached', undefined, variables, 86_400],
    ['post shop/graphql/', 'ProductDetailsRealtime', undefined, variables, undefined],
  ]);
});

test('of all trees of categories those that fail are left out and told of', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const edges = ['1', '2', '3'].map((id) => ({ node: { id } }));
  answer = ({ variables }) => {
    if (!variables) return { categories: { edges } };
    return variables.categoryId === '2' ? new AxiosError('lost') : { category: variables.categoryId };
  };
  const result = open('useServerProductCategoriesAllLevelChildrenMany', []);
  await waitFor(() => expect(result.current.hook.isSuccess).toBe(true));
  expect(result.current.hook).toMatchObject({
    categories: edges,
    data: [{ data: { category: '1' } }, { data: { category: '3' } }],
  });
  expect(sent.every(({ serverCacheTtl }) => serverCacheTtl === 172_800)).toBe(true);
  expect(log.mock.calls).toEqual([
    ['useServerProductCategoriesAllLevelChildrenMany: failed to load 1 category(ies)', ['AxiosError']],
  ]);
  log.mockRestore();
});

test('a list for a web server goes on by cursor', async () => {
  answer = ({ variables }) => {
    const isLast = variables?.after === 'b';
    const pageInfo = { hasNextPage: !isLast, endCursor: isLast ? null : 'b' };
    return { products: { pageInfo, edges: [{ node: isLast ? 2 : 1 }] } };
  };
  const result = open('useSaleorPrefetchGraphqlInfiniteQuery', [{ query: 'query Any', listKey: 'products' }]);
  await waitFor(() => expect(result.current.hook.data).toEqual([1]));
  await act(() => (result.current.hook.fetchNextPage as () => Promise<unknown>)());
  await waitFor(() => expect(result.current.hook.data).toEqual([1, 2]));
  expect(result.current.hook.hasNextPage).toBe(false);
});

/** A server that reads forms as any other does, and answers with the parts it has found. */
async function readForms(sendTo: (address: string) => Promise<void>) {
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
    await sendTo(`http://127.0.0.1:${(server.address() as AddressInfo).port}/api/`);
  } finally {
    server.close();
  }
  return parts;
}

test.each([
  ['useOrderShippingBulkUpdateMutation', 'ImportOrderShippingPrice', undefined],
  ['useBatchBulkCreateMutation', 'BatchBulkCreate', 'BatchBulkCreate'],
  ['useInventoryBulkUpdateMutation', 'InventoryBulkUpdate', undefined],
])('%s sends a file that a server can read', async (name, document, operationName) => {
  const { defaults } = SaleorFetchApi.instance;
  const { adapter, baseURL } = defaults;
  const onUploadProgress = jest.fn();
  const parts = await readForms(async (address) => {
    Object.assign(defaults, { adapter: 'xhr', baseURL: address });
    await write(name, ['file', onUploadProgress], { file: new Blob(['a;b']) });
  }).finally(() => Object.assign(defaults, { adapter, baseURL }));
  expect(parts.map(([part]) => part)).toEqual(['operations', 'map', '1']);
  const [operations, map, file] = parts.map(([, content]) => content);
  const { query, ...rest } = JSON.parse(operations ?? '');
  expect([nameIn(query), rest]).toEqual([
    document,
    { ...(operationName && { operationName }), variables: { file: null, channel } },
  ]);
  expect([map, file]).toEqual(['{"1":["variables.file"]}', 'a;b']);
  expect(onUploadProgress).toHaveBeenCalled();
});
