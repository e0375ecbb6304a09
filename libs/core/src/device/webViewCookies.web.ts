/** Does nothing: the web app has no web views with cookies of their own. */
export const clearWebViewCookies = () => undefined;
