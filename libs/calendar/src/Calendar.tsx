import { useHomeQuery } from '@mirvela/data';
import type { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay';
import { Toast } from '@mirvela/ui/src/toast';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { afterDrawing } from './afterDrawing';
import { DayBottomSheet } from './day-sheet/DayBottomSheet';
import type { FillMode } from './grid/cells';
import { type CalendarMode, measuresOf } from './grid/dimensions';
import { Grid } from './grid/Grid';
import { type GridDay, gridDays, isRefused } from './grid/gridDays';
import { useCalendar } from './grid/useCalendar';
import { Header } from './header/Header';
import { type CalendarId, type DateRange, wholeRange } from './months';
import { Weeks } from './Weeks';

export type DayProps = {
  /** Which days may be chosen. Without it none may, except that in "period" mode no one is asked. */
  selectableCheck?: (date: Date) => boolean;
  onPress?: (date: Date) => void;
  /** Opens the entry of symptoms. Needed in "period" mode. */
  navigateToSymptoms?: (date: Date) => void;
};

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
  const { t } = useLanguage(Namespace.Calendar);
  const { data: home } = useHomeQuery();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(defaultWidth ?? window.width);
  const [farRange] = useState(wholeRange);
  const reach = range ?? farRange;

  const month = { year, monthIndex, type, fillMode, selectedDays, range: reach };
  const { isGregorian, weeks, selectedSet, todayKey } = useCalendar(month);
  const [focused, focus] = useState<GridDay | null>(null);
  const sheet = useRef<BottomSheetHandle>(null);
  const days = gridDays(weeks, {
    isGregorian,
    columnWidth: width / 7,
    rowHeight: measuresOf(mode).rowHeight,
    todayKey,
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });

  useEffect(() => onLoadEnd && afterDrawing(onLoadEnd), [onLoadEnd]);

  useEffect(() => {
    if (!focused) return;
    // The frame after, when it has been mounted.
    const frame = requestAnimationFrame(() => sheet.current?.present());
    return () => cancelAnimationFrame(frame);
  }, [focused]);

  const press = (day: GridDay) => {
    if (mode !== 'period') {
      if (day.date && !isRefused(day, mode)) dayProps?.onPress?.(day.date);
    } else if (isRefused(day, mode)) Toast.show({ text: t('CALENDAR.DAY.ADD_SYMPTOM_REJECT') });
    else focus(day);
  };

  return (
    <View style={styles.month} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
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
        focusedIso={focused?.iso}
        onPress={press}
      />
      {mode === 'period' && focused?.date && (
        <DayBottomSheet
          ref={sheet}
          isGregorian={isGregorian}
          date={focused.date}
          navigateToSymptoms={dayProps?.navigateToSymptoms}
          onDismiss={() => focus(null)}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  month: { width: '100%' },
});
