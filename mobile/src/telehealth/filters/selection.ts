/** The values of the selected filters, by filter key. A filter that isn't selected has no entry. */
export type SelectedFilters = Record<string, unknown>;

/** Compares values as text, because their type can change in the URL: 3 becomes "3", and "true" becomes `true`. */
export const isSameValue = (value: unknown, otherValue: unknown) => String(value) === String(otherValue);

export const isValueSelected = (selectedValues: unknown, value: unknown): boolean =>
  Array.isArray(selectedValues) && selectedValues.some((item) => isSameValue(item, value));

/** Returns the selected values without `value`, or with `value` added at the end if it wasn't selected. */
export const toggleValue = (selectedValues: unknown, value: unknown): unknown[] =>
  isValueSelected(selectedValues, value)
    ? (selectedValues as unknown[]).filter((item) => !isSameValue(item, value))
    : [...(Array.isArray(selectedValues) ? selectedValues : []), value];

const isNonEmpty = (value: unknown) =>
  Array.isArray(value) ? value.length > 0 : value !== undefined && value !== null;

/** Returns a selection in which one filter has a new value. An empty value removes the filter. */
export function getUpdatedFilters(selection: SelectedFilters, key: string, value: unknown): SelectedFilters {
  const { [key]: _, ...otherFilters } = selection;
  return isNonEmpty(value) ? { ...otherFilters, [key]: value } : otherFilters;
}
