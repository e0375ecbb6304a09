import {
  ProductCategoriesDocument,
  type ProductCategoriesQuery,
  ProductsCategoryChildrenParentsDocument,
  type ProductsCategoryChildrenParentsQuery,
} from '../documents';
import { type GraphqlQueryOptions, useGraphqlQuery } from '../graphql/useGraphqlQuery';

type OnSuccess<Data> = GraphqlQueryOptions<Data, unknown>['onSuccess'];

/** The categories on top. */
export const useProductCategoriesQuery = (enabled = true, onSuccess?: OnSuccess<ProductCategoriesQuery>) =>
  useGraphqlQuery({ query: ProductCategoriesDocument, enabled, onSuccess });

/** A category with those above and below it. */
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
