import { urlPrefixes } from '@mirvela/core';
import { getInAppPath, toBase64 } from './links';

const [appHost] = urlPrefixes;

test.each([
  [`https://${appHost}/calendar`, '/calendar'],
  [`HTTP://${appHost?.toUpperCase()}/doctors/12?specialty[0]=4`, '/doctors/12?specialty[0]=4'],
  [`https://${appHost}`, ''],
  [`https://other.example/?next=https://${appHost}/calendar`, undefined],
  [`https://${appHost}.other.example/calendar`, undefined],
  [`https://${appHost}@other.example/calendar`, undefined],
  [`https://other.example/${appHost}/calendar`, undefined],
  [`https://${appHost}:8443/calendar`, undefined],
])('the in-app path of %s is %p', (url, expectedPath) => {
  expect(getInAppPath(url)).toBe(expectedPath);
});

test.each([
  ['https://other.example/سلام?c=%', 'https://other.example/سلام?c=%'],
  ['https://other.example/\uD83D', 'https://other.example/\uFFFD'],
])('toBase64 encodes %j', (url, decodedUrl) => {
  expect(Buffer.from(toBase64(url), 'base64').toString()).toBe(decodedUrl);
});
