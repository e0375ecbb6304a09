import { useHome } from '@mirvela/data/src/cycle/useHome';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { type DayProps, useDayPress } from './day-sheet/useDayPress';
import type { DayPlace } from './grid/cells';
import { getDayAccessibilityProps, getNumberFont } from './grid/DayNumber';
import { numberColor, numberOpacity, shapeColors, shapeOpacity } from './grid/dayStyles';
import {
  type CalendarMode,
  DIMENSIONS,
  MAX_TAP_DURATION,
  MAX_TEXT_SCALE,
  measuresOf,
} from './grid/dimensions';
import { gridDays, isDayDisabled } from './grid/gridDays';
import { getPalette } from './grid/palette';
import { useDayNames } from './grid/useDayNames';

type Props = {
  /** In the calendar in which it is shown. */
  date: Date;
  isGregorian?: boolean;
  dayPlace?: DayPlace;
  mode?: CalendarMode;
  isSelected?: boolean;
  dayProps?: DayProps;
};

/** One day by itself, a seventh of its row wide. It looks as in a month and takes its own taps. */
export function Day({
  date,
  isGregorian = false,
  dayPlace = 'current',
  mode = 'period-select',
  isSelected = false,
  dayProps,
}: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const nameOf = useDayNames(isGregorian);
  const colors = getPalette(useTheme().tokens);
  const home = useHome();
  const { press, focusedIso, sheet } = useDayPress(mode, isGregorian, dayProps);
  const { variant, dayCircleDiameter: size, rowHeight } = measuresOf(mode);
  const [found] = gridDays([[{ date, dayPlace }]], {
    isGregorian,
    columnWidth: 0,
    rowHeight,
    todayKey: useToday(),
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });
  if (!found) return null;

  const isFocused = isSelected || focusedIso !== undefined;
  const isPastPeriod = found.isPastPeriod && mode === 'period';
  const day = { ...found, isPastPeriod, isSelected, isFocused, mode };
  const shapes = shapeColors(day, colors);
  const ring = shapes.ring ?? (mode === 'day-select' ? shapes.fill : undefined);
  const line = { borderWidth: 1, borderStyle: day.isFuture ? ('dashed' as const) : ('solid' as const) };
  const round = (diameter: number) => ({ width: diameter, height: diameter, borderRadius: diameter / 2 });
  const inner = round(size - 2 * DIMENSIONS.NUMBER_CONTAINER_PADDING);
  const tickColor = day.isFuture ? colors.period : colors.white;

  const name = nameOf(day, mode === 'period');
  // A plain day to come still says why it opens nothing.
  const isDisabled = mode !== 'period' && isDayDisabled(day, mode);

  return (
    <View style={styles.column}>
      <Press
        {...getDayAccessibilityProps({ ...day, name, isDisabled: isDisabled })}
        delayLongPress={MAX_TAP_DURATION}
        onLongPress={ignore}
        onPress={() => press(day)}
        style={[styles.day, { height: rowHeight }]}
      >
        <MaxTextScale value={MAX_TEXT_SCALE}>
          <Text style={[styles.today, { color: variant === 'month' ? colors.textDark : colors.info }]}>
            {day.isToday && !isGregorian && t('CALENDAR.DAY.TODAY')}
          </Text>
          <View style={[styles.circle, round(size)]}>
            <View style={[styles.shapes, { opacity: shapeOpacity(day) }]}>
              {shapes.focus && (
                <View style={[styles.shape, round(size), { backgroundColor: shapes.focus }]} />
              )}
              {shapes.fill && <View style={[styles.shape, inner, { backgroundColor: shapes.fill }]} />}
              {ring && <View style={[styles.shape, inner, line, { borderColor: ring }]} />}
            </View>
            <Text
              style={[
                styles.number,
                getNumberFont(isGregorian, day.isToday),
                { color: numberColor(day, colors), opacity: numberOpacity(day) },
              ]}
            >
              {day.dayNumber}
            </Text>
          </View>
        </MaxTextScale>
        {mode === 'period' && day.hasSymptoms && (
          <View style={[styles.mark, { backgroundColor: colors.primary, opacity: shapeOpacity(day) }]} />
        )}
        {mode === 'edit-period' && day.isSelectable && (
          <View
            style={[
              styles.tick,
              line,
              { borderColor: isSelected ? colors.period : colors.textLight, opacity: shapeOpacity(day) },
              isSelected && !day.isFuture && { backgroundColor: colors.period },
            ]}
          >
            {isSelected && <Icon name="Done" size={DIMENSIONS.CHECK_ICON_SIZE} color={tickColor} />}
          </View>
        )}
      </Press>
      {sheet}
    </View>
  );
}

// A long press is no tap.
const ignore = () => undefined;

const { TODAY, MARGIN, SELECT_BOX, SYMPTOM_INDICATOR } = DIMENSIONS;

const styles = StyleSheet.create({
  column: { width: `${100 / 7}%`, alignItems: 'center' },
  day: { alignItems: 'center', paddingTop: MARGIN.TOP },
  today: { height: TODAY.HEIGHT, fontSize: 10, fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center' },
  circle: { alignItems: 'center', justifyContent: 'center' },
  shapes: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  shape: { position: 'absolute' },
  number: { fontSize: 14, textAlign: 'center' },
  mark: { marginTop: 1.5, width: SYMPTOM_INDICATOR.WIDTH, height: SYMPTOM_INDICATOR.HEIGHT, borderRadius: 5 },
  tick: {
    marginTop: (DIMENSIONS.SELECT_BOX_CONTAINER.HEIGHT - SELECT_BOX.HEIGHT) / 2,
    width: SELECT_BOX.HEIGHT,
    height: SELECT_BOX.HEIGHT,
    borderRadius: SELECT_BOX.HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
