import { applyMask } from './applyMask';

test.each([
  ['12345678', '0000-0000', '1234-5678', '12345678'],
  ['1234', '0000-0000', '1234', '1234'],
  ['1234-5', '0000-0000', '1234-5', '12345'],
  ['۱۲ب۳۴۵', '00 a 000', '۱۲ ب ۳۴۵', '۱۲ب۳۴۵'],
  ['a1b2c3', '00', '12', '12'],
  ['', '(00)', '', ''],
])('formats "%s" with the mask "%s" as "%s"', (text, mask, maskedText, unmaskedText) => {
  expect(applyMask(text, mask)).toEqual({ maskedText, unmaskedText });
  expect(applyMask(maskedText, mask)).toEqual({ maskedText, unmaskedText });
});
