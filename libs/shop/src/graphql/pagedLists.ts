import { PAGE_SIZE } from '@mirvela/data/src/client/constants';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { PagingStrategy } from '@mirvela/data/src/query/usePagedQuery';
import type { GraphqlResponse } from './requests';

/** Variables for fetching one page of a list: its size, and the cursor of the item before it. */
export type PagingVariables = { first: number; after: string };

type PagedList<Node> = {
  pageInfo?: { hasNextPage: boolean; endCursor?: string | null };
  edges?: { node: Node }[];
};

type ValueAt<Data, Path> = Path extends `${infer Key}.${infer Rest}`
  ? ValueAt<NonNullable<Data[Key & keyof Data]>, Rest>
  : NonNullable<Data[Path & keyof Data]>;

/** Type of the items in the list at a path such as "me.orders". */
export type ListItemAt<Data, Path> =
  ValueAt<Data, Path> extends { edges: { node: infer Node }[] } ? Node : never;

export function getListAtPath<Node>(data: unknown, path: string): PagedList<Node> | undefined {
  let value = data as Record<string, unknown> | null | undefined;
  for (const key of path.split('.')) value = value?.[key] as typeof value;
  return value ?? undefined;
}

/** Returns the list items of all pages. Skips pages whose response lacks the list. */
export const getListItems = <Node>(pages: GraphqlResponse<unknown>[], path: string) =>
  pages.flatMap(({ data }) => (getListAtPath<Node>(data, path)?.edges ?? []).map(({ node }) => node));

/**
 * Creates the paging rules for the list at a path such as "me.orders". The server returns a cursor for the next page.
 */
export const createCursorPaging = <Data, Node>(
  path: string,
): PagingStrategy<GraphqlResponse<Data>, PagingVariables, Node, GraphqlResponse<Data>> => ({
  initialPageParam: { first: PAGE_SIZE, after: '' },
  getNextPageParam({ data }: ApiResponse<GraphqlResponse<Data>>) {
    const { hasNextPage, endCursor } = getListAtPath(data?.data, path)?.pageInfo ?? {};
    return hasNextPage && endCursor ? { first: PAGE_SIZE, after: endCursor } : undefined;
  },
  select: ({ pages }) => ({
    items: getListItems<Node>(
      pages.map(({ data }) => data),
      path,
    ),
    pagingInfo: pages[0]?.data,
  }),
});
