import { applyMask } from './applyMask';

test.each([
  ['12345678', '0000-0000', '1234-5678'],
  ['1234', '0000-0000', '1234'],
  ['1234-5', '0000-0000', '1234-5'],
  ['۱۲ب۳۴۵', '00 a 000', '۱۲ ب ۳۴۵'],
  ['a1b2c3', '00', '12'],
  ['', '(00)', ''],
])('formats "%s" with the mask "%s" as "%s"', (text, mask, formattedText) => {
  expect(applyMask(text, mask)).toBe(formattedText);
  expect(applyMask(formattedText, mask)).toBe(formattedText);
});
