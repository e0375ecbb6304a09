import { deleteCachedFiles } from './deleteCachedFiles';
import { safeSessionStorage } from './safeSessionStorage';
import { storage } from './storage';
import { isUserKey, USER_FILE_PREFIXES } from './storageKeys';
import { clearWebViewCookies } from './webViewCookies';

/** Clears the user's data in this browser tab. Other tabs notice the sign-out and clear their own. */
export function clearUserSessionStorage() {
  for (const key of safeSessionStorage.getAllKeys().filter(isUserKey)) safeSessionStorage.removeItem(key);
}

/** Deletes the user's data from this device. Errors are ignored: they must not prevent the user from signing out. */
export async function clearUserData() {
  clearUserSessionStorage();
  clearWebViewCookies();
  const keys: readonly string[] = await storage.getAllKeys().catch((): string[] => []);
  await Promise.allSettled([
    ...keys.filter(isUserKey).map((key) => storage.removeItem(key)),
    deleteCachedFiles(USER_FILE_PREFIXES),
  ]);
}
