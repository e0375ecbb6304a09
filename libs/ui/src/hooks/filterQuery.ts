import type { QueryParams } from '@mirvela/navigation';

export type Filter = Record<string, unknown>;

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** Converts a filter to URL query parameters. Lists become `name[0]`, `name[1]` and so on. Empty values are left out. */
export function filterToQuery(filter: Filter): QueryParams {
  const pairs = Object.entries(filter).flatMap(([key, value]): [string, unknown][] =>
    Array.isArray(value) ? value.map((item, index) => [`${key}[${index}]`, item]) : [[key, value]],
  );
  return Object.fromEntries(
    pairs.filter(([, value]) => !isEmpty(value)).map(([key, value]) => [key, String(value)]),
  );
}

const BOOLEANS = new Map([
  ['true', true],
  ['false', false],
]);

/** Converts URL query parameters back to a filter. Numbers stay strings, because texts may look like numbers. */
export function queryToFilter(query: QueryParams): Filter {
  const filter = new Map<string, unknown>();
  const lists = new Map<string, [index: number, item: unknown][]>();
  for (const [key, text] of Object.entries(query)) {
    const value = BOOLEANS.get(text) ?? text;
    const [, name, index] = key.match(/^(.+)\[(\d+)\]$/s) ?? [];
    if (name === undefined) filter.set(key, value);
    else lists.set(name, [...(lists.get(name) ?? []), [Number(index), value]]);
  }
  for (const [name, items] of lists)
    filter.set(
      name,
      items.sort(([indexA], [indexB]) => indexA - indexB).map(([, item]) => item),
    );
  return Object.fromEntries(filter);
}
