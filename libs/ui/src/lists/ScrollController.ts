import type { RefObject } from 'react';
import { flushSync } from 'react-dom';
import type { VirtualizerHandle } from 'virtua';
import type { ListHandle, ListProps, ViewabilityProps } from './listProps';
import { findScrollParent, listenForUserScroll, patchScrollTo } from './scrollElement';
import { ViewabilityTracker, type VisibleRow } from './ViewabilityTracker';

export type ListContent<Item> = Pick<ListProps<Item>, 'onStartReached' | 'onEndReached'> &
  ViewabilityProps<Item> & {
    data: readonly Item[];
    /** Some loaded rows aren't rendered yet. They follow after this update, or when the smooth scroll has ended. */
    hasUnrenderedRows: boolean;
    renderNextRows: () => void;
    getKey: (index: number) => string;
    /** The list scrolls to new rows if its end is nearer than this, in screen heights. Below 0, it never does. */
    autoscrollThreshold: number;
    prefersReducedMotion: boolean;
  };

/** virtua needs the height of the content above the list to calculate which rows are visible. */
type SetStartMargin = (startMargin: number) => void;

type ScrollToIndexOptions = Parameters<ListHandle['scrollToIndex']>[0];
/** A row is stored by its key, because its index changes when rows are added above during the scroll. */
type ScrollTarget = 'end' | { offset: number } | (Omit<ScrollToIndexOptions, 'index'> & { key: string });

/** The next page is loaded when an end of the list is nearer than this, in screen heights. */
const PAGE_LOAD_DISTANCE = 0.5;
/**
 * A smooth scroll renders every row that it passes, which is slow. If the target is further away than this, in screen
 * heights, the list first jumps closer.
 */
const MAX_SMOOTH_SCROLL_SCREENS = 1.5;

/**
 * Controls the scroll container of a virtualised list. It keeps the visible rows in place when others are added, loads
 * more pages near the ends and reports which rows are visible.
 */
export class ScrollController<Item> {
  private content?: ListContent<Item>;
  private virtualizer?: VirtualizerHandle;
  private setStartMargin?: SetStartMargin;
  private listElement?: HTMLElement;
  readonly scroller: RefObject<HTMLElement | null> = { current: null };
  private readonly viewabilityTracker = new ViewabilityTracker<Item>(() => ({
    ...this.content,
    rowCount: this.content?.data.length ?? 0,
  }));

  private startMargin = 0;
  /** Pixels between the lower edge of the screen and the end of the content. */
  private distanceToEnd = 0;
  private isAtEnd: boolean;
  /**
   * True if the first row is above the screen. If content above the screen then changes its height, the scroll position
   * must be corrected. Otherwise the visible rows would move.
   */
  private isStartAboveScreen = false;
  private isNearStart = false;
  private isNearEnd = false;
  /** Until the rows are measured, their heights are only estimates, and the next page could be loaded too early. */
  private areRowsMeasured = false;
  private scrollTarget?: ScrollTarget;
  /**
   * While this is true, rows that belong above the others aren't rendered yet. virtua doesn't correct the scroll
   * position for them during a smooth scroll, so the visible rows would jump.
   */
  isSmoothScrolling = false;
  /** The scroll position where the user started to scroll up. While it is set, the list doesn't scroll to new rows. */
  private scrollUpOrigin?: number;
  /** If the current scroll height differs from this, rows have changed their height since the last layout check. */
  private lastScrollHeight = 0;

  constructor(startsAtEnd: boolean) {
    this.isAtEnd = startsAtEnd;
  }

