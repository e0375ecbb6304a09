import {
  addRequest,
  applyLoadedValue,
  createWishListState,
  finishRequest,
  isProductOnWishList,
  type WishListRequest,
  type WishListState,
} from './wishListState';

const add = { requestNumber: 1, shouldAdd: true };
const remove = { requestNumber: 2, shouldAdd: false };
const sendRequests = (...requests: WishListRequest[]) =>
  requests.reduce(addRequest, createWishListState(false));
const isOnWishListAfter = (initialState: WishListState, ...responses: [WishListRequest, boolean][]) =>
  isProductOnWishList(
    responses.reduce(
      (state, [request, isSuccessful]) => finishRequest(state, request, isSuccessful),
      initialState,
    ),
  );

test.each<[string, boolean, boolean]>([
  ['a press is shown before the server responds', isProductOnWishList(sendRequests(add)), true],
  ['a failed request is undone', isOnWishListAfter(sendRequests(add), [add, false]), false],
  [
    'if the first of two requests fails, the second one decides',
    isOnWishListAfter(sendRequests(add, remove), [add, false]),
    false,
  ],
  [
    'if the second of two requests fails, the first one decides',
    isOnWishListAfter(sendRequests(add, remove), [add, true], [remove, false]),
    true,
  ],
  [
    'if both requests fail, the server value is shown',
    isOnWishListAfter(sendRequests(add, remove), [remove, false], [add, false]),
    false,
  ],
  [
    'a late response to an older request is ignored',
    isOnWishListAfter(sendRequests(add, remove), [remove, true], [add, true]),
    false,
  ],
  [
    'a new server value replaces the old one',
    isProductOnWishList(applyLoadedValue(createWishListState(false), true)),
    true,
  ],
])('%s', (_title, actual, expected) => {
  expect(actual).toBe(expected);
});
