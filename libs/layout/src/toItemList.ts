/**
 * Returns the rows without `null` entries. Data that isn't a list gives `[]`. `undefined` means "not loaded yet" and
 * stays.
 */
// biome-ignore lint/suspicious/noExplicitAny: each section type has a different type of row
export function toItemList(data: unknown): any[] | undefined {
  if (data === undefined) return undefined;
  return Array.isArray(data) ? data.filter(Boolean) : [];
}
