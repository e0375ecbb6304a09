import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector, PointerType } from 'react-native-gesture-handler';
import { Rect, Svg } from 'react-native-svg';
import { DayNumber } from './DayNumber';
import { DayShapes } from './DayShapes';
import { type CalendarMode, DIMENSIONS, MAX_TAP_DURATION, MAX_TEXT_SCALE, measuresOf } from './dimensions';
import { type GridDay, isDayDisabled } from './gridDays';
import { getGridKeyboardProps } from './gridKeyboardProps';
import { getPalette } from './palette';
import { useDayNames } from './useDayNames';

type Props = {
  days: GridDay[];
  rows: number;
  width: number;
  mode: CalendarMode;
  isGregorian: boolean;
  /** By their `iso`, kept apart from the days: ticking one draws that one alone. */
  selectedSet: Set<string>;
  focusedIso?: string;
  onPress: (day: GridDay) => void;
};

/** A finger that moves further scrolls. */
const FARTHEST_TAP = 10;

const within = (place: number, last: number) => Math.min(Math.max(0, Math.floor(place)), last);

/** The days of a month: their shapes on one canvas, their numbers above it, and one place for all taps. */
export function Grid({ days, rows, width, mode, isGregorian, selectedSet, focusedIso, onPress }: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const nameOf = useDayNames(isGregorian);
  const colors = getPalette(useTheme().tokens);
  const { variant, dayCircleDiameter, rowHeight } = measuresOf(mode);
  const height = rows * rowHeight;
  const textScale = useTextScale(MAX_TEXT_SCALE);
  const today = days.find(({ isToday }) => isToday);
  const own = days.filter(({ dayPlace }) => dayPlace === 'current');
  // A day that takes no press takes no focus either.
  const stop = own.find(({ isToday }) => isToday) ?? own.find((day) => !isDayDisabled(day, mode)) ?? own[0];

  const tap = Gesture.Tap()
    .maxDuration(MAX_TAP_DURATION)
    .maxDistance(FARTHEST_TAP)
    .runOnJS(true)
    .onEnd(({ x, y, pointerType }, isTap) => {
      // The library makes taps of keys too, without their place.
      if (!isTap || width <= 0 || pointerType === PointerType.KEY) return;
      const col = within((x / width) * 7, 6);
      const row = within(y / rowHeight, rows - 1);
      const day = days.find((cell) => cell.row === row && cell.col === col);
      if (day?.date) onPress(day);
    });
  const pressAt = (index: number) => {
    const day = days.filter(({ date }) => date)[index];
    if (day) onPress(day);
  };
  const shared = { mode, dayCircleDiameter, colors };

  return (
    <GestureDetector gesture={tap} touchAction="pan-y">
      <View collapsable={false} style={{ height }} {...getGridKeyboardProps(isGregorian, pressAt)}>
        <Svg width={width} height={height}>
          <Rect width={width} height={height} fill={colors.background} />
          {days.map(({ row, col, api, dayNumber, ...day }) => (
            <DayShapes
              {...day}
              {...shared}
              key={row * 7 + col}
              isSelected={selectedSet.has(day.iso ?? '')}
              isFocused={day.iso !== undefined && day.iso === focusedIso}
            />
          ))}
        </Svg>
        <MaxTextScale value={MAX_TEXT_SCALE}>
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
            const { row, col, api, date, hasSymptoms, ...rest } = day;
            return (
              <DayNumber
                {...rest}
                {...shared}
                textScale={textScale}
                key={row * 7 + col}
                isSelected={selectedSet.has(day.iso ?? '')}
                isGregorian={isGregorian}
                name={nameOf(day, mode === 'period')}
                isTabStop={day === stop}
                isDisabled={isDayDisabled(day, mode)}
              />
            );
          })}
        </MaxTextScale>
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
