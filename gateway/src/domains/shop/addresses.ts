/*
 * Keeps each account's shop address book and serves routes to list, read, replace and delete its
 * entries. Other domains work on the same state through getAddresses and addAddress: one saves new
 * addresses, another resolves the address id stored with a basket. Ids come from a counter that
 * only grows, so a deleted address's id isn't given to a later one.
 */
import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import { defineDomain, errorResponse, type GatewayRequest } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';

/** The app never shows `landmark` and `floor`, but must send them back when it updates an address. */
export type StoredAddress = ShopAddress & { id: number; landmark: string; floor?: number | null };

type AddressBook = { addresses: StoredAddress[]; nextId: number };

/**
 * The first address has no postal code, which isValidAddress accepts only because its city is
 * Tehran.
 */
const SEED_ADDRESSES: StoredAddress[] = [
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

/**
 * Each of these must be a non-empty string, so coordinates sent as numbers are rejected. The
 * postal code isn't listed because whether it is needed depends on the city.
 */
const REQUIRED_FIELDS = [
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

/** Checks required fields, postal code and phone number. The shop stores at most 9 characters of a coordinate. */
export const isValidAddress = (body: Record<string, unknown>) =>
  REQUIRED_FIELDS.every((field) => typeof body[field] === 'string' && body[field] !== '') &&
  (body.city === 'تهران' || /^\d{10}$/.test(String(body.postalCode))) &&
  /^09\d{9}$/.test(String(body.phone)) &&
  [body.latitude, body.longitude].every((coordinate) => String(coordinate).length <= 9);

export const createInvalidAddressError = () => errorResponse(400, 'اطلاعات آدرس درست نیست.');
export const addressNotFound = () => errorResponse(404, 'این آدرس پیدا نشد.');

/**
 * Route parameters are text, so the numeric id is converted before the comparison.
 */
const findRequestedAddress = ({ params }: GatewayRequest, { addresses }: AddressBook) =>
  addresses.find(({ id }) => String(id) === params.id);

/** The address book of the user. */
export const shopAddresses = defineDomain<AddressBook>({
  name: 'shopAddresses',
  createState: (seed) => {
    // Each address is copied because the PUT route empties and refills stored objects. Without the
    // copy, an update would alter SEED_ADDRESSES and show up in states created later.
    const addresses = seed === 'new' ? [] : SEED_ADDRESSES.map((address) => ({ ...address }));
    return { addresses, nextId: addresses.length + 1 };
  },
  routes: {
    'GET shop/v1/address/': (_request, { addresses }) => addresses,

    'GET shop/v1/address/:id/': (request, state) => findRequestedAddress(request, state) ?? addressNotFound(),

    'PUT shop/v1/address/:id/update/'(request, state) {
      const storedAddress = findRequestedAddress(request, state);
      if (!storedAddress) return addressNotFound();
      // Validation must come before the fields are deleted, so that a rejected request leaves the
      // stored address intact.
      if (!isValidAddress(request.body)) return createInvalidAddressError();
      // The request replaces the whole address: fields that it omits are lost.
      const { id } = storedAddress;
      // Object.assign alone would keep old values, such as a landmark that the request omits.
      for (const key of Object.keys(storedAddress)) delete storedAddress[key as keyof StoredAddress];
      // The id comes last so that an id in the request body can't replace the stored one.
      Object.assign(storedAddress, request.body, { id });
      return {};
    },

    'DELETE shop/v1/address/:id/delete/'(request, state) {
      const storedAddress = findRequestedAddress(request, state);
      if (!storedAddress) return addressNotFound();
      // This puts a new array into the state. A basket that still holds the deleted id then
      // resolves to no address.
      state.addresses = state.addresses.filter((address) => address !== storedAddress);
      return {};
    },
  },
});

/**
 * Returns the stored array itself, so changes to its entries change the address book.
 */
export const getAddresses = (simulation: Simulation, accountId: string): StoredAddress[] =>
  simulation.getState(shopAddresses, accountId).addresses;

/**
 * Doesn't validate anything: callers must run isValidAddress first.
 */
export function addAddress(
  simulation: Simulation,
  accountId: string,
  address: Omit<ShopAddress, 'id'>,
): StoredAddress {
  const state = simulation.getState(shopAddresses, accountId);
  // An empty landmark is only a default, while the id after the spread overrides one in the input.
  const newAddress = { landmark: '', ...address, id: state.nextId++ };
  state.addresses.push(newAddress);
  return newAddress;
}
