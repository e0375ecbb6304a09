/** Section URLs from the server start with "/api". The base URL of the REST client already contains that part. */
export const toApiPath = (url: string) => url.replace(/^\/api/, '');

/** Adds a slash before the query string, because the endpoint for question lists requires it. */
export const toQuestionsPath = (url: string) => toApiPath(url).replace(/\/?\?/, '/?');
