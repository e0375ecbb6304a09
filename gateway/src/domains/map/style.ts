/** The largest zoom that has tiles of its own. Closer views enlarge them. */
const MAX_ZOOM = 16;

const widths = (base: number) => [
  'interpolate',
  ['exponential', 1.6],
  ['zoom'],
  8,
  base / 4,
  14,
  base,
  18,
  base * 6,
];

const ground = (kind: string, color: string) => ({
  id: kind,
  type: 'fill',
  source: 'town',
  'source-layer': 'ground',
  filter: ['==', ['get', 'kind'], kind],
  paint: { 'fill-color': color },
});

const street = (kind: string, id: string, color: string, width: number) => ({
  id,
  type: 'line',
  source: 'town',
  'source-layer': 'streets',
  filter: ['==', ['get', 'kind'], kind],
  layout: { 'line-cap': 'round', 'line-join': 'round' },
  paint: { 'line-color': color, 'line-width': widths(width) },
});

/** How the town is drawn. Its tiles lie on the gateway's own address. */
export const createMapStyle = (origin: string) => ({
  version: 8,
  name: 'Town',
  sources: {
    town: { type: 'vector', tiles: [`${origin}/map/tiles/{z}/{x}/{y}.pbf`], minzoom: 0, maxzoom: MAX_ZOOM },
  },
  layers: [
    { id: 'land', type: 'background', paint: { 'background-color': '#F3F0EC' } },
    ground('house', '#E6E0D9'),
    ground('park', '#CFE6C6'),
    ground('water', '#B4D7EC'),
    street('street', 'street-edge', '#DDD6CE', 4),
    street('avenue', 'avenue-edge', '#D8CDBF', 7),
    street('street', 'street', '#FFFFFF', 3),
    street('avenue', 'avenue', '#FFFFFF', 5.5),
    street('highway', 'highway-edge', '#E3B76B', 9),
    street('highway', 'highway', '#FCE2A8', 7),
  ],
});
