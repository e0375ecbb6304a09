import { fromGeojsonVt } from '@maplibre/vt-pbf';

// Draws an endless town. Streets are calculated from their position on the map, so neighbouring tiles always match.
// Lines divide the map into strips along both axes: level 1 has 2 strips, level 2 has 4, level 3 has 8, and so on. The
// lines that a level adds become its streets.

const TILE_SIZE = 4096;
/** Draw a quarter more on each side of a tile. Otherwise bent streets would end before the tile's edge. */
const TILE_OVERLAP = 0.25;
/**
 * Up to this level, all strips between the streets have the same width. On higher levels, the width varies to look
 * natural.
 */
const MAX_LEVEL_WITH_EQUAL_STRIPS = 9;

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

/**
 * Returns where a line between two strips is on its axis: 0 is the start of the map, 1 is its end. Each level divides
 * the axis into `2 ** level` strips.
 */
function getLinePosition(axis: Axis, level: number, lineIndex: number): number {
  if (lineIndex % 2 === 0 && level > MAX_LEVEL_WITH_EQUAL_STRIPS)
    return getLinePosition(axis, level - 1, lineIndex / 2);
  if (level <= MAX_LEVEL_WITH_EQUAL_STRIPS) return lineIndex / 2 ** level;
  const previousPosition = getLinePosition(axis, level - 1, (lineIndex - 1) / 2);
  const nextPosition = getLinePosition(axis, level - 1, (lineIndex + 1) / 2);
  return (
    previousPosition +
    (nextPosition - previousPosition) * (0.4 + 0.2 * getPseudoRandom(axis, level, lineIndex))
  );
}

/** Bends the straight streets slightly, so that the town looks natural. */
const bendPoint = ([x, y]: Point): Point => {
  const getWaveOffset = (value: number, level: number) =>
    Math.sin(2 * Math.PI * value * 2 ** level) / 2 ** level;
  return [
    x + getWaveOffset(y, 11) / 30 + getWaveOffset(y, 13.3) / 25,
    y + getWaveOffset(x, 10.7) / 30 + getWaveOffset(x, 13.1) / 25,
  ];
};

const getEvenlySpacedValues = (from: number, to: number, count = 6) =>
  Array.from({ length: count + 1 }, (_, step) => from + ((to - from) * step) / count);

/** Draws one tile of the map in the vector tile format, with streets, parks, water and houses. */
export function drawTile({ z, x, y }: Tile): Uint8Array {
  const scale = 2 ** z;
  const tileCentre: Point = [(x + 0.5) / scale, (y + 0.5) / scale];
  const bentCentre = bendPoint(tileCentre);
  // The part of the town to draw. Streets are bent later, which moves them by about `shift`. Move this area in the
  // opposite direction, so that it contains all streets that are on the tile after bending.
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
  const findStripIndexesOnTile = (axis: Axis, level: number): number[] => {
    const [first = 0, last = 0] = tileBounds[axis]?.map((bound) => Math.floor(bound * 2 ** level)) ?? [];
    const candidateIndexes =
      level > MAX_LEVEL_WITH_EQUAL_STRIPS
        ? findStripIndexesOnTile(axis, level - 1).flatMap((stripIndex) => [
            2 * stripIndex,
            2 * stripIndex + 1,
          ])
        : Array.from({ length: last - first + 1 }, (_, index) => first + index);
    return candidateIndexes.filter(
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
      const otherAxis = axis === 0 ? 1 : 0;
      for (const stripIndex of findStripIndexesOnTile(axis, level)) {
        // Skip lines with an even index: the previous level has already drawn them. Each strip has the same index as
        // the line where it begins.
        if (stripIndex % 2 === 0) continue;
        const streetPosition = getLinePosition(axis, level, stripIndex);
        if (!overlapsTile(axis, streetPosition - 1 / scale / 1000, streetPosition + 1 / scale / 1000))
          continue;
        for (const otherAxisStripIndex of findStripIndexesOnTile(otherAxis, level - 1)) {
          // Leave out some parts of small streets, so that there are dead ends.
          if (kind === 'street' && getPseudoRandom(7, axis, level, stripIndex, otherAxisStripIndex) < 0.3)
            continue;
          const endPositions = [
            getLinePosition(otherAxis, level - 1, otherAxisStripIndex),
            getLinePosition(otherAxis, level - 1, otherAxisStripIndex + 1),
          ];
          const [from = 0, to = 0] = endPositions.map((position) => clampToTile(otherAxis, position));
          streets[kind]?.push(
            getEvenlySpacedValues(from, to).map((position) =>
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
    for (const column of findStripIndexesOnTile(0, level))
      for (const row of findStripIndexesOnTile(1, level)) {
        if (!isIncluded(column, row)) continue;
        const [left, right] = [getLinePosition(0, level, column), getLinePosition(0, level, column + 1)];
        const [top, bottom] = [getLinePosition(1, level, row), getLinePosition(1, level, row + 1)];
        const margin = (right - left) * inset;
        const [west, east] = [clampToTile(0, left + margin), clampToTile(0, right - margin)];
        const [north, south] = [clampToTile(1, top + margin), clampToTile(1, bottom - margin)];
        areas[kind]?.push(
          [
            ...getEvenlySpacedValues(west, east).map((position): Point => [position, north]),
            ...getEvenlySpacedValues(north, south).map((position): Point => [east, position]),
            ...getEvenlySpacedValues(east, west).map((position): Point => [position, south]),
            ...getEvenlySpacedValues(south, north).map((position): Point => [west, position]),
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
