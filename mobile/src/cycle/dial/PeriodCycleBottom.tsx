/*
 * Fills the space below the dial in one of two ways. With a cycle, it turns the selected day into
 * a calendar date and passes that to the symptoms button, below the legend. Without one, it
 * renders a prompt whose button leads to onboarding.
 */
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { BALANCED_TEXT } from './balancedText';
import { Legend } from './Legend';
import { SymptomsButton } from './SymptomsButton';

/**
 * `daysAfterPeriod` is an offset and starts at 0, unlike the cycle days on the dial, which start
 * at 1.
 */
type Props = {
  /** Number of days from the first day of the period to the selected day. */
  daysAfterPeriod: number;
  /**
   * Can be left out together with `noCycle`, because the prompt is returned before any date is
   * computed.
   */
  periodStart?: string;
  noCycle?: boolean;
  /** Whether the next period is late. */
  extended: boolean;
};

/** Shows the legend and the symptoms of the selected day. Without a cycle, it asks the user to enter one. */
export function PeriodCycleBottom({
  daysAfterPeriod: daysSincePeriodStart,
  periodStart,
  noCycle = false,
  extended: isPeriodLate,
}: Props) {
  // Returning early is possible because this component calls no hooks itself. The prompt is a
  // component of its own and calls the ones it needs.
  if (noCycle) return <EnterCyclePrompt />;
  // `Date` is the project's own function here, not the global one. A period that starts on 1 March
  // with an offset of 4 gives 5 March, the fifth day of the cycle.
  const selectedDayKey = Date(periodStart).add(daysSincePeriodStart, 'day').toFormat(DateFormat.API, true);
  return (
    <View style={styles.column}>
      <Legend cycleExtended={isPeriodLate} />
      <View style={styles.padded}>
        <SymptomsButton currentDay={selectedDayKey} />
      </View>
    </View>
  );
}

function EnterCyclePrompt() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_CYCLE_Bottom' });
  return (
    <View style={[styles.column, styles.padded]}>
      <Text style={[styles.promptText, { color: tokens.TEXT.REGULAR }]}>{t('ENTER_INFO')}</Text>
      <Button
        label={t('ENTER_INFO_BUTTON')}
        style={styles.button}
        onPress={() => {
          Analytics.logEvent(AnalyticsEvents.StartFromHome);
          goTo(PAGES.ONBOARDING.COMPONENT, { isFirst: false });
        }}
      />
    </View>
  );
}

/**
 * `padded` is separate from `column`, so that the legend can use the full width while the symptoms
 * button keeps the page's margins.
 */
const styles = StyleSheet.create({
  column: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 16,
    marginTop: 24,
  },
  padded: { alignSelf: 'stretch', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  promptText: { fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center', lineHeight: 24, ...BALANCED_TEXT },
  button: { maxWidth: 135 },
});
