export function scrollerAround(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : scrollerAround(parent);
}

const taught = new WeakSet<HTMLElement['scrollTo']>();

/**
 * The web toolkit puts a `scrollTo` of its own on the element, which doesn't know what browsers know. It does so again
 * whenever a hidden screen comes back.
 */
export function teach(element: HTMLElement) {
  const { scrollTo } = element;
  if (taught.has(scrollTo)) return;
  const both = (to: ScrollToOptions) =>
    'behavior' in to ? element.scroll(to) : (scrollTo as (to: unknown) => void).call(element, to);
  element.scrollTo = both as typeof scrollTo;
  taught.add(element.scrollTo);
}

type Hand = {
  /** She has touched the wheel, the screen or a key that scrolls. */
  onStart: () => void;
  /** Once for each pull, also where the scroller doesn't move any more. */
  onPull: (isDown: boolean) => void;
  /** Her finger has left the screen. What it threw may still move. */
  onLift: () => void;
};

const KEYS: Record<string, boolean> = {
  ArrowDown: true,
  PageDown: true,
  End: true,
  ArrowUp: false,
  PageUp: false,
  Home: false,
};
/** How long a wheel rests between two pulls, and how far a finger goes until it pulls. */
const REST = 200;
const SLOP = 10;

/** Follows what she does to a scroller with her own hand. */
export function followHand(scroller: HTMLElement, { onStart, onPull, onLift }: Hand) {
  let wheeled = -Infinity;
  let touched: number | undefined;
  const listeners = {
    wheel({ timeStamp, deltaY }: WheelEvent) {
      const isNew = timeStamp - wheeled > REST;
      wheeled = timeStamp;
      if (!isNew || !deltaY) return;
      onStart();
      onPull(deltaY > 0);
    },
    touchstart({ touches }: TouchEvent) {
      touched = touches[0]?.clientY;
      onStart();
    },
    touchmove({ touches }: TouchEvent) {
      const way = (touched ?? 0) - (touches[0]?.clientY ?? 0);
      if (touched === undefined || Math.abs(way) < SLOP) return;
      touched = undefined;
      onPull(way > 0);
    },
    touchend: onLift,
    keydown({ key, repeat, defaultPrevented }: KeyboardEvent) {
      const isDown = KEYS[key];
      if (isDown === undefined || repeat || defaultPrevented) return;
      onStart();
      onPull(isDown);
    },
  };
  const all = Object.entries(listeners) as [keyof HTMLElementEventMap, EventListener][];
  for (const [name, listener] of all) scroller.addEventListener(name, listener, { passive: true });
  return () => {
    for (const [name, listener] of all) scroller.removeEventListener(name, listener);
  };
}
