import { applyMask } from './mask';

test.each([
  ['12345678', '0000-0000', '1234-5678'],
  ['1234', '0000-0000', '1234'],
  ['1234-5', '0000-0000', '1234-5'],
  ['۱۲ب۳۴۵', '00 a 000', '۱۲ ب ۳۴۵'],
  ['a1b2c3', '00', '12'],
  ['', '(00)', ''],
])('%s in %s is %s', (text, mask, laid) => {
  expect(applyMask(text, mask)).toBe(laid);
  expect(applyMask(laid, mask)).toBe(laid);
});
