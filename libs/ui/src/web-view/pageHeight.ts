/** In pixels. Larger values are ignored, because a page's own scripts can send any number. */
export const MAX_PAGE_HEIGHT = 100_000;
/** Empty space in pixels below a page's last line. */
export const BOTTOM_SPACE = 16;

/**
 * Returns a height or position in a message from a web page, or undefined if it isn't a valid number.
 * Any script on the page can send messages, so their content can't be trusted.
 */
export function parsePixels(message: unknown): number | undefined {
  const pixels = typeof message === 'string' && message.trim() ? Number(message) : message;
  return typeof pixels === 'number' && pixels >= 0 && pixels <= MAX_PAGE_HEIGHT ? pixels : undefined;
}

/** Returns the height of the view that shows a page. An empty page gets no space. */
export const getViewHeight = (pageHeight: number) =>
  pageHeight > 0 ? pageHeight + BOTTOM_SPACE : pageHeight;
