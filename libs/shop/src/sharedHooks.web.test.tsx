/*
 * Checks the requests, cache keys and results of the shared hooks by rendering them by name. An
 * adapter that replaces the network records requests in `sentRequests` and answers with whatever
 * `getResponseData` returns, and both are reset before each test. Tables of cases cover the simple
 * queries and mutations, and separate tests cover merging, invalidation, failures and paging. The
 * upload tests swap the adapter for real requests to a local server.
 */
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

// Only other programs use these hooks, such as the sellers' panel. So no test of the app's own pages covers them.
const hooks: Record<string, unknown> = shop;

type Body = { query: string; operationName?: string; variables?: Record<string, unknown> };

const onUnauthorized = jest.fn();
/**
 * Has the three parts of a JSON Web Token. `exp` is in seconds since 1970, so this token has long
 * expired.
 */
const accessToken = `a.${btoa(JSON.stringify({ exp: 1 }))}.b`;
let sentRequests: InternalAxiosRequestConfig[] = [];
let getResponseData: (body: Body) => unknown = () => ({});

beforeAll(async () => {
  await SaleorFetchApi.initialize({ env: 'production', noTransform: true, onUnauthorized });
  // Set after `initialize`, so that it replaces the adapter of the instance that the hooks use.
  SaleorFetchApi.instance.defaults.adapter = async (config) => {
    // Recorded before the answer is chosen, so requests that fail are counted too.
    sentRequests.push(config);
    const data = getResponseData(JSON.parse(config.data));
    // A test makes a request fail by returning an `AxiosError`. The error gets its `config` here,
    // because the test can't know it beforehand.
    if (data instanceof AxiosError) throw Object.assign(data, { config });
    // The body is text, as it would arrive from a network. The result is wrapped in another
    // `data`, as in GraphQL responses.
    return { data: JSON.stringify({ data }), status: 200, statusText: '', headers: {}, config } as never;
  };
});

beforeEach(() => {
  sentRequests = [];
  getResponseData = () => ({});
});

/**
 * `cache` comes from the same provider as the hook, so tests can inspect the entries that the hook
 * has created. The returned `result.current` changes with each render, so read it again after
 * waiting.
 */
function renderSharedHook(name: string, args: unknown[]) {
  const hook = hooks[name] as (...args: unknown[]) => Record<string, unknown>;
  return renderHook(() => ({ hook: hook(...args), cache: useQueryClient().queryClient }), {
    wrapper: QueryClientProvider,
  }).result;
}

async function runMutation(name: string, args: unknown[], variables: object) {
  const result = renderSharedHook(name, args);
  // `mutateAsync` rejects if the request fails, so that a test can expect the error. `act` applies
  // the resulting state updates before the test goes on.
  await act(() => (result.current.hook.mutateAsync as (variables: object) => Promise<unknown>)(variables));
}

/**
 * Gives 'OrderCancel' for a text that starts with 'mutation OrderCancel'. Text without a name is
 * returned whole, which makes a failed comparison readable.
 */
const getOperationName = (text: string) => /(?:query|mutation) (\w+)/.exec(text)?.[1] ?? text;

/** Returns a request's method and path, the name in its GraphQL text, its `operationName` and its variables. */
function describeRequest({ method, url, data }: InternalAxiosRequestConfig) {
  const { query, operationName, variables } = JSON.parse(data) as Body;
  // The name in the text and `operationName` are separate entries, because many hooks send no
  // `operationName` and the tests must show the difference.
  return [`${method} ${url}`, getOperationName(query), operationName, variables];
}

/**
 * Written out instead of imported, so the tests notice if the default channel changes.
 */
const channel = 'irr';
const channelVariables = { channel, isRestricted: true };
/**
 * The page size that is sent if a hook sets no `first`, as for collections and brands.
 */
const firstPage = { first: 40, after: '' };
/**
 * The page size that the sellers' lists and the category list set themselves.
 */
const firstSmallPage = { after: '', first: 10 };
const order = { direction: OrderDirection.Desc, field: 'RATING' };
const sortBy = { direction: OrderDirection.Asc, field: OrderSortField.Number };
const filter = { search: 'a' };

/**
 * For paged lists the two sets of variables differ: the request contains `after`, and the key
 * doesn't. The key also lacks `first` if the hook doesn't set it.
 */
