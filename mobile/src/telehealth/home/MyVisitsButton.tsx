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

/** A button that opens the user's visits. While there are unread messages, its badge shows `unreadLabel`. */
export function MyVisitsButton({ unreadLabel }: { unreadLabel: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_RESERVATIONS' });
  const { unreadMessages: unreadCount = 0 } = useMattermostMentionCounts();
  const hasUnreadMessages = unreadCount > 0;
  const title = t('TITLE');
  return (
    <Press
      role="button"
      aria-label={hasUnreadMessages ? `${title}، ${unreadLabel}` : title}
      onPress={openVisits}
      style={hasUnreadMessages && styles.spaceForBadge}
    >
      <Icon name="Comment" />
      {hasUnreadMessages && <Badge text={unreadLabel} size={16} containerStyle={styles.badge} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  // The badge is wider than the icon. Without this margin, it would cover the user's profile picture.
  spaceForBadge: { marginRight: 25 },
  badge: { position: 'absolute', top: -8, left: 12 },
});
