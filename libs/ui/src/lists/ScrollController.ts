import type { RefObject } from 'react';
import { flushSync } from 'react-dom';
import type { VirtualizerHandle } from 'virtua';
import type { ListHandle, ListProps, Viewability } from './listProps';
import { type SeenRow, SeenRows } from './SeenRows';
import { findScrollParent, listenForUserScroll, patchScrollTo } from './scroller';

export type Content<Item> = Pick<ListProps<Item>, 'onStartReached' | 'onEndReached'> &
  Viewability<Item> & {
    data: readonly Item[];
    /** More rows follow: as soon as these stand, or when a smooth scroll has ended. */
    hasMoreRows: boolean;
    renderNextRows: () => void;
    keyAt: (index: number) => string;
    /** How near the end, in screens, the list scrolls on to new rows. Below 0 it never does. */
    autoscrollThreshold: number;
    /** She wants reduced motion: no smooth scrolling. */
    prefersReducedMotion: boolean;
  };

/** Tells the rows how high what stands above them in their scroller is. */
type SetStartMargin = (height: number) => void;

type Place = Parameters<ListHandle['scrollToIndex']>[0];
/** Where a smooth scroll goes. Its row may get another index on the way, and the end moves. */
type Target = 'end' | { offset: number } | (Omit<Place, 'index'> & { key: string });

/** How near an end, in screens, the next page is asked for. */
const NEAR = 0.5;
/** A smooth scroll renders all rows on its way: from further off, in screens, it begins with a jump. */
const MAX_SMOOTH_SCROLL = 1.5;

/**
 * Listens to the scroller around a virtualised list: keeps what she reads in its place, asks for pages and reports
 * which rows are seen. It renders nothing itself.
 */
export class ScrollController<Item> {
  private content?: Content<Item>;
  private rows?: VirtualizerHandle;
  private setStartMargin?: SetStartMargin;
  private body?: HTMLElement;
  readonly scroller: RefObject<HTMLElement | null> = { current: null };
  private readonly seen = new SeenRows<Item>(() => ({
    ...this.content,
    count: this.content?.data.length ?? 0,
  }));

  private startMargin = 0;
  /** The room below the screen, and whether that counts as the end. */
  private left = 0;
  private isAtEnd: boolean;
  /** The list begins above the screen: what changes up there would move what she reads. */
  private isInside = false;
  private isNearStart = false;
  private isNearEnd = false;
  /** Rows with estimated heights say nothing about the ends. */
  private isMeasured = false;
  private target?: Target;
  /**
   * A smooth scroll to a row is under way. Until it has ended, virtua puts off moving what she sees when rows come in
   * above, and then forgets it: such rows wait.
   */
  isSmoothScrolling = false;
  /** Where she began to scroll up herself. */
  private scrollingUpFrom?: number;
  /** The scroll height when everything was last in its place. */
  private height = 0;

  constructor(startsAtEnd: boolean) {
    this.isAtEnd = startsAtEnd;
  }

  attach(body: HTMLElement, rows: VirtualizerHandle, setStartMargin: SetStartMargin) {
    const scroller = findScrollParent(body);
    this.body = body;
    this.rows = rows;
    this.setStartMargin = setStartMargin;
    this.scroller.current = scroller;
    // A hidden screen may come back in the middle of its rows.
    if (this.isInside) scroller.style.overflowAnchor = 'none';
    // The toolkit sets its own `scrollTo` after this.
    queueMicrotask(() => patchScrollTo(scroller));
    const stopListening = listenForUserScroll(scroller, {
      onStart: () => {
        // Chromium loses what her wheel does while a smooth scroll is under way.
        if (this.target) scroller.scroll({ top: scroller.scrollTop, behavior: 'instant' });
        this.target = undefined;
      },
      onPull: (isDown) => this.handlePull(isDown),
      // A finger that went aside, to answer a post, has scrolled nothing: no scroll end follows.
      onTouchEnd: () => {
        if (this.scrollingUpFrom === scroller.scrollTop) this.scrollingUpFrom = undefined;
      },
    });
    const sizes = new ResizeObserver(() => this.handleResize());
    sizes.observe(scroller);
    sizes.observe(body);
    if (scroller.firstElementChild) sizes.observe(scroller.firstElementChild);
    return () => {
      stopListening();
      sizes.disconnect();
      this.seen.stop();
      scroller.style.overflowAnchor = '';
    };
  }

