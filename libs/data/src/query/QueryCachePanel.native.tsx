/** The developer panel exists only in browsers. */
export const QueryCachePanel = () => null;
