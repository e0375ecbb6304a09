const toSnakeCase = (key: string) => key.replace(/[A-Z]/g, '_$&').toLowerCase();

/** Keys that are numbers stay: "12" is an id. Of a date the dashes go: "2025-12-22" becomes "20251222". */
export const toCamelCase = (key: string) => {
  if (!Number.isNaN(Number(key))) return key;
  const joined = key.replace(/[-_\s]+(.?)/g, (_, next: string) => next.toUpperCase());
  return joined.charAt(0).toLowerCase() + joined.slice(1);
};

export const isPlainObject = (value: object): value is Record<string, unknown> => {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};

function renameKeys(value: unknown, rename: (key: string) => string): unknown {
  // A home payload repeats a few names thousands of times.
  const names: Record<string, string> = Object.create(null);
  const convert = (item: unknown): unknown => {
    if (typeof item !== 'object' || item === null) return item;
    if (Array.isArray(item)) return item.map(convert);
    if (!isPlainObject(item)) return item;
    const renamed: Record<string, unknown> = {};
    for (const key in item) {
      names[key] ??= rename(key);
      renamed[names[key]] = convert(item[key]);
    }
    return renamed;
  };
  return convert(value);
}

/** Keys at every depth as the servers write them. Values, dates and files among them, stay as they are. */
export const keysToSnake = (value: unknown) => renameKeys(value, toSnakeCase);
export const keysToCamel = (value: unknown) => renameKeys(value, toCamelCase);

/** The names of query parameters, without what they hold. */
export const paramsToSnake = (params: object = {}) =>
  isPlainObject(params)
    ? Object.fromEntries(Object.entries(params).map(([name, value]) => [toSnakeCase(name), value]))
    : params;

export const serializeBody = (body: unknown) =>
  body === undefined ? undefined : JSON.stringify(keysToSnake(body));

/** An empty reply counts as an empty record. What isn't JSON stays as it came. */
export function parseBody(body: unknown) {
  if (typeof body !== 'string') return body;
  try {
    return keysToCamel(JSON.parse(body || '{}'));
  } catch {
    return body;
  }
}
