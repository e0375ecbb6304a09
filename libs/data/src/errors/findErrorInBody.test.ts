/*
 * Covers the shapes that `errors` can have: an object, a list of objects or a list of texts. The
 * first entry decides, and an entry without a readable text gives the general message.
 */
import { findErrorInBody } from './findErrorInBody';
import { getErrorText } from './getErrorText';

test.each<[unknown, string | undefined]>([
  [{ errors: { fa: 'نه' } }, 'نه'],
  [{ errors: [{ message: 'نه' }, { message: 'هرگز' }] }, 'نه'],
  [{ errors: ['نه'] }, 'نه'],
  [{ errors: [{ code: 7 }] }, getErrorText('SERVER_ERROR')],
  [{ errors: [], code: 'SH-1' }, undefined],
  [{ errors: {} }, undefined],
  [{ url: 'https://bank.example' }, undefined],
  ['<html></html>', undefined],
  [undefined, undefined],
])('the body %j contains the error message %s', (body, expectedMessage) => {
  expect(findErrorInBody(body)).toBe(expectedMessage);
});
