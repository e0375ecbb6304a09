type Rows<Item> = readonly Item[];

/**
 * The rows to draw next. A list grows by one end at a time, and only what comes in above moves the rest: where both
 * ends have grown, those above come first and the others right after them.
 */
export function nextRows<Item>(
  before: Rows<Item>,
  after: Rows<Item>,
  keyAt: (rows: Rows<Item>, index: number) => string,
) {
  const all = { rows: after, isAbove: false };
  if (!before.length || !after.length) return all;
  const first = keyAt(before, 0);
  const last = keyAt(before, before.length - 1);
  if (keyAt(after, 0) === first) return all;
  if (keyAt(after, after.length - 1) === last) return { rows: after, isAbove: true };

  const start = after.findIndex((_, index) => keyAt(after, index) === first);
  const end = start + before.length;
  if (start < 0 || end > after.length || keyAt(after, end - 1) !== last) return all;
  return { rows: after.slice(0, end), isAbove: true };
}
