import { getNextRecoveryStep, HOME } from './chunkLoadError';

const NOW = 1_766_400_000_000;
const named = (name: string, message: string) => Object.assign(new Error(message), { name });
const gone = named('AsyncRequireError', 'Loading module http://localhost/a.js failed.');
const lost = new Error('LostCode: TypeError: Importing a module script failed.');

test.each([
  [named('ChunkLoadError', 'Loading chunk 7 failed.'), null, HOME],
  ['chunkloaderror: 7', null, HOME],
  [gone, null, HOME],
  [gone, `${NOW - 59_999} ${HOME}`, undefined],
  [gone, `${NOW - 60_000} ${HOME}`, HOME],
  [gone, `${NOW - 1000} 0`, HOME],
  [lost, null, 0],
  [lost, `${NOW - 1000} 0`, 1],
  [lost, `${NOW - 1000} 1`, HOME],
  [lost, `${NOW - 1000} ${HOME}`, undefined],
  [lost, `${NOW - 60_000} ${HOME}`, 0],
  [new Error('Anything else'), null, undefined],
  [undefined, null, undefined],
])('%s, last tried at "%s": the next step is %s', (error, last, step) => {
  expect(getNextRecoveryStep(error, last, NOW)).toBe(step);
});
