import { extractSignInToken } from './extractSignInToken';

test.each([
  ['/calendar', '/calendar', undefined],
  ['/calendar?mirToken=a%2Bb', '/calendar', 'a+b'],
  ['/calendar?mirToken=a&from=%20sms#top', '/calendar?from=%20sms#top', 'a'],
  ['mirvela://chat/42?x=1&mirToken=a&y=2', 'mirvela://chat/42?x=1&y=2', 'a'],
  ['/?mirToken=a&mirToken=b', '/', undefined],
  ['/?mirToken=', '/', undefined],
])('extracts the sign-in token from %s', (launchUrl, url, token) => {
  expect(extractSignInToken(launchUrl)).toEqual({ url, token });
});
