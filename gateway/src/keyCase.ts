type Json = unknown;

const convertKeys = (value: Json, renameKey: (key: string) => string): Json => {
  if (Array.isArray(value)) return value.map((item) => convertKeys(item, renameKey));
  if (value === null || typeof value !== 'object') return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [renameKey(key), convertKeys(item, renameKey)]),
  );
};

/**
 * Converts keys for responses, because the gateway's code uses camelCase and the API uses snake_case. Keys without
 * capital letters, such as dates, don't change.
 */
export const keysToSnakeCase = (body: Json) =>
  convertKeys(body, (key) => key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`));

export const keysToCamelCase = (body: Json) =>
  convertKeys(body, (key) => key.replace(/(?<=.)_([a-z])/g, (_, letter: string) => letter.toUpperCase()));
