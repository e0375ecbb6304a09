export type Translations = { [key: string]: string | string[] | Translations };

/** Returns all texts of a tree with their full keys, such as "SCREENS.BASKET.TITLE". Joins lists into one text. */
export function flattenTranslations(tree: Translations, parentPath = ''): { path: string; text: string }[] {
  return Object.entries(tree).flatMap(([key, value]) => {
    const path = parentPath ? `${parentPath}.${key}` : key;
    if (typeof value === 'string') return { path, text: value };
    return Array.isArray(value) ? { path, text: value.join('\n') } : flattenTranslations(value, path);
  });
}
