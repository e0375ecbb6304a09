import { appState, useReducedMotion } from '@mirvela/core';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import type { Interaction } from './useInteraction';

type Options = { seconds: number; onNext: () => void; attention: Interaction };

/** Calls for the next slide every so many seconds, as long as the page is in front and nothing rests on it. */
export function useAutoplay({ seconds, onNext, attention }: Options) {
  const still = useReducedMotion();
  const isInFront = useIsScreenFocused();
  const next = useEffectEvent(onNext);
  const freeFor = useEffectEvent(() => (isInFront() && appState.isActive() ? attention.getIdleTime() : 0));

  useEffect(() => {
    if (!seconds || still) return;
    const period = seconds * 1000;
    let timer: ReturnType<typeof setTimeout>;
    const wait = (time: number) => {
      timer = setTimeout(tick, time);
    };
    const tick = () => {
      const free = freeFor();
      // Whoever has just let go of a slide gets to see it for its full time.
      if (free < period) return wait(period - free);
      next();
      wait(period);
    };
    wait(period);
    return () => clearTimeout(timer);
  }, [seconds, still]);
}
