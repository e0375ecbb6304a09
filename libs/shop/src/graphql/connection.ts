import { PAGE_SIZE } from '@mirvela/data/src/client/constants';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { PagingStrategy } from '@mirvela/data/src/query/usePagedQuery';
import type { GraphqlBody } from './requests';

/** Variables for fetching one page of a list: its size, and the cursor of the item before it. */
export type PagingVariables = { first: number; after: string };

type Connection<Node> = {
  pageInfo?: { hasNextPage: boolean; endCursor?: string | null };
  edges?: { node: Node }[];
};

type ValueAt<Data, Path> = Path extends `${infer Key}.${infer Rest}`
  ? ValueAt<NonNullable<Data[Key & keyof Data]>, Rest>
  : NonNullable<Data[Path & keyof Data]>;

/** Type of the items in the list at a path such as "me.orders". */
export type NodeAt<Data, Path> = ValueAt<Data, Path> extends { edges: { node: infer Node }[] } ? Node : never;

export function getConnection<Node>(data: unknown, path: string): Connection<Node> | undefined {
  let value = data as Record<string, unknown> | null | undefined;
  for (const key of path.split('.')) value = value?.[key] as typeof value;
  return value ?? undefined;
}

/** Returns the list items of all pages. Skips pages whose response lacks the list. */
export const getNodes = <Node>(pages: GraphqlBody<unknown>[], path: string) =>
  pages.flatMap(({ data }) => (getConnection<Node>(data, path)?.edges ?? []).map(({ node }) => node));

/**
 * Creates the paging rules for the list at a path such as "me.orders". The server returns a cursor for the next page.
 */
export const createCursorPaging = <Data, Node>(
  path: string,
): PagingStrategy<GraphqlBody<Data>, PagingVariables, Node, GraphqlBody<Data>> => ({
  initialPageParam: { first: PAGE_SIZE, after: '' },
  getNextPageParam({ data }: ApiResponse<GraphqlBody<Data>>) {
    const { hasNextPage, endCursor } = getConnection(data?.data, path)?.pageInfo ?? {};
    return hasNextPage && endCursor ? { first: PAGE_SIZE, after: endCursor } : undefined;
  },
  select: ({ pages }) => ({
    items: getNodes<Node>(
      pages.map(({ data }) => data),
      path,
    ),
    pagingInfo: pages[0]?.data,
  }),
});
