import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import type { Date } from '@mirvela/date';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { createWidthListener } from './createWidthListener';
import { type DayPressOptions, useDayPressHandler } from './day-sheet/useDayPressHandler';
import type { AdjacentDaysMode } from './grid/cells';
import { createGridDays } from './grid/createGridDays';
import { type CalendarMode, getCellSizes } from './grid/dimensions';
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
  /**
   * "gregory" always selects the Gregorian calendar. Otherwise the year decides: 1400 is a Jalali year, 2021 a
   * Gregorian one.
   */
  type?: CalendarId;
  mode?: CalendarMode;
  /** Whether the cells before and after the month are empty or show days of the adjacent months. */
  fillMode?: AdjacentDaysMode;
  selectedDays?: Date[];
  /** Which days can be selected, and what pressing a day does. */
  dayProps?: DayPressOptions;
  /** Called when the user selects a month in the header. The caller must pass it back as `year` and `monthIndex`. */
  onChange?: (year: number, monthIndex: number) => void;
  /** The user can't select months outside this range. Default: 100 years before and after today. */
  range?: DateRange;
  hideHeader?: boolean;
  /** The width for the first render, before `onLayout` has measured it. Default: the window's width. */
  defaultWidth?: number;
  /** Called when the month has been painted for the first time. Despite its name, it has nothing to do with loading. */
  onLoadEnd?: () => void;
  /** If true, pressing the month's name in the header opens a list of months. */
  hasPicker?: boolean;
};

export const Calendar = memo(function Calendar({
  year,
  monthIndex,
  type: calendarId,
  mode = 'period-select',
  fillMode,
  selectedDays,
  dayProps,
  onChange: onMonthSelect,
  range,
  hideHeader = false,
  defaultWidth: initialWidth,
  onLoadEnd: onFirstPaint,
  hasPicker: hasMonthPicker = false,
}: CalendarProps) {
  const home = useCycleData();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(initialWidth ?? window.width);
  const [defaultRange] = useState(getDefaultRange);
  const selectableRange = range ?? defaultRange;

  const month = { year, monthIndex, type: calendarId, fillMode, selectedDays, range: selectableRange };
  const { isGregorian, weeks, selectedSet, todayKey } = useCalendar(month);
  const { handleDayPress, openDayIsoDate, daySheet } = useDayPressHandler(mode, isGregorian, dayProps);
  const days = createGridDays(weeks, {
    isGregorian,
    columnWidth: width / 7,
    rowHeight: getCellSizes(mode).rowHeight,
    todayKey,
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });

  useEffect(() => onFirstPaint && runAfterPaint(onFirstPaint), [onFirstPaint]);

  return (
    <View style={styles.month} onLayout={createWidthListener(setWidth)}>
      {!hideHeader && (
        <>
          <Header
            isGregorian={isGregorian}
            year={year}
            monthIndex={monthIndex}
            onChange={onMonthSelect}
            range={selectableRange}
            hasPicker={hasMonthPicker}
          />
          <Weeks isGregorian={isGregorian} bordered={mode === 'day-select'} />
        </>
      )}
      <Grid
        days={days}
        rowCount={weeks.length}
        width={width}
        mode={mode}
        isGregorian={isGregorian}
        selectedSet={selectedSet}
        openDayIsoDate={openDayIsoDate}
        onPress={handleDayPress}
      />
      {daySheet}
    </View>
  );
});

const styles = StyleSheet.create({
  month: { width: '100%' },
});
