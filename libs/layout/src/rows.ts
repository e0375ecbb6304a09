type Wrapped = { items?: unknown; results?: unknown } | null | undefined;

/** What an answer holds for a block, whichever way it is wrapped. */
export const unwrap = (body: unknown) => (body as Wrapped)?.items ?? (body as Wrapped)?.results ?? body;

/** Nothing until the answer has come. What should be a list and isn't counts as an empty one; empty rows don't count. */
// biome-ignore lint/suspicious/noExplicitAny: each type of section has its own rows
export function listOf(data: unknown): any[] | undefined {
  if (data === undefined) return undefined;
  return Array.isArray(data) ? data.filter(Boolean) : [];
}
