/** What each filter of a list is set to, by its key. A filter that isn't set has no entry. */
export type Selection = Record<string, unknown>;

/** Out of an address a number comes as text, and "true" as a boolean. */
export const isSame = (one: unknown, other: unknown) => String(one) === String(other);

export const hasValue = (held: unknown, value: unknown): boolean =>
  Array.isArray(held) && held.some((item) => isSame(item, value));

/** The values of a filter without this one, or with it at the end. */
export const toggleValue = (held: unknown, value: unknown): unknown[] =>
  hasValue(held, value)
    ? (held as unknown[]).filter((item) => !isSame(item, value))
    : [...(Array.isArray(held) ? held : []), value];

const isSet = (value: unknown) =>
  Array.isArray(value) ? value.length > 0 : value !== undefined && value !== null;

/** The selection with another value for a filter, or without the filter when nothing of it is left. */
export function withFilter(selection: Selection, key: string, value: unknown): Selection {
  const { [key]: _, ...others } = selection;
  return isSet(value) ? { ...others, [key]: value } : others;
}
