/** A browser's cookies are the browser's own. */
export const clearWebViewCookies = () => undefined;
