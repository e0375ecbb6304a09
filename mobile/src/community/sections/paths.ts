/** Removes "/api" from the section URLs of the server, because the base URL of the REST client already contains it. */
export const removeApiPrefix = (url: string) => url.replace(/^\/api/, '');

/** Adds a slash before the query string, because the endpoint for question lists requires it. */
export const toQuestionListPath = (url: string) => removeApiPrefix(url).replace(/\/?\?/, '/?');
