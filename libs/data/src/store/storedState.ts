import { storage } from '@mirvela/core';
import type { AuthState, PartnerState } from './slices';

/** The slices that are stored on the device. The stored text is a JSON object, whose fields are again JSON texts. */
export type StoredSlices = { auth: AuthState; partner: PartnerState };

export const STATE_STORAGE_KEY = 'persist:root';
/** Marker that the storage format requires. Readers skip it. */
const STORAGE_FORMAT_MARKER = JSON.stringify({ version: -1, rehydrated: true });
/** Milliseconds to wait for the storage. After that, it counts as empty, so that the app can start. */
const READ_TIMEOUT_MS = 5000;

type JsonObject = Record<string, unknown>;

function parseObject(text: unknown): JsonObject | undefined {
  try {
    const value: unknown = typeof text === 'string' && JSON.parse(text);
    return value && typeof value === 'object' && !Array.isArray(value) ? (value as JsonObject) : undefined;
  } catch {
    return undefined;
  }
}

const readStoredSlices = async () =>
  parseObject(await storage.getItem(STATE_STORAGE_KEY).catch(() => null)) ?? {};

/** Whether the stored JSON contains an access token. */
export const containsSession = (text: string | null) => Boolean(parseObject(parseObject(text)?.auth)?.access);

let pendingWrites: Promise<void> = Promise.resolve();

/**
 * Reads the stored slices after all pending writes. Slices that are missing or damaged are left out. If the storage
 * doesn't respond in time, the result is empty.
 */
export async function readStoredState(): Promise<Partial<StoredSlices>> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<JsonObject>((resolve) => {
    timer = setTimeout(() => resolve({}), READ_TIMEOUT_MS);
  });
  const storedObject = await Promise.race([pendingWrites.then(readStoredSlices), timeout]);
  clearTimeout(timer);
  const [auth, partner] = [parseObject(storedObject.auth), parseObject(storedObject.partner)];
  return { ...(auth && { auth }), ...(partner && { partner }) };
}

const serializeSlices = (slices: Partial<StoredSlices>) =>
  Object.fromEntries(Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]));

function enqueueWrite(update: (stored: JsonObject) => JsonObject | undefined) {
  pendingWrites = pendingWrites.then(async () => {
    const storedObject = update(await readStoredSlices());
    if (!storedObject) return;
    // If the storage is full, the previous value stays. There is nothing else to do.
    await storage
      .setItem(STATE_STORAGE_KEY, JSON.stringify({ ...storedObject, _persist: STORAGE_FORMAT_MARKER }))
      .catch(() => undefined);
  });
}

/**
 * Writes the changed slices. Other stored slices stay unchanged, because another tab may have updated them. Slices that
 * aren't stored yet are taken from `fallbackSlices`.
 */
export const writeStoredState = (
  changedSlices: Partial<StoredSlices>,
  fallbackSlices: Partial<StoredSlices> = {},
) =>
  enqueueWrite((stored) => ({
    ...serializeSlices(fallbackSlices),
    ...stored,
    ...serializeSlices(changedSlices),
  }));

/**
 * Replaces the stored tokens, unless they have changed since: the user may have signed out, or another user may have
 * signed in.
 */
export const replaceStoredAuth = (previousAuth: AuthState, auth: AuthState) =>
  enqueueWrite((stored) =>
    parseObject(stored.auth)?.access === previousAuth.access
      ? { ...stored, ...serializeSlices({ auth }) }
      : undefined,
  );

/** Resolves when all pending writes have finished. */
export const waitForStorageWrites = () => pendingWrites;
