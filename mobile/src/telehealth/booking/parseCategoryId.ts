type Id = number | string;

/** What addresses and other screens write for "none". */
const NONE = ['', 'undefined', 'null'];

/** The category that a screen was given, if it really is one. */
export const parseCategoryId = (categoryId?: Id | null) =>
  NONE.includes(String(categoryId ?? '')) ? undefined : String(categoryId);

/** The category as requests take it. */
export function parseCategoryNumber(categoryId?: Id | null) {
  const category = parseCategoryId(categoryId);
  return category === undefined ? undefined : Number(category);
}
