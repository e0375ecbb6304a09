import { type KeyboardEvent, useEffect, useEffectEvent } from 'react';
import type { Scrolling } from './scrolling';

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
export function useScrolling({ scroller, onStop, onRoll, onStep }: Scrolling): object {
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
