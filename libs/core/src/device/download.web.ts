import { isWebAddress } from './addresses';

/** Safari reads a file some time after the click that saves it. */
const READ_BY = 60_000;

function save(blob: Blob, name: string) {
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
export function downloadBlobAsFile(blob: Blob, name: string) {
  try {
    save(blob, name);
  } catch (failure) {
    console.error('[download]', failure);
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
    if (!isWebAddress(address)) throw new Error('File download refused');
    const answer = await fetch(address, { headers: { 'Content-Type': 'application/octet-stream' } });
    if (!answer.ok) throw new Error('File download failed');
    save(await answer.blob(), nameOf(address));
    return true;
  } catch (failure) {
    console.error('[download]', failure);
    return false;
  }
}

export { blobDownload as download };
