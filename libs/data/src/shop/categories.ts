import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

export type ProductCategory = { id?: string; name: string; children?: ProductCategory[] };

export const useNestedProductCategoriesQuery = (categoryId: Id) =>
  useFetchApiQuery<ProductCategory>({ queryKey: [URLS.GET_NESTED_PRODUCT_CATEGORIES(categoryId)] });
