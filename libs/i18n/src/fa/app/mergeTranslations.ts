import type { Translations } from '../flattenTranslations';

type MergedTranslations<Trees> = Trees extends [infer First, ...infer Rest]
  ? First & MergedTranslations<Rest>
  : unknown;

/** Merges trees of translations. If several trees contain the same group, its texts are combined. */
export function mergeTranslations<Trees extends Translations[]>(...trees: Trees): MergedTranslations<Trees> {
  const mergedTree: Translations = {};
  for (const tree of trees)
    for (const [key, value] of Object.entries(tree)) {
      const existingValue = mergedTree[key];
      mergedTree[key] =
        isGroup(existingValue) && isGroup(value) ? mergeTranslations(existingValue, value) : value;
    }
  return mergedTree as MergedTranslations<Trees>;
}

function isGroup(value: Translations[string] | undefined): value is Translations {
  return typeof value === 'object' && !Array.isArray(value);
}
