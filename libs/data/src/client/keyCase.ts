const toSnakeCase = (key: string) => key.replace(/[A-Z]/g, '_$&').toLowerCase();

/** Numeric keys such as "12" are ids and stay unchanged. Dates lose their dashes: "2025-12-22" becomes "20251222". */
export const toCamelCase = (key: string) => {
  if (!Number.isNaN(Number(key))) return key;
  const camelCased = key.replace(/[-_\s]+(.?)/g, (_, next: string) => next.toUpperCase());
  return camelCased.charAt(0).toLowerCase() + camelCased.slice(1);
};

export const isPlainObject = (value: object): value is Record<string, unknown> => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};

function renameKeys(value: unknown, convertKey: (key: string) => string): unknown {
  // Cache the converted names: a response can repeat the same few keys thousands of times.
  const convertedKeys: Record<string, string> = Object.create(null);
  const convertItem = (item: unknown): unknown => {
    if (typeof item !== 'object' || item === null) return item;
    if (Array.isArray(item)) return item.map(convertItem);
    if (!isPlainObject(item)) return item;
    const result: Record<string, unknown> = {};
    for (const key in item) {
      convertedKeys[key] ??= convertKey(key);
      result[convertedKeys[key]] = convertItem(item[key]);
    }
    return result;
  };
  return convertItem(value);
}

/** Converts the keys of a value and of all nested objects to snake_case. Values stay unchanged. */
export const keysToSnakeCase = (value: unknown) => renameKeys(value, toSnakeCase);
export const keysToCamelCase = (value: unknown) => renameKeys(value, toCamelCase);

/** Converts the names of query parameters to snake_case, but not the keys of objects in their values. */
export const paramNamesToSnakeCase = (params: object = {}) =>
  isPlainObject(params)
    ? Object.fromEntries(Object.entries(params).map(([name, value]) => [toSnakeCase(name), value]))
    : params;

export const serializeBody = (body: unknown) =>
  body === undefined ? undefined : JSON.stringify(keysToSnakeCase(body));

/** An empty body becomes {}. A body that isn't JSON, such as an HTML page, is returned unchanged. */
export function parseBody(body: unknown) {
  if (typeof body !== 'string') return body;
  try {
    return keysToCamelCase(JSON.parse(body || '{}'));
  } catch {
    return body;
  }
}
