import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { GridDay } from './createGridDays';
import { createPropsComparator } from './createPropsComparator';
import { getNumberColor, getNumberOpacity } from './dayStyles';
import { type CalendarMode, DIMENSIONS } from './dimensions';
import { getTabStopProps } from './gridKeyboardProps';
import type { DayPalette } from './palette';

type Props = Omit<GridDay, 'row' | 'col' | 'date' | 'api' | 'hasSymptoms'> & {
  isSelected: boolean;
  isGregorian: boolean;
  /** The text for screen readers. Empty cells have none. */
  label?: string;
  /** If true, the Tab key moves the focus to this day. Only one day of a grid has this. */
  isTabStop: boolean;
  isDisabled: boolean;
  mode: CalendarMode;
  dayCircleDiameter: number;
  /** How much the system's font size setting enlarges texts. 1 is the normal size. */
  textScale: number;
  colors: DayPalette;
};

/**
 * The number of a day. It is a text in front of the grid's SVG and not part of it, so that screen readers and the
 * keyboard can reach each day.
 */
export const DayNumber = memo(
  function DayNumber(day: Props) {
    const {
      x,
      y,
      dayNumber,
      dayCircleDiameter: circleDiameter,
      isGregorian,
      isToday,
      colors,
      textScale,
    } = day;
    return (
      <Text
        {...(day.label !== undefined && {
          ...getDayAccessibilityProps(day),
          ...getTabStopProps(day.isTabStop),
        })}
        style={[
          styles.number,
          getNumberFontStyle(isGregorian, isToday),
          {
            left: x,
            top: y + DIMENSIONS.TODAY.HEIGHT + DIMENSIONS.MARGIN.TOP,
            height: circleDiameter,
            lineHeight: circleDiameter / textScale,
            // Some browsers drop taps on disabled elements. With "none", the tap reaches the grid's gesture instead.
            pointerEvents: day.isDisabled ? 'none' : 'auto',
            color: getNumberColor(day, colors),
            opacity: getNumberOpacity(day),
          },
        ]}
      >
        {dayNumber}
      </Text>
    );
  },
  createPropsComparator<Props>([
    'period',
    'info',
    'white',
    'onCycle',
    'textDark',
    'deactive',
    'ovulation',
    'pms',
  ]),
);

const ROLES = {
  period: 'button',
  'edit-period': 'checkbox',
  'period-select': 'radio',
  'day-select': 'radio',
} as const;

type DayAccessibility = { mode: CalendarMode; label?: string; isSelected: boolean; isDisabled: boolean };

export const getDayAccessibilityProps = ({ mode, label, isSelected, isDisabled }: DayAccessibility) => ({
  role: ROLES[mode],
  'aria-label': label,
  'aria-checked': mode === 'period' ? undefined : isSelected,
  'aria-disabled': isDisabled,
});

const styles = StyleSheet.create({
  number: {
    position: 'absolute',
    width: DIMENSIONS.NUMBER_CONTAINER.WIDTH,
    fontSize: 14,
    textAlign: 'center',
  },
});

const SYSTEM_FONT = 'System';

// The Persian font draws digits slightly too high. This margin centres them in the day's circle.
const DIGIT_MARGIN_TOP = 1.5;

const numberFonts = {
  jalali: StyleSheet.create({
    day: { fontFamily: FONTS.PERSIAN.MEDIUM, marginTop: DIGIT_MARGIN_TOP },
    today: { fontFamily: FONTS.PERSIAN.BOLD, marginTop: DIGIT_MARGIN_TOP },
  }),
  gregorian: StyleSheet.create({
    day: { fontFamily: SYSTEM_FONT },
    today: { fontFamily: SYSTEM_FONT, fontWeight: '600' },
  }),
};

export const getNumberFontStyle = (isGregorian: boolean, isToday: boolean) =>
  numberFonts[isGregorian ? 'gregorian' : 'jalali'][isToday ? 'today' : 'day'];