  /** After each render. */
  update(content: Content<Item>) {
    const { content: before } = this;
    this.content = content;
    if (content.hasMoreRows && !this.isSmoothScrolling) content.renderNextRows();
    // A smooth scroll that has found no way to go ends with this, too.
    else if (content.hasMoreRows) this.scroller.current?.dispatchEvent(new Event('scroll'));
    if (!before || before.data === content.data) return;
    this.isNearStart = false;
    this.isNearEnd = false;
    const isLonger = before.keyAt(before.data.length - 1) !== content.keyAt(content.data.length - 1);
    if (this.staysAtEnd() && isLonger) this.scrollToEnd({ animated: this.isMeasured });
    // The way to a last row that has just gone would lead to the top.
    else if (this.isAtEnd && content.data.length < before.data.length) this.scrollToEnd();
    // Rows as high as those before move nothing that would tell. They are measured in the next frame.
    requestAnimationFrame(() => requestAnimationFrame(() => this.handleResize()));
  }

  scrollToIndex({ index, viewPosition = 0, viewOffset = 0, animated = false }: Place) {
    const { rows, content } = this;
    const scroller = this.scroller.current;
    if (!rows || !scroller || !content?.data[index]) return;
    const { scrollTop, scrollHeight, clientHeight } = scroller;
    const start = this.startMargin + rows.getItemOffset(index);
    const offset = start + viewOffset - viewPosition * (clientHeight - rows.getItemSize(index));
    const way = Math.max(0, Math.min(offset, scrollHeight - clientHeight)) - scrollTop;
    const isAway = Math.abs(way) >= 1;
    // Rows that are measured before the browser tells of the scroll would take it back to the end.
    if (isAway) this.isAtEnd = false;
    // A smooth scroll that has no way to go would never end.
    const smooth = animated && isAway && !content.prefersReducedMotion;
    this.target = smooth ? { key: content.keyAt(index), viewPosition, viewOffset } : undefined;
    this.isSmoothScrolling ||= smooth;
    if (smooth) this.approach(start);
    const align = viewPosition === 0 ? 'start' : viewPosition === 1 ? 'end' : 'center';
    rows.scrollToIndex(index, { align, offset: viewOffset, smooth });
  }

  scrollToKey({ key, ...place }: Omit<Place, 'index'> & { key: string }) {
    const { content } = this;
    const index = content?.data.findIndex((_, at) => content.keyAt(at) === key) ?? -1;
    // Its row may be one of those that wait.
    if (index < 0 && content?.hasMoreRows) this.target = { ...place, key };
    else this.scrollToIndex({ ...place, index });
  }

  /** To what stands below the last row, too. */
  scrollToEnd({ animated = false }: { animated?: boolean } = {}) {
    const { body, content } = this;
    const scroller = this.scroller.current;
    if (!body || !scroller || !content) return;
    const below = scroller.scrollHeight - this.startMargin - body.offsetHeight;
    const { isAtEnd } = this;
    this.scrollToIndex({ index: content.data.length - 1, viewPosition: 1, viewOffset: below, animated });
    this.isAtEnd = isAtEnd;
    if (this.target) this.target = 'end';
  }

  scrollToOffset({ offset, animated = false }: { offset: number; animated?: boolean }) {
    const smooth = animated && !this.content?.prefersReducedMotion;
    this.target = smooth ? { offset } : undefined;
    if (smooth) this.approach(offset);
    this.scroller.current?.scroll({ top: offset, behavior: smooth ? 'smooth' : 'instant' });
  }

  /** Rows whose height was estimated wrongly have put a smooth scroll beside its target: this corrects it. */
  handleScrollEnd() {
    this.scrollingUpFrom = undefined;
    this.isSmoothScrolling = false;
    const { target, content } = this;
    if (content?.hasMoreRows) flushSync(content.renderNextRows);
    this.target = undefined;
    if (target === 'end') this.scrollToEnd();
    else if (target && 'offset' in target) this.scrollToOffset(target);
    else if (target) this.scrollToKey({ ...target, animated: false });
  }

  handleScroll() {
    // Rows that are measured on the way change the height, of which the observer hears later.
    if (this.scroller.current?.scrollHeight === this.height) this.checkPosition();
    else this.handleResize();
  }

