/** Where the content of a section stands, as the app asks for it. */
export const pathOf = (url: string) => url.replace(/^\/api/, '');

/** Lists of questions want a slash before what they are asked with. */
export const questionsPathOf = (url: string) => pathOf(url).replace(/\/?\?/, '/?');
