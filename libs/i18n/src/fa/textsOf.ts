export type Texts = { [key: string]: string | string[] | Texts };

/** All texts of a tree with their dotted keys. A list counts as one. */
export function textsOf(tree: Texts, path = ''): { path: string; text: string }[] {
  return Object.entries(tree).flatMap(([key, value]) => {
    const own = path ? `${path}.${key}` : key;
    if (typeof value === 'string') return { path: own, text: value };
    return Array.isArray(value) ? { path: own, text: value.join('\n') } : textsOf(value, own);
  });
}
