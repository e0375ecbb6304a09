/*
 * Derives the viewer's position and the backdrop's opacity from one shared offset, which is
 * `height` when the viewer is below the screen and 0 when it is in place. The offset is also
 * returned, so that a caller can move the viewer itself.
 */
import { useReducedMotion } from '@mirvela/core';
import { useEffect, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const ENTER_DURATION = 320;
const EXIT_DURATION = 260;

/**
 * Slides the viewer in from the bottom of the screen, and out again. `slideOut` begins at the current position, because
 * the user may have dragged the viewer down already.
 */
export function useSlideInTransition(height: number) {
  const prefersReducedMotion = useReducedMotion();
  const modalTranslateY = useSharedValue(prefersReducedMotion ? 0 : height);
  const [hasSlidIn, setHasSlidIn] = useState(prefersReducedMotion);

  useEffect(() => {
    const timing = { duration: ENTER_DURATION, easing: Easing.out(Easing.cubic) };
    modalTranslateY.set(
      withTiming(0, timing, (isFinished) => {
        'worklet';
        // If something else changes the offset first, `isFinished` is false and the state isn't
        // set. The callback runs on the UI thread, so it must schedule the React update.
        if (isFinished) scheduleOnRN(setHasSlidIn, true);
      }),
    );
  }, [modalTranslateY]);

  function slideOut(onFinished: () => void) {
    // Here `onFinished` runs before `slideOut` returns.
    if (prefersReducedMotion) return onFinished();
    const timing = { duration: EXIT_DURATION, easing: Easing.in(Easing.cubic) };
    modalTranslateY.set(
      withTiming(height, timing, (isFinished) => {
        'worklet';
        if (isFinished) scheduleOnRN(onFinished);
      }),
    );
  }

  const viewerStyle = useAnimatedStyle(() => ({ transform: [{ translateY: modalTranslateY.get() }] }));
  // With a `height` of 800, an offset of 200 gives an opacity of 0.75.
  const backdropStyle = useAnimatedStyle(() => ({
    opacity: Math.min(1, Math.max(0, 1 - modalTranslateY.get() / height)),
  }));
  return { modalTranslateY, hasSlidIn, slideOut, viewerStyle, backdropStyle };
}
