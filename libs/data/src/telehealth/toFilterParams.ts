/** Selected filter values by the filter's name. The sort order is in `ordering`. */
export type DoctorFilters = Record<string, unknown>;

/**
 * Converts filters to query parameters: joins lists with commas and leaves out empty values. Converts all values to
 * text, so that the same filters always give the same query key, also if they come from the page's URL.
 */
export const toFilterParams = (filters: DoctorFilters): Record<string, string> =>
  Object.fromEntries(
    Object.entries(filters)
      .map(([name, value]) => [name, Array.isArray(value) ? value.join(',') : String(value ?? '')])
      .filter(([, text]) => text),
  );
