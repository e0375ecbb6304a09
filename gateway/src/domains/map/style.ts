/** The highest zoom level for which the map loads tiles. At higher levels it enlarges these tiles. */
const MAX_ZOOM = 16;

const createLineWidthExpression = (baseWidth: number) => [
  'interpolate',
  ['exponential', 1.6],
  ['zoom'],
  8,
  baseWidth / 4,
  14,
  baseWidth,
  18,
  baseWidth * 6,
];

const createAreaLayer = (kind: string, color: string) => ({
  id: kind,
  type: 'fill',
  source: 'town',
  'source-layer': 'ground',
  filter: ['==', ['get', 'kind'], kind],
  paint: { 'fill-color': color },
});

const createStreetLayer = (kind: string, id: string, color: string, width: number) => ({
  id,
  type: 'line',
  source: 'town',
  'source-layer': 'streets',
  filter: ['==', ['get', 'kind'], kind],
  layout: { 'line-cap': 'round', 'line-join': 'round' },
  paint: { 'line-color': color, 'line-width': createLineWidthExpression(width) },
});

/** Creates the style from which the map library knows where to load the tiles and how to draw them. */
export const createMapStyle = (origin: string) => ({
  version: 8,
  name: 'Town',
  sources: {
    town: { type: 'vector', tiles: [`${origin}/map/tiles/{z}/{x}/{y}.pbf`], minzoom: 0, maxzoom: MAX_ZOOM },
  },
  layers: [
    { id: 'land', type: 'background', paint: { 'background-color': '#F3F0EC' } },
    createAreaLayer('house', '#E6E0D9'),
    createAreaLayer('park', '#CFE6C6'),
    createAreaLayer('water', '#B4D7EC'),
    createStreetLayer('street', 'street-edge', '#DDD6CE', 4),
    createStreetLayer('avenue', 'avenue-edge', '#D8CDBF', 7),
    createStreetLayer('street', 'street', '#FFFFFF', 3),
    createStreetLayer('avenue', 'avenue', '#FFFFFF', 5.5),
    createStreetLayer('highway', 'highway-edge', '#E3B76B', 9),
    createStreetLayer('highway', 'highway', '#FCE2A8', 7),
  ],
});
