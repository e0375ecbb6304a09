import { deleteFiles } from './deleteFiles';
import { clearPageCookies } from './pageCookies';
import { sessionStorage } from './sessionStorage';
import { storage } from './storage';
import { HER_FILES, isHers } from './storageKeys';

/** Removes what is hers from this tab. The others hear of a sign-out and do it themselves. */
export function clearTab() {
  for (const key of sessionStorage.getAllKeys().filter(isHers)) sessionStorage.removeItem(key);
}

/** Removes all that is hers from this device. What can't be removed keeps nobody from leaving. */
export async function clearHers() {
  clearTab();
  clearPageCookies();
  const keys: readonly string[] = await storage.getAllKeys().catch((): string[] => []);
  await Promise.allSettled([
    ...keys.filter(isHers).map((key) => storage.removeItem(key)),
    deleteFiles(HER_FILES),
  ]);
}
