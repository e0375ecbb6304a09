/** In a browser the cache follows the page's own events. */
export const followApp = () => () => {};
