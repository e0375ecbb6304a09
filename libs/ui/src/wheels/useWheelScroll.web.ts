import { type KeyboardEvent, useEffect, useEffectEvent } from 'react';
import type { WheelScrollOptions } from './wheelScrollOptions';

const IDLE = 100;

/** For browsers that don't tell by themselves: nothing has moved for a while, and no finger holds it. */
function watchStop(element: HTMLElement, report: () => void) {
  let waiting: ReturnType<typeof setTimeout> | undefined;
  let held = false;
  const wait = () => {
    clearTimeout(waiting);
    if (!held) waiting = setTimeout(report, IDLE);
  };
  const touch = ({ touches }: TouchEvent) => {
    held = touches.length > 0;
    wait();
  };
  const events = { scroll: wait, touchstart: touch, touchend: touch, touchcancel: touch };
  for (const [name, listener] of Object.entries(events))
    element.addEventListener(name, listener as EventListener, { passive: true });
  return () => {
    clearTimeout(waiting);
    for (const [name, listener] of Object.entries(events))
      element.removeEventListener(name, listener as EventListener);
  };
}

/** What a notch of a mouse's wheel moves at least, in pixels. A trackpad begins with less. */
const NOTCH = 30;
const TURN_ENDS = 200;

type Mouse = Pick<WheelScrollOptions, 'onStep' | 'onPick'>;

/** A notch is a row, and so is a click on it. Trackpads and fingers scroll as everywhere. */
function listenToMouse(element: HTMLElement, { onStep, onPick }: Mouse) {
  let last = Number.NEGATIVE_INFINITY;
  let isTurned = false;
  let isPressed = false;

  function wheel(event: WheelEvent) {
    // Firefox counts in lines for whoever asks for the mode first.
    const { deltaMode, deltaY, ctrlKey, timeStamp } = event;
    if (ctrlKey || !deltaY) return;
    const isNotch = deltaMode !== WheelEvent.DOM_DELTA_PIXEL || Math.abs(deltaY) >= NOTCH;
    if (timeStamp - last > TURN_ENDS) isTurned = isNotch;
    last = timeStamp;
    if (!isTurned) return;
    event.preventDefault();
    event.stopPropagation();
    if (isNotch) onStep(Math.sign(deltaY));
  }
  function down({ pointerType }: PointerEvent) {
    isPressed = pointerType === 'mouse';
  }
  function click({ clientY }: MouseEvent) {
    const { top, height } = element.getBoundingClientRect();
    if (isPressed) onPick(element.scrollTop + clientY - top - height / 2);
    isPressed = false;
  }

  const gone = new AbortController();
  const { signal } = gone;
  element.addEventListener('wheel', wheel, { signal, passive: false });
  element.addEventListener('pointerdown', down, { signal });
  element.addEventListener('click', click, { signal });
  return () => gone.abort();
}

// Up and down go by what is seen. Screen readers ask for more with the right arrow.
const STEPS: Record<string, number> = {
  ArrowDown: 1,
  ArrowRight: 1,
  ArrowUp: -1,
  ArrowLeft: -1,
  PageDown: 5,
  PageUp: -5,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

/** Props of a scroller whose rows the browser brings into line by itself. */
export function useWheelScroll({ scroller, onStop, onRoll, onStep, onPick }: WheelScrollOptions): object {
  const stopped = useEffectEvent(onStop);
  const rolled = useEffectEvent(onRoll);
  useEffect(() => {
    const element = scroller.current?.getScrollableNode() as HTMLElement;
    const report = () => stopped(element.scrollTop);
    if (!('onscrollend' in window)) return watchStop(element, report);
    element.addEventListener('scrollend', report);
    return () => element.removeEventListener('scrollend', report);
  }, [scroller]);

  useEffect(() => {
    const element = scroller.current?.getScrollableNode() as HTMLElement;
    const goOn = ({ target }: PointerEvent) => {
      // Beneath another screen it has no height, and seems to stand on its first row.
      if (element.clientHeight && !element.contains(target as Node)) rolled(element.scrollTop);
    };
    window.addEventListener('pointerdown', goOn, true);
    return () => window.removeEventListener('pointerdown', goOn, true);
  }, [scroller]);

  const step = useEffectEvent(onStep);
  const pick = useEffectEvent(onPick);
  useEffect(() => {
    const element = scroller.current?.getScrollableNode() as HTMLElement;
    return listenToMouse(element, { onStep: (rows) => step(rows), onPick: (offset) => pick(offset) });
  }, [scroller]);

  return {
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      const rows = STEPS[event.key];
      if (!rows) return;
      event.preventDefault();
      onStep(rows);
    },
  };
}
