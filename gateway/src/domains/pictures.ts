import { setTimeout as pause } from 'node:timers/promises';
import { defineDomain, GatewayResponse, type Query, rawResponse } from '../domain.ts';
import { drawPng, drawSvg } from '../drawing.ts';

const LARGEST = 2000;
const KEPT = 200;
const drawn = new Map<string, Buffer>();

function bitmap(name: string, width: number, height: number): Buffer {
  const key = `${width} ${height} ${name}`;
  const picture = drawn.get(key) ?? drawPng(name, width, height);
  drawn.set(key, picture);
  const [oldest] = drawn.keys();
  if (drawn.size > KEPT && oldest !== undefined) drawn.delete(oldest);
  return picture;
}

/** A single side keeps the picture's own shape: 600 by 400, or what its name says ("sara-300x300.png"). */
function sizeOf(name: string, width: number, height: number) {
  const [, ownWidth = 600, ownHeight = 400] = /(\d+)x(\d+)\./.exec(name)?.map(Number) ?? [];
  const ratio = ownWidth / ownHeight;
  const sides = [
    width || (height ? height * ratio : ownWidth),
    height || (width ? width / ratio : ownHeight),
  ];
  return sides.map((side) => Math.round(Math.min(LARGEST, Math.max(1, side || 1)))) as [number, number];
}

/** Draws the picture of a name, in the size that is asked for. */
export function drawPicture(name: string, query: Query) {
  const [wide, high] = sizeOf(name, Number(query.width), Number(query.height));
  const headers = { 'cache-control': 'public, max-age=3600' };
  return name.endsWith('.svg')
    ? rawResponse(drawSvg(name, wide, high), { ...headers, 'content-type': 'image/svg+xml' })
    : rawResponse(bitmap(name, wide, high), { ...headers, 'content-type': 'image/png' });
}

/** The image server: a picture for every name. */
export const pictures = defineDomain({
  name: 'pictures',
  seed: () => undefined,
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
