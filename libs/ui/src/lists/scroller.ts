export function findScrollParent(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : findScrollParent(parent);
}

const patched = new WeakSet<HTMLElement['scrollTo']>();

/**
 * The web toolkit puts a `scrollTo` of its own on the element, which ignores the browser's options (`behavior`). It does
 * so again whenever a hidden screen comes back.
 */
export function patchScrollTo(element: HTMLElement) {
  const { scrollTo } = element;
  if (patched.has(scrollTo)) return;
  const both = (to: ScrollToOptions) =>
    'behavior' in to ? element.scroll(to) : (scrollTo as (to: unknown) => void).call(element, to);
  element.scrollTo = both as typeof scrollTo;
  patched.add(element.scrollTo);
}

type Handlers = {
  /** She has touched the wheel, the screen or a key that scrolls. */
  onStart: () => void;
  /** Once for each pull, also where the scroller doesn't move any more. */
  onPull: (isDown: boolean) => void;
  /** Her finger has left the screen. What it threw may still move. */
  onTouchEnd: () => void;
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

/** Tells scrolling by her own hand from that by code. Returns the function that stops it. */
export function listenForUserScroll(scroller: HTMLElement, { onStart, onPull, onTouchEnd }: Handlers) {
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
    touchend: onTouchEnd,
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
