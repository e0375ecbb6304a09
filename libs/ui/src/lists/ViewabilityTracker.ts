import type { ViewabilityProps, ViewToken } from './listProps';

export type VisibleRow<Item> = Pick<ViewToken<Item>, 'item' | 'key'> & { index: number };

/**
 * Calls `onViewableItemsChanged` when rows enter or leave the screen, and again when a row has been visible for
 * `minimumViewTime`.
 */
export class ViewabilityTracker<Item> {
  /** When each visible row has entered the screen, by the row's key. */
  private readonly visibleSince = new Map<string, number>();
  private visibleRows: VisibleRow<Item>[] = [];
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly getOptions: () => ViewabilityProps<Item> & { rowCount: number }) {}

  update(visibleRows: VisibleRow<Item>[]) {
    if (!this.getOptions().onViewableItemsChanged) return;
    const isUnchanged =
      visibleRows.length === this.visibleSince.size &&
      visibleRows.every(({ key }) => this.visibleSince.has(key));
    if (!isUnchanged) this.notify(visibleRows);
  }

  stop() {
    clearTimeout(this.timer);
    this.visibleSince.clear();
  }

  private notify(visibleRows: VisibleRow<Item>[]) {
    const { onViewableItemsChanged, viewabilityConfig, rowCount } = this.getOptions();
    const { minimumViewTime = 0, viewAreaCoveragePercentThreshold = 0 } = viewabilityConfig ?? {};
    const now = globalThis.Date.now();
    const previousKeys = new Set(this.visibleSince.keys());
    const visibleKeys = new Set(visibleRows.map(({ key }) => key));
    for (const key of previousKeys) if (!visibleKeys.has(key)) this.visibleSince.delete(key);

    const coversEnoughRows = (visibleRows.length / rowCount) * 100 >= viewAreaCoveragePercentThreshold;
    let nextCheckMs = Infinity;
    const viewableItems = visibleRows.map((row) => {
      const enteredAt = this.visibleSince.get(row.key) ?? now;
      this.visibleSince.set(row.key, enteredAt);
      const remainingMs = minimumViewTime - (now - enteredAt);
      if (remainingMs > 0) nextCheckMs = Math.min(nextCheckMs, remainingMs);
      return { ...row, timestamp: now, isViewable: remainingMs <= 0 && coversEnoughRows };
    });
    clearTimeout(this.timer);
    if (nextCheckMs < Infinity) this.timer = setTimeout(() => this.notify(this.visibleRows), nextCheckMs);
    this.visibleRows = visibleRows;
    const changed = viewableItems.filter(({ key, isViewable }) => !previousKeys.has(key) || !isViewable);
    onViewableItemsChanged?.({ viewableItems, changed });
  }
}
