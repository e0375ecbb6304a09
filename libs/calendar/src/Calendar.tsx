import { useHome } from '@mirvela/data/src/cycle/useHome';
import type { Date } from '@mirvela/date';
import { memo, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { afterPaint } from './afterPaint';
import { createWidthListener } from './createWidthListener';
import { type DayProps, useDayPress } from './day-sheet/useDayPress';
import type { FillMode } from './grid/cells';
import { type CalendarMode, measuresOf } from './grid/dimensions';
import { Grid } from './grid/Grid';
import { gridDays } from './grid/gridDays';
import { useCalendar } from './grid/useCalendar';
import { Header } from './header/Header';
import { type CalendarId, type DateRange, getDefaultRange } from './months';
import { Weeks } from './Weeks';

export type CalendarProps = {
  /** A Jalali or a Gregorian year: the number tells which. */
  year: number;
  /** From 0. */
  monthIndex: number;
  /** "gregory" for a Gregorian month whatever the year. */
  type?: CalendarId;
  mode?: CalendarMode;
  fillMode?: FillMode;
  selectedDays?: Date[];
  dayProps?: DayProps;
  /** Receives the month that was chosen above the grid. It shows when its caller passes it back. */
  onChange?: (year: number, monthIndex: number) => void;
  /** Bounds the choice of months. */
  range?: DateRange;
  hideHeader?: boolean;
  /** Its width until it has been measured. The window's unless given. */
  defaultWidth?: number;
  /** Called when the grid has really been drawn. */
  onLoadEnd?: () => void;
  hasPicker?: boolean;
};

/** A month of either calendar, with what is known of her cycle. */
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
  const home = useHome();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(defaultWidth ?? window.width);
  const [farRange] = useState(getDefaultRange);
  const reach = range ?? farRange;

  const month = { year, monthIndex, type, fillMode, selectedDays, range: reach };
  const { isGregorian, weeks, selectedSet, todayKey } = useCalendar(month);
  const { press, focusedIso, sheet } = useDayPress(mode, isGregorian, dayProps);
  const days = gridDays(weeks, {
    isGregorian,
    columnWidth: width / 7,
    rowHeight: measuresOf(mode).rowHeight,
    todayKey,
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });

  useEffect(() => onLoadEnd && afterPaint(onLoadEnd), [onLoadEnd]);

  return (
    <View style={styles.month} onLayout={createWidthListener(setWidth)}>
      {!hideHeader && (
        <>
          <Header
            isGregorian={isGregorian}
            year={year}
            monthIndex={monthIndex}
            onChange={onChange}
            range={reach}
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
        onPress={press}
      />
      {sheet}
    </View>
  );
});

const styles = StyleSheet.create({
  month: { width: '100%' },
});
