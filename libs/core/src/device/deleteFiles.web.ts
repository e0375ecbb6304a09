/** A browser holds no files of the app but its own. */
export async function deleteFiles(_beginnings: readonly string[]) {}
