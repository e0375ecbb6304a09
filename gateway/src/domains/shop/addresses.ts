import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import { defineDomain, errorResponse, type GatewayRequest } from '../../domain.ts';
import type { World } from '../../world.ts';

/** What the server keeps with an address and no screen shows goes along all the same. */
export type StoredAddress = ShopAddress & { id: number; landmark: string; floor?: number | null };

type State = { addresses: StoredAddress[]; nextId: number };

const SEEDED: StoredAddress[] = [
  {
    id: 1,
    firstName: 'سارا',
    lastName: 'احمدی',
    province: 'استان تهران',
    city: 'تهران',
    fullAddress: 'خیابان ولیعصر، بالاتر از میدان ونک، کوچه نگار',
    plaque: '12',
    unit: '3',
    postalCode: '',
    phone: '09123456789',
    latitude: '35.76012',
    longitude: '51.41005',
    landmark: 'روبه‌روی داروخانه',
    floor: null,
  },
  {
    id: 2,
    firstName: 'مینا',
    lastName: 'احمدی',
    province: 'استان البرز',
    city: 'کرج',
    fullAddress: 'گوهردشت، خیابان دهم، نبش کوچه یاس',
    plaque: '48',
    unit: '1',
    postalCode: '3146985214',
    phone: '09351234567',
    latitude: '35.82731',
    longitude: '50.95362',
    landmark: 'کنار پارک',
  },
];

const FIELDS = [
  'firstName',
  'lastName',
  'province',
  'city',
  'fullAddress',
  'plaque',
  'unit',
  'phone',
  'latitude',
  'longitude',
] as const;

/** Whether nothing is missing, and no coordinate is longer than the shop keeps it. */
export const isValidAddress = (body: Record<string, unknown>) =>
  FIELDS.every((field) => typeof body[field] === 'string' && body[field] !== '') &&
  (body.city === 'تهران' || /^\d{10}$/.test(String(body.postalCode))) &&
  /^09\d{9}$/.test(String(body.phone)) &&
  [body.latitude, body.longitude].every((degrees) => String(degrees).length <= 9);

export const invalidAddress = () => errorResponse(400, 'اطلاعات آدرس درست نیست.');
export const addressNotFound = () => errorResponse(404, 'این آدرس پیدا نشد.');

const find = ({ params }: GatewayRequest, { addresses }: State) =>
  addresses.find(({ id }) => String(id) === params.id);

/** Her address book. */
export const shopAddresses = defineDomain<State>({
  name: 'shopAddresses',
  seed: (name) => {
    const addresses = name === 'new' ? [] : SEEDED.map((address) => ({ ...address }));
    return { addresses, nextId: addresses.length + 1 };
  },
  routes: {
    'GET shop/v1/address/': (_request, { addresses }) => addresses,

    'GET shop/v1/address/:id/': (request, state) => find(request, state) ?? addressNotFound(),

    'PUT shop/v1/address/:id/update/'(request, state) {
      const stored = find(request, state);
      if (!stored) return addressNotFound();
      if (!isValidAddress(request.body)) return invalidAddress();
      const { id } = stored;
      for (const key of Object.keys(stored)) delete stored[key as keyof StoredAddress];
      Object.assign(stored, request.body, { id });
      return {};
    },

    'DELETE shop/v1/address/:id/delete/'(request, state) {
      const stored = find(request, state);
      if (!stored) return addressNotFound();
      state.addresses = state.addresses.filter((address) => address !== stored);
      return {};
    },
  },
});

/** The address book of an account, for the deliveries that go there. */
export const getAddresses = (world: World, account: string): StoredAddress[] =>
  world.state(shopAddresses, account).addresses;

export function addAddress(world: World, account: string, address: Omit<ShopAddress, 'id'>): StoredAddress {
  const state = world.state(shopAddresses, account);
  const added = { landmark: '', ...address, id: state.nextId++ };
  state.addresses.push(added);
  return added;
}
