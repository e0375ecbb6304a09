type Fields = Record<string, unknown>;

/**
 * Adds fields to a result of TanStack Query, which re-renders a component only for the fields that it reads. Getters
 * preserve this. Spreading the result reads all fields, so the component re-renders for every change.
 */
export function addFieldsToQueryResult<Result>(result: object, ...addedFields: object[]): Result {
  const extendedResult = {};
  for (const name of Object.keys(result))
    Object.defineProperty(extendedResult, name, {
      get: () => (result as Fields)[name],
      enumerable: true,
      configurable: true,
    });
  for (const fields of addedFields)
    Object.defineProperties(extendedResult, Object.getOwnPropertyDescriptors(fields));
  return extendedResult as Result;
}
