import { setTimeout as pause } from 'node:timers/promises';
import { defineDomain, GatewayResponse, type Query, unconvertedResponse } from '../domain.ts';
import { drawCirclesAsPng, drawCirclesAsSvg } from '../drawing.ts';

const MAX_SIDE = 2000;
const MAX_CACHED_PICTURES = 200;
const pictureCache = new Map<string, Buffer>();

function getPng(name: string, width: number, height: number): Buffer {
  const key = `${width} ${height} ${name}`;
  const picture = pictureCache.get(key) ?? drawCirclesAsPng(name, width, height);
  pictureCache.set(key, picture);
  const [oldestKey] = pictureCache.keys();
  if (pictureCache.size > MAX_CACHED_PICTURES && oldestKey !== undefined) pictureCache.delete(oldestKey);
  return picture;
}

/**
 * Returns the width and height of a picture. If only one of them is requested, the proportions of the default size
 * decide the other. The name can contain the default size, as in "sara-300x300.png". Otherwise it is 600 by 400.
 */
function getPictureSize(name: string, width: number, height: number) {
  const [, defaultWidth = 600, defaultHeight = 400] = /(\d+)x(\d+)\./.exec(name)?.map(Number) ?? [];
  const ratio = defaultWidth / defaultHeight;
  const sides = [
    width || (height ? height * ratio : defaultWidth),
    height || (width ? width / ratio : defaultHeight),
  ];
  return sides.map((side) => Math.round(Math.min(MAX_SIDE, Math.max(1, side || 1)))) as [number, number];
}

export function drawPicture(name: string, query: Query) {
  const [pictureWidth, pictureHeight] = getPictureSize(name, Number(query.width), Number(query.height));
  const headers = { 'cache-control': 'public, max-age=3600' };
  return name.endsWith('.svg')
    ? unconvertedResponse(drawCirclesAsSvg(name, pictureWidth, pictureHeight), {
        ...headers,
        'content-type': 'image/svg+xml',
      })
    : unconvertedResponse(getPng(name, pictureWidth, pictureHeight), {
        ...headers,
        'content-type': 'image/png',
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
        return drawPicture(name, query);
      },
    },
  },
});
