import type { RefObject } from 'react';
import { flushSync } from 'react-dom';
import type { VirtualizerHandle } from 'virtua';
import type { ListHandle, ListProps, ViewabilityProps } from './listProps';
import { findScrollParent, listenForUserScroll, restoreSmoothScrollTo } from './scrollElement';
import { ViewabilityTracker, type VisibleRow } from './ViewabilityTracker';

export type ScrollControllerProps<Item> = Pick<ListProps<Item>, 'onStartReached' | 'onEndReached'> &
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
type SetHeightAboveList = (heightAboveList: number) => void;

type ScrollToIndexOptions = Parameters<ListHandle['scrollToIndex']>[0];
/** A row is stored by its key, because its index changes when rows are added above during the scroll. */
type ScrollTarget = 'end' | { offset: number } | (Omit<ScrollToIndexOptions, 'index'> & { key: string });

/** The next page is loaded when an end of the list is nearer than this, in screen heights. */
const LOAD_MORE_DISTANCE_IN_SCREENS = 0.5;
/**
 * A smooth scroll renders every row that it passes, which is slow. If the target is further away than this, in screen
 * heights, the list first jumps closer.
 */
const MAX_SMOOTH_SCROLL_SCREENS = 1.5;

/**
 * Whether scrolling to `top` would change nothing. A smooth scroll would then never report its end, and its target would
 * be applied after the user's next scroll.
 */
function isAtScrollPosition({ scrollTop, scrollHeight, clientHeight }: HTMLElement, top: number) {
  return Math.abs(Math.max(0, Math.min(top, scrollHeight - clientHeight)) - scrollTop) < 1;
}

/**
 * Controls the scroll container of a virtualised list. It keeps the visible rows in place when others are added, loads
 * more pages near the ends and reports which rows are visible.
 */
export class ScrollController<Item> {
  private listProps?: ScrollControllerProps<Item>;
  private virtualizer?: VirtualizerHandle;
  private setHeightAboveList?: SetHeightAboveList;
  private listElement?: HTMLElement;
  readonly scrollContainerRef: RefObject<HTMLElement | null> = { current: null };
  private readonly viewabilityTracker = new ViewabilityTracker<Item>(() => ({
    ...this.listProps,
    rowCount: this.listProps?.data.length ?? 0,
  }));

  private heightAboveList = 0;
  /** Pixels between the lower edge of the screen and the end of the content. */
  private distanceToEnd = 0;
  private isAtEnd: boolean;
  /**
   * True if the first row is above the screen. If content above the screen then changes its height, the scroll position
   * must be corrected. Otherwise the visible rows would move.
   */
  private isFirstRowAboveScreen = false;
  private isNearStart = false;
  private isNearEnd = false;
  /** Until the rows are measured, their heights are only estimates, and the next page could be loaded too early. */
  private areRowsMeasured = false;
  private scrollTarget?: ScrollTarget;
  /**
   * While this is true, new rows above the visible ones aren't rendered. virtua can't correct the scroll position
   * during a smooth scroll, so the visible rows would jump.
   */
  isSmoothScrolling = false;
  /** The scroll position where the user started to scroll up. While it is set, the list doesn't scroll to new rows. */
  private scrollUpStartPosition?: number;
  /** If the current scroll height differs from this, rows have changed their height since the last layout check. */
  private lastScrollHeight = 0;

  constructor(startsAtEnd: boolean) {
    this.isAtEnd = startsAtEnd;
  }

