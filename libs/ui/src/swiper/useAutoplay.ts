import { appState, useReducedMotion } from '@mirvela/core';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import type { Interaction } from './useInteraction';

type Options = { seconds: number; onNextSlide: () => void; interaction: Interaction };

/** Shows the next slide at a fixed interval. It pauses while the user interacts with the slides or can't see them. */
export function useAutoplay({ seconds, onNextSlide, interaction }: Options) {
  const prefersReducedMotion = useReducedMotion();
  const isScreenFocused = useIsScreenFocused();
  const showNextSlide = useEffectEvent(onNextSlide);
  const getIdleMs = useEffectEvent(() =>
    isScreenFocused() && appState.isActive() ? interaction.getIdleMs() : 0,
  );

  useEffect(() => {
    if (!seconds || prefersReducedMotion) return;
    const intervalMs = seconds * 1000;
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
  }, [seconds, prefersReducedMotion]);
}