  attach(listElement: HTMLElement, virtualizer: VirtualizerHandle, setStartMargin: SetStartMargin) {
    const scroller = findScrollParent(listElement);
    this.listElement = listElement;
    this.virtualizer = virtualizer;
    this.setStartMargin = setStartMargin;
    this.scroller.current = scroller;
    // When a hidden screen is shown again, `attach` runs again, and `overflowAnchor` was reset in the meantime.
    if (this.isStartAboveScreen) scroller.style.overflowAnchor = 'none';
    // React Native Web replaces `scrollTo` right after this effect, so patch it in a microtask.
    queueMicrotask(() => patchScrollTo(scroller));
    const stopListening = listenForUserScroll(scroller, {
      onUserInput: () => {
        // Chromium ignores the mouse wheel during a smooth scroll, so stop that scroll first.
        if (this.scrollTarget) scroller.scroll({ top: scroller.scrollTop, behavior: 'instant' });
        this.scrollTarget = undefined;
      },
      onUserScroll: (isScrollingDown) => this.handleUserScroll(isScrollingDown),
      // A horizontal swipe, such as replying to a post, doesn't scroll the list. `handleScrollEnd` then never runs to
      // reset this value.
      onTouchEnd: () => {
        if (this.scrollUpOrigin === scroller.scrollTop) this.scrollUpOrigin = undefined;
      },
    });
    const resizeObserver = new ResizeObserver(() => this.handleResize());
    resizeObserver.observe(scroller);
    resizeObserver.observe(listElement);
    if (scroller.firstElementChild) resizeObserver.observe(scroller.firstElementChild);
    return () => {
      stopListening();
      resizeObserver.disconnect();
      this.viewabilityTracker.stop();
      scroller.style.overflowAnchor = '';
    };
  }

  /** Must be called after each render. */
  update(content: ListContent<Item>) {
    const { content: previousContent } = this;
    this.content = content;
    if (content.hasUnrenderedRows && !this.isSmoothScrolling) content.renderNextRows();
    // A smooth scroll that is already at its target fires no `scroll` event, and virtua would never report its end.
    else if (content.hasUnrenderedRows) this.scroller.current?.dispatchEvent(new Event('scroll'));
    if (!previousContent || previousContent.data === content.data) return;
    this.isNearStart = false;
    this.isNearEnd = false;
    const hasNewLastRow =
      previousContent.getKey(previousContent.data.length - 1) !== content.getKey(content.data.length - 1);
    if (this.shouldStayAtEnd() && hasNewLastRow) this.scrollToEnd({ animated: this.areRowsMeasured });
    // The last row was removed. A scroll that still aims at it would jump to the top, so aim at the new end.
    else if (this.isAtEnd && content.data.length < previousContent.data.length) this.scrollToEnd();
    // New rows with the same total height don't trigger the ResizeObserver. virtua measures them in the next frame.
    requestAnimationFrame(() => requestAnimationFrame(() => this.handleResize()));
  }

  scrollToIndex({ index, viewPosition = 0, viewOffset = 0, animated = false }: ScrollToIndexOptions) {
    const { virtualizer, content } = this;
    const scroller = this.scroller.current;
    if (!virtualizer || !scroller || !content?.data[index]) return;
    const { scrollTop, scrollHeight, clientHeight } = scroller;
    const rowStart = this.startMargin + virtualizer.getItemOffset(index);
    const targetTop = rowStart + viewOffset - viewPosition * (clientHeight - virtualizer.getItemSize(index));
    const distance = Math.max(0, Math.min(targetTop, scrollHeight - clientHeight)) - scrollTop;
    const needsScroll = Math.abs(distance) >= 1;
    // While `isAtEnd` is true, the list scrolls to its end whenever a row is measured. Reset it now, because the
    // `scroll` event would do so too late.
    if (needsScroll) this.isAtEnd = false;
    // A smooth scroll that is already at its target would never report its end.
    const isSmooth = animated && needsScroll && !content.prefersReducedMotion;
    this.scrollTarget = isSmooth ? { key: content.getKey(index), viewPosition, viewOffset } : undefined;
    this.isSmoothScrolling ||= isSmooth;
    if (isSmooth) this.jumpCloserTo(rowStart);
    const align = viewPosition === 0 ? 'start' : viewPosition === 1 ? 'end' : 'center';
    virtualizer.scrollToIndex(index, { align, offset: viewOffset, smooth: isSmooth });
  }

  scrollToKey({ key, ...options }: Omit<ScrollToIndexOptions, 'index'> & { key: string }) {
    const { content } = this;
    const index = content?.data.findIndex((_, rowIndex) => content.getKey(rowIndex) === key) ?? -1;
    // The row may not be rendered yet. `handleScrollEnd` renders it and then scrolls to it.
    if (index < 0 && content?.hasUnrenderedRows) this.scrollTarget = { ...options, key };
    else this.scrollToIndex({ ...options, index });
  }