  attach(listElement: HTMLElement, virtualizer: VirtualizerHandle, setHeightAboveList: SetHeightAboveList) {
    const scrollContainer = findScrollParent(listElement);
    this.listElement = listElement;
    this.virtualizer = virtualizer;
    this.setHeightAboveList = setHeightAboveList;
    this.scrollContainerRef.current = scrollContainer;
    // When a hidden screen is shown again, `attach` runs again, and `overflowAnchor` was reset in the meantime.
    if (this.isFirstRowAboveScreen) scrollContainer.style.overflowAnchor = 'none';
    // React Native Web replaces `scrollTo` right after this effect, so patch it in a microtask.
    queueMicrotask(() => restoreSmoothScrollTo(scrollContainer));
    const stopListening = listenForUserScroll(scrollContainer, {
      onBeforeUserScroll: () => {
        // Chromium ignores the mouse wheel during a smooth scroll, so stop that scroll first.
        if (this.scrollTarget)
          scrollContainer.scroll({ top: scrollContainer.scrollTop, behavior: 'instant' });
        this.scrollTarget = undefined;
      },
      onUserScroll: (isScrollingDown) => this.handleUserScroll(isScrollingDown),
      // A horizontal swipe, such as replying to a post, doesn't scroll the list. `handleScrollEnd` then never runs to
      // reset this value.
      onTouchEnd: () => {
        if (this.scrollUpStartPosition === scrollContainer.scrollTop) this.scrollUpStartPosition = undefined;
      },
    });
    const resizeObserver = new ResizeObserver(() => this.handleResize());
    resizeObserver.observe(scrollContainer);
    resizeObserver.observe(listElement);
    if (scrollContainer.firstElementChild) resizeObserver.observe(scrollContainer.firstElementChild);
    return () => {
      stopListening();
      resizeObserver.disconnect();
      this.viewabilityTracker.stop();
      scrollContainer.style.overflowAnchor = '';
    };
  }

  /** Must be called after each render. */
  handleRender(listProps: ScrollControllerProps<Item>) {
    const { listProps: previousListProps } = this;
    this.listProps = listProps;
    if (listProps.hasUnrenderedRows && !this.isSmoothScrolling) listProps.renderNextRows();
    // If a smooth scroll is already at its target, the browser fires no `scroll` event. Fire one here, so that virtua
    // reports the end of the scroll.
    else if (listProps.hasUnrenderedRows) this.scrollContainerRef.current?.dispatchEvent(new Event('scroll'));
    if (!previousListProps || previousListProps.data === listProps.data) return;
    this.isNearStart = false;
    this.isNearEnd = false;
    const hasNewLastRow =
      previousListProps.getKey(previousListProps.data.length - 1) !==
      listProps.getKey(listProps.data.length - 1);
    if (this.shouldStayAtEnd() && hasNewLastRow) this.scrollToEnd({ animated: this.areRowsMeasured });
    // The last row was removed. A scroll that still aims at it would jump to the top, so aim at the new end.
    else if (this.isAtEnd && listProps.data.length < previousListProps.data.length) this.scrollToEnd();
    // New rows with the same total height don't trigger the ResizeObserver. virtua measures them in the next frame.
    requestAnimationFrame(() => requestAnimationFrame(() => this.handleResize()));
  }

  scrollToIndex({ index, viewPosition = 0, viewOffset = 0, animated = false }: ScrollToIndexOptions) {
    const { virtualizer, listProps } = this;
    const scrollContainer = this.scrollContainerRef.current;
    if (!virtualizer || !scrollContainer || !listProps?.data[index]) return;
    const { clientHeight } = scrollContainer;
    const rowStart = this.heightAboveList + virtualizer.getItemOffset(index);
    const targetTop = rowStart + viewOffset - viewPosition * (clientHeight - virtualizer.getItemSize(index));
    const needsScroll = !isAtScrollPosition(scrollContainer, targetTop);
    // While `isAtEnd` is true, the list scrolls to its end whenever a row is measured. Reset it now, because the
    // `scroll` event would do so too late.
    if (needsScroll) this.isAtEnd = false;
    const isSmooth = animated && needsScroll && !listProps.prefersReducedMotion;
    this.scrollTarget = isSmooth ? { key: listProps.getKey(index), viewPosition, viewOffset } : undefined;
    this.isSmoothScrolling ||= isSmooth;
    if (isSmooth) this.jumpCloserTo(rowStart);
    const align = viewPosition === 0 ? 'start' : viewPosition === 1 ? 'end' : 'center';
    virtualizer.scrollToIndex(index, { align, offset: viewOffset, smooth: isSmooth });
  }

  scrollToKey({ key, ...options }: Omit<ScrollToIndexOptions, 'index'> & { key: string }) {
    const { listProps } = this;
    const index = listProps?.data.findIndex((_, rowIndex) => listProps.getKey(rowIndex) === key) ?? -1;
    // The row may not be rendered yet. `handleScrollEnd` renders it and then scrolls to it.
    if (index < 0 && listProps?.hasUnrenderedRows) this.scrollTarget = { ...options, key };
    else this.scrollToIndex({ ...options, index });
  }

