/*
 * Checks the exports of the shop library by running its hooks against a mocked server. Each row of
 * `CASES` is rendered under a query client; its request reaches `post`, which logs it in
 * `sentRequests` and executes it against `schema.graphql`, so a query that no longer fits the
 * schema yields no data. The module variables `sentRequests` and `mutationVariables` carry what
 * happened back to the assertions and must be reset before each test. Further tests cover plain
 * functions, which queries an invalidation refetches, and whether each export is mentioned in a
 * test.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { act, renderHook, waitFor } from '@testing-library/react';
import {
  buildSchema,
  type GraphQLOutputType,
  getNullableType,
  graphql,
  isEnumType,
  isListType,
  isObjectType,
} from 'graphql';
import { useEffect } from 'react';
import * as shop from './all';
import * as documents from './documents';
import * as seller from './seller';

// Other programs call these exports with the arguments below and read these fields of the results. If a test or a type
// check fails here after a renaming, undo the renaming.

const schema = buildSchema(readFileSync(join(__dirname, 'schema.graphql'), 'utf8'));

/** Returns 1, "1" or true for a scalar, the first value of an enum, and one item for a list. */
function createFieldValue(type: GraphQLOutputType): unknown {
  // Non-null wrappers come off first, because the checks below match only the bare type. For
  // `[Product!]!` this leaves the list, the recursion strips the inner `!`, and the result is
  // `[{}]`.
  const valueType = getNullableType(type);
  if (isListType(valueType)) return [createFieldValue(valueType.ofType)];
  // An enum can't use the 1 of the scalars: GraphQL rejects a value that the enum doesn't define.
  if (isEnumType(valueType)) return valueType.getValues()[0]?.value;
  // An empty object is enough, since GraphQL goes on to resolve the requested subfields and the
  // resolver in `post` ignores the parent. The 1 becomes "1" or true when GraphQL serializes it as
  // a String, an ID or a Boolean.
  return isObjectType(valueType) ? {} : 1;
}

/**
 * The JSON part of a request. For an upload, the same shape is found as text in the form field
 * `operations`.
 */
type Body = { query: string; operationName?: string; variables?: Record<string, unknown> };
type Options = { isReadOnly?: boolean; onUploadProgress?: () => void };

/**
 * One entry per call of `post`, in the order of the calls: the operation name found in the query
 * text, the variables, the separate `operationName` field and the read-only flag.
 */
let sentRequests: unknown[][] = [];
/** Variables that the tested hook has passed to `mutate`. */
let mutationVariables: object | undefined;

/** Mocks the shop server. It validates each request and returns a value for each requested field. */
async function post(
  _path: string,
  body: Body | FormData,
  { isReadOnly = false, onUploadProgress }: Options = {},
) {
  // An upload carries its blob in the form field `1`, apart from the JSON. For a JSON body this is
  // `false`, and spreading `false` into the variables below adds nothing.
  const file = body instanceof FormData && { file: body.get('1') };
  const json = body instanceof FormData ? String(body.get('operations')) : JSON.stringify(body);
  const { query, variables, operationName }: Body = JSON.parse(json);
  // The name is taken from the query text, so it is known even for requests without
  // `operationName`: `mutation OrderCancel(...)` gives "OrderCancel". Logging comes before
  // execution, so a request that fails validation is still recorded. The logged variables don't
  // include the blob.
  sentRequests.push([/(?:query|mutation) (\w+)/.exec(query)?.[1], variables, operationName, isReadOnly]);
  // Reports progress exactly once per request, which is what lets the upload cases expect a single
  // call of their handler.
  onUploadProgress?.();
  // `graphql` reports an invalid query or wrong variables in `errors` instead of throwing. The
  // response then lacks its data, and the waiting test fails because the value of its hook stays
  // empty.
  const response = await graphql({
    schema,
    source: query,
    variableValues: { ...variables, ...file },
    // This one resolver serves the whole schema. `errors` is the exception: as a list it would
    // otherwise get one item, and each mutation that asks for it would seem to have failed.
    fieldResolver: (_parent, _args, _context, { fieldName, returnType }) =>
      fieldName === 'errors' ? [] : createFieldValue(returnType),
  });
  // The round trip through JSON turns the result into plain objects, as a parsed HTTP body would
  // be; GraphQL builds its data objects without a prototype. The outer `data` is the body, which
  // has its own `data` field inside.
  return { data: JSON.parse(JSON.stringify(response)) };
}

