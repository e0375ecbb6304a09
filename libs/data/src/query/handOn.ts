type Fields = Record<string, unknown>;

/**
 * Lays own fields over a result of the query library. The library draws a screen anew only for the fields that it has
 * read: each is therefore passed on unread. Whoever spreads the result reads them all.
 */
export function handOn<Result>(result: object, ...layers: object[]): Result {
  const handed = {};
  for (const name of Object.keys(result))
    Object.defineProperty(handed, name, {
      get: () => (result as Fields)[name],
      enumerable: true,
      configurable: true,
    });
  for (const layer of layers) Object.defineProperties(handed, Object.getOwnPropertyDescriptors(layer));
  return handed as Result;
}
