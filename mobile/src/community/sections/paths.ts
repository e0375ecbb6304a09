/** Removes "/api" from the section URLs of the server, because the base URL of the REST client already contains it. */
export const toApiPath = (url: string) => url.replace(/^\/api/, '');

/** Adds a slash before the query string, because the endpoint for question lists requires it. */
export const toQuestionsPath = (url: string) => toApiPath(url).replace(/\/?\?/, '/?');
