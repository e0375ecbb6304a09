type PageArguments = { first?: number | null; after?: string | null; before?: string | null };

const getCursor = ({ id }: { id: string }) => Buffer.from(`cursor:${id}`).toString('base64');

/**
 * Returns one page of a list as a GraphQL connection. Cursors contain the id of a node, not its index. Otherwise the
 * next page would repeat or skip nodes after others were added or removed.
 */
export function toConnection<Node extends { id: string }>(
  allNodes: Node[],
  { first, after, before }: PageArguments,
) {
  const startIndex = after ? allNodes.findIndex((node) => getCursor(node) === after) + 1 : 0;
  const endIndex = before ? allNodes.findIndex((node) => getCursor(node) === before) : allNodes.length;
  const nodes = allNodes.slice(startIndex, endIndex).slice(0, first ?? undefined);
  const edges = nodes.map((node) => ({ node, cursor: getCursor(node) }));
  return {
    totalCount: allNodes.length,
    pageInfo: {
      hasNextPage: startIndex + nodes.length < endIndex,
      hasPreviousPage: startIndex > 0,
      startCursor: edges[0]?.cursor,
      endCursor: edges.at(-1)?.cursor,
    },
    edges,
  };
}
