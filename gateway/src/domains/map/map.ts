import type { GeoAddress, GeoSearchItem } from '@mirvela/data/src/shop/geocoding';
import { defineDomain, errorResponse, type GatewayRequest, type Query, rawResponse } from '../../domain.ts';
import { createMapStyle } from './style.ts';
import { drawTile } from './tile.ts';

/** The middle of the town, and how many degrees around it belong to it. */
const TOWN = { lat: 35.7219, lng: 51.3347, reach: 0.3 };

const place = (title: string, y: number, x: number, neighbourhood?: string): GeoSearchItem => ({
  title,
  ...(neighbourhood && { neighbourhood }),
  location: { x, y },
});

const PLACES = [
  place('میدان ونک', 35.75741, 51.40992, 'ونک'),
  place('دهکده ونک', 35.76388, 51.39615),
  place('میدان آزادی', 35.69968, 51.33807, 'آزادی'),
  place('میدان تجریش', 35.80446, 51.43394, 'تجریش'),
  place('پارک ملت', 35.77852, 51.41237, 'جردن'),
  place('میدان انقلاب', 35.70098, 51.39119, 'انقلاب'),
  place('میدان شهدای کرج', 35.81732, 50.99156, 'کرج'),
];

const STREETS = ['بهار', 'گلستان', 'نیلوفر', 'یاس', 'سپیدار', 'آفتاب', 'باران', 'نسترن'];

const distance = (lat: number, lng: number, { location }: GeoSearchItem) =>
  Math.hypot(location.y - lat, location.x - lng);

/** Every hundred metres or so begins another street. */
function addressOf({ lat, lng }: Query): GeoAddress {
  const [north, east] = [Number(lat), Number(lng)];
  const street = STREETS[Math.floor(Math.abs(north * 700 + east * 1100)) % STREETS.length];
  const plaque = 1 + (Math.floor(Math.abs(east * 9000)) % 80);
  const isInTown = Math.hypot(north - TOWN.lat, east - TOWN.lng) <= TOWN.reach;
  const [state, city, county] = isInTown ? ['استان تهران', 'تهران', 'تهران'] : ['استان البرز', '', 'کرج'];
  return { state, city, county, formattedAddress: `${county}، خیابان ${street}، نزدیک پلاک ${plaque}` };
}

const find = (term: string, { lat, lng }: Query) =>
  PLACES.filter(({ title, neighbourhood = '' }) => `${title} ${neighbourhood}`.includes(term.trim())).sort(
    (one, other) => distance(Number(lat), Number(lng), one) - distance(Number(lat), Number(lng), other),
  );

/** The map's own servers answer only who brings a key. */
const withKey = (answer: (request: GatewayRequest) => unknown) => ({
  isPublic: true as const,
  handle: (request: GatewayRequest) =>
    request.headers['x-api-key'] ? answer(request) : errorResponse(403, 'دسترسی به نقشه ممکن نیست.'),
});

/** A map of a town, and what lies where in it. */
export const map = defineDomain({
  name: 'map',
  seed: () => undefined,
  routes: {
    'GET /map/style.json': withKey(({ headers }) => rawResponse(createMapStyle(`http://${headers.host}`))),
    'GET /map/tiles/:z/:x/:file': withKey(({ params: { z, x, file } }) =>
      rawResponse(drawTile({ z: Number(z), x: Number(x), y: Number.parseInt(file ?? '', 10) }), {
        'content-type': 'application/x-protobuf',
        'cache-control': 'public, max-age=3600',
      }),
    ),
    'GET map/v1/reverse/': ({ query }) => addressOf(query),
    'GET map/v1/search/': ({ query }) => ({ items: find(query.term ?? '', query) }),
    'GET map/v1/geocode/': ({ query }) => ({ items: find(query.address ?? '', query) }),
  },
});
