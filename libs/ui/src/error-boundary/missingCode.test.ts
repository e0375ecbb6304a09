import { mayReload } from './missingCode';

const NOW = 1_766_400_000_000;
const named = (name: string, message: string) => Object.assign(new Error(message), { name });

test.each([
  [named('ChunkLoadError', 'Loading chunk 7 failed.'), 0, true],
  ['chunkloaderror: 7', 0, true],
  [named('AsyncRequireError', 'Loading module http://localhost/a.js failed.'), 0, true],
  [named('AsyncRequireError', 'Loading module http://localhost/a.js failed.'), NOW - 59_999, false],
  [named('AsyncRequireError', 'Loading module http://localhost/a.js failed.'), NOW - 60_000, true],
  [new Error('Anything else'), 0, false],
  [undefined, 0, false],
])('%s, last tried at %d: loads the page anew %s', (error, last, reloads) => {
  expect(mayReload(error, last, NOW)).toBe(reloads);
});
