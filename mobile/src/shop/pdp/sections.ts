type Place = { y: number; height: number };
type Scrolled = {
  contentOffset?: { y: number };
  layoutMeasurement?: { height: number };
  contentSize?: { height: number };
};
export type SectionState = {
  active: string | null;
  sticky: boolean;
  /** The page is on its way to a section that was called for. */
  isProgrammatic: boolean;
};

/** Scrolling to a section takes so long. */
const WAY = 900;
/** How near its end the list counts as read. */
const END = 20;
/** Browsers scroll by parts of a pixel. */
const PIXEL = 1;

/** Follows a long page, and tells only when another section is in sight or its bar comes and goes. */
export class Sections {
  /** By id, from the top of the list, in the order in which they came. */
  readonly positions = new Map<string, Place>();
  private state: SectionState = { active: null, sticky: false, isProgrammatic: false };
  private readonly listeners = new Set<() => void>();
  private timer?: ReturnType<typeof setTimeout>;
  private waiting: (() => void)[] = [];

  /** The bar shows once the list has been scrolled further than `getStickyOffset` says. */
  constructor(private readonly getStickyOffset?: () => number | undefined) {}

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };
  readonly read = () => this.state;

  readonly register = (id: string, y: number, height: number) => {
    this.positions.set(id, { y, height });
  };

  readonly unregister = (id: string) => {
    this.positions.delete(id);
  };

  readonly onScroll = ({ nativeEvent }: { nativeEvent: Scrolled }) => {
    if (this.state.isProgrammatic) return;
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    const y = contentOffset?.y ?? 0;
    if (layoutMeasurement && contentSize && y + layoutMeasurement.height >= contentSize.height - END)
      return this.change({ active: [...this.positions.keys()].at(-1) ?? null });
    const sorted = this.sorted();
    const next = sorted.findIndex((section) => section.y > y + PIXEL);
    const active = sorted[Math.max(0, (next < 0 ? sorted.length : next) - 1)]?.id ?? null;
    this.change({ active, ...(this.getStickyOffset && { sticky: y > (this.getStickyOffset() ?? 0) }) });
  };

  /** Marks a section and returns where to scroll to, if that is known. */
  aim(id: string, extra = 0): number | undefined {
    const section = this.positions.get(id);
    if (!section) return undefined;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.arrive(), WAY);
    const target = Math.max(0, section.y + extra);
    const active = this.sorted().find(({ y, height }) => y + height > target)?.id ?? null;
    const hidesBar = target < (this.getStickyOffset?.() ?? 0);
    this.change({ active, isProgrammatic: true, ...(hidesBar && { sticky: false }) });
    return target;
  }

  /** Resolves when the way there has had its time: that of the last one, if others have followed. */
  arrival() {
    return this.state.isProgrammatic
      ? new Promise<void>((resolve) => {
          this.waiting.push(resolve);
        })
      : Promise.resolve();
  }

  /** Ends what is under way. */
  readonly arrive = () => {
    clearTimeout(this.timer);
    this.change({ isProgrammatic: false });
    for (const resolve of this.waiting.splice(0)) resolve();
  };

  private sorted() {
    return [...this.positions].map(([id, place]) => ({ id, ...place })).sort((one, other) => one.y - other.y);
  }

  private change(part: Partial<SectionState>) {
    const next = { ...this.state, ...part };
    const names = Object.keys(part) as (keyof SectionState)[];
    if (names.every((name) => next[name] === this.state[name])) return;
    this.state = next;
    for (const listener of this.listeners) listener();
  }
}
