import { deleteCachedFiles } from './deleteCachedFiles';
import { sessionStorage } from './sessionStorage';
import { storage } from './storage';
import { isUserKey, USER_FILE_PREFIXES } from './storageKeys';
import { clearWebViewCookies } from './webViewCookies';

/** Removes what is hers from this tab. The others hear of a sign-out and do it themselves. */
export function clearUserSessionStorage() {
  for (const key of sessionStorage.getAllKeys().filter(isUserKey)) sessionStorage.removeItem(key);
}

/** Removes all that is hers from this device. What can't be removed keeps nobody from leaving. */
export async function clearUserData() {
  clearUserSessionStorage();
  clearWebViewCookies();
  const keys: readonly string[] = await storage.getAllKeys().catch((): string[] => []);
  await Promise.allSettled([
    ...keys.filter(isUserKey).map((key) => storage.removeItem(key)),
    deleteCachedFiles(USER_FILE_PREFIXES),
  ]);
}