  /** Scrolls to the end of the content, which includes the footer below the last row. */
  scrollToEnd({ animated = false }: { animated?: boolean } = {}) {
    const { listElement, content } = this;
    const scroller = this.scroller.current;
    if (!listElement || !scroller || !content) return;
    const footerHeight = scroller.scrollHeight - this.startMargin - listElement.offsetHeight;
    const { isAtEnd } = this;
    this.scrollToIndex({
      index: content.data.length - 1,
      viewPosition: 1,
      viewOffset: footerHeight,
      animated,
    });
    this.isAtEnd = isAtEnd;
    if (this.scrollTarget) this.scrollTarget = 'end';
  }

  scrollToOffset({ offset, animated = false }: { offset: number; animated?: boolean }) {
    const isSmooth = animated && !this.content?.prefersReducedMotion;
    this.scrollTarget = isSmooth ? { offset } : undefined;
    if (isSmooth) this.jumpCloserTo(offset);
    this.scroller.current?.scroll({ top: offset, behavior: isSmooth ? 'smooth' : 'instant' });
  }

  /** A smooth scroll can miss its target, because the heights of unmeasured rows are estimates. This corrects it. */
  handleScrollEnd() {
    this.scrollUpOrigin = undefined;
    this.isSmoothScrolling = false;
    const { scrollTarget, content } = this;
    if (content?.hasUnrenderedRows) flushSync(content.renderNextRows);
    this.scrollTarget = undefined;
    if (scrollTarget === 'end') this.scrollToEnd();
    else if (scrollTarget && 'offset' in scrollTarget) this.scrollToOffset(scrollTarget);
    else if (scrollTarget) this.scrollToKey({ ...scrollTarget, animated: false });
  }

  handleScroll() {
    // Scrolling renders and measures new rows, which can change the height of the list. The ResizeObserver would report
    // that too late.
    if (this.scroller.current?.scrollHeight === this.lastScrollHeight) this.checkPosition();
    else this.handleResize();
  }

  private checkPosition() {
    const { virtualizer, content } = this;
    const scroller = this.scroller.current;
    if (!scroller?.clientHeight || !virtualizer || !content) return;
    const { clientHeight, scrollTop, scrollHeight } = scroller;
    const scrollTopInList = scrollTop - this.startMargin;
    this.distanceToEnd = scrollHeight - scrollTop - clientHeight;
    if (this.scrollTarget !== 'end')
      this.isAtEnd = this.distanceToEnd <= content.autoscrollThreshold * clientHeight;
    this.updateScrollAnchoring(scrollTopInList > 0);
    this.reportVisibleRows(scrollTopInList, clientHeight);

    this.areRowsMeasured ||= this.checkRowsMeasured();
    if (!this.areRowsMeasured) return;
    const { isNearStart: wasNearStart, isNearEnd: wasNearEnd } = this;
    this.isNearEnd = this.distanceToEnd <= PAGE_LOAD_DISTANCE * clientHeight;
    // On iPhones, virtua corrects `scrollTop` for rows that were added above only after the scroll has ended. Until
    // then, the first row has a negative offset: the number of pixels by which `scrollTop` is too small.
    this.isNearStart = scrollTopInList - virtualizer.getItemOffset(0) <= PAGE_LOAD_DISTANCE * clientHeight;
    if (this.isNearEnd && !wasNearEnd) content.onEndReached?.();
    if (this.isNearStart && !wasNearStart) content.onStartReached?.();
  }

  /** If a page failed to load, this retries it when the user scrolls towards it again. */
  private handleUserScroll(isScrollingDown: boolean) {
    // Store `undefined` instead of position 0. The list can't scroll up from there, so `handleScrollEnd` would never
    // run to reset the value.
    this.scrollUpOrigin = (!isScrollingDown && this.scroller.current?.scrollTop) || undefined;
    if (isScrollingDown && this.isNearEnd) this.content?.onEndReached?.();
    if (!isScrollingDown && this.isNearStart) this.content?.onStartReached?.();
  }

