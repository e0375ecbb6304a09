/** Whether a piece of the app's own code could not be loaded, as bundlers word it. */
export const isChunkLoadError = (error: unknown) =>
  /ChunkLoadError|AsyncRequireError|Failed to load split bundle|dynamically imported module|Importing a module script failed/i.test(
    String(error),
  );

/** Code that the server still has, as `loadWithRetry` words it: the same page has it once it is loaded anew. */
const isLost = (error: unknown) => /LostCode/.test(String(error));

const AGAIN_AFTER = 60_000;
/** The app begins at its first screen: after a release the old page asks for code that is gone. */
export const HOME = 2;

/**
 * The next of the steps that may help against missing code: twice the same page, and then home. `last` tells of the one
 * before. If home has just been tried, the start itself lacks something, and the page would reload for ever.
 */
export function getNextRecoveryStep(error: unknown, last: string | null, now: number): number | undefined {
  if (!isChunkLoadError(error)) return undefined;
  const [at = 0, taken = HOME] = (last ?? '').split(' ').map(Number);
  const step = Math.max(isLost(error) ? 0 : HOME, Math.abs(now - at) < AGAIN_AFTER ? taken + 1 : 0);
  return step > HOME ? undefined : step;
}
