import { isWeb } from '@mirvela/core';
import { inertRef, interactiveRef } from '@mirvela/ui/src/basics/inertRef';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, type Ref, startTransition, useEffect, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { Calendar, type CalendarProps } from './Calendar';
import { createWidthListener } from './createWidthListener';
import { Header } from './header/Header';
import { addMonths, type CalendarId, getCalendarId, getDefaultRange, type Month } from './months';
import { CENTER_PAGE_INDEX, PAGE_COUNT } from './pager/pagerMath';
import { usePaging } from './pager/usePaging';
import { runAfterPaint } from './runAfterPaint';
import { Weeks } from './Weeks';

type CenterMonth = Month & { type: CalendarId };

export type PagerHandle = {
  /**
   * Returns the year, month and calendar type in the header. During an animation, this is already the target month.
   */
  getAll: () => CenterMonth;
  setYearMonth: (year: number, monthIndex: number, options?: { animate?: boolean }) => void;
  /** Switches the calendar. The numbers of the year and the month stay the same: they are not converted. */
  setType: (type: CalendarId, options?: { animate?: boolean }) => void;
  /** Shows another month, calendar type or both. Fields that `target` doesn't have stay the same. */
  setAll: (target: Partial<CenterMonth> & { animate?: boolean }) => void;
  next: () => void;
  prev: () => void;
};

type PagerControlledProps =
  'year' | 'monthIndex' | 'type' | 'hideHeader' | 'defaultWidth' | 'onChange' | 'onLoadEnd';

/** The pager passes all other `CalendarProps` on to each month. */
export type PagerProps = Omit<CalendarProps, PagerControlledProps | 'hasPicker'> & {
  ref?: Ref<PagerHandle>;
  initialType: CalendarId;
  initialYear: number;
  initialMonthIndex: number;
  initialWidth?: number;
  onCenterChange?: (center: CenterMonth) => void;
  /** If true, the pager renders after the first paint, so that the rest of the screen appears sooner. */
  asyncRendering?: boolean;
};

export const Pager = memo(function Pager(props: PagerProps) {
  return <PagerContent {...props} />;
});

// Call the hooks here and not directly inside `memo()`: there, React 19.2 never updates `useEffectEvent` callbacks, so
// they would read outdated props.
function PagerContent({
  ref,
  initialType,
  initialYear,
  initialMonthIndex,
  initialWidth = 0,
  onCenterChange,
  asyncRendering = true,
  ...calendarProps
}: PagerProps) {
  const styles = getStyles(useTheme().tokens);
  const [isRendered, setRendered] = useState(!asyncRendering);
  const [defaultRange] = useState(getDefaultRange);
  const {
    type,
    center,
    headerCenter: headerMonth,
    showingPageIndex,
    isOverlayReady,
    width,
    setWidth,
    swipeGesture,
    slideToNeighbour,
    fadeToMonth,
    selectMonth,
    markOverlayReady,
    contentStyle,
    pageRowStyle,
  } = usePaging({
    initialType,
    initialMonth: { year: initialYear, monthIndex: initialMonthIndex },
    initialWidth,
    range: calendarProps.range ?? defaultRange,
    isRendered,
    onCenterChange,
  });

  useEffect(() => {
    if (!isRendered) return runAfterPaint(() => startTransition(() => setRendered(true)));
  }, [isRendered]);

  useImperativeHandle(ref, () => ({
    getAll: () => {
      const { isGregorian, ...month } = headerMonth;
      return { ...month, type: getCalendarId(isGregorian) };
    },
    setYearMonth: (year, monthIndex, options) => fadeToMonth({ year, monthIndex }, type, options?.animate),
    setType: (newType, options) => fadeToMonth(center, newType, options?.animate),
    setAll: ({ type: newType, year = center.year, monthIndex = center.monthIndex, animate }) =>
      fadeToMonth({ year, monthIndex }, newType, animate),
    next: () => slideToNeighbour(1),
    prev: () => slideToNeighbour(-1),
  }));

  if (!isRendered) return null;
  const isGregorian = type === 'gregory';
  // After a slide, all pages re-render with the new month in the middle. To avoid flicker, an overlay that also shows
  // the new month covers them meanwhile. Keep the old pages until the overlay has been painted.
  const isOverlayNeeded = showingPageIndex !== CENTER_PAGE_INDEX;
  const isPageInteractive = (pageIndex: number) => pageIndex === CENTER_PAGE_INDEX && !isOverlayNeeded;
  const middlePageMonth =
    isOverlayNeeded && !isOverlayReady ? addMonths(center, CENTER_PAGE_INDEX - showingPageIndex) : center;
  const pages = Array.from({ length: PAGE_COUNT }, (_, pageIndex) =>
    addMonths(middlePageMonth, pageIndex - CENTER_PAGE_INDEX),
  );

  return (
    <>
      <Header {...headerMonth} onChange={selectMonth} range={calendarProps.range} hasPicker />
      <GestureDetector gesture={swipeGesture} touchAction="pan-y">
        <View collapsable={false} style={styles.clip} onLayout={createWidthListener(setWidth)}>
          <Animated.View style={[{ width }, width > 0 ? contentStyle : styles.invisible]}>
            <Weeks isGregorian={isGregorian} />
            <Animated.View style={[styles.pageRow, !isGregorian && styles.mirrored, pageRowStyle]}>
              {pages.map((month, pageIndex) => (
                <View
                  key={`${type} ${month.year} ${month.monthIndex}`}
                  ref={isPageInteractive(pageIndex) ? interactiveRef : inertRef}
                  aria-hidden={!isPageInteractive(pageIndex)}
                  style={{ width }}
                >
                  {width > 0 && (
                    <Calendar {...calendarProps} {...month} type={type} hideHeader defaultWidth={width} />
                  )}
                </View>
              ))}
            </Animated.View>
          </Animated.View>
          {isOverlayNeeded && (
            <View ref={inertRef} aria-hidden style={[styles.overlay, !isOverlayReady && styles.invisible]}>
              <Weeks isGregorian={isGregorian} />
              <Calendar
                {...calendarProps}
                {...center}
                type={type}
                hideHeader
                defaultWidth={width}
                onLoadEnd={isWeb ? undefined : markOverlayReady}
              />
            </View>
          )}
        </View>
      </GestureDetector>
    </>
  );
}

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    clip: { width: '100%', overflow: 'hidden' },
    pageRow: { flexDirection: 'row', willChange: 'transform' } as object,
    mirrored: { flexDirection: 'row-reverse' },
    invisible: { opacity: 0 },
    overlay: {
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
