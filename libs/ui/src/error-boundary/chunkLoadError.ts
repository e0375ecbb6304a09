/** Whether a file of the app's own code couldn't be loaded. Bundlers and browsers report this in different words. */
export const isChunkLoadError = (error: unknown) =>
  /ChunkLoadError|AsyncRequireError|Failed to load split bundle|dynamically imported module|Importing a module script failed/i.test(
    String(error),
  );

/**
 * Whether reloading the page is enough, because the file still exists on the server. `loadWithRetry` has checked this
 * and added "ReloadNeeded" to the error message.
 */
const isFixedByReload = (error: unknown) => /ReloadNeeded/.test(String(error));

/** If the previous attempt is older than this (in milliseconds), recovery starts again with the first step. */
const ATTEMPT_EXPIRY_MS = 60_000;

/** The last recovery step opens the home screen. Steps 0 and 1 reload the current page. */
export const OPEN_HOME_STEP = 2;

/**
 * Returns the next recovery step after a file of the app's code couldn't be loaded. If the file still exists on the
 * server, the current page is reloaded up to two times before the home screen is opened. If not, the home screen is
 * opened at once. To avoid endless reloads, returns `undefined` if opening the home screen has just failed too.
 *
 * @param previousTimeAndStep time and number of the previous step, such as "1766400000000 2"
 */
export function getNextRecoveryStep(
  error: unknown,
  previousTimeAndStep: string | null,
  now: number,
): number | undefined {
  if (!isChunkLoadError(error)) return undefined;
  const [previousTime = 0, previousStep = OPEN_HOME_STEP] = (previousTimeAndStep ?? '')
    .split(' ')
    .map(Number);
  const step = Math.max(
    isFixedByReload(error) ? 0 : OPEN_HOME_STEP,
    Math.abs(now - previousTime) < ATTEMPT_EXPIRY_MS ? previousStep + 1 : 0,
  );
  return step > OPEN_HOME_STEP ? undefined : step;
}