// Runs before each row of the tables too. A leftover `mutationVariables` would make the next query
// case expect the variables and the flag of a mutation.
beforeEach(() => {
  // The cast is needed because the mock has only `post`. A hook that used another member of the
  // instance would find it undefined.
  shop.SaleorFetchApi.instance = { post } as unknown as typeof shop.SaleorFetchApi.instance;
  sentRequests = [];
  mutationVariables = undefined;
});

/**
 * The part of a mutation hook's result that the helper needs. The outer `data` is the response
 * body, the inner one the result of the operation.
 */
type Mutation<Variables, Data> = {
  isIdle: boolean;
  mutate: (variables: Variables) => void;
  data?: { data?: Data | null };
};

/** Runs a mutation once and returns the data of its response. */
function useMutationData<Variables extends object, Data>(
  { isIdle, mutate, data }: Mutation<Variables, Data>,
  variables: Variables,
) {
  // Has no dependency list, so it runs after each render; the check of `isIdle` is what keeps the
  // mutation from being sent again once it has started.
  useEffect(() => {
    if (!isIdle) return;
    // Stored without the foreign channel, because the test builds its expected variables from this
    // object and adds the right channel itself.
    mutationVariables = variables;
    // The hooks always send their own channel, even if the caller passes another one.
    mutate({ ...variables, channel: 'other' });
  });
  // Undefined until the response arrives, which keeps `waitFor` in the test polling.
  return data?.data;
}

/**
 * Must equal `shop.DEFAULT_CHANNEL`, since the hooks are expected to send it without being given
 * it.
 */
const channel = 'irr';
const productId = '1';
const checkoutId = '1';
const line = { variantId: '1', quantity: 1 };
const file = new Blob(['a']);
/**
 * Expected variables of an upload. The JSON holds null in place of the blob, so the default
 * expectation, which would contain the blob itself, can't be used.
 */
const upload = { file: null, channel };
const order = { direction: shop.OrderDirection.Desc, field: shop.ProductOrderField.Rating };
const sortBy = { direction: shop.OrderDirection.Asc, field: shop.OrderSortField.Number };
const filter = { search: 'a' };
/**
 * Paging that list hooks send when the caller chooses none. Some lists use the smaller page below,
 * and an explicit size replaces it, as in the server category case that passes 5.
 */
const page = { first: 40, after: '' };
const smallPage = { first: 10, after: '' };
/**
 * The server variants of the product lists add `isRestricted`, while the client variants of the
 * same operations, such as `PLPCategory`, must not send it.
 */
const restricted = { channel, isRestricted: true };
const profileQuery = { query: shop.SellerProfileDocument, variables: {}, silent: true, enabled: true };
/**
 * `as const` keeps `listKey` as the literal type 'me.orders'; without it the type would widen to
 * `string`.
 */
const ordersQuery = {
  query: shop.MyOrdersDocument,
  variables: { status: '' },
  listKey: 'me.orders',
  silent: true,
} as const;

/**
 * `useValue` runs inside a rendered component, so it may call hooks. Declaring its parameter is
 * itself an expectation: with it the handler must be called once, without it not at all. Don't
 * declare a parameter that goes unused.
 */
type Case = [
  operation: string,
  /** Calls an export and returns a field of its result. If it uses `handler`, the export must call that once. */
  useValue: (handler: () => void) => unknown,
  /** By default, a mutation sends the passed variables and the channel, and a query sends none. */
  variables?: object,
];

/**
 * An operation appears several times where different arguments must lead to different variables.
 * `OrderCancel` is an example: the hook gets the order '1', but passing `{ id: '2' }` to `mutate`
 * sends '2', and passing `{}` sends '1'. The values read are optional chains, undefined while the
 * request is pending and truthy once the mocked data is there.
 */
