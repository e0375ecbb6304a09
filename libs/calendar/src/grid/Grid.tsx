import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector, PointerType } from 'react-native-gesture-handler';
import { Rect, Svg } from 'react-native-svg';
import { type GridDay, isDayDisabled } from './createGridDays';
import { DayNumber } from './DayNumber';
import { DayShapes } from './DayShapes';
import {
  type CalendarMode,
  DIMENSIONS,
  getCellSizes,
  MAX_TAP_DURATION_MS,
  MAX_TEXT_SCALE,
} from './dimensions';
import { getGridKeyboardProps } from './gridKeyboardProps';
import { getPalette } from './palette';
import { useDayLabels } from './useDayLabels';

type Props = {
  days: GridDay[];
  rowCount: number;
  width: number;
  mode: CalendarMode;
  isGregorian: boolean;
  /** ISO dates of the selected days. They aren't part of `days`, so that selecting a day re-renders only that day. */
  selectedSet: Set<string>;
  /** The ISO date of the day whose details are open. */
  openDayIsoDate?: string;
  onPress: (day: GridDay) => void;
};

/** In pixels. If the finger moves further, it scrolls the page and presses no day. */
const MAX_TAP_DISTANCE = 10;

const clampToIndex = (position: number, lastIndex: number) =>
  Math.min(Math.max(0, Math.floor(position)), lastIndex);

/** All days share one SVG and one tap gesture, so that a month doesn't need a separate view and button for each day. */
export function Grid({
  days,
  rowCount,
  width,
  mode,
  isGregorian,
  selectedSet: selectedIsoDates,
  openDayIsoDate,
  onPress,
}: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const getDayLabel = useDayLabels(isGregorian);
  const colors = getPalette(useTheme().tokens);
  const { variant, dayCircleDiameter, rowHeight } = getCellSizes(mode);
  const height = rowCount * rowHeight;
  const textScale = useTextScale(MAX_TEXT_SCALE);
  const today = days.find(({ isToday }) => isToday);
  const currentMonthDays = days.filter(({ dayPlace }) => dayPlace === 'current');
  // The Tab key focuses today if it is in this month, otherwise the first enabled day.
  const tabStopDay =
    currentMonthDays.find(({ isToday }) => isToday) ??
    currentMonthDays.find((day) => !isDayDisabled(day, mode)) ??
    currentMonthDays[0];

  const tapGesture = Gesture.Tap()
    .maxDuration(MAX_TAP_DURATION_MS)
    .maxDistance(MAX_TAP_DISTANCE)
    .runOnJS(true)
    .onEnd(({ x, y, pointerType }, isTap) => {
      // Gesture Handler also reports key presses as taps, but without a position. `getGridKeyboardProps` handles keys.
      if (!isTap || width <= 0 || pointerType === PointerType.KEY) return;
      const col = clampToIndex((x / width) * 7, 6);
      const row = clampToIndex(y / rowHeight, rowCount - 1);
      const day = days.find((cell) => cell.row === row && cell.col === col);
      if (day?.date) onPress(day);
    });
  const pressDayAt = (index: number) => {
    const day = days.filter(({ date }) => date)[index];
    if (day) onPress(day);
  };
  const sharedProps = { mode, dayCircleDiameter, colors };

  return (
    <GestureDetector gesture={tapGesture} touchAction="pan-y">
      <View collapsable={false} style={{ height }} {...getGridKeyboardProps(isGregorian, pressDayAt)}>
        <Svg width={width} height={height}>
          <Rect width={width} height={height} fill={colors.background} />
          {days.map(({ row, col, api, dayNumber, ...day }) => (
            <DayShapes
              {...day}
              {...sharedProps}
              key={row * 7 + col}
              isSelected={selectedIsoDates.has(day.iso ?? '')}
              isFocused={day.iso !== undefined && day.iso === openDayIsoDate}
            />
          ))}
        </Svg>
        <MaxTextScaleContext value={MAX_TEXT_SCALE}>
          {today && !isGregorian && (
            <Text
              aria-hidden
              style={[
                styles.today,
                {
                  left: today.x,
                  top: today.y + DIMENSIONS.MARGIN.TOP,
                  lineHeight: DIMENSIONS.TODAY.HEIGHT / textScale,
                  color: variant === 'month' ? colors.textDark : colors.info,
                },
              ]}
            >
              {t('CALENDAR.DAY.TODAY')}
            </Text>
          )}
          {days.map((day) => {
            const { row, col, api, date, hasSymptoms, ...numberProps } = day;
            return (
              <DayNumber
                {...numberProps}
                {...sharedProps}
                textScale={textScale}
                key={row * 7 + col}
                isSelected={selectedIsoDates.has(day.iso ?? '')}
                isGregorian={isGregorian}
                label={getDayLabel(day, mode === 'period')}
                isTabStop={day === tabStopDay}
                isDisabled={isDayDisabled(day, mode)}
              />
            );
          })}
        </MaxTextScaleContext>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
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
