import { ExperimentKeys, useExperiment } from '@mirvela/data/src/account/experiments';
import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { View } from 'react-native';

export function HomeHeader() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  const home = useCycleData();
  const { lastCycle, pregnant } = home?.homepage ?? {};
  const hasCalendar = Object.keys(lastCycle ?? {}).length > 0 || pregnant;
  const hasAssistant = useExperiment(ExperimentKeys.ASSIST_SCREEN).data?.type === 'a';
  return (
    <Header
      hasBack={false}
      hasAvatar
      rightActions={[<View key="start" />]}
      leftActions={[
        hasCalendar && (
          <Icon
            key="calendar"
            name="Calendar"
            aria-label={t('CALENDAR')}
            onPress={() => {
              Analytics.logEvent(AnalyticsEvents.CalendarHpClick);
              goTo(PAGES.CALENDAR.COMPONENT);
            }}
          />
        ),
        hasAssistant && (
          <Icon
            key="assistant"
            name="VimoStatic"
            size={28}
            aria-label={t('ASSIST')}
            onPress={() => {
              Analytics.logEvent(AnalyticsEvents.AssistClick);
              goTo(PAGES.ASSIST.COMPONENT);
            }}
          />
        ),
      ]}
    />
  );
}