const CASES: Case[] = [
  [
    'ProductDetails',
    (onSuccess) => shop.useProductDetails('1', true, onSuccess).data?.product?.id,
    { id: '1', channel },
  ],
  [
    'PLPCollection',
    () => shop.useCollectionProductsQuery('1', order, true).data[0]?.id,
    { ...page, collectionId: '1', order, channel },
  ],
  [
    'PLPCategory',
    () => shop.useCategoryProductsQuery('1', order, true).data[0]?.id,
    { ...page, categoryId: '1', order, channel },
  ],
  [
    'PLPBrand',
    () => shop.useBrandProductsQuery('1', order, true).data[0]?.id,
    { ...page, brandId: '1', order, channel },
  ],
  [
    'ProductsList',
    () => shop.useAllProductsQuery(true, { search: 'a', after: 'b', before: 'c' }).data[0]?.id,
    { first: 20, search: 'a', after: 'b', before: 'c', channel },
  ],
  ['ProductsList', () => shop.useAllProductsQuery().data[0]?.id, { first: 20, after: '', channel }],
  ['ProductCategories', (onSuccess) => shop.useProductCategoriesQuery(true, onSuccess).data?.categories],
  [
    'ProductsCategoryChildrenParents',
    (onSuccess) => shop.useProductSubCategoriesQuery('1', true, onSuccess).data?.category?.id,
    { categoryId: '1' },
  ],
  ['MyOrders', () => shop.useOrdersQuery('confirmed').data[0]?.id, { ...page, status: 'confirmed' }],
  [
    'MyOrders',
    () => shop.useOrdersQuery('').pagingInfo?.data?.me?.supportPhoneNumber,
    { ...page, status: '' },
  ],
  [
    'OrderDetails',
    (onSuccess) => shop.useOrderDetails('1', true, onSuccess).data?.orderByCode?.id,
    { code: '1' },
  ],
  ['UserWishList', () => shop.useWishListProductsQuery(true).data[0]?.product.id, page],
  ['UserWaitList', () => shop.useWaitListProductsQuery(true).data[0]?.product.id, page],
  ['WishListAddProduct', () => useMutationData(seller.useWishListAddProductMutation(), { productId })],
  ['WishListRemoveProduct', () => useMutationData(seller.useWishListRemoveProductMutation(), { productId })],
  ['WaitListAddProduct', () => useMutationData(seller.useWaitListAddProductMutation(), { productId })],
  ['WaitListRemoveProduct', () => useMutationData(seller.useWaitListRemoveProductMutation(), { productId })],

  // The basket. Its other functions are tested in `useCheckout.web.test.tsx`.
  ['LastCheckout', () => shop.useCheckoutQuery(true).data?.me?.checkouts?.edges[0]?.node.id],
  [
    'LastCheckout',
    () => {
      // The chain gives a truthy value only if all four parts are truthy, so a missing or zero
      // price fails the case.
      const { data, productPrices, productPricesWithoutDiscount, productsDiscount } = shop.useCheckout(true);
      return data?.id && productPrices && productPricesWithoutDiscount && productsDiscount;
    },
  ],
  [
    'LastCheckout',
    () => {
      // One hook writes the basket and another reads it, so the case passes only if both share the
      // same data. As the test allows just the one `LastCheckout` request, the update has to
      // happen locally.
      const { data } = shop.useCheckout();
      const { callback: updateBasket } = shop.useUpdateCheckout();
      const isUpdated = data?.voucherCode === 'SPRING';
      useEffect(() => {
        // Repeats after each render until the new code shows up, which also covers calls made
        // before the basket has loaded.
        if (!isUpdated) updateBasket({ voucherCode: 'SPRING' });
      });
      return isUpdated;
    },
  ],
  [
    'LastCheckout',
    () => {
      const { data } = shop.useCheckout();
      const { callback: removeLine } = shop.useRemoveCheckoutLine();
      useEffect(() => {
        // The mocked basket has one line, so a single removal empties it. The check skips the
        // renders before loading and after the removal.
        if (data?.lines[0]) removeLine(data.lines[0].id);
      });
      // Comparing with 0 matters: while the basket is loading the length is undefined, and the
      // result is false rather than a premature success.
      return data?.lines.length === 0;
    },
  ],
  ['CheckoutCreate', () => useMutationData(shop.useCheckoutCreateMutation(), {})],
  ['CheckoutAssign', () => useMutationData(shop.useCheckoutAssignMutation(), { checkoutId })],
  ['CheckoutLinesAdd', () => useMutationData(shop.useCheckoutLineAddMutation(), { checkoutId, line })],
  [
    'CheckoutLineUpdate',
    () => useMutationData(shop.useCheckoutLineUpdateMutation(), { checkoutId, lines: [line] }),
  ],
  [
    'CheckoutLineDelete',
    () => useMutationData(shop.useCheckoutLineDeleteMutation(), { checkoutId, lineId: '1' }),
  ],

  // Web servers
  ['GetCheckout', () => shop.useGetCheckoutServerQuery(true, 1).data?.checkout?.id, { checkoutId: '1' }],
  [
    'PLPCategory',
    () => shop.useServerCategoryProductsQuery('1', 'a', order, 5, true).data[0]?.id,
    { first: 5, after: '', categoryId: '1', categorySlug: 'a', order, ...restricted },
  ],
  [
    'PLPCategory',
    () => shop.useServerCategoryProductsQuery('1').data[0]?.id,
    { ...smallPage, categoryId: '1', ...restricted },
  ],
  [
    'PLPCollection',
    () => shop.useServerCollectionProductsQuery('a', order, true).data[0]?.id,
    { ...page, slug: 'a', order, ...restricted },
  ],
  [
    'PLPBrandBySlug',
    () => shop.useServerBrandProductsQuery('1', 'a', order, true).data[0]?.id,
    { ...page, brandId: '1', brandSlug: 'a', order, ...restricted },
  ],
  [
    'PLPBrand',
    () => shop.useServerBrandProductsQuery('1').data[0]?.id,
    { ...page, brandId: '1', ...restricted },
  ],
  [
    'ProductsCategoryChildrenParents',
    () => shop.useServerProductSubCategoriesQuery('1', 'a', true).data?.category?.id,
    { categoryId: '1', categorySlug: 'a' },
  ],
  [
    'ProductsCategoryAllLevelChildren',
    () => shop.useServerProductCategoriesAllLevelChildren('1', true).data?.category?.id,
    { categoryId: '1' },
  ],
  [
    'ProductCategories',
    (onSuccess) => shop.useServerProductCategoriesQuery(true, onSuccess).data?.categories,
  ],

  // The sellers' panel
  [
    'SellerOrderList',
    () => seller.useSellerOrdersQuery(filter, sortBy, true).data[0]?.id,
    { ...smallPage, filter, sortBy },
  ],
  [
    'OrderDetailByCode',
    () => seller.useSellerOrderDetailQuery('1', true).data?.orderByCode?.id,
    { code: '1' },
  ],
  [
    'SellerProductsList',
    () => seller.useSellerProductsQuery({ search: 'a' }, true).data[0]?.id,
    { ...smallPage, search: 'a', channel },
  ],
  [
    'SellerProductDetails',
    (onSuccess) => seller.useSellerProductDetails('1', true, onSuccess).data?.product?.id,
    { id: '1', channel },
  ],
  ['Warehouses', () => seller.useWarehouseListQuery(true).data[0]?.id, smallPage],
  ['SellerProfile', () => seller.useSellerProfileQuery(true).data?.me?.id],
  ['loginWithoutDetails', () => useMutationData(seller.useLoginMutation(), { email: 'a', password: 'b' })],
  ['tokenRefresh', () => useMutationData(seller.useTokenRefreshMutation(), { refreshToken: 'a' })],
  [
    'OrderWeightSizeUpdate',
    () =>
      useMutationData(seller.useSellerOrderWeightSizeUpdateMutation(), {
        id: '1',
        input: [{ size: '2', weight: { unit: shop.WeightUnitsEnum.Kg, value: 3 } }],
      }),
  ],
  [
    'OrderShipmentStatusBulkUpdate',
    (onSuccess) =>
      useMutationData(seller.useSellerOrderShipmentStatusBulkUpdate(onSuccess), {
        ids: ['1'],
        shipmentStatus: shop.OrderShipmentStatusEnum.Started,
      }),
  ],
  [
    'OrderFulfillmentReturnProducts',
    () =>
      useMutationData(seller.useSellerOrderFulfillmentReturnProductsMutation(), {
        orderId: '1',
        fulfillmentLines: [{ fulfillmentLineId: '2', quantity: 1 }],
        orderLines: [{ orderLineId: '3', quantity: 1 }],
        refund: true,
        includeShippingCosts: true,
      }),
  ],
  ['OrderCancel', (onSuccess) => useMutationData(seller.useOrderCancelMutation('1', onSuccess), { id: '2' })],
  ['OrderCancel', () => useMutationData(seller.useOrderCancelMutation('1'), {}), { id: '1', channel }],
  [
    'OrderFulfillmentCancel',
    () => useMutationData(seller.useFulfillmentCancelMutation(), { id: '1', warehouseId: '2' }),
  ],
  ['OrderNoteAdd', () => useMutationData(seller.useOrderAddNoteMutation(), { orderId: '1', message: 'a' })],
  [
    'OrderNoteUpdate',
    () => useMutationData(seller.useOrderUpdateNoteMutation(), { note: '1', message: 'a' }),
  ],
  ['SendOrderToSnappBox', () => useMutationData(seller.useSellerSendToSnappBoxMutation(), { ids: ['1'] })],
  ['ExportPodro', () => useMutationData(seller.useExportPodroMutation(), {})],
  [
    'ImportOrderShippingPrice',
    (onProgress) => useMutationData(seller.useOrderShippingBulkUpdateMutation('file', onProgress), { file }),
    upload,
  ],
  [
    'BatchBulkCreate',
    (onProgress) => useMutationData(seller.useBatchBulkCreateMutation('file', onProgress), { file }),
    upload,
  ],
  [
    'InventoryBulkUpdate',
    (onProgress) => useMutationData(seller.useInventoryBulkUpdateMutation('file', onProgress), { file }),
    upload,
  ],

  // Hooks for any operation
  ['SellerProfile', () => shop.useGraphqlQuery(profileQuery).data?.me?.id, {}],
  ['SellerProfile', () => shop.useSaleorSSRQuery(profileQuery).data?.me?.id, {}],
  [
    'SellerProfile',
    () => shop.useSaleorPrefetchGraphqlQuery({ ...profileQuery, serverCacheTtl: 60 }).data?.me?.id,
    {},
  ],
  ['MyOrders', () => shop.useGraphqlInfiniteQuery(ordersQuery).data[0]?.id, { ...page, status: '' }],
  ['MyOrders', () => shop.useSaleorSSRInfiniteQuery(ordersQuery).data[0]?.id, { ...page, status: '' }],
  [
    'MyOrders',
    () => shop.useSaleorPrefetchGraphqlInfiniteQuery({ ...ordersQuery, serverCacheTtl: 60 }).data[0]?.id,
    { ...page, status: '' },
  ],
  [
    'CheckoutAssign',
    (onSuccess) => {
      // No `operationName` is passed here, and `CheckoutAssign` is not among `NAMED_OPERATIONS`,
      // so the request must go out without that field.
      const options = { requestOptions: { ignoreAccessToken: true }, silent: true, onSuccess };
      return useMutationData(shop.useGraphqlMutation({ query: shop.CheckoutAssignDocument, ...options }), {
        checkoutId,
      });
    },
  ],
  [
    'BatchBulkCreate',
    (onUploadProgress) => {
      // The name is given explicitly because `BatchBulkCreate` is among `NAMED_OPERATIONS`, and
      // the test then expects it in the request.
      const options = { operationName: 'BatchBulkCreate', fileProperty: 'file', onUploadProgress } as const;
      return useMutationData(
        shop.useGraphqlFromDataMutation({ query: shop.BatchBulkCreateDocument, ...options }),
        { file },
      );
    },
    upload,
  ],
];

