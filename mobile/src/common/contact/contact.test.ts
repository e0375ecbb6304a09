/*
 * Pins down how typed or pasted contacts are normalized.
 */
import { AuthField, normalizeContact } from './contact';

// A lone "+98" is kept because no 9 follows it. The last row starts with a single 0, so 98 isn't
// taken as a country code and only the length limit applies.
test.each([
  ['0912 345 6789', '09123456789'],
  ['+98 912 345 6789', '09123456789'],
  ['\u202a+98 (912) 345-6789\u202c', '09123456789'],
  ['00989123456789', '09123456789'],
  ['+98 (0)912 345 6789', '09123456789'],
  ['۹۸ ۹۱۲ ۳۴۵ ۶۷۸۹', '0۹۱۲۳۴۵۶۷۸۹'],
  ['+98', '+98'],
  ['0998123456789', '09981234567'],
])('normalizeContact converts the phone number "%s" to %s', (typedNumber, expectedNumber) => {
  expect(normalizeContact(AuthField.PhoneNumber, typedNumber)).toBe(expectedNumber);
});

test('normalizeContact removes spaces from e-mail addresses', () => {
  expect(normalizeContact(AuthField.Email, ' someone@example.com ')).toBe('someone@example.com');
});
