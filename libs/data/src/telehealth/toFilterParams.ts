/** What a list is filtered by, with its sort as `ordering`. */
export type DoctorFilters = Record<string, unknown>;

/**
 * A filter as lists are asked with it: a list is one parameter, and what is empty is left out. All values are texts,
 * whether they were chosen here or read out of an address, so that one choice has one place in the cache.
 */
export const toFilterParams = (filters: DoctorFilters): Record<string, string> =>
  Object.fromEntries(
    Object.entries(filters)
      .map(([name, value]) => [name, Array.isArray(value) ? value.join(',') : String(value ?? '')])
      .filter(([, text]) => text),
  );
