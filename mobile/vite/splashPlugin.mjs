import { APP_NAME_PATHS, LOGO_PATH } from '../../libs/ui/src/artwork/brand.ts';

const createSvg = (width, height, viewBoxSize, paths) =>
  `<svg width="${width}" height="${height}" viewBox="0 0 ${viewBoxSize}">${paths.map((path) => `<path d="${path}"/>`).join('')}</svg>`;

/**
 * Adds the wordmark and the logo to the HTML page. On a slow connection they are visible before the scripts are
 * loaded, and look like the app's splash screen. `index.html` contains their styles.
 */
export const splashPlugin = {
  name: 'splash',
  transformIndexHtml: () => [
    {
      tag: 'div',
      attrs: { id: 'brand', 'aria-hidden': 'true' },
      children: createSvg(133, 47.5, '70 25', APP_NAME_PATHS) + createSvg(67, 61.26, '35 32', [LOGO_PATH]),
      injectTo: 'body',
    },
  ],
};