type QueryCase = [
  hookName: string,
  hookArguments: unknown[],
  queryName: string,
  sentVariables?: object,
  variablesInQueryKey?: object,
  operationName?: string,
];

// The brand hook appears twice, because it chooses another document if there is no slug. The
// checkout row passes the number 1 and expects the string '1'. Omitted arguments are undefined,
// which JSON drops and `toEqual` ignores.
test.each<QueryCase>([
  [
    'useSellerOrdersQuery',
    [filter, sortBy],
    'SellerOrderList',
    { ...firstSmallPage, filter, sortBy },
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
    { ...firstSmallPage, channel, search: 'a' },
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
  ['useWarehouseListQuery', [], 'Warehouses', firstSmallPage, { first: 10 }],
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
    { ...firstSmallPage, categoryId: '1', categorySlug: 'a', order, ...channelVariables },
    { categoryId: '1', categorySlug: 'a', order, first: 10, ...channelVariables },
  ],
  [
    'useServerCollectionProductsQuery',
    ['a', order],
    'PLPCollection',
    { ...firstPage, order, slug: 'a', ...channelVariables },
    { order, slug: 'a', ...channelVariables },
  ],
  [
    'useServerBrandProductsQuery',
    ['1', 'a', order],
    'PLPBrandBySlug',
    { ...firstPage, brandId: '1', brandSlug: 'a', order, ...channelVariables },
    { brandId: '1', brandSlug: 'a', order, ...channelVariables },
  ],
  [
    'useServerBrandProductsQuery',
    ['1'],
    'PLPBrand',
    { ...firstPage, brandId: '1', ...channelVariables },
    { brandId: '1', ...channelVariables },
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
])(
  '%s with the arguments %j sends the right query and caches its result',
  async (...[name, args, document, variables, cachedVariables, operationName]: QueryCase) => {
    const result = renderSharedHook(name, args);
    await waitFor(() => expect(result.current.hook.isSuccess).toBe(true));
    // Compares the whole list, so a second request would fail the test as well.
    expect(sentRequests.map(describeRequest)).toEqual([
      ['post shop/graphql/', document, operationName, variables],
    ]);
    // Also shows that the hook creates exactly one cache entry, whose key has the form that the
    // invalidation hooks rely on.
    const entries = result.current.cache.getQueryCache().getAll();
    expect(
      entries.map(({ queryKey: [name, text, variables] }) => [
        name,
        getOperationName(String(text)),
        variables,
      ]),
    ).toEqual([[operationName, document, cachedVariables]]);
  },
);

const note = { message: 'a' };

/**
 * `variables` are what the test passes to `mutateAsync`. The request is expected to contain the
 * channel in addition.
 */
type MutationCase = [
  hookName: string,
  hookArguments: unknown[],
  mutationName: string,
  variables: object,
  operationName?: string,
];

// The row for `useOrderCancelMutation` creates the hook with '1' but passes '2', and so shows that
// the id given to the mutation wins.
test.each<MutationCase>([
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
])('%s sends its variables', async (...[name, args, document, variables, operationName]: MutationCase) => {
  await runMutation(name, args, variables);
  // No row passes a channel, so its presence shows that it was added on the way to the server.
  expect(sentRequests.map(describeRequest)).toEqual([
    ['post shop/graphql/', document, operationName, { ...variables, channel }],
  ]);
});

test('useOrderCancelMutation uses the id of the hook if mutate gets none', async () => {
  // The empty object leaves the id to `defaultVariables`.
  await runMutation('useOrderCancelMutation', ['1'], {});
  expect(sentRequests.map((request) => describeRequest(request)[3])).toEqual([{ id: '1', channel }]);
});

test('useSellerOrderDetailQuery sends no request without an order code', () => {
  const result = renderSharedHook('useSellerOrderDetailQuery', ['']);
  // Needs no waiting: an enabled query would already be fetching after the first render.
  expect(result.current.hook.isFetching).toBe(false);
});

test('the invalidation hooks refetch all order lists, but only one order', async () => {
  // The four queries must be mounted together with the invalidation hooks, because invalidating
  // refetches only queries that are in use.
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
  // Drops the requests of the first load, so that the list contains only refetches.
  sentRequests = [];
  await act(() => result.current.allLists.invalidate());
  await act(() => result.current.order.invalidate());
  // Two lists and order '2' are expected. The details of order '1' are missing because their key
  // contains another code.
  expect(sentRequests.map((request) => describeRequest(request)[3])).toEqual([
    firstSmallPage,
    { ...firstSmallPage, filter, sortBy },
    { code: '2' },
  ]);
});

test('useTokenRefreshMutation sends no access token, and a 401 response does not sign the user out', async () => {
  // Gives the client tokens that it could send. Without them, a missing header would prove
  // nothing.
  Object.assign(SaleorFetchApi, { getAccess: () => accessToken, getRefresh: () => 'r' });
  getResponseData = () =>
    new AxiosError('', 'ERR_BAD_REQUEST', undefined, undefined, { status: 401 } as AxiosResponse);
  await expect(runMutation('useTokenRefreshMutation', [], { refreshToken: 'a' })).rejects.toThrow();
  // The client is shared by the tests, so the token functions are removed before the remaining
  // checks.
  Object.assign(SaleorFetchApi, { getAccess: undefined, getRefresh: undefined });
  // A single entry also shows that the 401 response caused neither a token refresh nor a second
  // attempt.
  expect(sentRequests.map(({ url, headers }) => [url, headers.get('Authorization')])).toEqual([
    ['shop/graphql/', undefined],
  ]);
  expect(onUnauthorized).not.toHaveBeenCalled();
});

test('useServerProductDetails merges cached product data with current data', async () => {
  // Both queries ask for the same product, so the end of the query name decides which part to
  // return.
  getResponseData = ({ query }) => ({
    product: getOperationName(query).endsWith('Cached') ? { id: '1', name: 'a' } : { id: '1', variants: [] },
  });
  const result = renderSharedHook('useServerProductDetails', ['1']);
  await waitFor(() => expect(result.current.hook.isSuccess).toBe(true));
  expect(result.current.hook.data).toEqual({ product: { id: '1', name: 'a', variants: [] } });
  const variables = { id: '1', ...channelVariables };
  // The cached part is requested first, in the order of the hooks. Only that request may carry a
  // cache lifetime, because stock and prices must be current.
  expect(sentRequests.map((request) => [...describeRequest(request), request.serverCacheTtl])).toEqual([
    ['post shop/graphql/', 'ProductDetailsCached', undefined, variables, 86_400],
    ['post shop/graphql/', 'ProductDetailsRealtime', undefined, variables, undefined],
  ]);
});

test('category trees that fail to load are left out and logged', async () => {
  // Keeps the expected message out of the test output and records it for the check below.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {});
  const edges = ['1', '2', '3'].map((id) => ({ node: { id } }));
  getResponseData = ({ variables }) => {
    // The request for the top level is the one without variables. The others ask for the tree of
    // one category.
    if (!variables) return { categories: { edges } };
    return variables.categoryId === '2' ? new AxiosError('lost') : { category: variables.categoryId };
  };
  const result = renderSharedHook('useServerProductCategoriesAllLevelChildrenMany', []);
  await waitFor(() => expect(result.current.hook.isSuccess).toBe(true));
  // Category '2' stays in `categories` although its tree is missing from `data`. The query still
  // counts as successful.
  expect(result.current.hook).toMatchObject({
    categories: edges,
    data: [{ data: { category: '1' } }, { data: { category: '3' } }],
  });
  // Covers four requests: one for the top level and one for each of the three categories,
  // including the failed one.
  expect(sentRequests.every(({ serverCacheTtl }) => serverCacheTtl === 172_800)).toBe(true);
  // Compares the complete arguments, so the test fails if an error object gets into the log.
  expect(log.mock.calls).toEqual([
    ['useServerProductCategoriesAllLevelChildrenMany: failed to load 1 category(ies)', ['AxiosError']],
  ]);
  log.mockRestore();
});

test('useSaleorPrefetchGraphqlInfiniteQuery loads the next page by cursor', async () => {
  // The first request has an empty cursor and gets item 1 with the cursor 'b'. The request after
  // 'b' gets item 2 and the end of the list.
  getResponseData = ({ variables }) => {
    const isLast = variables?.after === 'b';
    const pageInfo = { hasNextPage: !isLast, endCursor: isLast ? null : 'b' };
    return { products: { pageInfo, edges: [{ node: isLast ? 2 : 1 }] } };
  };
  const result = renderSharedHook('useSaleorPrefetchGraphqlInfiniteQuery', [
    { query: 'query Any', listKey: 'products' },
  ]);
  await waitFor(() => expect(result.current.hook.data).toEqual([1]));
  await act(() => (result.current.hook.fetchNextPage as () => Promise<unknown>)());
  // The second page is appended to the first instead of replacing it.
  await waitFor(() => expect(result.current.hook.data).toEqual([1, 2]));
  expect(result.current.hook.hasNextPage).toBe(false);
});

/**
 * Starts a real HTTP server and returns the form fields that it receives. A mock couldn't show whether servers can read
 * them.
 */
async function receiveForms(sendForm: (baseUrl: string) => Promise<void>) {
  // Runs in Node's main context, outside the globals of the test environment, to get Node's own
  // `Response`. Its `formData` method parses the upload independently of the code under test.
  const NodeResponse = runInThisContext('Response') as typeof Response;
  const parts: [string, string][] = [];
  const server = createServer(async (request, response) => {
    // The page and the server have different origins, so the simulated browser blocks the upload
    // without these headers. Requests with credentials don't accept '*', so the origin of the
    // request is returned.
    response.setHeader('Access-Control-Allow-Origin', request.headers.origin ?? '*');
    response.setHeader('Access-Control-Allow-Credentials', 'true');
    response.setHeader(
      'Access-Control-Allow-Headers',
      request.headers['access-control-request-headers'] ?? '',
    );
    // The browser may first send an OPTIONS request to ask for permission. It has no form and gets
    // just the headers and the short answer.
    if (request.method === 'POST') {
      const chunks: Buffer[] = [];
      for await (const chunk of request) chunks.push(chunk);
      const headers = { 'content-type': request.headers['content-type'] ?? '' };
      const form = await new NodeResponse(Buffer.concat(chunks), { headers }).formData();
      // Files arrive as blobs and are read as text, so that all parts can be compared as strings
      // in the order received.
      for (const [name, value] of form as unknown as Iterable<[string, string | Blob]>)
        parts.push([name, typeof value === 'string' ? value : await value.text()]);
    }
    response.end('{"data":{}}');
  });
  // Port 0 lets the operating system pick a free port, which is known only once the server
  // listens.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  try {
    await sendForm(`http://127.0.0.1:${(server.address() as AddressInfo).port}/api/`);
  } finally {
    // Also runs if the upload fails, because an open server could keep the test process alive.
    server.close();
  }
  return parts;
}

