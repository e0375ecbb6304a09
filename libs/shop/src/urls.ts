/** The gateway's path family of the shop. */
export const E_COMMERCE = 'shop';

/** The shop by GraphQL. Its REST paths, with the hooks that use them, are in `libs/data/src/shop`. */
export const URLS = { GRAPHQL: `${E_COMMERCE}/graphql/` } as const;
