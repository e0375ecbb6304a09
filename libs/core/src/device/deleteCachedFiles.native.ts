/** Deletes all cached files and folders whose names start with one of the prefixes. */
export async function deleteCachedFiles(prefixes: readonly string[]) {
  // Loaded on first use, because the start of the app doesn't need this library.
  const { cacheDirectory, deleteAsync, readDirectoryAsync } = await import('expo-file-system/legacy');
  const names = await readDirectoryAsync(cacheDirectory ?? '');
  const matchingNames = names.filter((name) => prefixes.some((prefix) => name.startsWith(prefix)));
  await Promise.allSettled(
    matchingNames.map((name) => deleteAsync(cacheDirectory + name, { idempotent: true })),
  );
}