/** Operations whose requests also contain the name in the field `operationName`. It is part of the query key, too. */
const NAMED_OPERATIONS = `
  ProductDetails OrderDetails GetCheckout WishListAddProduct WishListRemoveProduct WaitListAddProduct
  WaitListRemoveProduct OrderDetailByCode SellerProductDetails OrderWeightSizeUpdate OrderShipmentStatusBulkUpdate
  OrderFulfillmentReturnProducts OrderFulfillmentCancel OrderNoteAdd OrderNoteUpdate SendOrderToSnappBox ExportPodro
  BatchBulkCreate
`.split(/\s+/);

test.each(CASES)('the hook for %s sends the right request and returns the result', async (...testCase) => {
  // The rest parameter is deliberate. Jest passes a `done` callback when a function declares more
  // parameters than its row has items, so with three named parameters a row of two items would get
  // `done` as its `variables`.
  const [operation, useValue, variables] = testCase;
  const handler = jest.fn();
  const { result } = renderHook(() => useValue(handler), { wrapper: QueryClientProvider });
  const operationName = NAMED_OPERATIONS.includes(operation) ? operation : undefined;
  await waitFor(() => {
    // Evaluated inside `waitFor` because the effect that sets `mutationVariables` runs after
    // rendering. For `OrderNoteAdd` this gives `{ orderId: '1', message: 'a', channel: 'irr' }`;
    // for a query it stays undefined.
    const defaultVariables = mutationVariables && { ...mutationVariables, channel };
    // Only `useMutationData` sets the variables, so their absence marks a query, which must be
    // sent as read-only.
    const isReadOnly = !mutationVariables;
    // Compares the whole log, so a second or an unrelated request fails the case as well.
    expect(sentRequests).toEqual([[operation, variables ?? defaultVariables, operationName, isReadOnly]]);
    expect(result.current).toBeTruthy();
  });
  // The length of a function is the number of its parameters.
  expect(handler).toHaveBeenCalledTimes(useValue.length);
});

