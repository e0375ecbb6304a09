import type { Translations } from '../flattenTranslations';

type Joined<Parts> = Parts extends [infer First, ...infer Rest] ? First & Joined<Rest> : unknown;

/** One tree of several: groups that stand in more than one of them are merged. */
export function mergeTranslations<Parts extends Translations[]>(...parts: Parts): Joined<Parts> {
  const whole: Translations = {};
  for (const part of parts)
    for (const [key, value] of Object.entries(part)) {
      const known = whole[key];
      whole[key] = isGroup(known) && isGroup(value) ? mergeTranslations(known, value) : value;
    }
  return whole as Joined<Parts>;
}

function isGroup(value: Translations[string] | undefined): value is Translations {
  return typeof value === 'object' && !Array.isArray(value);
}
