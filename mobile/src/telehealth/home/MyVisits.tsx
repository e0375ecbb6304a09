import { useMattermostMentionCounts } from '@mirvela/chat/src/channels/channels';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { StyleSheet } from 'react-native';

function openVisits() {
  Analytics.logEvent(AnalyticsEvents.TelehealthPatientMyVisitClick);
  goTo(PAGES.MY_RESERVATIONS.COMPONENT);
}

/** The way to her visits. `news` is what its badge says while a doctor's answer waits to be read. */
export function MyVisits({ unreadLabel }: { unreadLabel: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_RESERVATIONS' });
  const { unreadMessages = 0 } = useMattermostMentionCounts();
  const hasNews = unreadMessages > 0;
  const title = t('TITLE');
  return (
    <Press
      role="button"
      aria-label={hasNews ? `${title}، ${unreadLabel}` : title}
      onPress={openVisits}
      style={hasNews && styles.wide}
    >
      <Icon name="Comment" />
      {hasNews && <Badge text={unreadLabel} size={16} containerStyle={styles.badge} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  // The badge is wider than the icon, and would lie over her picture.
  wide: { marginRight: 25 },
  badge: { position: 'absolute', top: -8, left: 12 },
});
