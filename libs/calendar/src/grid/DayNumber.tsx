import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { arePropsEqual } from './arePropsEqual';
import { numberColor, numberOpacity } from './dayStyles';
import { type CalendarMode, DIMENSIONS } from './dimensions';
import type { GridDay } from './gridDays';
import { getTabStopProps } from './gridKeyboardProps';
import type { DayPalette } from './palette';

type Props = Omit<GridDay, 'row' | 'col' | 'date' | 'api' | 'hasSymptoms'> & {
  isSelected: boolean;
  isGregorian: boolean;
  /** What a screen reader calls it. */
  name?: string;
  /** The keyboard stops here. */
  isTabStop: boolean;
  isDisabled: boolean;
  mode: CalendarMode;
  dayCircleDiameter: number;
  /** By which texts are enlarged, and their lines with them. */
  textScale: number;
  colors: DayPalette;
};

/** The number of a day, over the canvas. */
export const DayNumber = memo(
  function DayNumber(day: Props) {
    const { x, y, dayNumber, dayCircleDiameter: size, isGregorian, isToday, colors, textScale } = day;
    return (
      <Text
        {...(day.name !== undefined && {
          ...getDayAccessibilityProps(day),
          ...getTabStopProps(day.isTabStop),
        })}
        style={[
          styles.number,
          getNumberFont(isGregorian, isToday),
          {
            left: x,
            top: y + DIMENSIONS.TODAY.HEIGHT + DIMENSIONS.MARGIN.TOP,
            height: size,
            lineHeight: size / textScale,
            // What is disabled would swallow the tap in some browsers.
            pointerEvents: day.isDisabled ? 'none' : 'auto',
            color: numberColor(day, colors),
            opacity: numberOpacity(day),
          },
        ]}
      >
        {dayNumber}
      </Text>
    );
  },
  arePropsEqual<Props>(['period', 'info', 'white', 'onCycle', 'textDark', 'deactive', 'ovulation', 'pms']),
);

const ROLES = {
  period: 'button',
  'edit-period': 'checkbox',
  'period-select': 'radio',
  'day-select': 'radio',
} as const;

type Spoken = { mode: CalendarMode; name?: string; isSelected: boolean; isDisabled: boolean };

/** What a day is to screen readers. */
export const getDayAccessibilityProps = ({ mode, name, isSelected, isDisabled }: Spoken) => ({
  role: ROLES[mode],
  'aria-label': name,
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

// The platform's own face.
const SYSTEM = 'System';

// The Persian digits stand above the middle of their line.
const marginTop = 1.5;

const faces = {
  jalali: StyleSheet.create({
    day: { fontFamily: FONTS.PERSIAN.MEDIUM, marginTop },
    today: { fontFamily: FONTS.PERSIAN.BOLD, marginTop },
  }),
  gregorian: StyleSheet.create({
    day: { fontFamily: SYSTEM },
    today: { fontFamily: SYSTEM, fontWeight: '600' },
  }),
};

/** The face of a day's number. */
export const getNumberFont = (isGregorian: boolean, isToday: boolean) =>
  faces[isGregorian ? 'gregorian' : 'jalali'][isToday ? 'today' : 'day'];
