import { foregroundState } from '@mirvela/core';
import type { TimeProgressHandle as ProgressBarHandle } from '@mirvela/ui/src/timers/TimeProgress';
import { useEffect, useEffectEvent, useRef } from 'react';

/** Milliseconds for which a slide is shown. */
const INITIAL_DURATION = 5000;

type PauseReason = 'touch' | 'animation' | 'background';

/**
 * Controls the progress bar of the current slide, which decides when the next slide is shown. The bar runs while the
 * picture is loaded and there is no reason to pause. After a pause, it continues at the same position.
 */
export function useProgressManagement() {
  const progressBarRef = useRef<ProgressBarHandle>(null);
  const isSlideReadyRef = useRef(false);
  const pauseReasons = useRef(new Set<PauseReason>());

  function updateProgressBar() {
    const { current: progressBar } = progressBarRef;
    if (!isSlideReadyRef.current || pauseReasons.current.size > 0) return progressBar?.cancelAnimation();
    // After a change of the story, `progressBar` is still the old story's bar until the next render. Don't restart it
    // if it is full.
    const remainingFraction = progressBar ? 1 - progressBar.width.get() / 100 : 0;
    if (remainingFraction > 0) progressBar?.startAnimation(remainingFraction * INITIAL_DURATION);
  }
  function addPauseReason(reason: PauseReason) {
    pauseReasons.current.add(reason);
    updateProgressBar();
  }
  function removePauseReason(reason: PauseReason) {
    pauseReasons.current.delete(reason);
    updateProgressBar();
  }

  const handleAppStateChange = useEffectEvent((isActive: boolean) =>
    (isActive ? removePauseReason : addPauseReason)('background'),
  );
  useEffect(() => foregroundState.subscribe((isActive) => handleAppStateChange(isActive)), []);

  return {
    progressBarRef,
    setReady(ready: boolean) {
      isSlideReadyRef.current = ready;
      updateProgressBar();
    },
    addPauseReason,
    removePauseReason,
    isAnimating: () => pauseReasons.current.has('animation'),
  };
}
