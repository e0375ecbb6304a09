/*
 * Picks the document and variables for two category queries and hands them, with the enabled flag
 * and the success callback, to useGraphqlQuery.
 */
import {
  ProductCategoriesDocument,
  type ProductCategoriesQuery,
  ProductsCategoryChildrenParentsDocument,
  type ProductsCategoryChildrenParentsQuery,
} from '../documents';
import { type GraphqlQueryOptions, useGraphqlQuery } from '../graphql/useGraphqlQuery';

/**
 * Looked up from the options type, so the callback keeps the signature that useGraphqlQuery
 * expects when that type changes.
 */
type OnSuccess<Data> = GraphqlQueryOptions<Data, unknown>['onSuccess'];

/** Fetches the top-level categories. */
export const useProductCategoriesQuery = (enabled = true, onSuccess?: OnSuccess<ProductCategoriesQuery>) =>
  useGraphqlQuery({ query: ProductCategoriesDocument, enabled, onSuccess });

/** Fetches a category with its parent categories and its subcategories. */
export const useProductSubCategoriesQuery = (
  categoryId: string,
  enabled = true,
  onSuccess?: OnSuccess<ProductsCategoryChildrenParentsQuery>,
) =>
  useGraphqlQuery({
    query: ProductsCategoryChildrenParentsDocument,
    variables: { categoryId },
    enabled,
    onSuccess,
  });
