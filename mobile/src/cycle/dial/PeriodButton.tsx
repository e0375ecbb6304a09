import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { StyleSheet } from 'react-native';

type Props = { CTA: 'start' | 'edit' };

/** The way to her period days. */
export function PeriodButton({ CTA }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_BUTTON' });
  const isStartPeriod = CTA === 'start';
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

// A small dial has no room to spare.
const styles = StyleSheet.create({ button: { paddingHorizontal: 12 } });
