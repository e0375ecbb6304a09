import { appState } from '@mirvela/core';
import type { TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import { useEffect, useEffectEvent, useRef } from 'react';

/** Milliseconds for which a slide stands. */
const INITIAL_DURATION = 5000;

/** What stops the clock: a finger that rests, faces that move, and her absence. */
type Hold = 'finger' | 'motion' | 'absence';

/** The clock of the slide in front. It runs while that is ready and nothing holds it, and goes on where it stopped. */
export function useProgressManagement() {
  const progressBarRef = useRef<TimeProgressHandle>(null);
  const isReady = useRef(false);
  const holds = useRef(new Set<Hold>());

  function updateClock() {
    const { current: clock } = progressBarRef;
    if (!isReady.current || holds.current.size > 0) return clock?.cancelAnimation();
    // After a turn the clock that has run out is still there until the next one is drawn.
    const left = clock ? 1 - clock.width.get() / 100 : 0;
    if (left > 0) clock?.startAnimation(left * INITIAL_DURATION);
  }
  function hold(by: Hold) {
    holds.current.add(by);
    updateClock();
  }
  function release(by: Hold) {
    holds.current.delete(by);
    updateClock();
  }

  const onPresence = useEffectEvent((isHere: boolean) => (isHere ? release : hold)('absence'));
  useEffect(() => appState.subscribe((isHere) => onPresence(isHere)), []);

  return {
    progressBarRef,
    setReady(ready: boolean) {
      isReady.current = ready;
      updateClock();
    },
    hold,
    release,
    isMoving: () => holds.current.has('motion'),
  };
}
