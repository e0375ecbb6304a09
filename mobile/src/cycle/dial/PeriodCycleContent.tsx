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
import { getCycleTitle } from '../model/getCycleTitle';
import { getNthExtended, isNearPeriod } from '../model/ranges';
import { useHomepage } from '../useHomepage';
import { BALANCED_TEXT } from './balancedText';
import { PeriodButton } from './PeriodButton';

type Props = {
  /** Number of days after the expected end of the cycle, as of today. */
  extensionDays: number;
  /** The selected day as an offset: 0 is the first day of the period. */
  daysAfterPeriod: number;
};

/** Shows the date and the caption of the selected day inside the ring, with a button for logging the period. */
export function PeriodCycleContent({ extensionDays, daysAfterPeriod }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_CYCLE_CONTENT' });
  const isNarrow = useWindowDimensions().width <= 330;
  const textScale = useTextScale(useContext(MaxTextScale));
  const cycle = useHomepage().homepage?.lastCycle ?? undefined;
  const hasCycle = Boolean(cycle && Object.keys(cycle).length);
  const date = Date(cycle?.period?.start).add(daysAfterPeriod, 'day');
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

  const daysLate = getNthExtended(cycle, daysAfterPeriod);
  const caption = daysLate > 0 ? t('EXTENSION', { days: daysLate }) : getCycleTitle(cycle, date);
  const isPeriodDue = extensionDays > 0 || isNearPeriod(cycle?.cycleEnd);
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
