/** A script that holds what always the same visits need: what it weighs, and which of the others it imports. */
export type Chunk = { name: string; size: number; imports: string[] };
/** What is fetched at once, when a screen is opened or something is pressed. */
export type Visit = { pieces: Set<string>; weight?: number };

type Part = { names: string[]; size: number; visits: Set<Visit>; imports: Set<Part> };

const weightOf = (visits: Iterable<Visit>) => [...visits].reduce((sum, { weight = 1 }) => sum + weight, 0);
const without = (visits: Iterable<Visit>, others: Set<Visit>) =>
  [...visits].filter((visit) => !others.has(visit));

/** A part and all that it imports, itself or by way of others. */
function needsOf(part: Part) {
  const needs = new Set([part]);
  for (const { imports } of needs) for (const found of imports) needs.add(found);
  return needs;
}

/** What visits that need only `one` fetch for nothing when `other` comes with it. */
function wasteOf(one: Part, other: Part, request: number) {
  const late = without(one.visits, other.visits);
  return [...(late.length ? needsOf(other) : [])]
    .filter((part) => part !== one)
    .map((part) => weightOf(without(late, part.visits)) * (part.size + (part === other ? 0 : request)))
    .reduce((sum, waste) => sum + waste, 0);
}

function join(one: Part, other: Part): Part {
  const visits = new Set([...one.visits, ...other.visits]);
  const whole = {
    names: [...one.names, ...other.names],
    size: one.size + other.size,
    visits,
    imports: new Set([...one.imports, ...other.imports].filter((part) => part !== one && part !== other)),
  };
  for (const part of needsOf(whole)) for (const visit of visits) part.visits.add(visit);
  return whole;
}

/**
 * Puts pieces together that nearly the same visits need. Each costs a request, which weighs as much as some bytes more.
 * Answers the names of those that make one script. None of these waits for one that waits for it: whatever lies between
 * two pieces is never needed by fewer visits than the first, and so joins no later than the second.
 */
export function mergeChunks(pieces: Chunk[], visits: Visit[], request: number): string[][] {
  const partOf = new Map(
    pieces.map(({ name, size }): [string, Part] => {
      const needed = visits.filter((visit) => visit.pieces.has(name));
      return [name, { names: [name], size, visits: new Set(needed), imports: new Set() }];
    }),
  );
  for (const { name, imports } of pieces)
    for (const part of imports.map((other) => partOf.get(other)))
      if (part) partOf.get(name)?.imports.add(part);

  let parts = [...partOf.values()];
  for (;;) {
    const weights = new Map(parts.map((part) => [part, weightOf(part.visits)]));
    let best: { one: Part; other: Part; gain: number } | undefined;
    for (const [index, one] of parts.entries())
      for (const other of parts.slice(index + 1)) {
        const least = best?.gain ?? 0;
        const shared = Math.min(weights.get(one) ?? 0, weights.get(other) ?? 0);
        if (shared * request <= least) continue;
        const both = weightOf([...one.visits].filter((visit) => other.visits.has(visit))) * request;
        if (both <= least) continue;
        const gain = both - wasteOf(one, other, request) - wasteOf(other, one, request);
        if (gain > least) best = { one, other, gain };
      }
    if (!best) return parts.map(({ names }) => names);
    const { one, other } = best;
    const whole = join(one, other);
    parts = parts.filter((part) => part !== one && part !== other);
    for (const { imports } of parts) {
      const had = [one, other].filter((part) => imports.delete(part));
      if (had.length) imports.add(whole);
    }
    parts.push(whole);
  }
}
