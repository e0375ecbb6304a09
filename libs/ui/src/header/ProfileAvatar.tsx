import { isWeb } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useUnreadNotifications } from '@mirvela/data/src/notifications/unread';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { useVersionUpdateQuery } from '@mirvela/data/src/version/version';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { StyleSheet } from 'react-native';
import { Badge } from '../basics/Badge';
import { Press } from '../basics/Press';
import { resizeImage } from '../media/resizeImage';
import { useTheme } from '../theme/useTheme';
import { Avatar } from '../values/Avatar';

function openProfile() {
  Analytics.logEvent(AnalyticsEvents.ProfileClick);
  goTo(PAGES.PROFILE.COMPONENT);
}

/** The user's picture, the way to her profile, with the number of things that wait for her there. */
export function ProfileAvatar() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const isSignedIn = Boolean(useAppSelector(authSelector).access);
  const { data: profile } = useProfileQuery(isSignedIn, true);
  const { data: unread } = useUnreadNotifications(isSignedIn, true);
  // The start asks for it on phones. Here only its answer counts.
  const { data: update } = useVersionUpdateQuery(false);
  const news = (unread?.unreadNotificationsCount ?? 0) + (!isWeb && update?.url ? 1 : 0);

  return (
    <Press
      role="button"
      aria-label={news ? t('PROFILE_WITH_NEWS', { news }) : t('PROFILE')}
      onPress={openProfile}
      style={styles.avatar}
    >
      <Avatar size={40} source={profile?.avatar && resizeImage(profile.avatar, { width: 200 })} />
      {news > 0 && (
        <Badge
          isCircle
          size={14}
          text={news}
          borderColor={tokens.BACKGROUND.WHITE}
          style={styles.border}
          containerStyle={styles.badge}
        />
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  avatar: { width: 40, height: 40, borderRadius: 20 },
  badge: { position: 'absolute', bottom: 22, left: 30 },
  border: { borderWidth: 1 },
});
