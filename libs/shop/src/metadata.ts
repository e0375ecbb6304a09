type Pairs = { key: string; value: string }[];

const NONE = {};
const parsed = new WeakMap<Pairs, Record<string, string>>();

/** The shop's pairs as a record; of two with one key the later one counts. One list always gives the same record. */
export function parseMetadata(pairs?: Pairs | null): Record<string, string> {
  if (!pairs) return NONE;
  const record = parsed.get(pairs) ?? Object.fromEntries(pairs.map(({ key, value }) => [key, value]));
  parsed.set(pairs, record);
  return record;
}

export const useMetadata = parseMetadata;
