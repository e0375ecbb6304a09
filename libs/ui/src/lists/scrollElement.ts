export function findScrollParent(element: HTMLElement): HTMLElement {
  const parent = element.parentElement;
  if (!parent) return element;
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : findScrollParent(parent);
}

const patchedFunctions = new WeakSet<HTMLElement['scrollTo']>();

/**
 * React Native Web replaces the element's `scrollTo` with a function that ignores `behavior: 'smooth'`. This patch
 * makes smooth scrolling work again. Apply it each time a hidden screen is shown, because `scrollTo` is then replaced
 * again.
 */
export function restoreSmoothScrollTo(element: HTMLElement) {
  const { scrollTo } = element;
  if (patchedFunctions.has(scrollTo)) return;
  const patchedScrollTo = (options: ScrollToOptions) =>
    'behavior' in options
      ? element.scroll(options)
      : (scrollTo as (options: unknown) => void).call(element, options);
  element.scrollTo = patchedScrollTo as typeof scrollTo;
  patchedFunctions.add(element.scrollTo);
}

type UserScrollHandlers = {
  /** Called before `onUserScroll`, and also if the user only touches the screen without scrolling. */
  onBeforeUserScroll: () => void;
  /** Called once for each scroll gesture, even if the list is already at its end and can't move. */
  onUserScroll: (isScrollingDown: boolean) => void;
  /** The finger has left the screen, but the list may still be moving. */
  onTouchEnd: () => void;
};

/** The keys that scroll a page: `true` if the key scrolls down, `false` if it scrolls up. */
const SCROLL_KEYS: Record<string, boolean> = {
  ArrowDown: true,
  PageDown: true,
  End: true,
  ArrowUp: false,
  PageUp: false,
  Home: false,
};
/** After a pause of this length, the next turn of the mouse wheel counts as a new gesture. */
const WHEEL_PAUSE_MS = 200;
/** A finger that moves less than this is a tap and not a scroll gesture. */
const MIN_DRAG_PIXELS = 10;

/**
 * Reports only scrolling by the user. The `scroll` event can't be used for that, because scrolling by code also fires
 * it. Returns a function that removes the listeners.
 */
export function listenForUserScroll(
  scrollContainer: HTMLElement,
  { onBeforeUserScroll, onUserScroll, onTouchEnd }: UserScrollHandlers,
) {
  let lastWheelTime = -Infinity;
  let touchStartY: number | undefined;
  const listeners = {
    wheel({ timeStamp, deltaY }: WheelEvent) {
      const isNewGesture = timeStamp - lastWheelTime > WHEEL_PAUSE_MS;
      lastWheelTime = timeStamp;
      if (!isNewGesture || !deltaY) return;
      onBeforeUserScroll();
      onUserScroll(deltaY > 0);
    },
    touchstart({ touches }: TouchEvent) {
      touchStartY = touches[0]?.clientY;
      onBeforeUserScroll();
    },
    touchmove({ touches }: TouchEvent) {
      const dragDistance = (touchStartY ?? 0) - (touches[0]?.clientY ?? 0);
      if (touchStartY === undefined || Math.abs(dragDistance) < MIN_DRAG_PIXELS) return;
      touchStartY = undefined;
      onUserScroll(dragDistance > 0);
    },
    touchend: onTouchEnd,
    keydown({ key, repeat, defaultPrevented }: KeyboardEvent) {
      const isScrollingDown = SCROLL_KEYS[key];
      if (isScrollingDown === undefined || repeat || defaultPrevented) return;
      onBeforeUserScroll();
      onUserScroll(isScrollingDown);
    },
  };
  const listenerEntries = Object.entries(listeners) as [keyof HTMLElementEventMap, EventListener][];
  for (const [name, listener] of listenerEntries)
    scrollContainer.addEventListener(name, listener, { passive: true });
  return () => {
    for (const [name, listener] of listenerEntries) scrollContainer.removeEventListener(name, listener);
  };
}
