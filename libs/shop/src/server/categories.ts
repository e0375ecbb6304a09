import { useServerPrefetchQuery } from '@mirvela/data/src/query/serverPrefetch';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  ProductCategoriesDocument,
  type ProductCategoriesQuery,
  ProductsCategoryAllLevelChildrenDocument,
  type ProductsCategoryAllLevelChildrenQuery,
  ProductsCategoryChildrenParentsDocument,
} from '../documents';
import { fetchGraphql, type GraphqlBody } from '../graphql/requests';
import type { GraphqlQueryOptions } from '../graphql/useGraphqlQuery';
import { useSaleorSSRQuery } from './queries';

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

const TREES_KEY = [
  'ProductsCategoryAllLevelChildrenBulk',
  ProductsCategoryAllLevelChildrenDocument.toString(),
];
const KEPT = { serverCacheTtl: 172_800 };

type Tree = Pick<GraphqlBody<ProductsCategoryAllLevelChildrenQuery>, 'data' | 'extensions'>;

/** The categories on top, and the tree of each that could be had. */
async function readTrees() {
  const top = await fetchGraphql(
    { operationName: 'ProductCategories', query: ProductCategoriesDocument },
    KEPT,
  );
  const categories = top.data.data?.categories?.edges ?? [];
  const answers = await Promise.allSettled(
    categories.map(({ node }) =>
      fetchGraphql(
        {
          operationName: 'ProductsCategoryAllLevelChildren',
          query: ProductsCategoryAllLevelChildrenDocument,
          variables: { categoryId: node.id },
        },
        KEPT,
      ),
    ),
  );
  const replies = answers.flatMap((answer) => (answer.status === 'fulfilled' ? [answer.value] : []));
  // By name alone: a failed request holds her token.
  const reasons = answers.flatMap((answer) => (answer.status === 'rejected' ? [answer.reason?.name] : []));
  if (reasons.length)
    console.error(
      `useServerProductCategoriesAllLevelChildrenMany: failed to load ${reasons.length} category(ies)`,
      reasons,
    );
  const data: Tree[] = replies.map(({ data: { data, extensions } }) => ({ data, extensions }));
  return { ...(replies[0] ?? top), categories, data };
}

/** `data` holds the trees, `categories` the categories on top. */
export function useServerProductCategoriesAllLevelChildrenMany(enabled = true) {
  const { queryClient } = useQueryClient();
  const result = useServerPrefetchQuery<Tree[]>({ queryKey: TREES_KEY, queryFn: readTrees, enabled });
  const kept = queryClient.getQueryData<Awaited<ReturnType<typeof readTrees>>>(TREES_KEY);
  return { ...result, categories: kept?.categories };
}
