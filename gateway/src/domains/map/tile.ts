import { fromGeojsonVt } from '@maplibre/vt-pbf';

// Draws an endless town. Streets are calculated from their position on the map, so neighbouring tiles always match.
// Lines divide the map into strips along both axes. Each level has twice as many strips as the previous level, and its
// additional lines become streets.

const TILE_SIZE = 4096;
/** Draw a quarter more on each side of a tile. Otherwise bent streets would end before the tile's edge. */
const TILE_OVERLAP = 0.25;
/** Up to this level, all strips have the same width. On higher levels, the width varies to look natural. */
const MAX_REGULAR_LEVEL = 9;

/** 0 is the horizontal axis (x), 1 is the vertical axis (y). */
type Axis = 0 | 1;
type Point = [number, number];
type Tile = { z: number; x: number; y: number };

/** Returns a number from 0 to 1. The same seeds always give the same number, so the map never changes. */
function getPseudoRandom(...seeds: number[]) {
  let hash = 2166136261;
  for (const seed of seeds) hash = Math.imul(hash ^ seed, 16777619) ^ (hash >>> 13);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822519);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

/** Returns the position of a line between two strips, from 0 to 1. A level has 2 ** level strips along each axis. */
function getLinePosition(axis: Axis, level: number, lineIndex: number): number {
  if (lineIndex % 2 === 0 && level > MAX_REGULAR_LEVEL)
    return getLinePosition(axis, level - 1, lineIndex / 2);
  if (level <= MAX_REGULAR_LEVEL) return lineIndex / 2 ** level;
  const previousPosition = getLinePosition(axis, level - 1, (lineIndex - 1) / 2);
  const nextPosition = getLinePosition(axis, level - 1, (lineIndex + 1) / 2);
  return (
    previousPosition +
    (nextPosition - previousPosition) * (0.4 + 0.2 * getPseudoRandom(axis, level, lineIndex))
  );
}

/** Bends the straight streets slightly, so that the town looks natural. */
const bendPoint = ([x, y]: Point): Point => {
  const wave = (value: number, level: number) => Math.sin(2 * Math.PI * value * 2 ** level) / 2 ** level;
  return [x + wave(y, 11) / 30 + wave(y, 13.3) / 25, y + wave(x, 10.7) / 30 + wave(x, 13.1) / 25];
};

const interpolate = (from: number, to: number, count = 6) =>
  Array.from({ length: count + 1 }, (_, step) => from + ((to - from) * step) / count);

