import { isSafeUrl, isWebUrl } from './urls';

/** Opens an address outside the app. Answers false when it is refused. */
export async function openUrl(address: string): Promise<boolean> {
  if (!isSafeUrl(address)) return false;
  if (isWebUrl(address)) window.open(address.trim(), '_blank', 'noopener,noreferrer');
  // Another app takes over from this page; a new tab would stay behind empty.
  else window.location.assign(address.trim());
  return true;
}
