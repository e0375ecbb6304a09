import { isWeb, useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import {
  addMonths,
  type CalendarId,
  createDate,
  type DateRange,
  getCalendarId,
  isSameMonth,
  type Month,
} from '../months';
import {
  ACTIVE_OFFSET_X,
  CENTER_PAGE_INDEX,
  FADE_IN_MS,
  FADE_OUT_MS,
  FAIL_OFFSET_Y,
  getMonthStepOfDirection,
  getPageOffset,
  getSwipeMonthStep,
  INITIAL_FADE_IN_MS,
  type MonthStep,
  SLIDE_MS,
  SNAP_MS,
} from './pagerMath';

type PagingState = {
  type: CalendarId;
  /** The month in the middle page. It changes at the end of an animation. */
  center: Month;
  /** The month in the header. It changes at the start of an animation, so that a press has an immediate effect. */
  headerCenter: Month & { isGregorian: boolean };
  /**
   * The index of the visible page. There are three pages. After a swipe, the left or right one is visible. Then the
   * middle page renders the new month, and the pager jumps there. An overlay with the new month hides the jump.
   */
  showingPageIndex: number;
  /** True when the overlay has been painted, so that the pages behind it can change. */
  isOverlayPainted: boolean;
};

type Options = {
  initialType: CalendarId;
  initialMonth: Month;
  initialWidth: number;
  range: DateRange;
  shouldRender: boolean;
  onCenterChange?: (month: Month & { type: CalendarId }) => void;
};

/** Animates the change between months: a slide to the next or previous month, a fade to any other month. */
export function useMonthPager({
  initialType,
  initialMonth,
  initialWidth,
  range,
  shouldRender,
  onCenterChange,
}: Options) {
  const [state, setState] = useState<PagingState>(() => ({
    type: initialType,
    center: initialMonth,
    headerCenter: { ...initialMonth, isGregorian: initialType === 'gregory' },
    showingPageIndex: CENTER_PAGE_INDEX,
    isOverlayPainted: false,
  }));
  const [width, setWidth] = useState(initialWidth);
  const {
    type: calendarId,
    center: centerMonth,
    headerCenter: headerMonth,
    showingPageIndex: visiblePageIndex,
    isOverlayPainted,
  } = state;
  const isGregorian = calendarId === 'gregory';
  const hasNext = createDate(addMonths(centerMonth, 1), 1, isGregorian).isBefore(range[1].endOf('day'));
  const hasPrevious = createDate(centerMonth, 1, isGregorian)
    .subtract(1, 'millisecond')
    .isAfter(range[0].startOf('day'));
  const centerOffset = getPageOffset(CENTER_PAGE_INDEX, width, isGregorian);

  const translateX = useSharedValue(centerOffset);
  const opacity = useSharedValue(0);
  /** True from the start of a slide until the pages have been re-rendered. Blocks other slides meanwhile. */
  const isSliding = useSharedValue(false);
  /** The x position at which the touch started. `null` if the touch must be ignored, because a slide was running. */
  const touchStartX = useSharedValue<number | null>(null);
  /** Identifies the latest month change. An older change that finishes later is ignored. */
  const latestMonthChangeId = useSharedValue(0);

  const prefersReducedMotion = useReducedMotion();
  const getTimingConfig = (duration: number) => {
    'worklet';
    return { duration: prefersReducedMotion ? 0 : duration };
  };

  const startMonthChange = (targetMonth: Month, newType: CalendarId) => {
    const monthChangeId = latestMonthChangeId.get() + 1;
    latestMonthChangeId.set(monthChangeId);
    setState((previous) => ({
      ...previous,
      headerCenter: { ...targetMonth, isGregorian: newType === 'gregory' },
    }));
    return monthChangeId;
  };

  const finishSlide = (monthChangeId: number, targetMonth: Month, monthStep: MonthStep) => {
    if (monthChangeId !== latestMonthChangeId.get()) return;
    // Browsers paint the overlay in the same frame. On phones, `markOverlayPainted` reports when it has been painted.
    setState((previous) => ({
      ...previous,
      center: targetMonth,
      showingPageIndex: CENTER_PAGE_INDEX + monthStep,
      isOverlayPainted: isWeb,
    }));
  };

  const slideToNeighbour = (monthStep: MonthStep) => {
    if (isSliding.get() || !width || !(monthStep === 1 ? hasNext : hasPrevious)) return;
    const targetMonth = addMonths(centerMonth, monthStep);
    const monthChangeId = startMonthChange(targetMonth, calendarId);
    isSliding.set(true);
    // A fade to another month may have been interrupted halfway. Make the pages visible again.
    opacity.set(withTiming(1, getTimingConfig(FADE_IN_MS)));
    translateX.set(
      // Finish the slide even if the animation was interrupted. Otherwise `isSliding` would block all later swipes.
      withTiming(
        getPageOffset(CENTER_PAGE_INDEX + monthStep, width, isGregorian),
        getTimingConfig(SLIDE_MS),
        () => {
          scheduleOnRN(finishSlide, monthChangeId, targetMonth, monthStep);
        },
      ),
    );
  };

  const finishFade = (monthChangeId: number, targetMonth: Month, newType: CalendarId) => {
    if (monthChangeId !== latestMonthChangeId.get()) return;
    setState((previous) => ({
      ...previous,
      type: newType,
      // Copied, so that `onCenterChange` is also called if only the calendar type has changed.
      center: { ...targetMonth },
      showingPageIndex: CENTER_PAGE_INDEX,
      isOverlayPainted: false,
    }));
    requestAnimationFrame(() => {
      if (monthChangeId === latestMonthChangeId.get())
        opacity.set(withTiming(1, getTimingConfig(FADE_IN_MS)));
    });
  };

  const fadeToMonth = (targetMonth: Month, newType = calendarId, animate = true) => {
    const monthChangeId = startMonthChange(targetMonth, newType);
    if (!animate || prefersReducedMotion) return finishFade(monthChangeId, targetMonth, newType);
    opacity.set(
      withTiming(0, { duration: FADE_OUT_MS }, (finished) => {
        if (finished) scheduleOnRN(finishFade, monthChangeId, targetMonth, newType);
      }),
    );
  };

  /**
   * Opens the month that the user selected in the header. Slides to the next or previous month, fades to all others.
   */
  const selectMonth = (year: number, monthIndex: number) => {
    if (isSliding.get()) return;
    const targetMonth = { year, monthIndex };
    const isHeaderMonthShown =
      headerMonth.isGregorian === isGregorian && isSameMonth(headerMonth, centerMonth);
    if (headerMonth.isGregorian !== isGregorian)
      fadeToMonth(targetMonth, getCalendarId(headerMonth.isGregorian));
    else if (isSameMonth(targetMonth, addMonths(centerMonth, 1))) slideToNeighbour(1);
    else if (isSameMonth(targetMonth, addMonths(centerMonth, -1))) slideToNeighbour(-1);
    else if (!isHeaderMonthShown || !isSameMonth(targetMonth, centerMonth)) fadeToMonth(targetMonth);
  };

  const [firstCenterMonth] = useState(centerMonth);
  const reportCenterMonth = useEffectEvent((month: Month) =>
    onCenterChange?.({ ...month, type: calendarId }),
  );
  useEffect(() => {
    if (centerMonth !== firstCenterMonth) reportCenterMonth(centerMonth);
  }, [centerMonth, firstCenterMonth]);

  useLayoutEffect(() => {
    if (visiblePageIndex === CENTER_PAGE_INDEX) translateX.set(centerOffset);
  }, [centerMonth, visiblePageIndex, centerOffset, translateX]);

  useLayoutEffect(() => {
    if (visiblePageIndex === CENTER_PAGE_INDEX) isSliding.set(false);
  }, [centerMonth, visiblePageIndex, isSliding]);

  // The middle page behind the overlay shows the new month now. Move to this page first, and remove the overlay one
  // frame later. Otherwise, the user would see the left or right page for a moment.
  useEffect(() => {
    if (!isOverlayPainted) return;
    let frame = requestAnimationFrame(() => {
      translateX.set(centerOffset);
      frame = requestAnimationFrame(() =>
        setState((previous) => ({
          ...previous,
          showingPageIndex: CENTER_PAGE_INDEX,
          isOverlayPainted: false,
        })),
      );
    });
    return () => cancelAnimationFrame(frame);
  }, [isOverlayPainted, centerOffset, translateX]);

  const isVisible = shouldRender && width > 0;
  const fadeIn = useEffectEvent(() => opacity.set(withTiming(1, getTimingConfig(INITIAL_FADE_IN_MS))));
  useEffect(() => {
    if (isVisible) fadeIn();
  }, [isVisible]);

  const canMoveTo = (monthStep: MonthStep) => {
    'worklet';
    return monthStep === 1 ? hasNext : hasPrevious;
  };
  /** Returns `null` for a touch that started during a slide: it is ignored until the user lifts the finger. */
  const getDragDistance = (x: number) => {
    'worklet';
    if (isSliding.get()) touchStartX.set(null);
    const startX = touchStartX.get();
    return startX === null ? null : x - startX;
  };
  const swipeGesture = Gesture.Pan()
    .enabled(width > 0)
    .maxPointers(1)
    .activeOffsetX([-ACTIVE_OFFSET_X, ACTIVE_OFFSET_X])
    .failOffsetY([-FAIL_OFFSET_Y, FAIL_OFFSET_Y])
    .onBegin(({ absoluteX }) => {
      touchStartX.set(absoluteX);
    })
    .onUpdate(({ absoluteX }) => {
      const dragDistance = getDragDistance(absoluteX);
      if (dragDistance === null) return;
      const maxDistance = canMoveTo(getMonthStepOfDirection(dragDistance < 0, isGregorian)) ? width : 0;
      translateX.set(centerOffset + Math.min(Math.max(-maxDistance, dragDistance), maxDistance));
    })
    .onEnd(({ absoluteX, velocityX }, hasSucceeded) => {
      const dragDistance = getDragDistance(absoluteX);
      if (dragDistance === null) return;
      const monthStep = hasSucceeded ? getSwipeMonthStep(dragDistance, velocityX, width, isGregorian) : 0;
      if (monthStep && canMoveTo(monthStep)) scheduleOnRN(slideToNeighbour, monthStep);
      else translateX.set(withTiming(centerOffset, getTimingConfig(SNAP_MS)));
    });

  return {
    ...state,
    width,
    setWidth,
    swipeGesture,
    slideToNeighbour,
    fadeToMonth,
    selectMonth,
    markOverlayPainted: () =>
      setState((previous) =>
        previous.showingPageIndex === CENTER_PAGE_INDEX || previous.isOverlayPainted
          ? previous
          : { ...previous, isOverlayPainted: true },
      ),
    contentStyle: useAnimatedStyle(() => ({ opacity: opacity.get() })),
    pageRowStyle: useAnimatedStyle(() => ({ transform: [{ translateX: translateX.get() }] })),
  };
}
