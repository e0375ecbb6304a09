// All that a seller's panel needs of the shop.

export {
  useWaitListAddProductMutation,
  useWaitListRemoveProductMutation,
  useWishListAddProductMutation,
  useWishListRemoveProductMutation,
} from '../savedLists/savedLists';
export * from './orders';
export * from './session';
export * from './stock';
