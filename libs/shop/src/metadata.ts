type MetadataItems = { key: string; value: string }[];

const NO_METADATA = {};
const parsedMetadata = new WeakMap<MetadataItems, Record<string, string>>();

/**
 * Converts metadata of the shop server to an object. If a key occurs twice, the last value is used. The same list
 * always returns the same object, so that it can be a dependency of React hooks.
 */
export function parseMetadata(items?: MetadataItems | null): Record<string, string> {
  if (!items) return NO_METADATA;
  const record = parsedMetadata.get(items) ?? Object.fromEntries(items.map(({ key, value }) => [key, value]));
  parsedMetadata.set(items, record);
  return record;
}

/** The same function under the name of a hook. It doesn't use React, so it can be called anywhere. */
export const useMetadata = parseMetadata;
