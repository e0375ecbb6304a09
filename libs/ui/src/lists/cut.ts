/** Rows `from` up to, but not including, `to`, and how much room the rows before and behind them take. */
export type Cut = { from: number; to: number; before: number; after: number };

type HeightOf = (index: number) => number;

/** The rows that touch the room between two heights. */
export function cut(count: number, heightOf: HeightOf, top: number, bottom: number): Cut {
  let from = 0;
  let before = 0;
  for (let height = heightOf(0); from < count && before + height <= top; height = heightOf(from)) {
    before += height;
    from += 1;
  }
  let to = from;
  for (let end = before; to < count && end < bottom; to += 1) end += heightOf(to);
  let after = 0;
  for (let index = to; index < count; index += 1) after += heightOf(index);
  return { from, to, before, after };
}

/** The rows of which at least this share shows. One that is higher than the screen need only fill that. */
export function shown(
  { from, to, before }: Cut,
  heightOf: HeightOf,
  top: number,
  bottom: number,
  share: number,
) {
  const rows: number[] = [];
  let start = before;
  for (let index = from; index < to; index += 1) {
    const end = start + heightOf(index);
    const seen = Math.min(end, bottom) - Math.max(start, top);
    if (seen > 0 && seen >= share * Math.min(end - start, bottom - top)) rows.push(index);
    start = end;
  }
  return rows;
}
