import { isSafeUrl, isWebUrl } from './urls';

test.each<[url: string, isSafe: boolean, isWeb: boolean]>([
  ['https://mirvela.app/', true, true],
  ['tel:+982100000000', true, false],
  ['mailto:a@b.co', true, false],
  ['market://details?id=app.mirvela', true, false],
  ['javascript:alert(1)', false, false],
  [' JaVa\tScript:alert(1)', false, false],
  ['data:text/html,hi', false, false],
  ['file:///etc/hosts', false, false],
  ['', false, false],
])('%j: isSafeUrl returns %j, isWebUrl returns %j', (url, isSafe, isWeb) => {
  expect([isSafeUrl(url), isWebUrl(url)]).toEqual([isSafe, isWeb]);
});
