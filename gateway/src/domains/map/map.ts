import type { GeoAddress, GeoSearchItem } from '@mirvela/data/src/shop/geocoding';
import {
  defineDomain,
  errorResponse,
  type GatewayRequest,
  type Query,
  unconvertedResponse,
} from '../../domain.ts';
import { createMapStyle } from './style.ts';
import { drawTile } from './tile.ts';

/** Centre and radius of the town, in degrees. Addresses outside it are in another province. */
const TOWN = { lat: 35.7219, lng: 51.3347, radius: 0.3 };

const createPlace = (
  title: string,
  latitude: number,
  longitude: number,
  neighbourhood?: string,
): GeoSearchItem => ({
  title,
  ...(neighbourhood && { neighbourhood }),
  location: { x: longitude, y: latitude },
});

const PLACES = [
  createPlace('میدان ونک', 35.75741, 51.40992, 'ونک'),
  createPlace('دهکده ونک', 35.76388, 51.39615),
  createPlace('میدان آزادی', 35.69968, 51.33807, 'آزادی'),
  createPlace('میدان تجریش', 35.80446, 51.43394, 'تجریش'),
  createPlace('پارک ملت', 35.77852, 51.41237, 'جردن'),
  createPlace('میدان انقلاب', 35.70098, 51.39119, 'انقلاب'),
  createPlace('میدان شهدای کرج', 35.81732, 50.99156, 'کرج'),
];

const STREETS = ['بهار', 'گلستان', 'نیلوفر', 'یاس', 'سپیدار', 'آفتاب', 'باران', 'نسترن'];

const getDistance = (lat: number, lng: number, { location }: GeoSearchItem) =>
  Math.hypot(location.y - lat, location.x - lng);

/** Invents an address. The street changes about every 100 metres, so that moving the map gives a new address. */
function getAddress({ lat, lng }: Query): GeoAddress {
  const [latitude, longitude] = [Number(lat), Number(lng)];
  const street = STREETS[Math.floor(Math.abs(latitude * 700 + longitude * 1100)) % STREETS.length];
  const houseNumber = 1 + (Math.floor(Math.abs(longitude * 9000)) % 80);
  const isInTown = Math.hypot(latitude - TOWN.lat, longitude - TOWN.lng) <= TOWN.radius;
  const [state, city, county] = isInTown ? ['استان تهران', 'تهران', 'تهران'] : ['استان البرز', '', 'کرج'];
  return { state, city, county, formattedAddress: `${county}، خیابان ${street}، نزدیک پلاک ${houseNumber}` };
}

const findPlaces = (term: string, { lat, lng }: Query) =>
  PLACES.filter(({ title, neighbourhood = '' }) => `${title} ${neighbourhood}`.includes(term.trim())).sort(
    (first, second) =>
      getDistance(Number(lat), Number(lng), first) - getDistance(Number(lat), Number(lng), second),
  );

/** The real map server doesn't know the app's sessions, but it rejects requests without an API key. */
const requireApiKey = (handle: (request: GatewayRequest) => unknown) => ({
  isPublic: true as const,
  handle: (request: GatewayRequest) =>
    request.headers['x-api-key'] ? handle(request) : errorResponse(403, 'دسترسی به نقشه ممکن نیست.'),
});

/** Map tiles of an invented town, and the search for addresses in it. */
export const mapServer = defineDomain({
  name: 'map',
  createState: () => undefined,
  routes: {
    'GET /map/style.json': requireApiKey(({ headers }) =>
      unconvertedResponse(createMapStyle(`http://${headers.host}`)),
    ),
    'GET /map/tiles/:z/:x/:file': requireApiKey(({ params: { z, x, file } }) =>
      unconvertedResponse(drawTile({ z: Number(z), x: Number(x), y: Number.parseInt(file ?? '', 10) }), {
        'content-type': 'application/x-protobuf',
        'cache-control': 'public, max-age=3600',
      }),
    ),
    'GET map/v1/reverse/': ({ query }) => getAddress(query),
    'GET map/v1/search/': ({ query }) => ({ items: findPlaces(query.term ?? '', query) }),
    'GET map/v1/geocode/': ({ query }) => ({ items: findPlaces(query.address ?? '', query) }),
  },
});