// The last column is the `operationName` expected in the request. Two of the hooks send none.
test.each([
  ['useOrderShippingBulkUpdateMutation', 'ImportOrderShippingPrice', undefined],
  ['useBatchBulkCreateMutation', 'BatchBulkCreate', 'BatchBulkCreate'],
  ['useInventoryBulkUpdateMutation', 'InventoryBulkUpdate', undefined],
])('%s uploads a file that a server can read', async (name, document, operationName) => {
  const { defaults } = SaleorFetchApi.instance;
  // Saved because the upload replaces them on the shared instance, and later tests need the
  // recording adapter again.
  const { adapter, baseURL } = defaults;
  const onUploadProgress = jest.fn();
  const parts = await receiveForms(async (baseUrl) => {
    // The 'xhr' adapter sends the form through the simulated browser's `XMLHttpRequest`, so the
    // server receives a real encoded body.
    Object.assign(defaults, { adapter: 'xhr', baseURL: baseUrl });
    // The first argument, 'file', is the `fileProperty` and must match the name of the variable
    // that holds the blob.
    await runMutation(name, ['file', onUploadProgress], { file: new Blob(['a;b']) });
  }).finally(() => Object.assign(defaults, { adapter, baseURL }));
  // The GraphQL multipart convention requires this order: first the operation, then the map, then
  // the files.
  expect(parts.map(([part]) => part)).toEqual(['operations', 'map', '1']);
  const [operations, map, file] = parts.map(([, content]) => content);
  const { query, ...rest } = JSON.parse(operations ?? '');
  // `file` is null in the JSON, which can't contain a blob. The entry is left out of the expected
  // object if the hook sends no `operationName`.
  expect([getOperationName(query), rest]).toEqual([
    document,
    { ...(operationName && { operationName }), variables: { file: null, channel } },
  ]);
  // The map tells the server to put form field '1' in the place of `variables.file`.
  expect([map, file]).toEqual(['{"1":["variables.file"]}', 'a;b']);
  expect(onUploadProgress).toHaveBeenCalled();
});
