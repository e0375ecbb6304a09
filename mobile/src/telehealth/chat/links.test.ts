import { urlPrefixes } from '@mirvela/core';
import { getInAppPath, toBase64 } from './links';

const [own] = urlPrefixes;

test.each([
  [`https://${own}/calendar`, '/calendar'],
  [`HTTP://${own?.toUpperCase()}/doctors/12?specialty[0]=4`, '/doctors/12?specialty[0]=4'],
  [`https://${own}`, ''],
  [`https://other.example/?next=https://${own}/calendar`, undefined],
  [`https://${own}.other.example/calendar`, undefined],
  [`https://${own}@other.example/calendar`, undefined],
  [`https://other.example/${own}/calendar`, undefined],
  [`https://${own}:8443/calendar`, undefined],
])('%s', (address, path) => {
  expect(getInAppPath(address)).toBe(path);
});

test('an address in Persian is passed on whole', () => {
  const address = 'https://other.example/سلام?c=%';
  expect(Buffer.from(toBase64(address), 'base64').toString()).toBe(address);
});
