import { type Cut, cut, shown } from './cut';
import type { ListProps, Viewability } from './listProps';
import { SeenRows } from './SeenRows';

export type Content<Item> = Pick<ListProps<Item>, 'onEndReached' | 'estimatedItemSize'> &
  Viewability<Item> & { data: readonly Item[]; keys: string[] };

/** How many screens are drawn ahead on both sides, and how near the end the next page is asked for. */
const AHEAD = 0.75;
const NEAR_END = 0.5;
const FIRST_GUESS = 100;
const CUT = ['from', 'to', 'before', 'after'] as const;

function scrollerAround(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : scrollerAround(parent);
}

/** Follows the scroller around a long list and says which rows are to be drawn. It draws nothing itself. */
export class RowWindow<Item> {
  private content: Content<Item> = { data: [], keys: [] };
  private readonly heights = new Map<string, number>();
  private readonly keyOf = new WeakMap<Element, string>();
  private readonly seen = new SeenRows<Item>(() => ({ ...this.content, count: this.content.data.length }));
  private body?: HTMLElement;
  private scroller?: HTMLElement;
  private last?: Cut;
  private offset = 0;
  private wasCovered = false;
  private endIsNear = false;

  private readonly sizes = new ResizeObserver((entries) => {
    // Under another screen everything is 0 high. That isn't its size.
    if (this.isCovered()) {
      this.wasCovered = true;
      return this.seen.stop();
    }
    for (const { target, borderBoxSize } of entries) {
      if (!target.isConnected) {
        this.sizes.unobserve(target);
        continue;
      }
      const key = this.keyOf.get(target);
      const height = borderBoxSize[0]?.blockSize;
      if (key !== undefined && height !== undefined) this.heights.set(key, height);
    }
    if (this.wasCovered && this.scroller) this.scroller.scrollTop = this.offset;
    this.wasCovered = false;
    this.look();
  });

  constructor(private readonly draw: (cut: Cut) => void) {}

  attach(body: HTMLElement) {
    const scroller = scrollerAround(body);
    const follow = () => {
      if (this.isCovered()) return;
      this.offset = scroller.scrollTop;
      this.look();
    };
    this.body = body;
    this.scroller = scroller;
    this.sizes.observe(scroller);
    scroller.addEventListener('scroll', follow, { passive: true });
    return () => {
      scroller.removeEventListener('scroll', follow);
      this.sizes.disconnect();
      this.seen.stop();
    };
  }

  watch(row: Element, key: string) {
    this.keyOf.set(row, key);
    this.sizes.observe(row);
  }

  update(content: Content<Item>) {
    if (content.data !== this.content.data) this.endIsNear = false;
    this.content = content;
    this.look();
  }

  private isCovered() {
    return !this.scroller?.clientHeight || !this.body?.getClientRects().length;
  }

  private look() {
    const { body, scroller, content } = this;
    if (!body || !scroller || this.isCovered()) return;
    const { data, keys, viewabilityConfig, onEndReached, estimatedItemSize = FIRST_GUESS } = content;
    const heightOf = (index: number) => this.heights.get(keys[index] ?? '') ?? estimatedItemSize;
    const height = scroller.clientHeight;
    const screen = scroller.getBoundingClientRect();
    const top = screen.top - body.getBoundingClientRect().top;
    const bottom = top + height;
    const ahead = AHEAD * height;

    const now = cut(keys.length, heightOf, top - ahead, bottom + ahead);
    const { last } = this;
    this.last = now;
    if (!last || CUT.some((field) => now[field] !== last[field])) this.draw(now);

    const share = (viewabilityConfig?.itemVisiblePercentThreshold ?? 0) / 100;
    const rows = shown(now, heightOf, top, bottom, share);
    this.seen.report(rows.map((index) => ({ item: data[index] as Item, index, key: keys[index] as string })));

    // Rows that were only guessed at say nothing about the end.
    const isMeasured = now.to === keys.length && this.heights.has(keys.at(-1) ?? '');
    const isNear = isMeasured && body.getBoundingClientRect().bottom - screen.bottom <= NEAR_END * height;
    const isNew = isNear && !this.endIsNear;
    this.endIsNear = isNear;
    if (isNew) onEndReached?.();
  }
}
