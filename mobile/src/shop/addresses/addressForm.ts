import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import type { PickedLocation } from '../map/LocationPicker';

export type AddressForm = Omit<ShopAddress, 'id'>;
type FieldName = keyof AddressForm;

export const EMPTY_FORM: AddressForm = {
  firstName: '',
  lastName: '',
  city: '',
  province: '',
  /** The house number. */
  plaque: '',
  fullAddress: '',
  unit: '',
  postalCode: '',
  phone: '',
  latitude: '',
  longitude: '',
};

const FIELDS = Object.keys(EMPTY_FORM) as FieldName[];

/** Copies the fields of the form from a saved address. Missing values become empty strings for the text inputs. */
export const toAddressForm = (savedAddress?: Partial<ShopAddress>) =>
  Object.fromEntries(FIELDS.map((field) => [field, String(savedAddress?.[field] ?? '')])) as AddressForm;

/** The shop stores only this many characters of a latitude or longitude. Extra digits are cut off, not rounded. */
const MAX_COORDINATE_LENGTH = 9;

/**
 * Returns the error messages by field. Their order is that of the form, because the first invalid field gets the focus.
 * `tehranName` is the name of Tehran, where an address needs no postal code.
 */
export function validateAddress(form: AddressForm, tehranName: string): Partial<Record<FieldName, string>> {
  const { firstName, lastName, fullAddress, plaque: houseNumber, unit, postalCode, phone, city } = form;
  const canOmitPostalCode = city === tehranName && postalCode === '';
  const validationResults = {
    fullAddress: Validator.required(fullAddress),
    plaque: Validator.required(houseNumber),
    unit: Validator.required(unit),
    ...(!canOmitPostalCode && { postalCode: Validator.postalCode(postalCode) }),
    firstName: Validator.stringWithoutNumber(firstName),
    lastName: Validator.stringWithoutNumber(lastName),
    phone: Validator.phone(phone),
  };
  return Object.fromEntries(
    Object.entries(validationResults).flatMap(([field, { error }]) =>
      error.message ? [[field, error.message]] : [],
    ),
  );
}

/** Converts a location from the map into form fields. They replace the street address that the user has typed. */
export const toAddressFields = ({
  state: province = '',
  city = '',
  county = '',
  formattedAddress = '',
  lat,
  lng,
}: PickedLocation) => ({
  province,
  city: city || county,
  latitude: String(lat),
  longitude: String(lng),
  fullAddress: formattedAddress,
});

export const toRequestBody = <Form extends AddressForm>(form: Form): Form => ({
  ...form,
  latitude: form.latitude.slice(0, MAX_COORDINATE_LENGTH),
  longitude: form.longitude.slice(0, MAX_COORDINATE_LENGTH),
});
