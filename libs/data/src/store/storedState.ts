import { storage } from '@mirvela/core';
import type { AuthState, PartnerState } from './slices';

/** The slices that outlive the app, each a text inside the stored text. */
export type StoredSlices = { auth: AuthState; partner: PartnerState };

export const STATE_STORAGE_KEY = 'persist:root';
const MARKER = JSON.stringify({ version: -1, rehydrated: true });
/** Milliseconds after which a storage that doesn't answer counts as empty. */
const TIMEOUT = 5000;

type Members = Record<string, unknown>;

function parse(text: unknown): Members | undefined {
  try {
    const value: unknown = typeof text === 'string' && JSON.parse(text);
    return value && typeof value === 'object' && !Array.isArray(value) ? (value as Members) : undefined;
  } catch {
    return undefined;
  }
}

const readMembers = async () => parse(await storage.getItem(STATE_STORAGE_KEY).catch(() => null)) ?? {};

/** Whether a stored text holds a session. */
export const containsSession = (text: string | null) => Boolean(parse(parse(text)?.auth)?.access);

let writes: Promise<void> = Promise.resolve();

/** What the device holds when all writes so far are done. Damaged, missing and late slices are left out. */
export async function readStoredState(): Promise<Partial<StoredSlices>> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<Members>((resolve) => {
    timer = setTimeout(() => resolve({}), TIMEOUT);
  });
  const members = await Promise.race([writes.then(readMembers), late]);
  clearTimeout(timer);
  const [auth, partner] = [parse(members.auth), parse(members.partner)];
  return { ...(auth && { auth }), ...(partner && { partner }) };
}

const textsOf = (slices: Partial<StoredSlices>) =>
  Object.fromEntries(Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]));

function write(change: (stored: Members) => Members | undefined) {
  writes = writes.then(async () => {
    const members = change(await readMembers());
    if (!members) return;
    // Nobody can help a full storage: what stood there before stays.
    await storage
      .setItem(STATE_STORAGE_KEY, JSON.stringify({ ...members, _persist: MARKER }))
      .catch(() => undefined);
  });
}

/**
 * Writes the changed slices. The rest stays as it is stored, since another tab may have renewed it; `all` fills in
 * what isn't stored yet.
 */
export const writeStoredState = (changed: Partial<StoredSlices>, all: Partial<StoredSlices> = {}) =>
  write((stored) => ({ ...textsOf(all), ...stored, ...textsOf(changed) }));

/** Writes what follows a session, unless she has signed out or someone else in since. */
export const replaceStoredAuth = (before: AuthState, auth: AuthState) =>
  write((stored) =>
    parse(stored.auth)?.access === before.access ? { ...stored, ...textsOf({ auth }) } : undefined,
  );

/** Settles when all that was to be written stands in the storage. */
export const waitForStorageWrites = () => writes;
