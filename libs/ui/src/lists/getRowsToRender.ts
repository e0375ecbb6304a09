type Rows<Item> = readonly Item[];

/**
 * virtua can keep the visible rows in place only if rows are added at one end at a time. If both ends have new rows,
 * this returns the rows without those at the bottom. The caller renders the complete list afterwards.
 */
export function getRowsToRender<Item>(
  renderedRows: Rows<Item>,
  newRows: Rows<Item>,
  getKey: (rows: Rows<Item>, index: number) => string,
) {
  const allNewRows = { rows: newRows, hasChangedAtStart: false };
  if (!renderedRows.length || !newRows.length) return allNewRows;
  const firstKey = getKey(renderedRows, 0);
  const lastKey = getKey(renderedRows, renderedRows.length - 1);
  if (getKey(newRows, 0) === firstKey) return allNewRows;
  if (getKey(newRows, newRows.length - 1) === lastKey) return { rows: newRows, hasChangedAtStart: true };

  const startIndex = newRows.findIndex((_, index) => getKey(newRows, index) === firstKey);
  const endIndex = startIndex + renderedRows.length;
  if (startIndex < 0 || endIndex > newRows.length || getKey(newRows, endIndex - 1) !== lastKey)
    return allNewRows;
  return { rows: newRows.slice(0, endIndex), hasChangedAtStart: true };
}
