import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons';
import { FONTS, Text, themed, useTheme } from '@mirvela/ui/src/theme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DateRange, dayOf, type Month, monthsOn } from '../months';
import { monthKey } from '../names';

export type HeaderProps = {
  isGregorian?: boolean;
  year: number;
  monthIndex: number;
  range?: DateRange;
  onChange?: (year: number, monthIndex: number) => void;
  hasPicker?: boolean;
};

/** The name of a month between the ways to its neighbours. In the Jalali calendar the next one lies at the left. */
export const Header = memo(function Header({
  isGregorian = false,
  year,
  monthIndex,
  range,
  onChange,
}: HeaderProps) {
  const { t } = useLanguage(Namespace.Calendar);
  const styles = stylesOf(useTheme().tokens);
  const month = { year, monthIndex };
  const next = monthsOn(month, 1);
  const previous = monthsOn(month, -1);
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
    <View style={[styles.row, isGregorian && styles.gregorian]}>
      {arrow(isGregorian ? 'ArrowForward' : 'ArrowBack', t('SPOKEN.NEXT_MONTH'), hasNext, next)}
      <View style={styles.title}>
        <Text style={isGregorian ? styles.gregorianName : styles.name}>
          {t(`CALENDAR.${monthKey(monthIndex, isGregorian)}`)} {year}
        </Text>
      </View>
      {arrow(isGregorian ? 'ArrowBack' : 'ArrowForward', t('SPOKEN.PREVIOUS_MONTH'), hasPrevious, previous)}
    </View>
  );
});

const stylesOf = themed(({ PRIMARY }) =>
  StyleSheet.create({
    ink: { color: PRIMARY.REGULAR },
    row: { flexDirection: 'row', alignItems: 'center', width: '100%' },
    gregorian: { flexDirection: 'row-reverse' },
    side: { width: `${100 / 7}%`, height: 40 },
    arrow: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    title: { width: `${500 / 7}%`, alignItems: 'center' },
    name: { fontSize: 16, fontFamily: FONTS.PERSIAN.MEDIUM },
    gregorianName: { fontSize: 16, fontFamily: 'System', fontWeight: '700', writingDirection: 'ltr' },
  }),
);
