import { isSafeAddress, isWebAddress } from './addresses';

/** Opens an address outside the app. Answers false when it is refused. */
export async function openAddress(address: string): Promise<boolean> {
  if (!isSafeAddress(address)) return false;
  if (isWebAddress(address)) window.open(address.trim(), '_blank', 'noopener,noreferrer');
  // Another app takes over from this page; a new tab would stay behind empty.
  else window.location.assign(address.trim());
  return true;
}
