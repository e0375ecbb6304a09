/** The height of the sticky tab bar, which covers the top of the list. */
export const STICKY_BAR_HEIGHT = 48;
/** The longest time that scrolling to a section takes. */
const MAX_SCROLL_DURATION_MS = 1000;
/** The list counts as scrolled to its end when at most this many pixels are left below. */
const MAX_DISTANCE_FROM_END_PX = 20;

type ScrollEvent = {
  nativeEvent: {
    contentOffset: { y: number };
    layoutMeasurement: { height: number };
    contentSize: { height: number };
  };
};
type SectionTrackerState = {
  /** The section whose tab is selected. */
  activeSectionId?: string;
  isStickyBarVisible: boolean;
};

/** Tracks which section of a long page the user sees. Notifies listeners only of changes. */
export class VisibleSectionTracker {
  private state: SectionTrackerState = { isStickyBarVisible: false };
  private sectionIds: string[] = [];
  private readonly sectionTops = new Map<string, number>();
  private readonly listeners = new Set<() => void>();
  private offsetWhereStickyBarAppears = Number.POSITIVE_INFINITY;
  private scrollOffset = 0;
  private isAtEnd = false;
  /** Set while the list scrolls to a section whose tab was pressed. Meanwhile, that tab stays selected. */
  private scrollTarget?: { offset: number; scrollEndTimer: ReturnType<typeof setTimeout> };

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };
  readonly getState = () => this.state;

  /** Stores the distance of a section from the top of the list. */
  readonly setSectionTop = (id: string, y: number) => {
    this.sectionTops.set(id, y);
    this.updateActiveSectionAndBar();
  };

  /** Sets the sections that have a tab, from top to bottom. */
  setSectionIds(ids: string[]) {
    this.sectionIds = ids;
    this.updateActiveSectionAndBar();
  }

  /** The sticky bar appears once the list has scrolled further than `offset`. */
  setOffsetWhereStickyBarAppears(offset: number) {
    this.offsetWhereStickyBarAppears = offset;
    this.updateActiveSectionAndBar();
  }

  readonly onScroll = ({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }: ScrollEvent) => {
    this.scrollOffset = contentOffset.y;
    this.isAtEnd =
      this.scrollOffset + layoutMeasurement.height >= contentSize.height - MAX_DISTANCE_FROM_END_PX;
    this.updateActiveSectionAndBar();
  };

  /**
   * Selects a section's tab immediately and returns the offset to which the caller must scroll the list. Calls
   * `onScrollEnd` after a fixed time that is long enough for any scroll to end.
   */
  selectTabAndGetOffset(id: string, onScrollEnd: () => void): number | undefined {
    const top = this.sectionTops.get(id);
    if (top === undefined) {
      onScrollEnd();
      return undefined;
    }
    this.clearScrollTarget();
    const offset = Math.max(0, top - STICKY_BAR_HEIGHT);
    const scrollEndTimer = setTimeout(() => {
      this.scrollTarget = undefined;
      onScrollEnd();
    }, MAX_SCROLL_DURATION_MS);
    this.scrollTarget = { offset, scrollEndTimer };
    this.updateActiveSectionAndBar(id);
    return offset;
  }

  /** Lets the scroll position select the tab again. `onScrollEnd` isn't called. */
  readonly clearScrollTarget = () => {
    clearTimeout(this.scrollTarget?.scrollEndTimer);
    this.scrollTarget = undefined;
  };

  /**
   * Returns the last section whose top has reached the sticky bar. At the end of the list, this is always the last one,
   * because a short section can't scroll up to the bar.
   */
  private findSectionBelowBar() {
    if (this.isAtEnd) return this.sectionIds.at(-1);
    // Browsers may stop a fraction of a pixel before a section, so allow 1 pixel of difference.
    const barBottom = this.scrollOffset + STICKY_BAR_HEIGHT + 1;
    const nextIndex = this.sectionIds.findIndex(
      (id) => (this.sectionTops.get(id) ?? Number.POSITIVE_INFINITY) > barBottom,
    );
    return this.sectionIds[Math.max(0, (nextIndex < 0 ? this.sectionIds.length : nextIndex) - 1)];
  }

  private updateActiveSectionAndBar(
    activeSectionId = this.scrollTarget ? this.state.activeSectionId : this.findSectionBelowBar(),
  ) {
    // If the target section needs no sticky bar, hide the bar before the scrolling starts.
    const isStickyBarVisible =
      Math.min(this.scrollOffset, this.scrollTarget?.offset ?? this.scrollOffset) >
      this.offsetWhereStickyBarAppears;
    if (
      isStickyBarVisible === this.state.isStickyBarVisible &&
      activeSectionId === this.state.activeSectionId
    )
      return;
    this.state = { activeSectionId, isStickyBarVisible };
    for (const listener of this.listeners) listener();
  }
}
