/*
 * Renders one calendar day outside the month grid, using the grid's own helpers. The date is
 * wrapped as a one-cell grid and run through `createGridDays`, and the result is merged with the
 * selection, focus and mode into one `day` object. The colours, opacities, label and disabled
 * state are all derived from that object, so it has to be complete before the helpers run. A press
 * goes to `useDayPressHandler`, which also supplies the sheet that is rendered next to the day.
 */
import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import type { Date } from '@mirvela/date';
import { useToday } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { type DayPressOptions, useDayPressHandler } from './day-sheet/useDayPressHandler';
import type { MonthOfDay } from './grid/cells';
import { createGridDays, isDayDisabled } from './grid/createGridDays';
import { getDayAccessibilityProps, getNumberFontStyle } from './grid/DayNumber';
import { getNumberColor, getNumberOpacity, getShapeColors, getShapeOpacity } from './grid/dayStyles';
import {
  type CalendarMode,
  DIMENSIONS,
  getCellSizes,
  MAX_TAP_DURATION_MS,
  MAX_TEXT_SCALE,
} from './grid/dimensions';
import { getPalette } from './grid/palette';
import { useDayLabels } from './grid/useDayLabels';

type Props = {
  /** A Gregorian date if `isGregorian` is true, otherwise a Jalali (Persian) date. It isn't converted here. */
  date: Date;
  /**
   * Must match the calendar of `date`, because nothing here checks it. It also decides the font of
   * the number, and the "today" text appears only when it is false.
   */
  isGregorian?: boolean;
  /** Whether the day belongs to the current, the previous or the next month. */
  dayPlace?: MonthOfDay;
  mode?: CalendarMode;
  /**
   * The caller owns the selection. A press only calls the handler, so the day looks selected once
   * the caller passes true.
   */
  isSelected?: boolean;
  /** Whether the day can be selected, and what pressing it does. */
  dayProps?: DayPressOptions;
};

