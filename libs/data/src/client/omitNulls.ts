import { isPlainObject } from './keyCase';

/**
 * Servers write null for what is missing. Here it is left out, at any depth: a default then covers it, and whoever
 * counts or lists what a record holds meets nothing but what is there.
 */
export function omitNulls<Value>(value: Value): Value;
export function omitNulls(value: unknown): unknown {
  if (value === null || value === undefined) return undefined;
  if (Array.isArray(value)) return value.map(omitNulls).filter((item) => item !== undefined);
  if (typeof value !== 'object' || !isPlainObject(value)) return value;
  const kept: Record<string, unknown> = {};
  for (const key in value) if (value[key] !== null) kept[key] = omitNulls(value[key]);
  return kept;
}
