import type { Texts } from '../textsOf';

type Joined<Parts> = Parts extends [infer First, ...infer Rest] ? First & Joined<Rest> : unknown;

/** One tree of several: groups that stand in more than one of them are merged. */
export function join<Parts extends Texts[]>(...parts: Parts): Joined<Parts> {
  const whole: Texts = {};
  for (const part of parts)
    for (const [key, value] of Object.entries(part)) {
      const known = whole[key];
      whole[key] = isGroup(known) && isGroup(value) ? join(known, value) : value;
    }
  return whole as Joined<Parts>;
}

function isGroup(value: Texts[string] | undefined): value is Texts {
  return typeof value === 'object' && !Array.isArray(value);
}
