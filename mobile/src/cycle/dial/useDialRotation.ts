import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDerivedValue, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { DragHandlers } from './dragHandleProps';
import { angleOf, clampAngle, continueTurn, DIMENSIONS, dayAngle, nearestDay } from './geometry';

const SWEEP = 500;
const SETTLE = 200;
/** How far the first swing goes beyond today, in degrees. */
const SWING = 5;

function glide(angle: number, duration: number) {
  'worklet';
  return withTiming(angle, { duration });
}

type Turning = {
  /** The radius of the ring on the screen. */
  radius: number;
  days: number;
  today: number;
  /** Another text sends the cursor back to today. */
  version: string;
  onSelect: (day: number) => void;
};

/** The angle of the cursor, and all that turns it. It lives on the animation thread: no turn draws a component. */
export function useDialRotation({ radius, days, today, version, onSelect }: Turning) {
  const isStill = useReducedMotion();
  const rotation = useSharedValue<number>(DIMENSIONS.SVG.FIRST_POINT);
  const day = useDerivedValue(() => nearestDay(rotation.get(), days));
  const past = useRef({ isPlaced: false, isTapped: false });

  const goToToday = useEffectEvent(() => {
    const home = dayAngle(today, days);
    const { isPlaced, isTapped } = past.current;
    past.current = { isPlaced: true, isTapped: false };
    if (isStill) rotation.set(home);
    else if (isPlaced) {
      // Only from a day that she chose is there a way to show.
      if (!isTapped) rotation.set(home);
      rotation.set(glide(home, SWEEP));
    } else if (today === 1) rotation.set(glide(home, SWEEP));
    else {
      // The first time it swings a little, so that she sees that it turns.
      const swing = [glide(home + SWING, 800), glide(home - SWING, 350), glide(home, 350)];
      rotation.set(withSequence(glide(home, SWEEP), ...swing));
    }
  });
  useEffect(() => {
    if (version) goToToday();
  }, [version]);

  const goTo = (next: number) => {
    const way = Math.min(Math.abs(next - day.get()), 50);
    past.current.isTapped = true;
    rotation.set(isStill ? dayAngle(next, days) : glide(dayAngle(next, days), 100 + 20 * way));
    onSelect(next);
  };

  /** Where the cursor stood when a finger took hold of it, and how far the finger has turned since. */
  const start = useSharedValue(0);
  const turn = useSharedValue(0);
  const dragHandlers: DragHandlers = {
    onDragStart() {
      'worklet';
      // Whatever moved it ends here.
      const angle = rotation.get();
      rotation.set(angle);
      start.set((angle * Math.PI) / 180);
      turn.set(angle);
    },
    onDragMove(x, y) {
      'worklet';
      const angle = start.get();
      const finger = angleOf(radius * Math.sin(angle) + x, y - radius * Math.cos(angle));
      turn.set(continueTurn(turn.get(), finger, days));
      rotation.set(clampAngle(turn.get(), days));
    },
    onDragEnd() {
      'worklet';
      const nearest = nearestDay(rotation.get(), days);
      rotation.set(glide(dayAngle(nearest, days), isStill ? 0 : SETTLE));
      scheduleOnRN(onSelect, nearest);
    },
  };

  return { rotation, day, goTo, dragHandlers };
}
