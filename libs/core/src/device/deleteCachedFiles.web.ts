/** A browser holds no files of the app but its own. */
export async function deleteCachedFiles(_beginnings: readonly string[]) {}
