import { isWeb, useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import {
  addMonths,
  type CalendarId,
  calendarOf,
  type DateRange,
  dayOf,
  isSameMonth,
  type Month,
} from '../months';
import {
  ACTIVE_OFFSET_X,
  CENTER,
  FADE_IN_MS,
  FADE_OUT_MS,
  FAIL_OFFSET_Y,
  getRevealedDirection,
  getStripOffset,
  getSwipeDirection,
  INITIAL_FADE_IN_MS,
  type PageDirection,
  SLIDE_MS,
  SNAP_MS,
} from './pagerMath';

type State = {
  type: CalendarId;
  /** The month on which the pager stands. */
  center: Month;
  /** The month that the header shows: it runs ahead while a move is under way. */
  headerCenter: Month & { isGregorian: boolean };
  /** Where the last slide left the strip. Until it has been rebuilt, a copy of the new month lies over it. */
  showingPageIndex: number;
  isCopyReady: boolean;
};

type Options = {
  initialType: CalendarId;
  initialMonth: Month;
  initialWidth: number;
  range: DateRange;
  isRendered: boolean;
  onCenterChange?: (center: Month & { type: CalendarId }) => void;
};

/** Moves between months: by finger and arrows to the neighbours, by a fade to any other. */
export function usePaging({
  initialType,
  initialMonth,
  initialWidth,
  range,
  isRendered,
  onCenterChange,
}: Options) {
  const [state, setState] = useState<State>(() => ({
    type: initialType,
    center: initialMonth,
    headerCenter: { ...initialMonth, isGregorian: initialType === 'gregory' },
    showingPageIndex: CENTER,
    isCopyReady: false,
  }));
  const [width, setWidth] = useState(initialWidth);
  const { type, center, headerCenter, showingPageIndex, isCopyReady } = state;
  const isGregorian = type === 'gregory';
  const hasNext = dayOf(addMonths(center, 1), 1, isGregorian).isBefore(range[1].endOf('day'));
  const hasPrevious = dayOf(center, 1, isGregorian)
    .subtract(1, 'millisecond')
    .isAfter(range[0].startOf('day'));
  const middle = getStripOffset(CENTER, width, isGregorian);

  const translation = useSharedValue(middle);
  const opacity = useSharedValue(0);
  /** From the start of a slide until the strip has been rebuilt. */
  const sliding = useSharedValue(false);
  /** Where the finger came down, unless it came down in vain. */
  const origin = useSharedValue<number | null>(null);
  /** The number of the last move: when two meet, the newer one wins. */
  const lastMove = useSharedValue(0);

  const still = useReducedMotion();
  const timing = (duration: number) => {
    'worklet';
    return { duration: still ? 0 : duration };
  };

  const begin = (target: Month, to: CalendarId) => {
    const move = lastMove.get() + 1;
    lastMove.set(move);
    setState((now) => ({ ...now, headerCenter: { ...target, isGregorian: to === 'gregory' } }));
    return move;
  };

  const finishSlide = (move: number, target: Month, way: PageDirection) => {
    if (move !== lastMove.get()) return;
    // A browser draws the copy in the same frame.
    setState((now) => ({
      ...now,
      center: target,
      showingPageIndex: CENTER + way,
      isCopyReady: isWeb,
    }));
  };

  const slide = (way: PageDirection) => {
    if (sliding.get() || !width || !(way === 1 ? hasNext : hasPrevious)) return;
    const target = addMonths(center, way);
    const move = begin(target, type);
    sliding.set(true);
    // Takes over from a jump that was fading out.
    opacity.set(withTiming(1, timing(FADE_IN_MS)));
    translation.set(
      // Also when it is cut short, or the pager would stay deaf.
      withTiming(getStripOffset(CENTER + way, width, isGregorian), timing(SLIDE_MS), () => {
        scheduleOnRN(finishSlide, move, target, way);
      }),
    );
  };

  const finishJump = (move: number, target: Month, to: CalendarId) => {
    if (move !== lastMove.get()) return;
    setState((now) => ({
      ...now,
      type: to,
      center: target,
      showingPageIndex: CENTER,
      isCopyReady: false,
    }));
    requestAnimationFrame(() => {
      if (move === lastMove.get()) opacity.set(withTiming(1, timing(FADE_IN_MS)));
    });
  };

  const jump = (target: Month, to = type, animate = true) => {
    const move = begin(target, to);
    if (!animate || still) return finishJump(move, target, to);
    opacity.set(
      withTiming(0, { duration: FADE_OUT_MS }, (finished) => {
        if (finished) scheduleOnRN(finishJump, move, target, to);
      }),
    );
  };

  /** From the header, which may be ahead of the pages. */
  const choose = (year: number, monthIndex: number) => {
    if (sliding.get()) return;
    const target = { year, monthIndex };
    const isSettled = headerCenter.isGregorian === isGregorian && isSameMonth(headerCenter, center);
    if (headerCenter.isGregorian !== isGregorian) jump(target, calendarOf(headerCenter.isGregorian));
    else if (isSameMonth(target, addMonths(center, 1))) slide(1);
    else if (isSameMonth(target, addMonths(center, -1))) slide(-1);
    else if (!isSettled || !isSameMonth(target, center)) jump(target);
  };

  const [first] = useState(center);
  const tell = useEffectEvent((month: Month) => onCenterChange?.({ ...month, type }));
  useEffect(() => {
    if (center !== first) tell(center);
  }, [center, first]);

  useLayoutEffect(() => {
    if (showingPageIndex === CENTER) translation.set(middle);
  }, [center, showingPageIndex, middle, translation]);

  useLayoutEffect(() => {
    if (showingPageIndex === CENTER) sliding.set(false);
  }, [center, showingPageIndex, sliding]);

  // The strip has been rebuilt beneath the copy: it moves back, and only then the copy goes.
  useEffect(() => {
    if (!isCopyReady) return;
    let frame = requestAnimationFrame(() => {
      translation.set(middle);
      frame = requestAnimationFrame(() =>
        setState((now) => ({ ...now, showingPageIndex: CENTER, isCopyReady: false })),
      );
    });
    return () => cancelAnimationFrame(frame);
  }, [isCopyReady, middle, translation]);

  const isShown = isRendered && width > 0;
  const appear = useEffectEvent(() => opacity.set(withTiming(1, timing(INITIAL_FADE_IN_MS))));
  useEffect(() => {
    if (isShown) appear();
  }, [isShown]);

  const canTurn = (way: PageDirection) => {
    'worklet';
    return way === 1 ? hasNext : hasPrevious;
  };
  /** How far the finger has come. One that comes down during a slide moves nothing until it is lifted. */
  const travelTo = (x: number) => {
    'worklet';
    if (sliding.get()) origin.set(null);
    const from = origin.get();
    return from === null ? null : x - from;
  };
  const swipe = Gesture.Pan()
    .enabled(width > 0)
    .maxPointers(1)
    .activeOffsetX([-ACTIVE_OFFSET_X, ACTIVE_OFFSET_X])
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onBegin(({ absoluteX }) => {
      origin.set(absoluteX);
    })
    .onUpdate(({ absoluteX }) => {
      const travel = travelTo(absoluteX);
      if (travel === null) return;
      const reach = canTurn(getRevealedDirection(travel < 0, isGregorian)) ? width : 0;
      translation.set(middle + Math.min(Math.max(-reach, travel), reach));
    })
    .onEnd(({ absoluteX, velocityX }, wasLifted) => {
      const travel = travelTo(absoluteX);
      if (travel === null) return;
      const way = wasLifted ? getSwipeDirection(travel, velocityX, width, isGregorian) : 0;
      if (way && canTurn(way)) scheduleOnRN(slide, way);
      else translation.set(withTiming(middle, timing(SNAP_MS)));
    });

  return {
    ...state,
    width,
    setWidth,
    swipe,
    slide,
    jump,
    choose,
    markCopyReady: () =>
      setState((now) =>
        now.showingPageIndex === CENTER || now.isCopyReady ? now : { ...now, isCopyReady: true },
      ),
    contentStyle: useAnimatedStyle(() => ({ opacity: opacity.get() })),
    stripStyle: useAnimatedStyle(() => ({ transform: [{ translateX: translation.get() }] })),
  };
}
