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

/** The shop answers everything with this, and tells what came as it stands on the wire. */
function answerWith(data: object, errors?: object[]) {
  const sent: unknown[][] = [];
  const post = async (_path: string, body: Body, options: { isReadOnly?: boolean } = {}) => {
    const { query, ...rest } = JSON.parse(JSON.stringify(body));
    sent.push([/(?:query|mutation) (\w+)/.exec(query)?.[1], rest, options.isReadOnly ?? false]);
    return { data: { data, errors } };
  };
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;
  return sent;
}

const wrapper = QueryClientProvider;
const channel = 'irr';
const page = { first: 40, after: '' };
const order = { direction: OrderDirection.Desc, field: ProductOrderField.Rating };

test.each<[string, () => unknown, object]>([
  [
    'ProductDetails',
    () => useProductDetails('1'),
    { operationName: 'ProductDetails', variables: { id: '1', channel } },
  ],
  ['OrderDetails', () => useOrderDetails('1'), { operationName: 'OrderDetails', variables: { code: '1' } }],
  ['MyOrders', () => useOrdersQuery(''), { variables: { ...page, status: '' } }],
  [
    'PLPCollection',
    () => useCollectionProductsQuery('1', order),
    { variables: { ...page, order, collectionId: '1', channel } },
  ],
  ['PLPCategory', () => useCategoryProductsQuery('1'), { variables: { ...page, categoryId: '1', channel } }],
  ['PLPBrand', () => useBrandProductsQuery('1'), { variables: { ...page, brandId: '1', channel } }],
  [
    'ProductsList',
    () => useAllProductsQuery(true, { search: 'a' }),
    { variables: { first: 20, after: '', search: 'a', channel } },
  ],
  ['UserWishList', () => useWishListProductsQuery(), { variables: page }],
  ['UserWaitList', () => useWaitListProductsQuery(), { variables: page }],
  ['ProductCategories', () => useProductCategoriesQuery(), {}],
  [
    'ProductsCategoryChildrenParents',
    () => useProductSubCategoriesQuery('1'),
    { variables: { categoryId: '1' } },
  ],
])('the query %s', async (operation, hook, body) => {
  const sent = answerWith({});
  renderHook(hook, { wrapper });
  await waitFor(() => expect(sent).toEqual([[operation, body, true]]));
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
])('the mutation %s', async (operation, hook, variables) => {
  const fieldOf = operation.replace(/^./, (letter) => letter.toLowerCase());
  const field = { checkoutLineUpdate: 'checkoutLinesUpdate', checkoutLineDelete: 'checkoutLinesDelete' }[
    fieldOf
  ];
  const sent = answerWith({ [field ?? fieldOf]: { errors: [] } });
  const { result } = renderHook(hook, { wrapper });
  // A channel of the caller's own doesn't count.
  await act(() => result.current.mutateAsync({ ...variables, channel: 'other' } as never));
  const body = {
    ...(operation.endsWith('Product') && { operationName: operation }),
    variables: { ...variables, channel },
  };
  expect(sent).toEqual([[operation, body, false]]);
});

test.each([
  [{ wishListAddProduct: { errors: [{ message: 'نشد.' }, { message: 'هنوز نه.' }] } }, 'نشد.'],
  [{ wishListAddProduct: null }, 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
])('a refusal is a failure with one message', async (answer, message) => {
  const toasts: string[] = [];
  const stop = GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));
  answerWith(answer);
  const { result } = renderHook(useWishListAddProductMutation, { wrapper });
  await act(() => expect(result.current.mutateAsync({ productId })).rejects.toThrow(message));
  expect(toasts).toEqual([message]);
  stop();
});

const errors = [{ message: 'فروشگاه در دسترس نیست.' }];
const edges = [{ node: { product: { id: '1' } } }];

test.each([
  ['nothing', { product: null, me: null }, errors, 'error', 'error'],
  ['nothing and no errors', { product: null, me: null }, undefined, 'success', 'success'],
  ['data beside errors', { product: {}, me: { wishList: { edges } } }, errors, 'success', 'success'],
  ['something else beside errors', { me: { wishList: null } }, errors, 'success', 'error'],
])('a reading that gives %s', async (_, data, listed, one, list) => {
  answerWith(data, listed);
  const { result } = renderHook(() => [useProductDetails('1'), useWishListProductsQuery()] as const, {
    wrapper,
  });
  await waitFor(() => expect(result.current.map(({ status }) => status)).toEqual([one, list]));
});
