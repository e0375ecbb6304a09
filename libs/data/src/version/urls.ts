/**
 * Holds the path that `useVersionUpdateQuery` uses as its query key.
 */
export const VERSION_URLS = {
  VERSION_UPDATE: 'v1/version-update/',
};
