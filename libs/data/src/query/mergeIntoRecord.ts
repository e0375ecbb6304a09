import { omitNulls } from '../client/omitNulls';

type Members = Record<string, unknown>;
const isRecord = (value: unknown): value is Members =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Two records with ids of their own are two things, of which none may keep a part of the other. */
const isSame = (one: Members, other: Members) => !('id' in other) || String(one.id) === String(other.id);

/**
 * Lays what a write has answered over the cached record. What it leaves out stays, and null takes back what was there:
 * the request asks for it with `keepNullValues`.
 */
export function mergeIntoRecord(target: Members, patch: Members) {
  for (const [key, value] of Object.entries(patch)) {
    const old = target[key];
    if (value === null) delete target[key];
    else if (isRecord(old) && isRecord(value) && isSame(old, value)) mergeIntoRecord(old, value);
    else if (value !== undefined) target[key] = omitNulls(value);
  }
}
