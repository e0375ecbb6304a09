import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { StyleSheet } from 'react-native';

type Props = { CTA: 'start' | 'edit' };

/** Opens the period editor. "start" invites the user to log a new period, "edit" to correct the logged days. */
export function PeriodButton({ CTA: action }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_BUTTON' });
  const isStartPeriod = action === 'start';
  return (
    <Button
      type="outlined"
      label={t(isStartPeriod ? 'START_PERIOD' : 'EDIT_PERIOD')}
      rightIcon={{ name: 'EarlyPeriod', size: 18 }}
      style={styles.button}
      onPress={() => {
        Analytics.logEvent(AnalyticsEvents.StartPeriodClick);
        goTo(PAGES.EDIT_CALENDAR.COMPONENT, { isStartPeriod });
      }}
    />
  );
}

// The default padding is too wide for the ring of a small dial.
const styles = StyleSheet.create({ button: { paddingHorizontal: 12 } });
