/*
 * Shows the current month with arrows to its neighbours and, on request, a sheet for choosing a
 * month. It holds no month itself: arrows and sheet report the chosen month through `onChange`,
 * and the title changes only when the parent passes new props. The only state kept here is the
 * rotation of the title's icon, which turns when the sheet opens and turns back when it is
 * dismissed.
 */
import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MAX_TEXT_SCALE } from '../grid/dimensions';
import { addMonths, createDate, type DateRange, type Month } from '../months';
import { getMonthNameKey } from '../nameKeys';
import { MonthPickerBottomSheet } from './MonthPickerBottomSheet';

export type HeaderProps = {
  /**
   * Decides the month names as well as the layout: order of the arrows, their icons and the font
   * of the title.
   */
  isGregorian?: boolean;
  year: number;
  /**
   * Zero-based: 0 is the first month of the calendar in use.
   */
  monthIndex: number;
  /** The months that the user can select. */
  range?: DateRange;
  /**
   * Receives the target month from an arrow or from the sheet's save button.
   */
  onChange?: (year: number, monthIndex: number) => void;
  /** If true, pressing the title opens a sheet with all months of `range`. Without `range`, nothing opens. */
  hasPicker?: boolean;
};

/** Shows the month's name between two arrows. The arrow to the next Jalali month is on the left side. */
export const Header = memo(function Header({
  isGregorian = false,
  year,
  monthIndex,
  range: selectableRange,
  onChange,
  hasPicker = false,
}: HeaderProps) {
  const { t } = useLanguage(Namespace.Calendar);
  const styles = getStyles(useTheme().tokens);
  const pickerRef = useRef<BottomSheetHandle>(null);
  const prefersReducedMotion = useReducedMotion();
  const angle = useSharedValue(0);
  const iconRotation = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  // With reduced motion the duration is 0, so the icon jumps to its new angle.
  const rotateIconTo = (degrees: number) =>
    angle.set(withTiming(degrees, { duration: prefersReducedMotion ? 0 : ROTATION_MS }));

  const month = { year, monthIndex };
  const nextMonth = addMonths(month, 1);
  // Compares the end of the range with the first day of the next month. If the range ends on 15
  // May, the arrow shows in April, because 1 May is earlier, but not in May, because 1 June is
  // later.
  const hasNext = !selectableRange || selectableRange[1].isAfter(createDate(nextMonth, 1, isGregorian));
  // The same check for the start of the range, against the last moment before this month. If the
  // range starts on 10 March, the arrow shows in April but not in March.
  const hasPrevious =
    !selectableRange ||
    selectableRange[0].isBefore(createDate(month, 1, isGregorian).subtract(1, 'millisecond'));

  // The outer view is rendered even without an arrow. It keeps its width, so the title stays in
  // the centre in the first and last month.
  const renderArrow = (icon: string, label: string, isVisible: boolean, targetMonth: Month) => (
    <View style={styles.side}>
      {isVisible && (
        <Icon
          name={icon}
          color={styles.arrowIcon.color}
          aria-label={label}
          containerStyle={styles.arrow}
          onPress={() => onChange?.(targetMonth.year, targetMonth.monthIndex)}
        />
      )}
    </View>
  );

  // The children keep the order previous, title, next in both calendars. The row style reverses
  // them for the Jalali calendar, which is why the icons are swapped as well.
  return (
    <View style={[styles.row, isGregorian && styles.gregorianRow]}>
      {renderArrow(
        isGregorian ? 'ArrowBack' : 'ArrowForward',
        t('SPOKEN.PREVIOUS_MONTH'),
        hasPrevious,
        addMonths(month, -1),
      )}
      <Press
        role={hasPicker ? 'button' : undefined}
        disabled={!hasPicker}
        style={[styles.title, isGregorian && styles.gregorianTitle]}
        onPress={() => {
          // Without `range` the sheet isn't rendered and the ref is null. Returning here also
          // keeps the icon from turning, since no `onDismiss` would turn it back.
          if (!pickerRef.current) return;
          pickerRef.current.present();
          rotateIconTo(180);
        }}
      >
        {hasPicker && (
          <Animated.View style={iconRotation}>
            <Icon name="ExpandMore" size={20} />
          </Animated.View>
        )}
        <MaxTextScaleContext value={MAX_TEXT_SCALE}>
          <Text style={isGregorian ? styles.gregorianName : styles.name}>
            {t(`CALENDAR.${getMonthNameKey(monthIndex, isGregorian)}`)} {year}
          </Text>
        </MaxTextScaleContext>
      </Press>
      {renderArrow(isGregorian ? 'ArrowForward' : 'ArrowBack', t('SPOKEN.NEXT_MONTH'), hasNext, nextMonth)}
      {hasPicker && selectableRange && (
        <MonthPickerBottomSheet
          ref={pickerRef}
          year={year}
          monthIndex={monthIndex}
          isGregorian={isGregorian}
          range={selectableRange}
          onChange={onChange}
          onDismiss={() => rotateIconTo(0)}
        />
      )}
    </View>
  );
});

const ROTATION_MS = 200;

/**
 * Widths are in sevenths of the row, like the columns of a week: each side takes one and the title
 * five, which makes 100% together.
 */
const getStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({
    arrowIcon: { color: PRIMARY.REGULAR },
    row: { flexDirection: 'row-reverse', alignItems: 'center', width: '100%' },
    gregorianRow: { flexDirection: 'row' },
    side: { width: `${100 / 7}%`, height: 40 },
    arrow: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    title: {
      width: `${500 / 7}%`,
      height: 40,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
    },
    gregorianTitle: { flexDirection: 'row-reverse' },
    name: { fontSize: 16, fontFamily: FONTS.PERSIAN.MEDIUM },
    gregorianName: { fontSize: 16, fontFamily: 'System', fontWeight: '700', writingDirection: 'ltr' },
  }),
);