  /** Scrolls to the end of the content, which includes the footer below the last row. */
  scrollToEnd({ animated = false }: { animated?: boolean } = {}) {
    const { listElement, listProps } = this;
    const scrollContainer = this.scrollContainerRef.current;
    if (!listElement || !scrollContainer || !listProps) return;
    const footerHeight = scrollContainer.scrollHeight - this.heightAboveList - listElement.offsetHeight;
    const { isAtEnd } = this;
    this.scrollToIndex({
      index: listProps.data.length - 1,
      viewPosition: 1,
      viewOffset: footerHeight,
      animated,
    });
    this.isAtEnd = isAtEnd;
    if (this.scrollTarget) this.scrollTarget = 'end';
  }

  scrollToOffset({ offset, animated = false }: { offset: number; animated?: boolean }) {
    const scrollContainer = this.scrollContainerRef.current;
    if (!scrollContainer) return;
    const isSmooth =
      animated && !isAtScrollPosition(scrollContainer, offset) && !this.listProps?.prefersReducedMotion;
    this.scrollTarget = isSmooth ? { offset } : undefined;
    if (isSmooth) this.jumpCloserTo(offset);
    scrollContainer.scroll({ top: offset, behavior: isSmooth ? 'smooth' : 'instant' });
  }

  /** A smooth scroll can miss its target, because the heights of unmeasured rows are estimates. This corrects it. */
  handleScrollEnd() {
    this.scrollUpStartPosition = undefined;
    this.isSmoothScrolling = false;
    const { scrollTarget, listProps } = this;
    if (listProps?.hasUnrenderedRows) flushSync(listProps.renderNextRows);
    this.scrollTarget = undefined;
    if (scrollTarget === 'end') this.scrollToEnd();
    else if (scrollTarget && 'offset' in scrollTarget) this.scrollToOffset(scrollTarget);
    else if (scrollTarget) this.scrollToKey({ ...scrollTarget, animated: false });
  }

  handleScroll() {
    // Scrolling renders and measures new rows, which can change the height of the list. The ResizeObserver would report
    // that too late.
    if (this.scrollContainerRef.current?.scrollHeight === this.lastScrollHeight) this.processScrollPosition();
    else this.handleResize();
  }

  private processScrollPosition() {
    const { virtualizer, listProps } = this;
    const scrollContainer = this.scrollContainerRef.current;
    if (!scrollContainer?.clientHeight || !virtualizer || !listProps) return;
    const { clientHeight, scrollTop, scrollHeight } = scrollContainer;
    const scrollTopInList = scrollTop - this.heightAboveList;
    this.distanceToEnd = scrollHeight - scrollTop - clientHeight;
    if (this.scrollTarget !== 'end')
      this.isAtEnd = this.distanceToEnd <= listProps.autoscrollThreshold * clientHeight;
    this.updateScrollAnchoring(scrollTopInList > 0);
    this.reportVisibleRows(scrollTopInList, clientHeight);

    this.areRowsMeasured ||= this.checkRowsMeasured();
    if (!this.areRowsMeasured) return;
    const { isNearStart: wasNearStart, isNearEnd: wasNearEnd } = this;
    this.isNearEnd = this.distanceToEnd <= LOAD_MORE_DISTANCE_IN_SCREENS * clientHeight;
    // When rows are added above, virtua on iPhones corrects `scrollTop` only once the scroll has ended. Until then, the
    // first row has a negative offset: the number of pixels by which `scrollTop` is too small.
    this.isNearStart =
      scrollTopInList - virtualizer.getItemOffset(0) <= LOAD_MORE_DISTANCE_IN_SCREENS * clientHeight;
    if (this.isNearEnd && !wasNearEnd) listProps.onEndReached?.();
    if (this.isNearStart && !wasNearStart) listProps.onStartReached?.();
  }

