import { PAGE_SIZE } from '@mirvela/data/src/client/constants';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { Paging } from '@mirvela/data/src/query/usePagedQuery';
import type { GraphqlBody } from './requests';

/** What a page is asked with. */
export type Cursor = { first: number; after: string };

type Connection<Node> = {
  pageInfo?: { hasNextPage: boolean; endCursor?: string | null };
  edges?: { node: Node }[];
};

type At<Data, Path> = Path extends `${infer Key}.${infer Rest}`
  ? At<NonNullable<Data[Key & keyof Data]>, Rest>
  : NonNullable<Data[Path & keyof Data]>;

/** What the list at a dotted path holds. */
export type NodeAt<Data, Path> = At<Data, Path> extends { edges: { node: infer Node }[] } ? Node : never;

export function getConnection<Node>(data: unknown, path: string): Connection<Node> | undefined {
  let found = data as Record<string, unknown> | null | undefined;
  for (const key of path.split('.')) found = found?.[key] as typeof found;
  return found ?? undefined;
}

/** The nodes of all pages. One without the list adds nothing. */
export const getNodes = <Node>(pages: GraphqlBody<unknown>[], path: string) =>
  pages.flatMap(({ data }) => (getConnection<Node>(data, path)?.edges ?? []).map(({ node }) => node));

/** The rules of a list that stands at a dotted path ("me.orders") and goes on by cursor. */
export const createCursorPaging = <Data, Node>(
  path: string,
): Paging<GraphqlBody<Data>, Cursor, Node, GraphqlBody<Data>> => ({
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