/**
 * A partial product, hence the cast. The index serves as the stock: 'red' has 0 and 'blue' has 1,
 * and the card is still expected to be available. The amounts fit together: 100 less the discount
 * of 20 is 80.
 */
const product = {
  id: '1',
  name: 'soap',
  rating: 4,
  thumbnail: { url: 'soap.webp' },
  pricing: {
    priceRangeUndiscounted: { start: { gross: { amount: 100 } } },
    discount: { gross: { amount: 20 } },
    priceRange: { start: { gross: { amount: 80 } } },
  },
  variants: ['red', 'blue'].map((name, index) => ({
    quantityInStock: index,
    attributes: [{ attribute: { name: 'colour' }, values: [{ name }] }],
  })),
} as shop.ProductDetail;

test('the functions that send no request return the right values', () => {
  expect([shop.URLS.GRAPHQL, shop.E_COMMERCE, shop.DEFAULT_CHANNEL]).toEqual([
    'shop/graphql/',
    'shop',
    'irr',
  ]);
  expect(new shop.TypedDocumentString('query', {}).toString()).toBe('query');
  const metadata = [{ key: 'a', value: 'b' }];
  // `useMetadata` is called outside a component, as is `useProductMaxCountPurchase` below. That
  // works only as long as they use no React hooks.
  expect([shop.parseMetadata(metadata), shop.useMetadata(metadata)]).toEqual([{ a: 'b' }, { a: 'b' }]);
  const variant = { quantityLimitPerCustomer: 5, quantityInStock: 3 };
  // The stock of 3 is below the limit of 5 per customer, so the stock decides.
  expect(shop.useProductMaxCountPurchase(variant)).toEqual({ maxCountCanPurchase: 3 });

  const { Canceled, Draft } = shop.OrderStatus;
  expect(shop.orderStatusAnyOf({ status: Canceled }, [Draft, Canceled])).toBe(true);
  expect(shop.orderStatusNotAnyOf({ status: Canceled }, [Draft, Canceled])).toBe(false);

  const { sortingItems, order: sortOrder } = renderHook(() =>
    shop.useProductsListSorting({ sort: 'cheapest' }),
  ).result.current;
  // The comparison is sensitive to order, so this is also the sequence in which the options must
  // be listed.
  const sortKeys = ['default', 'highest-rating', 'most-sales-count', 'cheapest', 'highest-price'];
  expect(sortingItems.map(({ key }) => key)).toEqual(sortKeys);
  expect(sortOrder).toEqual({
    key: 'cheapest',
    label: 'ارزان‌ترین',
    value: { direction: 'ASC', field: 'PRICE' },
  });

  // Two pieces of order line '1' lie in a returned fulfillment, so the result maps the id of the
  // order line to 2. The key 1 in the expectation is the same property as '1'.
  const lines = [{ quantity: 2, orderLine: { id: '1' } }];
  const order = { lines: [{ id: '1' }], fulfillments: [{ status: shop.FulfillmentStatus.Returned, lines }] };
  expect(shop.calculateReturnedQuantities(order)).toEqual({ 1: 2 });

  expect(shop.productToProductCardProps(product)).toEqual({
    id: '1',
    name: 'soap',
    image: 'soap.webp',
    link: { url: '/product/1', type: 'in-app' },
    rating: 4,
    undiscountedPrice: 100,
    discount: 20,
    price: 80,
    variantName: 'colour',
    variantValues: ['red', 'blue'],
    isHorizontal: true,
    isAvailable: true,
  });
});

