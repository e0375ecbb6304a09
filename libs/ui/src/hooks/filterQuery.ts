import type { QueryParams } from '@mirvela/navigation';

export type Filter = Record<string, unknown>;

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** A filter as it stands in an address: lists as name[0], name[1] and so on, nothing for what is empty. */
export function toQuery(filter: Filter): QueryParams {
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

/** Reads a filter back. Numbers stay texts. */
export function fromQuery(query: QueryParams): Filter {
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
      items.sort(([one], [other]) => one - other).map(([, item]) => item),
    );
  return Object.fromEntries(filter);
}
