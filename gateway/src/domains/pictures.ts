import { setTimeout as pause } from 'node:timers/promises';
import { defineDomain, GatewayResponse, type Query, unconvertedResponse } from '../domain.ts';
import { composeIcon, composePicture } from '../pictures/composePicture.ts';
import { parseFileName } from '../pictures/parseFileName.ts';
import { renderPng } from '../pictures/renderPng.ts';

const MAX_SIDE = 2000;
const MAX_CACHED_PICTURES = 200;
/** Small pictures are icons, so they have no background. */
const MAX_ICON_SIDE = 128;

/**
 * The app requests some small pictures in the size of their place on the screen. Screens with a high pixel density
 * would show them blurred, so pictures whose requested sides are shorter than this get twice as many pixels.
 */
const MIN_SHARP_SIDE = 160;

/** Contains promises, so that a picture is rendered only once if it is requested again in the meantime. */
const pictureCache = new Map<string, Promise<Buffer>>();

function getPng(key: string, composeSvg: () => string): Promise<Buffer> {
  const png = pictureCache.get(key) ?? renderPng(composeSvg());
  pictureCache.set(key, png);
  const [oldestKey] = pictureCache.keys();
  if (pictureCache.size > MAX_CACHED_PICTURES && oldestKey !== undefined) pictureCache.delete(oldestKey);
  return png;
}

/** If only one side is requested, the proportions of the default size decide the other. */
function getRequestedSize(defaultSize: { width: number; height: number }, query: Query) {
  const [width, height] = [Number(query.width), Number(query.height)];
  const ratio = defaultSize.width / defaultSize.height;
  const sides = [
    width || (height ? height * ratio : defaultSize.width),
    height || (width ? width / ratio : defaultSize.height),
  ];
  const pixelRatio = (width || height) && Math.max(...sides) < MIN_SHARP_SIDE ? 2 : 1;
  const limitSide = (side: number) => Math.round(Math.min(MAX_SIDE, Math.max(1, side * pixelRatio || 1)));
  return sides.map(limitSide) as [number, number];
}

/** Draws the picture with this file name. The name can contain the default size. */
export async function getPicture(fileName: string, query: Query) {
  const { name, isSvg, size } = parseFileName(fileName);
  const [width, height] = getRequestedSize(size, query);
  const isIcon = isSvg || Math.max(size.width, size.height) <= MAX_ICON_SIDE;
  const composeSvg = () => (isIcon ? composeIcon : composePicture)(name, width, height);
  const body = isSvg ? composeSvg() : await getPng(`${width} ${height} ${isIcon} ${name}`, composeSvg);
  return unconvertedResponse(body, {
    'cache-control': 'public, max-age=3600',
    'content-type': isSvg ? 'image/svg+xml' : 'image/png',
  });
}

/** Simulates the image server. It draws a picture for any name, so test data needs no image files. */
export const pictures = defineDomain({
  name: 'pictures',
  createState: () => undefined,
  routes: {
    'GET /pictures/:name': {
      isPublic: true,
      handle: async ({ params: { name = '' }, query }) => {
        if (name === 'broken.png')
          return new GatewayResponse(404, 'Not found', { headers: { 'content-type': 'text/plain' } });
        if (name === 'slow.png') await pause(2000);
        return getPicture(name, query);
      },
    },
  },
});
