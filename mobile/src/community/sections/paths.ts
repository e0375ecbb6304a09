/** Where the content of a section stands, as the app asks for it. */
export const toApiPath = (url: string) => url.replace(/^\/api/, '');

/** Lists of questions want a slash before what they are asked with. */
export const toQuestionsPath = (url: string) => toApiPath(url).replace(/\/?\?/, '/?');
