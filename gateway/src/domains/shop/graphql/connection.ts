type Page = { first?: number | null; after?: string | null; before?: string | null };

const cursorOf = ({ id }: { id: string }) => Buffer.from(`cursor:${id}`).toString('base64');

/** A page of a list as the shop server wraps it. A cursor stands for its entry, wherever that has moved. */
export function toConnection<Node extends { id: string }>(all: Node[], { first, after, before }: Page) {
  const start = after ? all.findIndex((node) => cursorOf(node) === after) + 1 : 0;
  const end = before ? all.findIndex((node) => cursorOf(node) === before) : all.length;
  const nodes = all.slice(start, end).slice(0, first ?? undefined);
  const edges = nodes.map((node) => ({ node, cursor: cursorOf(node) }));
  return {
    totalCount: all.length,
    pageInfo: {
      hasNextPage: start + nodes.length < end,
      hasPreviousPage: start > 0,
      startCursor: edges[0]?.cursor,
      endCursor: edges.at(-1)?.cursor,
    },
    edges,
  };
}
