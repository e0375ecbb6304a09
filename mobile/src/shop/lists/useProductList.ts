import { ExperimentKeys, useExperiment } from '@mirvela/data/src/account/experiments';
import type { PagedQueryResult } from '@mirvela/data/src/query/usePagedQuery';
import {
  OrderDirection,
  ProductOrderField,
  type ProductOrder as ProductSortOrder,
} from '@mirvela/shop/src/documents';
import {
  type ProductDetail,
  useBrandProductsQuery,
  useCategoryProductsQuery,
  useCollectionProductsQuery,
} from '@mirvela/shop/src/products/products';

/**
 * Loads the products of a collection, a category or a brand. Only the query for `type` is enabled. For an unknown type,
 * nothing is requested and the result is `undefined`.
 */
export function useProductList(type: string, id: string, sortOrder?: ProductSortOrder) {
  const { data: experiment } = useExperiment(ExperimentKeys.ECOMMERCE_COLLECTION_SORT);
  const defaultCollectionSortOrder = experiment && {
    direction: OrderDirection.Asc,
    field: ProductOrderField.Collection,
    label: experiment.payload?.sortLabel as string | undefined,
  };
  const queries: Record<string, PagedQueryResult<ProductDetail, unknown>> = {
    collection: useCollectionProductsQuery(
      id,
      sortOrder ?? defaultCollectionSortOrder,
      type === 'collection',
    ),
    category: useCategoryProductsQuery(id, sortOrder, type === 'category'),
    brand: useBrandProductsQuery(id, sortOrder, type === 'brand'),
  };
  return queries[type];
}
