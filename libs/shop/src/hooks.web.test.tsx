import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { act, renderHook, waitFor } from '@testing-library/react';
import {
  useCheckoutAssignMutation,
  useCheckoutCreateMutation,
  useCheckoutLineAddMutation,
  useCheckoutLineDeleteMutation,
  useCheckoutLineUpdateMutation,
} from './basket/mutations';
import { useProductCategoriesQuery, useProductSubCategoriesQuery } from './categories/categories';
import { SaleorFetchApi } from './client';
import { OrderDirection, ProductOrderField } from './documents';
import { useOrderDetails, useOrdersQuery } from './orders/orders';
import {
  useAllProductsQuery,
  useBrandProductsQuery,
  useCategoryProductsQuery,
  useCollectionProductsQuery,
  useProductDetails,
} from './products/products';
import {
  useWaitListAddProductMutation,
  useWaitListProductsQuery,
  useWaitListRemoveProductMutation,
  useWishListAddProductMutation,
  useWishListProductsQuery,
  useWishListRemoveProductMutation,
} from './savedLists/savedLists';

type Body = { query: string; operationName?: string; variables?: object };

/** Mocks the server's response to all requests. Returns a list to which each sent request is added. */
function mockResponse(data: object, errors?: object[]) {
  const sentRequests: unknown[][] = [];
  const post = async (_path: string, body: Body, options: { isReadOnly?: boolean } = {}) => {
    const { query, ...otherFields } = JSON.parse(JSON.stringify(body));
    sentRequests.push([
      /(?:query|mutation) (\w+)/.exec(query)?.[1],
      otherFields,
      options.isReadOnly ?? false,
    ]);
    return { data: { data, errors } };
  };
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;
  return sentRequests;
}

const wrapper = QueryClientProvider;
const channel = 'irr';
const firstPage = { first: 40, after: '' };
const order = { direction: OrderDirection.Desc, field: ProductOrderField.Rating };

test.each<[string, () => unknown, object]>([
  [
    'ProductDetails',
    () => useProductDetails('1'),
    { operationName: 'ProductDetails', variables: { id: '1', channel } },
  ],
  ['OrderDetails', () => useOrderDetails('1'), { operationName: 'OrderDetails', variables: { code: '1' } }],
  ['MyOrders', () => useOrdersQuery(''), { variables: { ...firstPage, status: '' } }],
  [
    'PLPCollection',
    () => useCollectionProductsQuery('1', order),
    { variables: { ...firstPage, order, collectionId: '1', channel } },
  ],
  [
    'PLPCategory',
    () => useCategoryProductsQuery('1'),
    { variables: { ...firstPage, categoryId: '1', channel } },
  ],
  ['PLPBrand', () => useBrandProductsQuery('1'), { variables: { ...firstPage, brandId: '1', channel } }],
  [
    'ProductsList',
    () => useAllProductsQuery(true, { search: 'a' }),
    { variables: { first: 20, after: '', search: 'a', channel } },
  ],
  ['UserWishList', () => useWishListProductsQuery(), { variables: firstPage }],
  ['UserWaitList', () => useWaitListProductsQuery(), { variables: firstPage }],
  ['ProductCategories', () => useProductCategoriesQuery(), {}],
  [
    'ProductsCategoryChildrenParents',
    () => useProductSubCategoriesQuery('1'),
    { variables: { categoryId: '1' } },
  ],
])('the query %s is sent with the right variables', async (operation, hook, body) => {
  const sentRequests = mockResponse({});
  renderHook(hook, { wrapper });
  await waitFor(() => expect(sentRequests).toEqual([[operation, body, true]]));
});

const line = { variantId: '1', quantity: 1 };
const productId = '1';

test.each<[string, () => { mutateAsync: (variables: never) => Promise<unknown> }, object]>([
  ['CheckoutCreate', useCheckoutCreateMutation, {}],
  ['CheckoutAssign', useCheckoutAssignMutation, { checkoutId: '1' }],
  ['CheckoutLinesAdd', useCheckoutLineAddMutation, { checkoutId: '1', line }],
  ['CheckoutLineUpdate', useCheckoutLineUpdateMutation, { checkoutId: '1', lines: [line] }],
  ['CheckoutLineDelete', useCheckoutLineDeleteMutation, { checkoutId: '1', lineId: '1' }],
  ['WishListAddProduct', useWishListAddProductMutation, { productId }],
  ['WishListRemoveProduct', useWishListRemoveProductMutation, { productId }],
  ['WaitListAddProduct', useWaitListAddProductMutation, { productId }],
  ['WaitListRemoveProduct', useWaitListRemoveProductMutation, { productId }],
])('the mutation %s is sent with the right variables', async (operation, hook, variables) => {
  const defaultField = operation.replace(/^./, (letter) => letter.toLowerCase());
  const field = { checkoutLineUpdate: 'checkoutLinesUpdate', checkoutLineDelete: 'checkoutLinesDelete' }[
    defaultField
  ];
  const sentRequests = mockResponse({ [field ?? defaultField]: { errors: [] } });
  const { result } = renderHook(hook, { wrapper });
  // The hooks always send their own `channel` variable, even if the caller passes another one.
  await act(() => result.current.mutateAsync({ ...variables, channel: 'other' } as never));
  const body = {
    ...(operation.endsWith('Product') && { operationName: operation }),
    variables: { ...variables, channel },
  };
  expect(sentRequests).toEqual([[operation, body, false]]);
});

test.each([
  [{ wishListAddProduct: { errors: [{ message: 'نشد.' }, { message: 'هنوز نه.' }] } }, 'نشد.'],
  [{ wishListAddProduct: null }, 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
])('a mutation rejected by the shop fails and shows one toast', async (responseData, message) => {
  const toasts: string[] = [];
  const unsubscribe = GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));
  mockResponse(responseData);
  const { result } = renderHook(useWishListAddProductMutation, { wrapper });
  await act(() => expect(result.current.mutateAsync({ productId })).rejects.toThrow(message));
  expect(toasts).toEqual([message]);
  unsubscribe();
});

const errors = [{ message: 'فروشگاه در دسترس نیست.' }];
const edges = [{ node: { product: { id: '1' } } }];

test.each([
  ['no data but errors', { product: null, me: null }, errors, 'error', 'error'],
  ['no data and no errors', { product: null, me: null }, undefined, 'success', 'success'],
  [
    'the requested data and errors',
    { product: {}, me: { wishList: { edges } } },
    errors,
    'success',
    'success',
  ],
  ['only other data and errors', { me: { wishList: null } }, errors, 'success', 'error'],
])('queries whose response contains %s', async (_, data, responseErrors, productStatus, listStatus) => {
  mockResponse(data, responseErrors);
  const { result } = renderHook(() => [useProductDetails('1'), useWishListProductsQuery()] as const, {
    wrapper,
  });
  await waitFor(() =>
    expect(result.current.map(({ status }) => status)).toEqual([productStatus, listStatus]),
  );
});
