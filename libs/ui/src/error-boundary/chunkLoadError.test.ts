import { getNextRecoveryStep, OPEN_HOME_STEP } from './chunkLoadError';

const NOW = 1_766_400_000_000;
const createError = (name: string, message: string) => Object.assign(new Error(message), { name });
const removedFileError = createError('AsyncRequireError', 'Loading module http://localhost/a.js failed.');
const failedDownloadError = new Error('ReloadNeeded: TypeError: Importing a module script failed.');

test.each([
  [createError('ChunkLoadError', 'Loading chunk 7 failed.'), null, OPEN_HOME_STEP],
  ['chunkloaderror: 7', null, OPEN_HOME_STEP],
  [removedFileError, null, OPEN_HOME_STEP],
  [removedFileError, `${NOW - 59_999} ${OPEN_HOME_STEP}`, undefined],
  [removedFileError, `${NOW - 60_000} ${OPEN_HOME_STEP}`, OPEN_HOME_STEP],
  [removedFileError, `${NOW - 1000} 0`, OPEN_HOME_STEP],
  [failedDownloadError, null, 0],
  [failedDownloadError, `${NOW - 1000} 0`, 1],
  [failedDownloadError, `${NOW - 1000} 1`, OPEN_HOME_STEP],
  [failedDownloadError, `${NOW - 1000} ${OPEN_HOME_STEP}`, undefined],
  [failedDownloadError, `${NOW - 60_000} ${OPEN_HOME_STEP}`, 0],
  [new Error('Anything else'), null, undefined],
  [undefined, null, undefined],
])(
  'after %s and the previous attempt "%s", the next recovery step is %s',
  (error, previousTimeAndStep, expectedStep) => {
    expect(getNextRecoveryStep(error, previousTimeAndStep, NOW)).toBe(expectedStep);
  },
);
