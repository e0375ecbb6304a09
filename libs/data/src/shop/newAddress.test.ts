import type { ShopAddress } from './addresses';
import { findAddressOfEarlierAttempt } from './newAddress';

const sentAddress = { city: 'تهران', fullAddress: 'خیابان بهار ', unit: '3', postalCode: '' } as ShopAddress;
const savedAddress = { ...sentAddress, id: 7, fullAddress: 'خیابان بهار', postalCode: null as never };

test.each<[string, object, boolean]>([
  ['equal values except for spaces and null', {}, true],
  ['another unit', { unit: '4' }, false],
  ['a field that was added to the form later', { landmark: 'کنار پارک' }, false],
])('an address that was sent with %s is found: %j → %s', (_title, changes, expected) => {
  const attempts = { sentAddresses: [{ ...sentAddress, ...changes }] };
  expect(findAddressOfEarlierAttempt([savedAddress], attempts)).toBe(expected ? savedAddress : undefined);
});
