type Fields = Record<string, unknown>;

/**
 * Lays own fields over a result of TanStack Query. A component re-renders only for the fields that it has read
 * (tracked properties), so each is passed on by a getter. Whoever spreads the result reads them all.
 */
export function extendResult<Result>(result: object, ...layers: object[]): Result {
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
