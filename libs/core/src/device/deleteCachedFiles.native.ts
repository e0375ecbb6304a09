/** Deletes everything in the cache whose name begins so. */
export async function deleteCachedFiles(beginnings: readonly string[]) {
  // It isn't needed for the start.
  const { cacheDirectory, deleteAsync, readDirectoryAsync } = await import('expo-file-system/legacy');
  const names = await readDirectoryAsync(cacheDirectory ?? '');
  const meant = names.filter((name) => beginnings.some((beginning) => name.startsWith(beginning)));
  await Promise.allSettled(meant.map((name) => deleteAsync(cacheDirectory + name, { idempotent: true })));
}
