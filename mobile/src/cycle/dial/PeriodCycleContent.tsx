import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useContext } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { getCycleTitle } from '../model/getCycleTitle';
import { getNthExtended as getDaysLate, isNearPeriod } from '../model/ranges';
import { useCycleOverview } from '../useCycleOverview';
import { BALANCED_TEXT } from './balancedText';
import { PeriodButton } from './PeriodButton';

type Props = {
  /** How many days late the next period is today. */
  extensionDays: number;
  /** Number of days from the first day of the period to the selected day. */
  daysAfterPeriod: number;
};

/** Shows the date and the caption of the selected day inside the ring, with a button for logging the period. */
export function PeriodCycleContent({
  extensionDays: daysLateToday,
  daysAfterPeriod: daysSincePeriodStart,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT' });
  const isNarrow = useWindowDimensions().width <= 330;
  const textScale = useTextScale(useContext(MaxTextScaleContext));
  const cycle = useCycleOverview().cycleOverview?.lastCycle ?? undefined;
  const hasCycle = Boolean(cycle && Object.keys(cycle).length);
  const date = Date(cycle?.period?.start).add(daysSincePeriodStart, 'day');
  const dateText = (
    <Text style={{ color: tokens.TEXT.REGULAR }}>{date.toFormat(DateFormat.WeekDayAndDate)}</Text>
  );
  if (!hasCycle)
    return (
      <View style={styles.empty}>
        {dateText}
        <EmptyState size="small" />
      </View>
    );

  const daysLate = getDaysLate(cycle, daysSincePeriodStart);
  const caption = daysLate > 0 ? t('EXTENSION', { days: daysLate }) : getCycleTitle(cycle, date);
  const isPeriodDue = daysLateToday > 0 || isNearPeriod(cycle?.cycleEnd);
  return (
    <>
      <View aria-live="polite" style={styles.textBox}>
        {dateText}
        <View style={[styles.captionBox, { height: (isNarrow ? 44 : 52) * textScale }]}>
          {caption ? (
            <Text numberOfLines={2} style={[styles.caption, isNarrow && styles.smallCaption]}>
              {caption}
            </Text>
          ) : null}
        </View>
      </View>
      <PeriodButton CTA={isPeriodDue ? 'start' : 'edit'} />
    </>
  );
}

const styles = StyleSheet.create({
  textBox: { alignItems: 'center', marginBottom: 8 },
  // The box is always as high as two lines of text, so that the button doesn't move when the caption changes.
  captionBox: { justifyContent: 'center', marginTop: 4 },
  caption: {
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 16,
    lineHeight: 26,
    textAlign: 'center',
    ...BALANCED_TEXT,
  },
  empty: { alignItems: 'center', gap: 8 },
  smallCaption: { fontSize: 14, lineHeight: 22 },
});
