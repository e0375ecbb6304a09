import { isPlainObject } from './keyCase';

/**
 * Removes null from a value and from all nested objects and arrays. Servers send null for missing fields, but default
 * values in the code only replace undefined.
 */
export function omitNulls<Value>(value: Value): Value;
export function omitNulls(value: unknown): unknown {
  if (value === null || value === undefined) return undefined;
  if (Array.isArray(value)) return value.map(omitNulls).filter((item) => item !== undefined);
  if (typeof value !== 'object' || !isPlainObject(value)) return value;
  const result: Record<string, unknown> = {};
  for (const key in value) if (value[key] !== null) result[key] = omitNulls(value[key]);
  return result;
}