  /** If a page failed to load, this retries it when the user scrolls towards it again. */
  private handleUserScroll(isScrollingDown: boolean) {
    // Store `undefined` instead of position 0. The list can't scroll up from there, so `handleScrollEnd` would never
    // run to reset the value.
    this.scrollUpStartPosition =
      (!isScrollingDown && this.scrollContainerRef.current?.scrollTop) || undefined;
    if (isScrollingDown && this.isNearEnd) this.listProps?.onEndReached?.();
    if (!isScrollingDown && this.isNearStart) this.listProps?.onStartReached?.();
  }

  /** Runs when the screen, the rows, or the content above or below the rows have changed their height. */
  private handleResize() {
    const { listElement, listProps } = this;
    const scrollContainer = this.scrollContainerRef.current;
    if (!scrollContainer || !listElement || !listProps) return;
    // The height is 0 while another screen covers this one.
    if (!scrollContainer.clientHeight) return this.viewabilityTracker.stop();
    const contentTop = scrollContainer.getBoundingClientRect().top - scrollContainer.scrollTop;
    const heightAboveList = Math.round(listElement.getBoundingClientRect().top - contentTop);
    const distanceToEnd =
      scrollContainer.scrollHeight - scrollContainer.scrollTop - scrollContainer.clientHeight;
    const staysAtEnd = this.shouldStayAtEnd();
    const scrollCorrection =
      this.isFirstRowAboveScreen && !staysAtEnd ? heightAboveList - this.heightAboveList : 0;
    const hasHeightAboveListChanged = heightAboveList !== this.heightAboveList;
    this.heightAboveList = heightAboveList;
    this.lastScrollHeight = scrollContainer.scrollHeight;
    // Change this height and the scroll position in one synchronous step. Otherwise wrong rows are visible for a
    // moment.
    if (hasHeightAboveListChanged)
      flushSync(() => {
        this.setHeightAboveList?.(heightAboveList);
        if (scrollCorrection) this.scrollBy(scrollCorrection);
      });
    // `scrollToEnd` needs no `processScrollPosition`, because its scroll event triggers one.
    if (staysAtEnd && !this.scrollTarget && distanceToEnd !== this.distanceToEnd) this.scrollToEnd();
    else this.processScrollPosition();
  }

  private shouldStayAtEnd() {
    return this.isAtEnd && this.scrollUpStartPosition === undefined;
  }

  private scrollBy(distance: number) {
    const scrollContainer = this.scrollContainerRef.current;
    if (!scrollContainer) return;
    scrollContainer.scrollTop += distance;
    // The browser fires its own event one frame later, and virtua would render the new rows too late.
    scrollContainer.dispatchEvent(new Event('scroll'));
  }

  private jumpCloserTo(offset: number) {
    const scrollContainer = this.scrollContainerRef.current;
    if (!scrollContainer) return;
    const distance = offset - scrollContainer.scrollTop;
    const jumpDistance = Math.abs(distance) - MAX_SMOOTH_SCROLL_SCREENS * scrollContainer.clientHeight;
    if (jumpDistance > 0) this.scrollBy(Math.sign(distance) * jumpDistance);
  }

  /**
   * Turns off the browser's scroll anchoring while the first row is above the screen. In that case, this class and
   * virtua already keep the visible rows in place, and a second correction would move them.
   */
  private updateScrollAnchoring(isFirstRowAboveScreen: boolean) {
    if (isFirstRowAboveScreen === this.isFirstRowAboveScreen) return;
    this.isFirstRowAboveScreen = isFirstRowAboveScreen;
    const scrollContainer = this.scrollContainerRef.current;
    if (scrollContainer) scrollContainer.style.overflowAnchor = isFirstRowAboveScreen ? 'none' : '';
  }

  private checkRowsMeasured() {
    const row = this.listElement?.querySelector('[role=listitem]')?.parentElement;
    return row ? row.style.visibility !== 'hidden' : false;
  }

  private reportVisibleRows(scrollTopInList: number, screenHeight: number) {
    const { virtualizer, listProps } = this;
    if (!virtualizer || !listProps?.onViewableItemsChanged) return;
    const { data, getKey, viewabilityConfig } = listProps;
    const minVisibleShare = (viewabilityConfig?.itemVisiblePercentThreshold ?? 0) / 100;
    const visibleRows: VisibleRow<Item>[] = [];
    for (
      let index = virtualizer.findItemIndex(scrollTopInList + this.heightAboveList);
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
