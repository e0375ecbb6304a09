import { decodeUrl, getExternalHost } from './pageUrl';

test.each([
  ['https%3A%2F%2Fmirvela.app%2Fa%3Fb%3D1', 'https://mirvela.app/a?b=1'],
  ['https://mirvela.app/%', 'https://mirvela.app/%'],
  ['https://mirvela.app/?q=a%26b', 'https://mirvela.app/?q=a%26b'],
  [btoa('https://mirvela.app/a'), 'https://mirvela.app/a'],
  [encodeURIComponent(btoa('https://mirvela.app/ab')), 'https://mirvela.app/ab'],
  [undefined, ''],
])('decodes %s', (url, decodedUrl) => {
  expect(decodeUrl(url)).toBe(decodedUrl);
});

test.each([
  ['https://api.mirvela.app/api/v1/terms/', undefined],
  ['https://api.mirvela.app@lab.example:8443/?r=api.mirvela.app', 'lab.example:8443'],
  ['http://api.mirvela.app/', 'api.mirvela.app'],
  ['about:blank', 'about:blank'],
  ['https://api.mirvela.app%40lab.example/', 'https://api.mirvela.app%40lab.example/'],
  ['', undefined],
])('the external host of %s is %s', (url, host) => {
  expect(getExternalHost(url, 'https://api.mirvela.app/api/')).toBe(host);
});
