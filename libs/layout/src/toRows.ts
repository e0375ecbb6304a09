/** Nothing until the answer has come. What should be a list and isn't counts as an empty one; empty rows don't count. */
// biome-ignore lint/suspicious/noExplicitAny: each type of section has its own rows
export function toRows(data: unknown): any[] | undefined {
  if (data === undefined) return undefined;
  return Array.isArray(data) ? data.filter(Boolean) : [];
}
