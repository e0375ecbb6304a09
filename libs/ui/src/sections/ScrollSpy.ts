/** How much of the list the bar covers that names its sections. */
export const BAR_HEIGHT = 48;
/** Scrolling to a section takes at most this long. */
const WAY = 1000;
/** This close to its end the list counts as read. */
const END = 20;

type ScrollEvent = {
  nativeEvent: {
    contentOffset: { y: number };
    layoutMeasurement: { height: number };
    contentSize: { height: number };
  };
};
type State = {
  /** The section in sight. */
  active?: string;
  /** The bar under the header shows. */
  sticky: boolean;
};

/** Tells which section of a long page is in sight. Only its tabs listen, and only changes are told. */
export class ScrollSpy {
  private state: State = { sticky: false };
  private tabs: string[] = [];
  private readonly tops = new Map<string, number>();
  private readonly listeners = new Set<() => void>();
  private barFrom = Number.POSITIVE_INFINITY;
  private offset = 0;
  private isAtEnd = false;
  /** A section that was called for, while the list is on its way there. */
  private target?: { offset: number; arrival: ReturnType<typeof setTimeout> };

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };
  readonly read = () => this.state;

  /** Takes a section's place, from the top of the list. */
  readonly register = (id: string, y: number) => {
    this.tops.set(id, y);
    this.update();
  };

  /** Names the sections that have a tab, from top to bottom. */
  setTabs(ids: string[]) {
    this.tabs = ids;
    this.update();
  }

  /** The bar shows once the list has scrolled further than this. */
  setBarThreshold(offset: number) {
    this.barFrom = offset;
    this.update();
  }

  readonly onScroll = ({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }: ScrollEvent) => {
    this.offset = contentOffset.y;
    this.isAtEnd = this.offset + layoutMeasurement.height >= contentSize.height - END;
    this.update();
  };

  /** Marks a section at once and returns where to scroll to. `arrived` is called when the way had its time. */
  startScrollTo(id: string, arrived: () => void): number | undefined {
    const top = this.tops.get(id);
    if (top === undefined) {
      arrived();
      return undefined;
    }
    this.stop();
    const offset = Math.max(0, top - BAR_HEIGHT);
    const arrival = setTimeout(() => {
      this.target = undefined;
      arrived();
    }, WAY);
    this.target = { offset, arrival };
    this.update(id);
    return offset;
  }

  /** Forgets the section that was called for. */
  readonly stop = () => {
    clearTimeout(this.target?.arrival);
    this.target = undefined;
  };

  /** The last section that has come up to the bar. At the end it is the last of all, which may be too short for that. */
  private inSight() {
    if (this.isAtEnd) return this.tabs.at(-1);
    // Browsers scroll by parts of a pixel.
    const edge = this.offset + BAR_HEIGHT + 1;
    const next = this.tabs.findIndex((id) => (this.tops.get(id) ?? Number.POSITIVE_INFINITY) > edge);
    return this.tabs[Math.max(0, (next < 0 ? this.tabs.length : next) - 1)];
  }

  private update(active = this.target ? this.state.active : this.inSight()) {
    // A bar that won't be needed there goes before the list sets out.
    const sticky = Math.min(this.offset, this.target?.offset ?? this.offset) > this.barFrom;
    if (sticky === this.state.sticky && active === this.state.active) return;
    this.state = { active, sticky };
    for (const listener of this.listeners) listener();
  }
}
