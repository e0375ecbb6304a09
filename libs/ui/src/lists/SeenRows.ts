import type { Viewability, ViewToken } from './listProps';

export type SeenRow<Item> = Pick<ViewToken<Item>, 'item' | 'key'> & { index: number };

/**
 * Tells which rows are on the screen, and which of them have been there for long enough: whenever others come or
 * go, and once more when the time of a resting row is up.
 */
export class SeenRows<Item> {
  private readonly since = new Map<string, number>();
  private rows: SeenRow<Item>[] = [];
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly options: () => Viewability<Item> & { count: number }) {}

  report(rows: SeenRow<Item>[]) {
    if (!this.options().onViewableItemsChanged) return;
    const same = rows.length === this.since.size && rows.every(({ key }) => this.since.has(key));
    if (!same) this.tell(rows);
  }

  stop() {
    clearTimeout(this.timer);
    this.since.clear();
  }

  private tell(rows: SeenRow<Item>[]) {
    const { onViewableItemsChanged, viewabilityConfig, count } = this.options();
    const { minimumViewTime = 0, viewAreaCoveragePercentThreshold = 0 } = viewabilityConfig ?? {};
    const now = globalThis.Date.now();
    const before = new Set(this.since.keys());
    const keys = new Set(rows.map(({ key }) => key));
    for (const key of before) if (!keys.has(key)) this.since.delete(key);

    const covers = (rows.length / count) * 100 >= viewAreaCoveragePercentThreshold;
    let wait = Infinity;
    const viewableItems = rows.map((row) => {
      const since = this.since.get(row.key) ?? now;
      this.since.set(row.key, since);
      const left = minimumViewTime - (now - since);
      if (left > 0) wait = Math.min(wait, left);
      return { ...row, timestamp: now, isViewable: left <= 0 && covers };
    });
    clearTimeout(this.timer);
    if (wait < Infinity) this.timer = setTimeout(() => this.tell(this.rows), wait);
    this.rows = rows;
    const changed = viewableItems.filter(({ key, isViewable }) => !before.has(key) || !isViewable);
    onViewableItemsChanged?.({ viewableItems, changed });
  }
}