/**
 * Both queries of a case are built with `useQuery`, for the ids '1' and '2', and the invalidation
 * gets '2'. `refetchedVariables` lists the variables of the requests that must follow, in order.
 */
type InvalidationCase = [
  title: string,
  useQuery: (id: string) => { isSuccess: boolean },
  useInvalidation: (id: string) => { invalidate: () => Promise<unknown> },
  refetchedVariables: unknown[],
];

// The basket ignores the id, so its two queries are the same one and a single refetch without
// variables is expected. For the seller's lists both searches must be refetched, whichever id is
// passed.
test.each<InvalidationCase>([
  ['one product', shop.useProductDetails, shop.useInvalidateProductDetails, [{ id: '2', channel }]],
  ['one order', shop.useOrderDetails, shop.useInvalidateOrderDetails, [{ code: '2' }]],
  ['the basket', () => shop.useCheckoutQuery(), shop.useInvalidateLastCheckoutQuery, [undefined]],
  ['the basket', () => shop.useCheckout(), () => shop.useCheckout(), [undefined]],
  [
    "all lists of a seller's orders",
    (search) => seller.useSellerOrdersQuery({ search }),
    seller.useInvalidateSellerOrders,
    ['1', '2'].map((search) => ({ ...smallPage, filter: { search } })),
  ],
  [
    "one of a seller's orders",
    seller.useSellerOrderDetailQuery,
    seller.useInvalidateSellerOrderDetail,
    [{ code: '2' }],
  ],
])('the invalidation hook for %s refetches nothing else', async (...testCase) => {
  const [, useQuery, useInvalidation, refetchedVariables] = testCase;
  // Both queries stay mounted along with the invalidation hook, so a needless refetch of '1' would
  // appear in the log.
  const { result } = renderHook(
    () => ({ queries: [useQuery('1'), useQuery('2')], invalidate: useInvalidation('2').invalidate }),
    { wrapper: QueryClientProvider },
  );
  // Both first loads must finish before the log is cleared; otherwise a late one could be counted
  // as a refetch.
  await waitFor(() => expect(result.current.queries.every(({ isSuccess }) => isSuccess)).toBe(true));
  sentRequests = [];
  // The check that follows doesn't poll, so the promise of `invalidate` must not settle before the
  // refetches have been sent.
  await act(() => result.current.invalidate());
  expect(sentRequests.map(([, variables]) => variables)).toEqual(refetchedVariables);
});

