/*
 * Checks the pure functions behind the address form: validation, and the conversions from a map
 * location, from a saved address and to a request body.
 */
import type { PickedLocation } from '../map/LocationPicker';
import { EMPTY_FORM, toAddressFields, toAddressForm, toRequestBody, validateAddress } from './addressForm';

/**
 * These repeat the validator's messages word for word, so a new wording there must be copied here.
 */
const REQUIRED = 'این فیلد الزامی است';
const CONTAINS_NUMBER = 'در این فیلد فقط حروف قابل قبول است.';
const INVALID_PHONE = 'شماره موبایل باید با ۰۹ شروع شود.';
const PHONE_LENGTH = 'شماره موبایل باید ۱۱ رقم باشد و با ۰۹ شروع شود.';
const POSTAL_CODE_LENGTH = 'کد پستی باید ۱۰ رقم باشد';

/**
 * Has no postal code, which is valid only because the city is Tehran.
 */
const validForm = {
  ...EMPTY_FORM,
  firstName: 'سارا',
  lastName: 'احمدی',
  city: 'تهران',
  fullAddress: 'خیابان بهار',
  plaque: '12',
  unit: '3',
  phone: '09123456789',
};

// Each row changes the valid form and lists all expected errors. 'تهران ' with a trailing space
// isn't equal to the name of Tehran, so the postal code becomes required. '12345abcde' has the
// right length of ten and fails only because of its letters.
test.each([
  [{}, {}],
  [{ phone: '' }, { phone: INVALID_PHONE }],
  [{ phone: '0912' }, { phone: PHONE_LENGTH }],
  [{ phone: '+9891234' }, { phone: INVALID_PHONE }],
  [{ firstName: 'سارا2' }, { firstName: CONTAINS_NUMBER }],
  [{ lastName: '' }, { lastName: REQUIRED }],
  [
    { plaque: '', unit: '', fullAddress: '' },
    { plaque: REQUIRED, unit: REQUIRED, fullAddress: REQUIRED },
  ],
  [{ postalCode: '123' }, { postalCode: POSTAL_CODE_LENGTH }],
  [{ postalCode: '12345abcde' }, { postalCode: 'این فیلد فقط باید رقم باشد' }],
  [{ city: 'تهران ' }, { postalCode: REQUIRED }],
  [{ city: 'کرج' }, { postalCode: REQUIRED }],
  [{ city: 'کرج', postalCode: '3146985214' }, {}],
])('a valid form with the changes %j has the expected errors', (changes, errors) => {
  expect(validateAddress({ ...validForm, ...changes }, 'تهران')).toEqual(errors);
});

test('a location outside a city uses its county as the city, and the request shortens its coordinates', () => {
  const location = { state: 'استان البرز', city: '', county: 'کرج', formattedAddress: 'کرج، خیابان یاس' };
  const changes = toAddressFields({ ...location, lat: 35.72190189, lng: 50.9 });
  expect(changes).toEqual({
    province: 'استان البرز',
    city: 'کرج',
    latitude: '35.72190189',
    longitude: '50.9',
    fullAddress: 'کرج، خیابان یاس',
  });
  // '35.72190189' has 11 characters and is cut to the first 9, while '50.9' is short enough to
  // stay.
  const body = toRequestBody({ ...validForm, ...changes, landmark: 'کنار پارک' });
  expect(body).toMatchObject({ latitude: '35.721901', longitude: '50.9', landmark: 'کنار پارک' });
});

test('a location without an address becomes empty strings, which the form can show and validate', () => {
  const changes = toAddressFields({ lat: 35.7, lng: 50.9 } as PickedLocation);
  expect(changes).toMatchObject({ province: '', city: '', fullAddress: '' });
});

test('a form takes only its own fields from a saved address and converts them to strings', () => {
  // `as never` allows values that the type forbids. The number becomes '3', null becomes an empty
  // string, and `id` and `landmark` are dropped.
  const savedAddress = { id: 1, unit: 3 as never, postalCode: null as never, landmark: null };
  expect(toAddressForm(savedAddress)).toEqual({ ...EMPTY_FORM, unit: '3' });
});