/** Shows a single day in the style of the month grid. Seven of them fill the width of a row. */
export function Day({
  date,
  isGregorian = false,
  dayPlace = 'current',
  mode = 'period-select',
  isSelected = false,
  dayProps,
}: Props) {
  const { t } = useLanguage(Namespace.Calendar);
  const getDayLabel = useDayLabels(isGregorian);
  const colors = getPalette(useTheme().tokens);
  // Can be undefined. The optional chains below then pass undefined for the cycle data, and the
  // day still renders.
  const home = useCycleData();
  const { handleDayPress, openDayIsoDate, daySheet } = useDayPressHandler(mode, isGregorian, dayProps);
  const { variant, dayCircleDiameter: circleDiameter, rowHeight } = getCellSizes(mode);
  // A grid of one week with one cell gives exactly the data that a day in the month grid gets. The
  // column width can be 0 because `styles.column` sets the width of this cell.
  const [gridDay] = createGridDays([[{ date, dayPlace }]], {
    isGregorian,
    columnWidth: 0,
    rowHeight,
    todayKey: useToday(),
    selectableCheck: dayProps?.selectableCheck,
    days: home?.calendar.yearly,
    lastPeriodStart: home?.homepage.lastCycle?.period?.start,
  });
  // Keep this return below the hooks, including the `useToday` call in the arguments above: React
  // needs the same hooks in the same order in each render.
  if (!gridDay) return null;

  // The press handler of this component receives no day but this one, so a defined
  // `openDayIsoDate` is enough and no dates need comparing.
  const isFocused = isSelected || openDayIsoDate !== undefined;
  const isPastPeriod = gridDay.isPastPeriod && mode === 'period';
  // The order matters: `isPastPeriod` comes after the spread, so that the value limited to
  // "period" mode replaces the one from the grid. Pass `day` and not `gridDay` to the style
  // helpers, or they miss the mode, selection and focus.
  const day = { ...gridDay, isPastPeriod, isSelected, isFocused, mode };
  const shapes = getShapeColors(day, colors);
  // In "day-select" mode a filled day without a ring of its own gets an outline in the fill
  // colour. In other modes it has no outline.
  const ring = shapes.ring ?? (mode === 'day-select' ? shapes.fill : undefined);
  // Shared by the ring and the check circle, so that future days are dashed in both places.
  const outlineStyle = {
    borderWidth: 1,
    borderStyle: day.isFuture ? ('dashed' as const) : ('solid' as const),
  };
  const getCircleStyle = (diameter: number) => ({
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
  });
  // The padding applies on both sides, so it is subtracted twice: a circle of 40 with a padding of
  // 2 would leave 36. The difference keeps the open-day circle visible around the fill.
  const innerCircle = getCircleStyle(circleDiameter - 2 * DIMENSIONS.NUMBER_CONTAINER_PADDING);
  // The check circle of a selected future day has no background, so its icon takes the period
  // colour. On other selected days the circle is filled with that colour, and the icon must be
  // white to stand out.
  const checkIconColor = day.isFuture ? colors.period : colors.white;

  const label = getDayLabel(day, mode === 'period');
  // Never disable a day in "period" mode: if a day can't be opened, pressing it shows a toast with the reason.
  const isDisabled = mode !== 'period' && isDayDisabled(day, mode);

  // The order of the children is the paint order: open-day circle, fill, ring, then the number on
  // top. The "today" text is rendered even when it is empty, because its fixed height keeps the
  // numbers of neighbouring days on one line.
  return (
    <View style={styles.column}>
      <Press
        {...getDayAccessibilityProps({ ...day, label, isDisabled })}
        delayLongPress={MAX_TAP_DURATION_MS}
        onLongPress={ignoreLongPress}
        onPress={() => handleDayPress(day)}
        style={[styles.day, { height: rowHeight }]}
      >
        <MaxTextScaleContext value={MAX_TEXT_SCALE}>
          <Text style={[styles.today, { color: variant === 'month' ? colors.textDark : colors.info }]}>
            {day.isToday && !isGregorian && t('CALENDAR.DAY.TODAY')}
          </Text>
          <View style={[styles.circle, getCircleStyle(circleDiameter)]}>
            <View style={[styles.shapes, { opacity: getShapeOpacity(day) }]}>
              {shapes.openDayCircle && (
                <View
                  style={[
                    styles.shape,
                    getCircleStyle(circleDiameter),
                    { backgroundColor: shapes.openDayCircle },
                  ]}
                />
              )}
              {shapes.fill && <View style={[styles.shape, innerCircle, { backgroundColor: shapes.fill }]} />}
              {ring && <View style={[styles.shape, innerCircle, outlineStyle, { borderColor: ring }]} />}
            </View>
            <Text
              style={[
                styles.number,
                getNumberFontStyle(isGregorian, day.isToday),
                { color: getNumberColor(day, colors), opacity: getNumberOpacity(day) },
              ]}
            >
              {day.dayNumber}
            </Text>
          </View>
        </MaxTextScaleContext>
        {mode === 'period' && day.hasSymptoms && (
          <View
            style={[styles.symptomMark, { backgroundColor: colors.primary, opacity: getShapeOpacity(day) }]}
          />
        )}
        {mode === 'edit-period' && day.isSelectable && (
          <View
            style={[
              styles.checkCircle,
              outlineStyle,
              { borderColor: isSelected ? colors.period : colors.textLight, opacity: getShapeOpacity(day) },
              isSelected && !day.isFuture && { backgroundColor: colors.period },
            ]}
          >
            {isSelected && <Icon name="Done" size={DIMENSIONS.CHECK_ICON_SIZE} color={checkIconColor} />}
          </View>
        )}
      </Press>
      {daySheet}
    </View>
  );
}

// Without an `onLongPress` handler, React Native calls `onPress` after a long press, too.
const ignoreLongPress = () => undefined;

const { TODAY, MARGIN, SELECT_BOX, SYMPTOM_INDICATOR } = DIMENSIONS;

/**
 * Shapes are positioned absolutely, so they stack around the same centre and take no space from
 * the number. The top margin of `checkCircle` centres it in its container's height: a container of
 * 30 and a box of 20 would give a margin of 5.
 */
const styles = StyleSheet.create({
  column: { width: `${100 / 7}%`, alignItems: 'center' },
  day: { alignItems: 'center', paddingTop: MARGIN.TOP },
  today: { height: TODAY.HEIGHT, fontSize: 10, fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center' },
  circle: { alignItems: 'center', justifyContent: 'center' },
  shapes: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  shape: { position: 'absolute' },
  number: { fontSize: 14, textAlign: 'center' },
  symptomMark: {
    marginTop: 1.5,
    width: SYMPTOM_INDICATOR.WIDTH,
    height: SYMPTOM_INDICATOR.HEIGHT,
    borderRadius: 5,
  },
  checkCircle: {
    marginTop: (DIMENSIONS.SELECT_BOX_CONTAINER.HEIGHT - SELECT_BOX.HEIGHT) / 2,
    width: SELECT_BOX.HEIGHT,
    height: SELECT_BOX.HEIGHT,
    borderRadius: SELECT_BOX.HEIGHT / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
