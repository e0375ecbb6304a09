/** First part of all shop paths on the server. */
export const E_COMMERCE = 'shop';

/** Path for GraphQL requests. The hooks for the shop's REST paths are in `libs/data/src/shop`. */
export const URLS = { GRAPHQL: `${E_COMMERCE}/graphql/` } as const;
