import { fromGeojsonVt } from '@maplibre/vt-pbf';

// A town that has no end: its streets follow from the numbers of a tile alone, and are the same at every zoom.

const EXTENT = 4096;
/** Streets run on a little, so that none ends at the edge of a tile, however they bend. */
const EDGE = 0.25;
/** Down to this level the town is even: beyond it, each street lies where it likes. */
const EVEN = 9;

type Axis = 0 | 1;
type Point = [number, number];
type Tile = { z: number; x: number; y: number };

/** Always the same number from 0 to 1 for the same things. */
function chance(...things: number[]) {
  let hash = 2166136261;
  for (const thing of things) hash = Math.imul(hash ^ thing, 16777619) ^ (hash >>> 13);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822519);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

/** Where the line with a number lies that cuts the world into 2 ** level strips, from 0 to 1. */
function place(axis: Axis, level: number, line: number): number {
  if (line % 2 === 0 && level > EVEN) return place(axis, level - 1, line / 2);
  if (level <= EVEN) return line / 2 ** level;
  const before = place(axis, level - 1, (line - 1) / 2);
  const after = place(axis, level - 1, (line + 1) / 2);
  return before + (after - before) * (0.4 + 0.2 * chance(axis, level, line));
}

/** Bends the straight town a little. */
const bend = ([x, y]: Point): Point => {
  const wave = (value: number, level: number) => Math.sin(2 * Math.PI * value * 2 ** level) / 2 ** level;
  return [x + wave(y, 11) / 30 + wave(y, 13.3) / 25, y + wave(x, 10.7) / 30 + wave(x, 13.1) / 25];
};

const steps = (from: number, to: number, count = 6) =>
  Array.from({ length: count + 1 }, (_, step) => from + ((to - from) * step) / count);

/** Draws what lies on a tile: streets by size, parks, water and houses. */
export function drawTile({ z, x, y }: Tile): Uint8Array {
  const scale = 2 ** z;
  const middle: Point = [(x + 0.5) / scale, (y + 0.5) / scale];
  const bent = bend(middle);
  /** What the tile covers before the town is bent. */
  const edges = [x, y].map((number, axis) => {
    const pushed = (bent[axis] ?? 0) - (middle[axis] ?? 0);
    return [(number - EDGE) / scale - pushed, (number + 1 + EDGE) / scale - pushed] as const;
  });
  const inTile = (point: Point): Point => {
    const [across, down] = bend(point);
    return [Math.round((across * scale - x) * EXTENT), Math.round((down * scale - y) * EXTENT)];
  };
  const within = (axis: Axis, value: number) =>
    Math.min(edges[axis]?.[1] ?? 1, Math.max(edges[axis]?.[0] ?? 0, value));
  const isOn = (axis: Axis, from: number, to: number) => within(axis, from) < within(axis, to);

  /** The strips of a level that touch the tile. */
  const strips = (axis: Axis, level: number): number[] => {
    const [first = 0, last = 0] = edges[axis]?.map((edge) => Math.floor(edge * 2 ** level)) ?? [];
    const near =
      level > EVEN
        ? strips(axis, level - 1).flatMap((strip) => [2 * strip, 2 * strip + 1])
        : Array.from({ length: last - first + 1 }, (_, index) => first + index);
    return near.filter(
      (strip) =>
        strip >= 0 &&
        strip < 2 ** level &&
        isOn(axis, place(axis, level, strip), place(axis, level, strip + 1)),
    );
  };

  const streets: Record<string, Point[][]> = { highway: [], avenue: [], street: [] };
  for (let level = Math.max(1, z - 3); level <= Math.min(z + 3, 18); level += 1) {
    const kind = level <= 10 ? 'highway' : level <= 13 ? 'avenue' : 'street';
    for (const axis of [0, 1] as const) {
      const other = axis === 0 ? 1 : 0;
      for (const strip of strips(axis, level)) {
        // The lines between belong to the levels above.
        if (strip % 2 === 0) continue;
        const at = place(axis, level, strip);
        if (!isOn(axis, at - 1 / scale / 1000, at + 1 / scale / 1000)) continue;
        for (const part of strips(other, level - 1)) {
          // Not every lane goes through.
          if (kind === 'street' && chance(7, axis, level, strip, part) < 0.3) continue;
          const ends = [place(other, level - 1, part), place(other, level - 1, part + 1)];
          const [from = 0, to = 0] = ends.map((end) => within(other, end));
          streets[kind]?.push(steps(from, to).map((along) => inTile(axis === 0 ? [at, along] : [along, at])));
        }
      }
    }
  }

  const grounds: Record<string, Point[][]> = { park: [], water: [], house: [] };
  const cover = (
    kind: string,
    level: number,
    wanted: (column: number, row: number) => boolean,
    inset: number,
  ) => {
    for (const column of strips(0, level))
      for (const row of strips(1, level)) {
        if (!wanted(column, row)) continue;
        const [left, right] = [place(0, level, column), place(0, level, column + 1)];
        const [top, bottom] = [place(1, level, row), place(1, level, row + 1)];
        const room = (right - left) * inset;
        const [west, east] = [within(0, left + room), within(0, right - room)];
        const [north, south] = [within(1, top + room), within(1, bottom - room)];
        grounds[kind]?.push(
          [
            ...steps(west, east).map((along): Point => [along, north]),
            ...steps(north, south).map((along): Point => [east, along]),
            ...steps(east, west).map((along): Point => [along, south]),
            ...steps(south, north).map((along): Point => [west, along]),
          ].map(inTile),
        );
      }
  };
  for (const level of [12, 14, 16])
    if (level <= z + 4) cover('park', level, (column, row) => chance(level, column, row) < 0.07, 0);
  if (z >= 8) cover('water', 13, (column, row) => chance(99, column, row) < 0.012, 0.12);
  if (z >= 14) cover('house', 18, (column, row) => chance(18, column, row) < 0.75, 0.18);

  const layer = (type: 2 | 3, shapes: Record<string, Point[][]>) => ({
    features: Object.entries(shapes).flatMap(([kind, parts]) =>
      parts.map((part) => ({ type, tags: { kind }, geometry: [part] })),
    ),
  });
  return fromGeojsonVt(
    { ground: layer(3, grounds), streets: layer(2, streets) },
    { version: 2, extent: EXTENT },
  );
}
