import { isSafeUrl, isWebUrl } from './urls';

/** Opens a URL outside the app. Returns false if the URL isn't allowed. */
export async function openUrl(url: string): Promise<boolean> {
  if (!isSafeUrl(url)) return false;
  if (isWebUrl(url)) window.open(url.trim(), '_blank', 'noopener,noreferrer');
  // Links such as `tel:` open another app. In a new tab, they would leave an empty tab behind.
  else window.location.assign(url.trim());
  return true;
}
