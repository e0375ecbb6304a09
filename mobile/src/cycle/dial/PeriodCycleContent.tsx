import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useContext } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getCycleTitle } from '../model/captions';
import { getNthExtended, isNearPeriod } from '../model/ranges';
import { useHomepage } from '../useHomepage';
import { BALANCED_TEXT } from './balancedText';
import { PeriodButton } from './PeriodButton';

type Props = {
  /** How many days the cycle is late. */
  extensionDays: number;
  /** The chosen day, counted from the first one of the period. */
  daysAfterPeriod: number;
};

/** What the dial says within its ring about the chosen day. */
export function PeriodCycleContent({ extensionDays, daysAfterPeriod }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT' });
  const isNarrow = useWindowDimensions().width <= 330;
  const textScale = useTextScale(useContext(MaxTextScale));
  const cycle = useHomepage().homepage?.lastCycle ?? undefined;
  const hasCycle = Boolean(cycle && Object.keys(cycle).length);
  const date = Date(cycle?.period?.start).add(daysAfterPeriod, 'day');
  const day = <Text style={{ color: tokens.TEXT.REGULAR }}>{date.toFormat(DateFormat.WeekDayAndDate)}</Text>;
  if (!hasCycle)
    return (
      <View style={styles.empty}>
        {day}
        <EmptyState size="small" />
      </View>
    );

  const late = getNthExtended(cycle, daysAfterPeriod);
  const caption = late > 0 ? t('EXTENSION', { days: late }) : getCycleTitle(cycle, date);
  const isStart = extensionDays > 0 || isNearPeriod(cycle?.cycleEnd);
  return (
    <>
      <View aria-live="polite" style={styles.texts}>
        {day}
        <View style={[styles.lines, { height: (isNarrow ? 44 : 52) * textScale }]}>
          {caption ? (
            <Text numberOfLines={2} style={[styles.caption, isNarrow && styles.small]}>
              {caption}
            </Text>
          ) : null}
        </View>
      </View>
      <PeriodButton CTA={isStart ? 'start' : 'edit'} />
    </>
  );
}

const styles = StyleSheet.create({
  texts: { alignItems: 'center', marginBottom: 8 },
  // Room for two lines, so that nothing around them moves from day to day.
  lines: { justifyContent: 'center', marginTop: 4 },
  caption: {
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 16,
    lineHeight: 26,
    textAlign: 'center',
    ...BALANCED_TEXT,
  },
  empty: { alignItems: 'center', gap: 8 },
  small: { fontSize: 14, lineHeight: 22 },
});
