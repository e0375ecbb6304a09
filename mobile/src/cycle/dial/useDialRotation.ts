import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDerivedValue, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { DragHandlers } from './dragHandleProps';
import {
  clampAngle,
  continueDragAngle,
  DIMENSIONS,
  getDayAngle,
  getNearestDay,
  getPointAngle,
} from './geometry';

const { FIRST_POINT: CURSOR_START_ANGLE } = DIMENSIONS.SVG;
const MOVE_TO_TODAY_MS = 500;
const SNAP_TO_DAY_MS = 200;
const SWING_DEGREES = 5;

function animateTo(angle: number, duration: number) {
  'worklet';
  return withTiming(angle, { duration });
}

type Options = {
  /** In pixels on the screen. */
  ringRadius: number;
  dayCount: number;
  todayDayNumber: number;
  /** When this text changes, the cursor returns to today. */
  resetKey: string;
  onDaySelect: (day: number) => void;
};

/** Controls the angle of the cursor. The angle changes on the animation thread, without rendering a component. */
export function useDialRotation({ ringRadius, dayCount, todayDayNumber, resetKey, onDaySelect }: Options) {
  const prefersReducedMotion = useReducedMotion();
  const rotation = useSharedValue<number>(CURSOR_START_ANGLE);
  const displayedDay = useDerivedValue(() => getNearestDay(rotation.get(), dayCount));
  const cursorHistory = useRef({ hasReachedToday: false, hasTappedDay: false });

  const moveToToday = useEffectEvent(() => {
    const todayAngle = getDayAngle(todayDayNumber, dayCount);
    const { hasReachedToday, hasTappedDay } = cursorHistory.current;
    cursorHistory.current = { hasReachedToday: true, hasTappedDay: false };
    if (prefersReducedMotion) rotation.set(todayAngle);
    else if (hasReachedToday) {
      // Animate the way back only if the user has tapped another day. Otherwise jump to today.
      if (!hasTappedDay) rotation.set(todayAngle);
      rotation.set(animateTo(todayAngle, MOVE_TO_TODAY_MS));
    } else if (todayDayNumber === 1) rotation.set(animateTo(todayAngle, MOVE_TO_TODAY_MS));
    else {
      // Swing the cursor around today when it first appears, to show the user that it can be moved.
      const swing = [
        animateTo(todayAngle + SWING_DEGREES, 800),
        animateTo(todayAngle - SWING_DEGREES, 350),
        animateTo(todayAngle, 350),
      ];
      rotation.set(withSequence(animateTo(todayAngle, MOVE_TO_TODAY_MS), ...swing));
    }
  });
  useEffect(() => {
    if (resetKey) moveToToday();
  }, [resetKey]);

  const moveToDay = (day: number) => {
    const distanceInDays = Math.min(Math.abs(day - displayedDay.get()), 50);
    cursorHistory.current.hasTappedDay = true;
    rotation.set(
      prefersReducedMotion
        ? getDayAngle(day, dayCount)
        : animateTo(getDayAngle(day, dayCount), 100 + 20 * distanceInDays),
    );
    onDaySelect(day);
  };

  const dragStartRadians = useSharedValue(0);
  /** Angle of the finger. It may be outside the cycle, while the cursor stops at the first or last day. */
  const dragAngle = useSharedValue(0);
  const dragHandlers: DragHandlers = {
    onDragStart() {
      'worklet';
      const angle = rotation.get();
      // Setting the value stops a running animation.
      rotation.set(angle);
      dragStartRadians.set((angle * Math.PI) / 180);
      dragAngle.set(angle);
    },
    onDragMove(distanceX, distanceY) {
      'worklet';
      const startRadians = dragStartRadians.get();
      const fingerAngle = getPointAngle(
        ringRadius * Math.sin(startRadians) + distanceX,
        distanceY - ringRadius * Math.cos(startRadians),
      );
      dragAngle.set(continueDragAngle(dragAngle.get(), fingerAngle, dayCount));
      rotation.set(clampAngle(dragAngle.get(), dayCount));
    },
    onDragEnd() {
      'worklet';
      const nearestDay = getNearestDay(rotation.get(), dayCount);
      rotation.set(animateTo(getDayAngle(nearestDay, dayCount), prefersReducedMotion ? 0 : SNAP_TO_DAY_MS));
      scheduleOnRN(onDaySelect, nearestDay);
    },
  };

  return { rotation, displayedDay, moveToDay, dragHandlers };
}
