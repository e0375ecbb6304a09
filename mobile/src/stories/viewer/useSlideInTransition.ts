import { useReducedMotion } from '@mirvela/core';
import { useEffect, useState } from 'react';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const ENTRANCE = 320;
const EXIT = 260;

/** Brings the viewer up from below, and down again from wherever a finger has left it. */
export function useSlideInTransition(height: number) {
  const still = useReducedMotion();
  const modalTranslateY = useSharedValue(still ? 0 : height);
  const [isPresented, setPresented] = useState(still);

  useEffect(() => {
    const timing = { duration: ENTRANCE, easing: Easing.out(Easing.cubic) };
    modalTranslateY.set(
      withTiming(0, timing, (isThere) => {
        'worklet';
        if (isThere) scheduleOnRN(setPresented, true);
      }),
    );
  }, [modalTranslateY]);

  function leave(left: () => void) {
    if (still) return left();
    const timing = { duration: EXIT, easing: Easing.in(Easing.cubic) };
    modalTranslateY.set(
      withTiming(height, timing, (isGone) => {
        'worklet';
        if (isGone) scheduleOnRN(left);
      }),
    );
  }

  const stage = useAnimatedStyle(() => ({ transform: [{ translateY: modalTranslateY.get() }] }));
  const backdrop = useAnimatedStyle(() => ({
    opacity: Math.min(1, Math.max(0, 1 - modalTranslateY.get() / height)),
  }));
  return { modalTranslateY, isPresented, leave, stage, backdrop };
}
