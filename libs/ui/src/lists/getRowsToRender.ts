type Rows<Item> = readonly Item[];

/**
 * virtua can keep the visible rows in place only if rows are added at one end at a time. If both ends have new rows,
 * this returns the rows without those at the bottom. The caller renders the complete list afterwards.
 */
export function getRowsToRender<Item>(
  renderedRows: Rows<Item>,
  nextRows: Rows<Item>,
  getKey: (rows: Rows<Item>, index: number) => string,
) {
  const completeResult = { rows: nextRows, haveTopRowsChanged: false };
  if (!renderedRows.length || !nextRows.length) return completeResult;
  const firstKey = getKey(renderedRows, 0);
  const lastKey = getKey(renderedRows, renderedRows.length - 1);
  if (getKey(nextRows, 0) === firstKey) return completeResult;
  if (getKey(nextRows, nextRows.length - 1) === lastKey) return { rows: nextRows, haveTopRowsChanged: true };

  const startIndex = nextRows.findIndex((_, index) => getKey(nextRows, index) === firstKey);
  const endIndex = startIndex + renderedRows.length;
  if (startIndex < 0 || endIndex > nextRows.length || getKey(nextRows, endIndex - 1) !== lastKey)
    return completeResult;
  return { rows: nextRows.slice(0, endIndex), haveTopRowsChanged: true };
}
