/** The gateway's path family of the shop. */
export const E_COMMERCE = 'shop';

export const URLS = { GRAPHQL: `${E_COMMERCE}/graphql/` } as const;
