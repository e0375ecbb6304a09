const HIGHEST = 100_000;
/** Below the page's last line. */
const ROOM = 16;

/** The height that a page's message names. Anyone's script may write there, so nothing else counts. */
export function parseHeight(message: unknown): number | undefined {
  const height = typeof message === 'string' && message.trim() ? Number(message) : message;
  return typeof height === 'number' && height >= 0 && height <= HIGHEST ? height : undefined;
}

export const viewHeight = (pageHeight: number) => (pageHeight > 0 ? pageHeight + ROOM : pageHeight);
