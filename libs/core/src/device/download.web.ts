import { GlobalEvent, GlobalEvents } from '../events';
import { isIos, isPWAInstalled } from '../platform';
import { shareFile } from './share';
import { isWebUrl } from './urls';

/** Safari reads the file some time after the click, so the URL must stay valid until then. */
const REVOKE_DELAY_MS = 60_000;

const logError = (error: unknown) => console.error('[download]', error);

/**
 * Opens the system's share dialog, where the user can save the file. Returns false if the browser can't share files.
 */
async function shareToSave(file: File): Promise<boolean> {
  try {
    return await shareFile(file);
  } catch (error) {
    const { name } = error as Error;
    // Browsers allow sharing only shortly after a press, and only one file at a time. After such a refusal, show a
    // toast with a button that tries again.
    if (name === 'NotAllowedError' || name === 'InvalidStateError')
      GlobalEvent.emit(GlobalEvents.FileSaveBlocked, { save: () => shareToSave(file).catch(logError) });
    // `AbortError` means that the user has closed the share dialog.
    else if (name !== 'AbortError') throw error;
    return true;
  }
}

async function saveBlob(blob: Blob, name: string) {
  // If the app runs from an iPhone's home screen, a download opens in the app's only window, without a way back. Share
  // the file instead.
  const isHomeScreenApp = isIos && isPWAInstalled;
  if (isHomeScreenApp && (await shareToSave(new File([blob], name, { type: blob.type })))) return;
  const url = URL.createObjectURL(blob);
  const link = document.createElement('a');
  link.href = url;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
  setTimeout(() => URL.revokeObjectURL(url), REVOKE_DELAY_MS);
}

/** Saves data that the app already has in memory. Errors are only logged. */
export async function downloadBlobAsFile(blob: Blob, name: string) {
  try {
    await saveBlob(blob, name);
  } catch (error) {
    logError(error);
  }
}

function getFileName(url: string) {
  const name = new URL(url).pathname.split('/').at(-1) ?? '';
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

/** Downloads a file and names it after the last part of its URL. Returns false on an error, which is logged. */
export async function blobDownload(url: string): Promise<boolean> {
  try {
    if (!isWebUrl(url)) throw new Error('File download refused');
    const response = await fetch(url, { headers: { 'Content-Type': 'application/octet-stream' } });
    if (!response.ok) throw new Error('File download failed');
    await saveBlob(await response.blob(), getFileName(url));
    return true;
  } catch (error) {
    logError(error);
    return false;
  }
}

export { browserDownload } from './browserDownload';
export { blobDownload as download };
