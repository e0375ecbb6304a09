import { decodeSafely } from '@mirvela/navigation';

/** The address of an in-app page as its link carries it: encoded, in Base64 or plain. */
export function addressOf(url = ''): string {
  const text = decodeSafely(url);
  try {
    const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return text;
  }
}
