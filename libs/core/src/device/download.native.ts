import { openUrl } from './openUrl';

/** Hands a file's address to the system, which saves or shows it. Answers false when nothing there can open it. */
export async function browserDownload(address: string): Promise<boolean> {
  const opened = await openUrl(address);
  if (!opened) console.error('[download] nothing opens this address');
  return opened;
}

export { browserDownload as download };
