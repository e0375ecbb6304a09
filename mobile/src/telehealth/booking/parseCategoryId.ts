type Id = number | string;

/** URLs and other screens may pass these texts if there is no category. */
const MISSING_VALUES = ['', 'undefined', 'null'];

/** Returns the category id from a screen's parameters, or `undefined` if there is no category. */
export const parseCategoryId = (categoryId?: Id | null) =>
  MISSING_VALUES.includes(String(categoryId ?? '')) ? undefined : String(categoryId);

/** Like `parseCategoryId`, but returns a number, as the API expects it in request bodies. */
export function parseNumericCategoryId(categoryId?: Id | null) {
  const parsedId = parseCategoryId(categoryId);
  return parsedId === undefined ? undefined : Number(parsedId);
}
