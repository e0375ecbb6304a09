import { CyclePhase, useHomeQuery } from '@mirvela/data';
import type { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay';
import { FONTS, Text, useTheme } from '@mirvela/ui/src/theme';
import { Toast } from '@mirvela/ui/src/toast';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { Rect, Svg } from 'react-native-svg';
import { afterDrawing } from './afterDrawing';
import { DayBottomSheet } from './day-sheet/DayBottomSheet';
import type { FillMode } from './grid/cells';
import { DayNumber } from './grid/DayNumber';
import { DayShapes } from './grid/DayShapes';
import { type CalendarMode, DIMENSIONS, measuresOf } from './grid/dimensions';
import { type GridDay, gridDays } from './grid/gridDays';
import { paletteOf } from './grid/palette';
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

const LONGEST_TAP = 220;
/** A finger that moves further scrolls. */
const FARTHEST_TAP = 10;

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
  const colors = paletteOf(useTheme().tokens);
  const { data: home } = useHomeQuery();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(defaultWidth ?? window.width);
  const [farRange] = useState(wholeRange);
  const reach = range ?? farRange;

  const month = { year, monthIndex, type, fillMode, selectedDays, range: reach };
  const { isGregorian, weeks, selectedSet, todayKey } = useCalendar(month);
  const [focused, focus] = useState<GridDay | null>(null);
  const sheet = useRef<BottomSheetHandle>(null);
  const { variant, dayCircleDiameter, rowHeight } = measuresOf(mode);
  const columnWidth = width / 7;
  const days = gridDays(weeks, {
    isGregorian,
    columnWidth,
    rowHeight,
    todayKey,
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });
  const today = isGregorian ? undefined : days.find(({ isToday }) => isToday);
  const height = weeks.length * rowHeight;

  useEffect(() => onLoadEnd && afterDrawing(onLoadEnd), [onLoadEnd]);

  useEffect(() => {
    if (!focused) return;
    // The frame after, when it has been mounted.
    const frame = requestAnimationFrame(() => sheet.current?.present());
    return () => cancelAnimationFrame(frame);
  }, [focused]);

  const press = (x: number, y: number) => {
    if (width <= 0) return;
    const within = (place: number, last: number) => Math.min(Math.max(0, Math.floor(place)), last);
    const col = within(x / columnWidth, 6);
    const row = within(y / rowHeight, weeks.length - 1);
    const day = days.find((cell) => cell.row === row && cell.col === col);
    if (!day?.date) return;
    if (mode !== 'period') {
      if (day.isSelectable) dayProps?.onPress?.(day.date);
    } else if (day.isFuture && day.periodType === CyclePhase.Regular) {
      Toast.show({ text: t('CALENDAR.DAY.ADD_SYMPTOM_REJECT') });
    } else focus(day);
  };
  const tap = Gesture.Tap()
    .maxDuration(LONGEST_TAP)
    .maxDistance(FARTHEST_TAP)
    .runOnJS(true)
    .onEnd(({ x, y }, isTap) => {
      if (isTap) press(x, y);
    });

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
      <GestureDetector gesture={tap} touchAction="pan-y">
        <View collapsable={false} style={{ height }}>
          <Svg width={width} height={height}>
            <Rect width={width} height={height} fill={colors.background} />
            {days.map(({ row, col, api, dayNumber, ...day }) => (
              <DayShapes
                key={row * 7 + col}
                {...day}
                isSelected={selectedSet.has(day.iso ?? '')}
                isFocused={day.iso !== undefined && day.iso === focused?.iso}
                mode={mode}
                dayCircleDiameter={dayCircleDiameter}
                colors={colors}
              />
            ))}
          </Svg>
          {today && (
            <Text
              style={[
                styles.today,
                {
                  left: today.x,
                  top: today.y + DIMENSIONS.MARGIN.TOP,
                  color: variant === 'month' ? colors.textDark : colors.info,
                },
              ]}
            >
              {t('CALENDAR.DAY.TODAY')}
            </Text>
          )}
          {days.map(({ row, col, api, date, hasSymptoms, ...day }) => (
            <DayNumber
              key={row * 7 + col}
              {...day}
              isSelected={selectedSet.has(day.iso ?? '')}
              isGregorian={isGregorian}
              mode={mode}
              dayCircleDiameter={dayCircleDiameter}
              colors={colors}
            />
          ))}
        </View>
      </GestureDetector>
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
  today: {
    position: 'absolute',
    width: DIMENSIONS.NUMBER_CONTAINER.WIDTH,
    height: DIMENSIONS.TODAY.HEIGHT,
    fontSize: 10,
    fontFamily: FONTS.PERSIAN.MEDIUM,
    textAlign: 'center',
    pointerEvents: 'none',
  },
});
