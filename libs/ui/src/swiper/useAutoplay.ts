import { foregroundState, useReducedMotion } from '@mirvela/core';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import type { InteractionTracker } from './useInteractionTracker';

type Options = { secondsPerSlide: number; onNextSlide: () => void; interactionTracker: InteractionTracker };

/** Shows the next slide at a fixed interval. It pauses while the user interacts with the slides or can't see them. */
export function useAutoplay({ secondsPerSlide, onNextSlide, interactionTracker }: Options) {
  const prefersReducedMotion = useReducedMotion();
  const isScreenFocused = useIsScreenFocused();
  const showNextSlide = useEffectEvent(onNextSlide);
  const getIdleMs = useEffectEvent(() =>
    isScreenFocused() && foregroundState.isActive() ? interactionTracker.getMsSinceLastInteraction() : 0,
  );

  useEffect(() => {
    if (!secondsPerSlide || prefersReducedMotion) return;
    const intervalMs = secondsPerSlide * 1000;
    let timer: ReturnType<typeof setTimeout>;
    const scheduleCheck = (delayMs: number) => {
      timer = setTimeout(showNextIfIdle, delayMs);
    };
    const showNextIfIdle = () => {
      const idleMs = getIdleMs();
      // After an interaction, show the current slide for a full interval before the next one.
      if (idleMs < intervalMs) return scheduleCheck(intervalMs - idleMs);
      showNextSlide();
      scheduleCheck(intervalMs);
    };
    scheduleCheck(intervalMs);
    return () => clearTimeout(timer);
  }, [secondsPerSlide, prefersReducedMotion]);
}
