/*
 * Loads product categories for pages that are rendered on a server. Most hooks wrap one query,
 * while the last one combines the top-level categories with a tree for each of them in a single
 * cache entry. It stores a whole response object there, and reads the category list back from the
 * cache, because the query result exposes only the trees.
 */
import { useServerPrefetchQuery } from '@mirvela/data/src/query/serverPrefetch';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  ProductCategoriesDocument,
  type ProductCategoriesQuery,
  ProductsCategoryAllLevelChildrenDocument,
  type ProductsCategoryAllLevelChildrenQuery,
  ProductsCategoryChildrenParentsDocument,
} from '../documents';
import { fetchGraphql, type GraphqlResponse } from '../graphql/requests';
import type { GraphqlQueryOptions } from '../graphql/useGraphqlQuery';
import { useSaleorSSRQuery } from './queries';

/**
 * Id and slug both go into the query key, so the same category has separate cache entries if it is
 * looked up once by id and once by slug.
 */
export const useServerProductSubCategoriesQuery = (
  categoryId?: string,
  categorySlug?: string,
  enabled = true,
) =>
  useSaleorSSRQuery({
    query: ProductsCategoryChildrenParentsDocument,
    variables: { categoryId, categorySlug },
    enabled,
  });

export const useServerProductCategoriesAllLevelChildren = (categoryId: string, enabled = true) =>
  useSaleorSSRQuery({ query: ProductsCategoryAllLevelChildrenDocument, variables: { categoryId }, enabled });

export const useServerProductCategoriesQuery = (
  enabled = true,
  onSuccess?: GraphqlQueryOptions<ProductCategoriesQuery, unknown>['onSuccess'],
) => useSaleorSSRQuery({ query: ProductCategoriesDocument, enabled, onSuccess });

/**
 * Contains no variables, so all users of the combined query share one entry. The fetch and the
 * later cache lookup must use this same key.
 */
const CATEGORY_TREES_KEY = [
  'ProductsCategoryAllLevelChildrenBulk',
  ProductsCategoryAllLevelChildrenDocument.toString(),
];
/**
 * In seconds: 2 × 24 × 60 × 60 = 172,800. It applies to the top-level request and to the request
 * for each tree.
 */
const CACHE_FOR_TWO_DAYS = { serverCacheTtl: 172_800 };

type CategoryTree = Pick<GraphqlResponse<ProductsCategoryAllLevelChildrenQuery>, 'data' | 'extensions'>;

/** Fetches the top-level categories and the subcategories of each. Leaves out trees that fail to load. */
async function fetchCategoryTrees() {
  // This request must finish first, because its ids determine the other requests. If it fails, the
  // whole query fails.
  const topLevelResponse = await fetchGraphql(
    { operationName: 'ProductCategories', query: ProductCategoriesDocument },
    CACHE_FOR_TWO_DAYS,
  );
  const categories = topLevelResponse.data.data?.categories?.edges ?? [];
  // `Promise.all` would reject on the first failure and lose the trees that did load.
  const results = await Promise.allSettled(
    categories.map(({ node }) =>
      fetchGraphql(
        {
          operationName: 'ProductsCategoryAllLevelChildren',
          query: ProductsCategoryAllLevelChildrenDocument,
          variables: { categoryId: node.id },
        },
        CACHE_FOR_TWO_DAYS,
      ),
    ),
  );
  // Keeps the order of the categories but closes the gaps. If the second of three trees fails,
  // `data[1]` belongs to the third category, so don't pair `data` and `categories` by index.
  const responses = results.flatMap((result) => (result.status === 'fulfilled' ? [result.value] : []));
  // Log only the names of the errors, because the error objects contain the user's access token.
  const errorNames = results.flatMap((result) => (result.status === 'rejected' ? [result.reason?.name] : []));
  if (errorNames.length)
    console.error(
      `useServerProductCategoriesAllLevelChildrenMany: failed to load ${errorNames.length} category(ies)`,
      errorNames,
    );
  // The outer `data` is the body of the HTTP response, the inner one the GraphQL result.
  const categoryTrees: CategoryTree[] = responses.map(({ data: { data, extensions } }) => ({
    data,
    extensions,
  }));
  // The query needs an object in the form of a response. If there are no categories or no tree
  // loaded, the top-level response provides the remaining fields, and `data` is an empty list.
  return { ...(responses[0] ?? topLevelResponse), categories, data: categoryTrees };
}

/**
 * Fetches all categories: `categories` contains the top level, and `data` the tree of subcategories of each of them.
 */
export function useServerProductCategoriesAllLevelChildrenMany(enabled = true) {
  const { queryClient } = useQueryClient();
  const result = useServerPrefetchQuery<CategoryTree[]>({
    queryKey: CATEGORY_TREES_KEY,
    queryFn: fetchCategoryTrees,
    enabled,
  });
  // Must come after the query hook above, so that it sees the entry which belongs to `result`. It
  // is undefined until the trees have loaded.
  const cachedResponse =
    queryClient.getQueryData<Awaited<ReturnType<typeof fetchCategoryTrees>>>(CATEGORY_TREES_KEY);
  return { ...result, categories: cachedResponse?.categories };
}
