import { isWeb } from '@mirvela/core';
import { inertRef, interactiveRef } from '@mirvela/ui/src/basics/inertRef';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, type Ref, startTransition, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { afterPaint } from './afterPaint';
import { Calendar, type CalendarProps } from './Calendar';
import { createWidthListener } from './createWidthListener';
import { Header } from './header/Header';
import { addMonths, type CalendarId, calendarOf, getDefaultRange, type Month } from './months';
import { CENTER, PAGES } from './pager/pagerMath';
import { usePaging } from './pager/usePaging';
import { Weeks } from './Weeks';

type CenterMonth = Month & { type: CalendarId };

export type PagerHandle = {
  /** The month that the header names: the pager stands on it, or is on its way there. */
  getAll: () => CenterMonth;
  setYearMonth: (year: number, monthIndex: number, options?: { animate?: boolean }) => void;
  /** Keeps the numbers of year and month: they are not converted. */
  setType: (type: CalendarId, options?: { animate?: boolean }) => void;
  setAll: (to: Partial<CenterMonth> & { animate?: boolean }) => void;
  next: () => void;
  prev: () => void;
};

type OfPager = 'year' | 'monthIndex' | 'type' | 'hideHeader' | 'defaultWidth' | 'onChange' | 'onLoadEnd';

/** What isn't the pager's own goes to each month. */
export type PagerProps = Omit<CalendarProps, OfPager | 'hasPicker'> & {
  ref?: Ref<PagerHandle>;
  initialType: CalendarId;
  initialYear: number;
  initialMonthIndex: number;
  initialWidth?: number;
  onCenterChange?: (center: CenterMonth) => void;
  /** Lets what lies around the pager be drawn first. */
  asyncRendering?: boolean;
};

/** One month at a time, with its neighbours a swipe away. */
export const Pager = memo(function Pager(props: PagerProps) {
  return <Months {...props} />;
});

// Not memoised itself: React 19.2 never renews the effect events of a component that is.
function Months({
  ref,
  initialType,
  initialYear,
  initialMonthIndex,
  initialWidth = 0,
  onCenterChange,
  asyncRendering = true,
  ...months
}: PagerProps) {
  const styles = stylesOf(useTheme().tokens);
  const [isRendered, setRendered] = useState(!asyncRendering);
  const [farRange] = useState(getDefaultRange);
  const {
    type,
    center,
    headerCenter,
    showingPageIndex,
    isCopyReady,
    width,
    setWidth,
    swipe,
    slide,
    jump,
    choose,
    markCopyReady,
    contentStyle,
    stripStyle,
  } = usePaging({
    initialType,
    initialMonth: { year: initialYear, monthIndex: initialMonthIndex },
    initialWidth,
    range: months.range ?? farRange,
    isRendered,
    onCenterChange,
  });

  useEffect(() => {
    if (!isRendered) return afterPaint(() => startTransition(() => setRendered(true)));
  }, [isRendered]);

  useImperativeHandle(ref, () => ({
    getAll: () => {
      const { isGregorian, ...month } = headerCenter;
      return { ...month, type: calendarOf(isGregorian) };
    },
    setYearMonth: (year, monthIndex, options) => jump({ year, monthIndex }, type, options?.animate),
    setType: (to, options) => jump(center, to, options?.animate),
    setAll: ({ type: to, year = center.year, monthIndex = center.monthIndex, animate }) =>
      jump({ year, monthIndex }, to, animate),
    next: () => slide(1),
    prev: () => slide(-1),
  }));

  if (!isRendered) return null;
  const isGregorian = type === 'gregory';
  // The strip keeps its old pages until a copy covers them.
  const isHandingOver = showingPageIndex !== CENTER;
  const isInReach = (page: number) => page === CENTER && !isHandingOver;
  const middle = isHandingOver && !isCopyReady ? addMonths(center, CENTER - showingPageIndex) : center;
  const pages = Array.from({ length: PAGES }, (_, page) => addMonths(middle, page - CENTER));

  return (
    <>
      <Header {...headerCenter} onChange={choose} range={months.range} hasPicker />
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <View collapsable={false} style={styles.clip} onLayout={createWidthListener(setWidth)}>
          <Animated.View style={[{ width }, width > 0 ? contentStyle : styles.unseen]}>
            <Weeks isGregorian={isGregorian} />
            <Animated.View style={[styles.strip, !isGregorian && styles.mirrored, stripStyle]}>
              {pages.map((month, page) => (
                <View
                  key={`${type} ${month.year} ${month.monthIndex}`}
                  ref={isInReach(page) ? interactiveRef : inertRef}
                  aria-hidden={!isInReach(page)}
                  style={{ width }}
                >
                  {width > 0 && (
                    <Calendar {...months} {...month} type={type} hideHeader defaultWidth={width} />
                  )}
                </View>
              ))}
            </Animated.View>
          </Animated.View>
          {isHandingOver && (
            <View ref={inertRef} aria-hidden style={[styles.copy, !isCopyReady && styles.unseen]}>
              <Weeks isGregorian={isGregorian} />
              <Calendar
                {...months}
                {...center}
                type={type}
                hideHeader
                defaultWidth={width}
                onLoadEnd={isWeb ? undefined : markCopyReady}
              />
            </View>
          )}
        </View>
      </GestureDetector>
    </>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    clip: { width: '100%', overflow: 'hidden' },
    strip: { flexDirection: 'row', willChange: 'transform' } as object,
    mirrored: { flexDirection: 'row-reverse' },
    unseen: { opacity: 0 },
    copy: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      left: 0,
      backgroundColor: BACKGROUND.WHITE,
      pointerEvents: 'none',
    },
  }),
);
