// Everything that the sellers' panel, a separate program, uses from this library.

export {
  useWaitListAddProductMutation,
  useWaitListRemoveProductMutation,
  useWishListAddProductMutation,
  useWishListRemoveProductMutation,
} from '../savedLists/savedLists';
export * from './orders';
export * from './session';
export * from './stock';
