import { REGEX } from './regex';
import { Validator } from './Validator';

const WRONG_START = 'شماره موبایل باید با ۰۹ شروع شود.';
const PHONE_LENGTH = 'شماره موبایل باید ۱۱ رقم باشد و با ۰۹ شروع شود.';

test.each([
  ['۰۹۱۲۳۴۵۶۷۸۹', { regex: false, length: false, message: '' }],
  ['٠٩١٢٣٤٥٦٧٨٩', { regex: false, length: false, message: '' }],
  ['9123456789', { regex: true, length: true, message: WRONG_START }],
  ['0912-345678', { regex: true, length: false, message: WRONG_START }],
  ['0912345678', { regex: false, length: true, message: PHONE_LENGTH }],
  ['091234567890', { regex: false, length: true, message: PHONE_LENGTH }],
])('phone number %s', (text, error) => {
  expect(Validator.phone(text)).toEqual({ isValid: !error.message, error });
});

const WRONG_EMAIL = 'ایمیل شما اشتباه است.';

test.each([
  ['sara@mirvela.app', ''],
  ['s.a+1@mail.Example.COM', ''],
  ['سارا@mirvela.app', ''],
  ['"sara n"@mirvela.app', ''],
  ['sara@[127.0.0.1]', ''],
  ['a@b.c', WRONG_EMAIL],
  ['a@b.c0m', WRONG_EMAIL],
  [' sara@mirvela.app', WRONG_EMAIL],
  ['sara..n@mirvela.app', WRONG_EMAIL],
  ['sara@mirvela', WRONG_EMAIL],
])('email %s', (text, message) => {
  expect(Validator.email(text)).toEqual({
    isValid: !message,
    error: { regex: Boolean(message), required: false, message },
  });
});

const REQUIRED = 'این فیلد الزامی است';
const POSTAL_LENGTH = 'کد پستی باید ۱۰ رقم باشد';

test.each([
  [Validator.email('', false), false, ''],
  [Validator.email(''), false, 'لطفا ایمیل خود را وارد کنید'],
  [Validator.postalCode('۱۲۳۴۵۶۷۸۹۰'), true, ''],
  [Validator.postalCode('12345'), false, POSTAL_LENGTH],
  [Validator.postalCode('12345-6789'), false, 'این فیلد فقط باید رقم باشد'],
  [Validator.postalCode(''), false, REQUIRED],
  [Validator.postalCode('', false), false, POSTAL_LENGTH],
  [Validator.stringWithoutNumber('سارا ۲'), true, ''],
  [Validator.stringWithoutNumber('Sara 2'), false, 'در این فیلد فقط حروف قابل قبول است.'],
  [Validator.stringWithoutNumber(''), false, REQUIRED],
  [Validator.stringWithoutNumber('', false), false, ''],
  [Validator.required('0'), true, ''],
  [Validator.required(0), true, ''],
  [Validator.required(''), false, REQUIRED],
  [Validator.required(undefined), false, REQUIRED],
])('validation result %#', (result, isValid, message) => {
  expect(result).toMatchObject({ isValid, error: { message } });
});

test('one-time codes are checked for their length only and have no error message', () => {
  expect(Validator.otp('۱۲۳۴')).toEqual({ isValid: true, error: { length: false } });
  expect(Validator.otp('123')).toEqual({ isValid: false, error: { length: true } });
  expect(Validator.partnerOTP('123456').isValid).toBe(true);
});

test('REGEX.LINK finds a link within a text', () => {
  expect('ببین: https://mirvela.app/a?b=1, خوب بود'.match(REGEX.LINK)?.[0]).toBe('mirvela.app/a?b=1');
  expect(REGEX.LINK.test('سلام. خوبی؟')).toBe(false);
});
