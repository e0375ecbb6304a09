import type { PickedLocation } from '../map/Picker';
import { EMPTY_FORM, toAddressFields, toAddressForm, toRequestBody, validateAddress } from './addressForm';

const REQUIRED = 'این فیلد الزامی است';
const HAS_NUMBER = 'در این فیلد فقط حروف قابل قبول است.';
const PHONE = 'شماره موبایل باید با ۰۹ شروع شود.';
const PHONE_LENGTH = 'شماره موبایل باید ۱۱ رقم باشد و با ۰۹ شروع شود.';
const CODE_LENGTH = 'کد پستی باید ۱۰ رقم باشد';

const sound = {
  ...EMPTY_FORM,
  firstName: 'سارا',
  lastName: 'احمدی',
  city: 'تهران',
  fullAddress: 'خیابان بهار',
  plaque: '12',
  unit: '3',
  phone: '09123456789',
};

test.each([
  [{}, {}],
  [{ phone: '' }, { phone: PHONE }],
  [{ phone: '0912' }, { phone: PHONE_LENGTH }],
  [{ phone: '+9891234' }, { phone: PHONE }],
  [{ firstName: 'سارا2' }, { firstName: HAS_NUMBER }],
  [{ lastName: '' }, { lastName: REQUIRED }],
  [
    { plaque: '', unit: '', fullAddress: '' },
    { plaque: REQUIRED, unit: REQUIRED, fullAddress: REQUIRED },
  ],
  [{ postalCode: '123' }, { postalCode: CODE_LENGTH }],
  [{ postalCode: '12345abcde' }, { postalCode: 'این فیلد فقط باید رقم باشد' }],
  [{ city: 'تهران ' }, { postalCode: REQUIRED }],
  [{ city: 'کرج' }, { postalCode: REQUIRED }],
  [{ city: 'کرج', postalCode: '3146985214' }, {}],
])('what is wrong with %j', (changes, errors) => {
  expect(validateAddress({ ...sound, ...changes }, 'تهران')).toEqual(errors);
});

test('a point names the city, or the county where there is none, and its coordinates are cut as text', () => {
  const picked = { state: 'استان البرز', city: '', county: 'کرج', formattedAddress: 'کرج، خیابان یاس' };
  const changes = toAddressFields({ ...picked, lat: 35.72190189, lng: 50.9 });
  expect(changes).toEqual({
    province: 'استان البرز',
    city: 'کرج',
    latitude: '35.72190189',
    longitude: '50.9',
    fullAddress: 'کرج، خیابان یاس',
  });
  const body = toRequestBody({ ...sound, ...changes, landmark: 'کنار پارک' });
  expect(body).toMatchObject({ latitude: '35.721901', longitude: '50.9', landmark: 'کنار پارک' });
});

test('a point of which the map says nothing leaves texts, which the form draws and checks', () => {
  const changes = toAddressFields({ lat: 35.7, lng: 50.9 } as PickedLocation);
  expect(changes).toMatchObject({ province: '', city: '', fullAddress: '' });
});

test('a form has the fields of a record alone, and an empty one is a text', () => {
  const stored = { id: 1, unit: 3 as never, postalCode: null as never, landmark: null };
  expect(toAddressForm(stored)).toEqual({ ...EMPTY_FORM, unit: '3' });
});
