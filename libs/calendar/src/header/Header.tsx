import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MAX_TEXT_SCALE } from '../grid/dimensions';
import { addMonths, type DateRange, dayOf, type Month } from '../months';
import { monthKey } from '../names';
import { MonthPickerBottomSheet } from './MonthPickerBottomSheet';

export type HeaderProps = {
  isGregorian?: boolean;
  year: number;
  monthIndex: number;
  range?: DateRange;
  onChange?: (year: number, monthIndex: number) => void;
  /** Lets the title open a choice of all months, if there is a range. */
  hasPicker?: boolean;
};

/** The name of a month between the ways to its neighbours. In the Jalali calendar the next one lies at the left. */
export const Header = memo(function Header({
  isGregorian = false,
  year,
  monthIndex,
  range,
  onChange,
  hasPicker = false,
}: HeaderProps) {
  const { t } = useLanguage(Namespace.Calendar);
  const styles = stylesOf(useTheme().tokens);
  const picker = useRef<BottomSheetHandle>(null);
  const still = useReducedMotion();
  const angle = useSharedValue(0);
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  const turnTo = (to: number) => angle.set(withTiming(to, { duration: still ? 0 : TURN_MS }));

  const month = { year, monthIndex };
  const next = addMonths(month, 1);
  const hasNext = !range || range[1].isAfter(dayOf(next, 1, isGregorian));
  const hasPrevious = !range || range[0].isBefore(dayOf(month, 1, isGregorian).subtract(1, 'millisecond'));

  const arrow = (icon: string, label: string, isOpen: boolean, to: Month) => (
    <View style={styles.side}>
      {isOpen && (
        <Icon
          name={icon}
          color={styles.ink.color}
          aria-label={label}
          containerStyle={styles.arrow}
          onPress={() => onChange?.(to.year, to.monthIndex)}
        />
      )}
    </View>
  );

  return (
    <View style={[styles.row, isGregorian && styles.gregorianRow]}>
      {arrow(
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
          if (!picker.current) return;
          picker.current.present();
          turnTo(180);
        }}
      >
        {hasPicker && (
          <Animated.View style={turned}>
            <Icon name="ExpandMore" size={20} />
          </Animated.View>
        )}
        <MaxTextScale value={MAX_TEXT_SCALE}>
          <Text style={isGregorian ? styles.gregorianName : styles.name}>
            {t(`CALENDAR.${monthKey(monthIndex, isGregorian)}`)} {year}
          </Text>
        </MaxTextScale>
      </Press>
      {arrow(isGregorian ? 'ArrowForward' : 'ArrowBack', t('SPOKEN.NEXT_MONTH'), hasNext, next)}
      {hasPicker && range && (
        <MonthPickerBottomSheet
          ref={picker}
          year={year}
          monthIndex={monthIndex}
          isGregorian={isGregorian}
          range={range}
          onChange={onChange}
          onDismiss={() => turnTo(0)}
        />
      )}
    </View>
  );
});

const TURN_MS = 200;

const stylesOf = themed(({ PRIMARY }) =>
  StyleSheet.create({
    ink: { color: PRIMARY.REGULAR },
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
