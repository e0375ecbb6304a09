import { storage } from '@mirvela/core';
import type { AuthState, PartnerState } from './slices';

/** The slices that outlive the app, each a text inside the stored text. */
export type StoredSlices = { auth: AuthState; partner: PartnerState };

export const STORED_KEY = 'persist:root';
const MARKER = JSON.stringify({ version: -1, rehydrated: true });
/** Milliseconds after which a storage that doesn't answer counts as empty. */
const PATIENCE = 5000;

type Members = Record<string, unknown>;

function parse(text: unknown): Members | undefined {
  try {
    const value: unknown = typeof text === 'string' && JSON.parse(text);
    return value && typeof value === 'object' && !Array.isArray(value) ? (value as Members) : undefined;
  } catch {
    return undefined;
  }
}

const readMembers = async () => parse(await storage.getItem(STORED_KEY).catch(() => null)) ?? {};

/** What the device holds. Damaged, missing and late slices are left out. */
export async function readStored(): Promise<Partial<StoredSlices>> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<Members>((resolve) => {
    timer = setTimeout(() => resolve({}), PATIENCE);
  });
  const members = await Promise.race([readMembers(), late]);
  clearTimeout(timer);
  const [auth, partner] = [parse(members.auth), parse(members.partner)];
  return { ...(auth && { auth }), ...(partner && { partner }) };
}

let writes: Promise<void> = Promise.resolve();

const textsOf = (slices: Partial<StoredSlices>) =>
  Object.fromEntries(Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]));

/**
 * Writes the changed slices. The rest stays as it is stored, since another tab may have renewed it; `all` fills in
 * what isn't stored yet.
 */
export function writeStored(changed: Partial<StoredSlices>, all: Partial<StoredSlices> = {}) {
  writes = writes.then(async () => {
    const members = { ...textsOf(all), ...(await readMembers()), ...textsOf(changed), _persist: MARKER };
    // Nobody can help a full storage: what stood there before stays.
    await storage.setItem(STORED_KEY, JSON.stringify(members)).catch(() => undefined);
  });
}

/** Settles when all that was to be written stands in the storage. */
export const storedWrites = () => writes;
