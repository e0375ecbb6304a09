export type Translations = { [key: string]: string | string[] | Translations };

/** All texts of a tree with their dotted keys. A list counts as one. */
export function flattenTranslations(tree: Translations, path = ''): { path: string; text: string }[] {
  return Object.entries(tree).flatMap(([key, value]) => {
    const own = path ? `${path}.${key}` : key;
    if (typeof value === 'string') return { path: own, text: value };
    return Array.isArray(value) ? { path: own, text: value.join('\n') } : flattenTranslations(value, own);
  });
}
