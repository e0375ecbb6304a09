import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** A category with its subcategories on all levels. */
export type ProductCategory = { id?: string; name: string; children?: ProductCategory[] };

export const useNestedProductCategoriesQuery = (categoryId: Id) =>
  useFetchApiQuery<ProductCategory>({ queryKey: [URLS.GET_NESTED_PRODUCT_CATEGORIES(categoryId)] });
