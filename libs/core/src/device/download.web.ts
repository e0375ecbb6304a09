import { GlobalEvent, GlobalEvents } from '../events';
import { isIos, isPWAInstalled } from '../platform';
import { shareFile } from './share';
import { isWebUrl } from './urls';

/** Safari reads a file some time after the click that saves it. */
const READ_BY = 60_000;

const log = (failure: unknown) => console.error('[download]', failure);

/** Hands a file to the system, which also saves it. Answers false where files can't be shared. */
async function handOver(file: File): Promise<boolean> {
  try {
    return await shareFile(file);
  } catch (failure) {
    const { name } = failure as Error;
    // A browser lets a page share only shortly after a press, and one file at a time. What it refuses
    // for that waits for the next press.
    if (name === 'NotAllowedError' || name === 'InvalidStateError')
      GlobalEvent.emit(GlobalEvents.FileReady, { save: () => handOver(file).catch(log) });
    // Else she has thought better of it.
    else if (name !== 'AbortError') throw failure;
    return true;
  }
}

async function save(blob: Blob, name: string) {
  // On an iPhone's home screen a saved file lies over the app's only window, with no way back.
  const isTrap = isIos && isPWAInstalled;
  if (isTrap && (await handOver(new File([blob], name, { type: blob.type })))) return;
  const address = URL.createObjectURL(blob);
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  document.body.append(link);
  link.click();
  link.remove();
  setTimeout(() => URL.revokeObjectURL(address), READ_BY);
}

/** Saves what the app holds itself. */
export async function downloadBlobAsFile(blob: Blob, name: string) {
  try {
    await save(blob, name);
  } catch (failure) {
    log(failure);
  }
}

function nameOf(address: string) {
  const name = new URL(address).pathname.split('/').at(-1) ?? '';
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

/** Saves a file under the last part of its address. Answers false when that failed; the reason is logged. */
export async function blobDownload(address: string): Promise<boolean> {
  try {
    if (!isWebUrl(address)) throw new Error('File download refused');
    const answer = await fetch(address, { headers: { 'Content-Type': 'application/octet-stream' } });
    if (!answer.ok) throw new Error('File download failed');
    await save(await answer.blob(), nameOf(address));
    return true;
  } catch (failure) {
    log(failure);
    return false;
  }
}

export { blobDownload as download };