  /** Runs when the screen, the rows, or the content above or below the rows have changed their height. */
  private handleResize() {
    const { listElement, content } = this;
    const scroller = this.scroller.current;
    if (!scroller || !listElement || !content) return;
    // The height is 0 while another screen covers this one.
    if (!scroller.clientHeight) return this.viewabilityTracker.stop();
    const contentTop = scroller.getBoundingClientRect().top - scroller.scrollTop;
    const startMargin = Math.round(listElement.getBoundingClientRect().top - contentTop);
    const distanceToEnd = scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight;
    const staysAtEnd = this.shouldStayAtEnd();
    const scrollCorrection = this.isStartAboveScreen && !staysAtEnd ? startMargin - this.startMargin : 0;
    const hasMarginChanged = startMargin !== this.startMargin;
    this.startMargin = startMargin;
    this.lastScrollHeight = scroller.scrollHeight;
    // Change margin and scroll position in one synchronous step. Otherwise wrong rows are visible for a moment.
    if (hasMarginChanged)
      flushSync(() => {
        this.setStartMargin?.(startMargin);
        if (scrollCorrection) this.scrollBy(scrollCorrection);
      });
    // `scrollToEnd` needs no `checkPosition`, because its scroll event triggers one.
    if (staysAtEnd && !this.scrollTarget && distanceToEnd !== this.distanceToEnd) this.scrollToEnd();
    else this.checkPosition();
  }

  private shouldStayAtEnd() {
    return this.isAtEnd && this.scrollUpOrigin === undefined;
  }

  private scrollBy(distance: number) {
    const scroller = this.scroller.current;
    if (!scroller) return;
    scroller.scrollTop += distance;
    // The browser fires its own event one frame later, and virtua would render the new rows too late.
    scroller.dispatchEvent(new Event('scroll'));
  }

  private jumpCloserTo(offset: number) {
    const scroller = this.scroller.current;
    if (!scroller) return;
    const distance = offset - scroller.scrollTop;
    const jumpDistance = Math.abs(distance) - MAX_SMOOTH_SCROLL_SCREENS * scroller.clientHeight;
    if (jumpDistance > 0) this.scrollBy(Math.sign(distance) * jumpDistance);
  }

  /**
   * Turns off the browser's scroll anchoring while the first row is above the screen. In that case, this class and
   * virtua already keep the visible rows in place, and a second correction would move them.
   */
  private updateScrollAnchoring(isStartAboveScreen: boolean) {
    if (isStartAboveScreen === this.isStartAboveScreen) return;
    this.isStartAboveScreen = isStartAboveScreen;
    const scroller = this.scroller.current;
    if (scroller) scroller.style.overflowAnchor = isStartAboveScreen ? 'none' : '';
  }

  private checkRowsMeasured() {
    const row = this.listElement?.querySelector('[role=listitem]')?.parentElement;
    return row ? row.style.visibility !== 'hidden' : false;
  }

  private reportVisibleRows(scrollTopInList: number, screenHeight: number) {
    const { virtualizer, content } = this;
    if (!virtualizer || !content?.onViewableItemsChanged) return;
    const { data, getKey, viewabilityConfig } = content;
    const minVisibleShare = (viewabilityConfig?.itemVisiblePercentThreshold ?? 0) / 100;
    const visibleRows: VisibleRow<Item>[] = [];
    for (
      let index = virtualizer.findItemIndex(scrollTopInList + this.startMargin);
      index < data.length;
      index += 1
    ) {
      const rowStart = virtualizer.getItemOffset(index) - scrollTopInList;
      if (rowStart >= screenHeight) break;
      const rowHeight = virtualizer.getItemSize(index);
      const visibleHeight = Math.min(rowStart + rowHeight, screenHeight) - Math.max(rowStart, 0);
      if (visibleHeight > 0 && visibleHeight >= minVisibleShare * Math.min(rowHeight, screenHeight))
        visibleRows.push({ item: data[index] as Item, index, key: getKey(index) });
    }
    this.viewabilityTracker.update(visibleRows);
  }
}