/** Exports that only the app uses. They may change. */
const APP_EXPORTS = ['getProductDetailsOperation', 'PRODUCT_DETAILS_KEY', 'useAssignCheckoutOnMount'];

// Reads the source text of the two test files, this one included, so a new export needs a mention
// as `shop.name` or `seller.name`.
test('all exports are tested here or in `hooks.web.test.tsx`', () => {
  const [tests, otherTests] = ['entries', 'hooks'].map((name) =>
    readFileSync(join(__dirname, `${name}.web.test.tsx`), 'utf8'),
  );
  // The `\b` demands the full name: `shop.useCheckoutQuery` doesn't count as a test of
  // `useCheckout`.
  const isTested = (name: string) => new RegExp(`(shop|seller)\\.${name}\\b`).test(`${tests}${otherTests}`);
  // Names that `./documents` exports are exempt from the search.
  const untestedNames = Object.keys(shop).filter((name) => !(name in documents) && !isTested(name));
  // The lists must match exactly. An export in `APP_EXPORTS` that gains a test has to leave that
  // list, or this fails too. Sorting makes the order of the exports irrelevant.
  expect(untestedNames.sort()).toEqual(APP_EXPORTS.sort());
  // The entry file of the whole library also exports everything for the sellers' panel.
  expect(shop).toMatchObject(seller);
});
