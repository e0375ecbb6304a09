// Exports the whole library for other programs. The app itself must import single files, so that its screens load only
// the code that they use.

export * from './basket/mutations';
export * from './basket/useCheckout';
export { useCheckoutQuery, useInvalidateLastCheckoutQuery } from './basket/useCheckoutQuery';
export * from './basket/useProductMaxCountPurchase';
export * from './basket/useUpdateCheckout';
export * from './categories/categories';
export * from './client';
export * from './documents';
export { useGraphqlFromDataMutation } from './graphql/useGraphqlFromDataMutation';
export { useGraphqlInfiniteQuery } from './graphql/useGraphqlInfiniteQuery';
export { useGraphqlMutation } from './graphql/useGraphqlMutation';
export { useGraphqlQuery } from './graphql/useGraphqlQuery';
export * from './metadata';
export * from './orders/orders';
export * from './orders/status';
export * from './products/cardProps';
export * from './products/products';
export * from './products/sorting';
export * from './savedLists/savedLists';
export * from './seller';
export * from './server/basket';
export * from './server/categories';
export * from './server/products';
export * from './server/queries';
export * from './urls';
