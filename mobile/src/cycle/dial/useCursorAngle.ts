import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useDerivedValue, useSharedValue, withSequence, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { DragHandlers } from './dragHandleProps';
import {
  clampAngle,
  DIMENSIONS,
  getDayAngle,
  getNearestDay,
  getNextFingerAngle,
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
  currentCycleDay: number;
  /** When this text changes, the cursor returns to today. */
  selectionResetKey: string;
  onDaySelect: (day: number) => void;
};

/** Controls the angle of the cursor. The angle changes on the animation thread, without rendering a component. */
export function useCursorAngle({
  ringRadius,
  dayCount,
  currentCycleDay,
  selectionResetKey,
  onDaySelect,
}: Options) {
  const prefersReducedMotion = useReducedMotion();
  const cursorAngle = useSharedValue<number>(
    prefersReducedMotion ? getDayAngle(currentCycleDay, dayCount) : CURSOR_START_ANGLE,
  );
  const displayedDay = useDerivedValue(() => getNearestDay(cursorAngle.get(), dayCount));
  const cursorHistory = useRef({ hasPlayedFirstAnimation: false, hasTappedDay: false });

  const moveToToday = useEffectEvent(() => {
    const todayAngle = getDayAngle(currentCycleDay, dayCount);
    const { hasPlayedFirstAnimation, hasTappedDay } = cursorHistory.current;
    cursorHistory.current = { hasPlayedFirstAnimation: true, hasTappedDay: false };
    if (prefersReducedMotion) cursorAngle.set(todayAngle);
    else if (hasPlayedFirstAnimation) {
      // Animate the way back only if the user has tapped another day. Otherwise jump to today.
      if (!hasTappedDay) cursorAngle.set(todayAngle);
      cursorAngle.set(animateTo(todayAngle, MOVE_TO_TODAY_MS));
    } else if (currentCycleDay === 1) cursorAngle.set(animateTo(todayAngle, MOVE_TO_TODAY_MS));
    else {
      // Swing the cursor around today when it first appears, to show the user that it can be moved.
      const swing = [
        animateTo(todayAngle + SWING_DEGREES, 800),
        animateTo(todayAngle - SWING_DEGREES, 350),
        animateTo(todayAngle, 350),
      ];
      cursorAngle.set(withSequence(animateTo(todayAngle, MOVE_TO_TODAY_MS), ...swing));
    }
  });
  useEffect(() => {
    if (selectionResetKey) moveToToday();
  }, [selectionResetKey]);

  const moveToDay = (day: number) => {
    const distanceInDays = Math.min(Math.abs(day - displayedDay.get()), 50);
    cursorHistory.current.hasTappedDay = true;
    cursorAngle.set(
      prefersReducedMotion
        ? getDayAngle(day, dayCount)
        : animateTo(getDayAngle(day, dayCount), 100 + 20 * distanceInDays),
    );
    onDaySelect(day);
  };

  const cursorRadiansAtDragStart = useSharedValue(0);
  /** Angle of the finger. It may be outside the cycle, while the cursor stops at the first or last day. */
  const fingerAngle = useSharedValue(0);
  const dragHandlers: DragHandlers = {
    onDragStart() {
      'worklet';
      const angle = cursorAngle.get();
      // Setting the value stops a running animation.
      cursorAngle.set(angle);
      cursorRadiansAtDragStart.set((angle * Math.PI) / 180);
      fingerAngle.set(angle);
    },
    onDragMove(distanceX, distanceY) {
      'worklet';
      const startRadians = cursorRadiansAtDragStart.get();
      const pointAngle = getPointAngle(
        ringRadius * Math.sin(startRadians) + distanceX,
        distanceY - ringRadius * Math.cos(startRadians),
      );
      fingerAngle.set(getNextFingerAngle(fingerAngle.get(), pointAngle, dayCount));
      cursorAngle.set(clampAngle(fingerAngle.get(), dayCount));
    },
    onDragEnd() {
      'worklet';
      const nearestDay = getNearestDay(cursorAngle.get(), dayCount);
      cursorAngle.set(
        animateTo(getDayAngle(nearestDay, dayCount), prefersReducedMotion ? 0 : SNAP_TO_DAY_MS),
      );
      scheduleOnRN(onDaySelect, nearestDay);
    },
  };

  return { cursorAngle, displayedDay, moveToDay, dragHandlers };
}