  private checkPosition() {
    const { rows, content } = this;
    const scroller = this.scroller.current;
    if (!scroller?.clientHeight || !rows || !content) return;
    const { clientHeight: height, scrollTop, scrollHeight } = scroller;
    const top = scrollTop - this.startMargin;
    this.left = scrollHeight - scrollTop - height;
    if (this.target !== 'end') this.isAtEnd = this.left <= content.autoscrollThreshold * height;
    this.toggleAnchoring(top > 0);
    this.reportSeen(top, height);

    this.isMeasured ||= this.hasMeasured();
    if (!this.isMeasured) return;
    const { isNearStart, isNearEnd } = this;
    this.isNearEnd = this.left <= NEAR * height;
    // Rows that came in above count, also those that an iPhone doesn't know of yet while it scrolls.
    this.isNearStart = top - rows.getItemOffset(0) <= NEAR * height;
    if (this.isNearEnd && !isNearEnd) content.onEndReached?.();
    if (this.isNearStart && !isNearStart) content.onStartReached?.();
  }

  /** A page that failed is retried with her next pull. */
  private handlePull(isDown: boolean) {
    // Where nothing is left to scroll, no scroll end follows either.
    this.scrollingUpFrom = (!isDown && this.scroller.current?.scrollTop) || undefined;
    if (isDown && this.isNearEnd) this.content?.onEndReached?.();
    if (!isDown && this.isNearStart) this.content?.onStartReached?.();
  }

  /** Something has changed its height: the screen, the rows, or what stands above or below them. */
  private handleResize() {
    const { body, content } = this;
    const scroller = this.scroller.current;
    if (!scroller || !body || !content) return;
    // Under another screen.
    if (!scroller.clientHeight) return this.seen.stop();
    const from = scroller.getBoundingClientRect().top - scroller.scrollTop;
    const startMargin = Math.round(body.getBoundingClientRect().top - from);
    const left = scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight;
    const stays = this.staysAtEnd();
    const way = this.isInside && !stays ? startMargin - this.startMargin : 0;
    const isMoved = startMargin !== this.startMargin;
    this.startMargin = startMargin;
    this.height = scroller.scrollHeight;
    // Both at once: rows for another place would flash up between them.
    if (isMoved)
      flushSync(() => {
        this.setStartMargin?.(startMargin);
        if (way) this.moveBy(way);
      });
    // That scrolls, which checks the position.
    if (stays && !this.target && left !== this.left) this.scrollToEnd();
    else this.checkPosition();
  }

  private staysAtEnd() {
    return this.isAtEnd && this.scrollingUpFrom === undefined;
  }

  private moveBy(way: number) {
    const scroller = this.scroller.current;
    if (!scroller) return;
    scroller.scrollTop += way;
    // The browser would tell of it a frame later.
    scroller.dispatchEvent(new Event('scroll'));
  }

  private approach(offset: number) {
    const scroller = this.scroller.current;
    if (!scroller) return;
    const way = offset - scroller.scrollTop;
    const far = Math.abs(way) - MAX_SMOOTH_SCROLL * scroller.clientHeight;
    if (far > 0) this.moveBy(Math.sign(way) * far);
  }

  /** Turns the browser's scroll anchoring off inside the list: it knows nothing of these rows. */
  private toggleAnchoring(isInside: boolean) {
    if (isInside === this.isInside) return;
    this.isInside = isInside;
    const scroller = this.scroller.current;
    if (scroller) scroller.style.overflowAnchor = isInside ? 'none' : '';
  }

  private hasMeasured() {
    const row = this.body?.querySelector('[role=listitem]')?.parentElement;
    return row ? row.style.visibility !== 'hidden' : false;
  }

  private reportSeen(top: number, height: number) {
    const { rows, content } = this;
    if (!rows || !content?.onViewableItemsChanged) return;
    const { data, keyAt, viewabilityConfig } = content;
    const share = (viewabilityConfig?.itemVisiblePercentThreshold ?? 0) / 100;
    const shown: SeenRow<Item>[] = [];
    for (let index = rows.findItemIndex(top + this.startMargin); index < data.length; index += 1) {
      const start = rows.getItemOffset(index) - top;
      if (start >= height) break;
      const size = rows.getItemSize(index);
      const visible = Math.min(start + size, height) - Math.max(start, 0);
      if (visible > 0 && visible >= share * Math.min(size, height))
        shown.push({ item: data[index] as Item, index, key: keyAt(index) });
    }
    this.seen.report(shown);
  }
}