/** Draws one tile of the map in the vector tile format, with streets, parks, water and houses. */
export function drawTile({ z, x, y }: Tile): Uint8Array {
  const scale = 2 ** z;
  const tileCentre: Point = [(x + 0.5) / scale, (y + 0.5) / scale];
  const bentCentre = bendPoint(tileCentre);
  // The part of the town to draw. Bending moves points by about `shift`, so the area is moved back by that distance.
  // It then contains all points that are on the tile after bending.
  const tileBounds = [x, y].map((tileIndex, axis) => {
    const shift = (bentCentre[axis] ?? 0) - (tileCentre[axis] ?? 0);
    return [
      (tileIndex - TILE_OVERLAP) / scale - shift,
      (tileIndex + 1 + TILE_OVERLAP) / scale - shift,
    ] as const;
  });
  const toTilePoint = (point: Point): Point => {
    const [bentX, bentY] = bendPoint(point);
    return [Math.round((bentX * scale - x) * TILE_SIZE), Math.round((bentY * scale - y) * TILE_SIZE)];
  };
  const clampToTile = (axis: Axis, value: number) =>
    Math.min(tileBounds[axis]?.[1] ?? 1, Math.max(tileBounds[axis]?.[0] ?? 0, value));
  const overlapsTile = (axis: Axis, from: number, to: number) =>
    clampToTile(axis, from) < clampToTile(axis, to);

  /** Finds the strips of a level that are at least partly on the tile. */
  const findStripsOnTile = (axis: Axis, level: number): number[] => {
    const [first = 0, last = 0] = tileBounds[axis]?.map((bound) => Math.floor(bound * 2 ** level)) ?? [];
    const candidateStrips =
      level > MAX_REGULAR_LEVEL
        ? findStripsOnTile(axis, level - 1).flatMap((strip) => [2 * strip, 2 * strip + 1])
        : Array.from({ length: last - first + 1 }, (_, index) => first + index);
    return candidateStrips.filter(
      (strip) =>
        strip >= 0 &&
        strip < 2 ** level &&
        overlapsTile(axis, getLinePosition(axis, level, strip), getLinePosition(axis, level, strip + 1)),
    );
  };

  const streets: Record<string, Point[][]> = { highway: [], avenue: [], street: [] };
  for (let level = Math.max(1, z - 3); level <= Math.min(z + 3, 18); level += 1) {
    const kind = level <= 10 ? 'highway' : level <= 13 ? 'avenue' : 'street';
    for (const axis of [0, 1] as const) {
      const crossAxis = axis === 0 ? 1 : 0;
      for (const strip of findStripsOnTile(axis, level)) {
        // A strip has the same index as the line where it begins. Lines with an even index also belong to the previous
        // level, which has already drawn them.
        if (strip % 2 === 0) continue;
        const streetPosition = getLinePosition(axis, level, strip);
        if (!overlapsTile(axis, streetPosition - 1 / scale / 1000, streetPosition + 1 / scale / 1000))
          continue;
        for (const crossStrip of findStripsOnTile(crossAxis, level - 1)) {
          // Leave out some parts of small streets, so that there are dead ends.
          if (kind === 'street' && getPseudoRandom(7, axis, level, strip, crossStrip) < 0.3) continue;
          const endPositions = [
            getLinePosition(crossAxis, level - 1, crossStrip),
            getLinePosition(crossAxis, level - 1, crossStrip + 1),
          ];
          const [from = 0, to = 0] = endPositions.map((position) => clampToTile(crossAxis, position));
          streets[kind]?.push(
            interpolate(from, to).map((position) =>
              toTilePoint(axis === 0 ? [streetPosition, position] : [position, streetPosition]),
            ),
          );
        }
      }
    }
  }

  const areas: Record<string, Point[][]> = { park: [], water: [], house: [] };
  const addAreas = (
    kind: string,
    level: number,
    isIncluded: (column: number, row: number) => boolean,
    inset: number,
  ) => {
    for (const column of findStripsOnTile(0, level))
      for (const row of findStripsOnTile(1, level)) {
        if (!isIncluded(column, row)) continue;
        const [left, right] = [getLinePosition(0, level, column), getLinePosition(0, level, column + 1)];
        const [top, bottom] = [getLinePosition(1, level, row), getLinePosition(1, level, row + 1)];
        const margin = (right - left) * inset;
        const [west, east] = [clampToTile(0, left + margin), clampToTile(0, right - margin)];
        const [north, south] = [clampToTile(1, top + margin), clampToTile(1, bottom - margin)];
        areas[kind]?.push(
          [
            ...interpolate(west, east).map((position): Point => [position, north]),
            ...interpolate(north, south).map((position): Point => [east, position]),
            ...interpolate(east, west).map((position): Point => [position, south]),
            ...interpolate(south, north).map((position): Point => [west, position]),
          ].map(toTilePoint),
        );
      }
  };
  for (const level of [12, 14, 16])
    if (level <= z + 4)
      addAreas('park', level, (column, row) => getPseudoRandom(level, column, row) < 0.07, 0);
  if (z >= 8) addAreas('water', 13, (column, row) => getPseudoRandom(99, column, row) < 0.012, 0.12);
  if (z >= 14) addAreas('house', 18, (column, row) => getPseudoRandom(18, column, row) < 0.75, 0.18);

  const createLayer = (type: 2 | 3, shapes: Record<string, Point[][]>) => ({
    features: Object.entries(shapes).flatMap(([kind, lines]) =>
      lines.map((line) => ({ type, tags: { kind }, geometry: [line] })),
    ),
  });
  return fromGeojsonVt(
    { ground: createLayer(3, areas), streets: createLayer(2, streets) },
    { version: 2, extent: TILE_SIZE },
  );
}
