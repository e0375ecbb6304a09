/** Whether a piece of the app's own code could not be loaded, as bundlers word it. */
export const isMissingCode = (error: unknown) =>
  /ChunkLoadError|AsyncRequireError|Failed to load split bundle|dynamically imported module|Importing a module script failed/i.test(
    String(error),
  );

const AGAIN_AFTER = 60_000;

/**
 * Whether a fresh page may help: after a release the old page asks for code that is gone. If that has just been
 * tried, the start itself lacks something, and the page would reload for ever.
 */
export const mayReload = (error: unknown, last: number, now: number) =>
  isMissingCode(error) && Math.abs(now - last) >= AGAIN_AFTER;
