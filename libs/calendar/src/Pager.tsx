import { isWeb } from '@mirvela/core';
import { hiddenPageRef, visiblePageRef } from '@mirvela/ui/src/basics/hiddenPageRef';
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
import { useMonthPager } from './pager/useMonthPager';
import { runAfterPaint } from './runAfterPaint';
import { Weeks } from './Weeks';

type MonthWithCalendar = Month & { type: CalendarId };

export type PagerHandle = {
  /**
   * Returns the year, month and calendar type in the header. During an animation, this is already the target month.
   */
  getAll: () => MonthWithCalendar;
  setYearMonth: (year: number, monthIndex: number, options?: { animate?: boolean }) => void;
  /** Switches the calendar. The numbers of the year and the month stay the same: they are not converted. */
  setType: (calendarId: CalendarId, options?: { animate?: boolean }) => void;
  /** Shows another month, calendar type or both. Fields that are missing in `target` stay the same. */
  setAll: (target: Partial<MonthWithCalendar> & { animate?: boolean }) => void;
  /** Slides to the next month. */
  next: () => void;
  /** Slides to the previous month. */
  prev: () => void;
};

type PropsSetByPager =
  'year' | 'monthIndex' | 'type' | 'hideHeader' | 'defaultWidth' | 'onChange' | 'onLoadEnd';

/** The pager passes all other `CalendarProps` on to each month. */
export type PagerProps = Omit<CalendarProps, PropsSetByPager | 'hasPicker'> & {
  ref?: Ref<PagerHandle>;
  /** The calendar of the first month. */
  initialType: CalendarId;
  initialYear: number;
  initialMonthIndex: number;
  initialWidth?: number;
  /** Called when another month is shown. */
  onCenterChange?: (month: MonthWithCalendar) => void;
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
  initialType: initialCalendarId,
  initialYear,
  initialMonthIndex,
  initialWidth = 0,
  onCenterChange: onMonthChange,
  asyncRendering: rendersAfterFirstPaint = true,
  ...calendarProps
}: PagerProps) {
  const styles = getStyles(useTheme().tokens);
  const [shouldRender, setShouldRender] = useState(!rendersAfterFirstPaint);
  const [defaultRange] = useState(getDefaultRange);
  const {
    type: calendarId,
    center: centerMonth,
    headerCenter: headerMonth,
    showingPageIndex: visiblePageIndex,
    isOverlayPainted,
    width,
    setWidth,
    swipeGesture,
    slideToNeighbour,
    fadeToMonth,
    selectMonth,
    markOverlayPainted,
    contentStyle,
    pageRowStyle,
  } = useMonthPager({
    initialType: initialCalendarId,
    initialMonth: { year: initialYear, monthIndex: initialMonthIndex },
    initialWidth,
    range: calendarProps.range ?? defaultRange,
    shouldRender,
    onCenterChange: onMonthChange,
  });

  useEffect(() => {
    if (!shouldRender) return runAfterPaint(() => startTransition(() => setShouldRender(true)));
  }, [shouldRender]);

  useImperativeHandle(ref, () => ({
    getAll: () => {
      const { isGregorian, ...month } = headerMonth;
      return { ...month, type: getCalendarId(isGregorian) };
    },
    setYearMonth: (year, monthIndex, options) =>
      fadeToMonth({ year, monthIndex }, calendarId, options?.animate),
    setType: (newType, options) => fadeToMonth(centerMonth, newType, options?.animate),
    setAll: ({ type: newType, year = centerMonth.year, monthIndex = centerMonth.monthIndex, animate }) =>
      fadeToMonth({ year, monthIndex }, newType, animate),
    next: () => slideToNeighbour(1),
    prev: () => slideToNeighbour(-1),
  }));

  if (!shouldRender) return null;
  const isGregorian = calendarId === 'gregory';
  // After a slide, all pages must re-render with the new month in the middle, which would flicker. So an overlay with
  // the new month is painted on top of them first. Only then do the pages change.
  const isOverlayNeeded = visiblePageIndex !== CENTER_PAGE_INDEX;
  const isPageInteractive = (pageIndex: number) => pageIndex === CENTER_PAGE_INDEX && !isOverlayNeeded;
  const middlePageMonth =
    isOverlayNeeded && !isOverlayPainted
      ? addMonths(centerMonth, CENTER_PAGE_INDEX - visiblePageIndex)
      : centerMonth;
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
                  key={`${calendarId} ${month.year} ${month.monthIndex}`}
                  ref={isPageInteractive(pageIndex) ? visiblePageRef : hiddenPageRef}
                  aria-hidden={!isPageInteractive(pageIndex)}
                  style={{ width }}
                >
                  {width > 0 && (
                    <Calendar
                      {...calendarProps}
                      {...month}
                      type={calendarId}
                      hideHeader
                      defaultWidth={width}
                    />
                  )}
                </View>
              ))}
            </Animated.View>
          </Animated.View>
          {isOverlayNeeded && (
            <View
              ref={hiddenPageRef}
              aria-hidden
              style={[styles.overlay, !isOverlayPainted && styles.invisible]}
            >
              <Weeks isGregorian={isGregorian} />
              <Calendar
                {...calendarProps}
                {...centerMonth}
                type={calendarId}
                hideHeader
                defaultWidth={width}
                onLoadEnd={isWeb ? undefined : markOverlayPainted}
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
