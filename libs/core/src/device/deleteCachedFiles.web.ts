/** Does nothing: the web app doesn't store the user's files in a cache. */
export async function deleteCachedFiles(_prefixes: readonly string[]) {}
