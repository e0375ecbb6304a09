type Tree = { [key: string]: string | string[] | Tree };
type Joined<Parts> = Parts extends [infer First, ...infer Rest] ? First & Joined<Rest> : unknown;

/** One tree of several: groups that stand in more than one of them are merged. */
export function join<Parts extends Tree[]>(...parts: Parts): Joined<Parts> {
  const whole: Tree = {};
  for (const part of parts)
    for (const [key, value] of Object.entries(part)) {
      const known = whole[key];
      whole[key] = isTree(known) && isTree(value) ? join(known, value) : value;
    }
  return whole as Joined<Parts>;
}

function isTree(value: Tree[string] | undefined): value is Tree {
  return typeof value === 'object' && !Array.isArray(value);
}
