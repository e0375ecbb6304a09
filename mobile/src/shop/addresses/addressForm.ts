import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import type { PickedLocation } from '../map/Picker';

export type AddressForm = Omit<ShopAddress, 'id'>;
type Field = keyof AddressForm;

export const EMPTY_FORM: AddressForm = {
  firstName: '',
  lastName: '',
  city: '',
  province: '',
  plaque: '',
  fullAddress: '',
  unit: '',
  postalCode: '',
  phone: '',
  latitude: '',
  longitude: '',
};

const FIELDS = Object.keys(EMPTY_FORM) as Field[];

/** The fields of a record. One that is empty is a text. */
export const toAddressForm = (stored?: Partial<ShopAddress>) =>
  Object.fromEntries(FIELDS.map((field) => [field, String(stored?.[field] ?? '')])) as AddressForm;

/** Characters of a coordinate that the shop keeps. */
const DEGREES = 9;

/** What is wrong, by field, from top to bottom. `tehran` is the name of the city whose addresses need no postal code. */
export function validateAddress(form: AddressForm, tehran: string): Partial<Record<Field, string>> {
  const { firstName, lastName, fullAddress, plaque, unit, postalCode, phone, city } = form;
  const isWithoutCode = city === tehran && postalCode === '';
  const verdicts = {
    fullAddress: Validator.required(fullAddress),
    plaque: Validator.required(plaque),
    unit: Validator.required(unit),
    ...(!isWithoutCode && { postalCode: Validator.postalCode(postalCode) }),
    firstName: Validator.stringWithoutNumber(firstName),
    lastName: Validator.stringWithoutNumber(lastName),
    phone: Validator.phone(phone),
  };
  return Object.fromEntries(
    Object.entries(verdicts).flatMap(([field, { error }]) => (error.message ? [[field, error.message]] : [])),
  );
}

/** What a point on the map says of an address. It replaces the street that she typed. */
export const toAddressFields = ({
  state = '',
  city = '',
  county = '',
  formattedAddress = '',
  lat,
  lng,
}: PickedLocation) => ({
  province: state,
  city: city || county,
  latitude: String(lat),
  longitude: String(lng),
  fullAddress: formattedAddress,
});

/** Coordinates are cut, not rounded. */
export const toRequestBody = <Form extends AddressForm>(form: Form): Form => ({
  ...form,
  latitude: form.latitude.slice(0, DEGREES),
  longitude: form.longitude.slice(0, DEGREES),
});
