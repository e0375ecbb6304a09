import { openUrl } from './openUrl';

/**
 * Opens the file's URL outside the app, where the system saves or shows the file. Returns false if no app can open it.
 */
export async function browserDownload(url: string): Promise<boolean> {
  const isOpened = await openUrl(url);
  if (!isOpened) console.error('[download] nothing opens this address');
  return isOpened;
}
