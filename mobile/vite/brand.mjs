import { LOGO_PATH, WORDMARK_PATHS } from '../../libs/ui/src/artwork/brand.ts';

const drawing = (width, height, box, shapes) =>
  `<svg width="${width}" height="${height}" viewBox="0 0 ${box}">${shapes.map((shape) => `<path d="${shape}"/>`).join('')}</svg>`;

/** The page shows the brand by itself, as the splash does, until the start has come over a slow line. */
export const brandAhead = {
  name: 'brand-ahead',
  transformIndexHtml: () => [
    {
      tag: 'div',
      attrs: { id: 'brand', 'aria-hidden': 'true' },
      children: drawing(133, 47.5, '70 25', WORDMARK_PATHS) + drawing(67, 61.26, '35 32', [LOGO_PATH]),
      injectTo: 'body',
    },
  ],
};
