import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import type { Date } from '@mirvela/date';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { createWidthListener } from './createWidthListener';
import { type DayProps, useDayPress } from './day-sheet/useDayPress';
import type { FillMode } from './grid/cells';
import { createGridDays } from './grid/createGridDays';
import { type CalendarMode, getCellMeasures } from './grid/dimensions';
import { Grid } from './grid/Grid';
import { useCalendar } from './grid/useCalendar';
import { Header } from './header/Header';
import { type CalendarId, type DateRange, getDefaultRange } from './months';
import { runAfterPaint } from './runAfterPaint';
import { Weeks } from './Weeks';

export type CalendarProps = {
  /** Years below 1600 belong to the Jalali (Persian) calendar, unless `type` is "gregory". */
  year: number;
  /** 0 is the first month of the year. */
  monthIndex: number;
  /** "gregory" forces the Gregorian calendar. Otherwise, the year number decides. */
  type?: CalendarId;
  mode?: CalendarMode;
  /** Whether the cells before and after the month are empty or show days of the adjacent months. */
  fillMode?: FillMode;
  selectedDays?: Date[];
  dayProps?: DayProps;
  /** Called when the user selects a month in the header. The caller must pass it back as `year` and `monthIndex`. */
  onChange?: (year: number, monthIndex: number) => void;
  /** The user can't select months outside this range. Default: 100 years before and after today. */
  range?: DateRange;
  hideHeader?: boolean;
  /** The width for the first render, before `onLayout` has measured it. Default: the window's width. */
  defaultWidth?: number;
  /** Called when the month has been painted for the first time. */
  onLoadEnd?: () => void;
  /** If true, pressing the month's name in the header opens a list of months. */
  hasPicker?: boolean;
};

export const Calendar = memo(function Calendar({
  year,
  monthIndex,
  type,
  mode = 'period-select',
  fillMode,
  selectedDays,
  dayProps,
  onChange,
  range,
  hideHeader = false,
  defaultWidth,
  onLoadEnd,
  hasPicker = false,
}: CalendarProps) {
  const home = useCycleData();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(defaultWidth ?? window.width);
  const [defaultRange] = useState(getDefaultRange);
  const effectiveRange = range ?? defaultRange;

  const month = { year, monthIndex, type, fillMode, selectedDays, range: effectiveRange };
  const { isGregorian, weeks, selectedSet, todayKey } = useCalendar(month);
  const { handleDayPress, focusedIso, daySheet } = useDayPress(mode, isGregorian, dayProps);
  const days = createGridDays(weeks, {
    isGregorian,
    columnWidth: width / 7,
    rowHeight: getCellMeasures(mode).rowHeight,
    todayKey,
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });

  useEffect(() => onLoadEnd && runAfterPaint(onLoadEnd), [onLoadEnd]);

  return (
    <View style={styles.month} onLayout={createWidthListener(setWidth)}>
      {!hideHeader && (
        <>
          <Header
            isGregorian={isGregorian}
            year={year}
            monthIndex={monthIndex}
            onChange={onChange}
            range={effectiveRange}
            hasPicker={hasPicker}
          />
          <Weeks isGregorian={isGregorian} bordered={mode === 'day-select'} />
        </>
      )}
      <Grid
        days={days}
        rows={weeks.length}
        width={width}
        mode={mode}
        isGregorian={isGregorian}
        selectedSet={selectedSet}
        focusedIso={focusedIso}
        onPress={handleDayPress}
      />
      {daySheet}
    </View>
  );
});

const styles = StyleSheet.create({
  month: { width: '100%' },
});
