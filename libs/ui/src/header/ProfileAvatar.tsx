import { isWeb } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useUnreadNotifications } from '@mirvela/data/src/notifications/unread';
import { useIsSignedIn } from '@mirvela/data/src/store/isSignedIn';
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

/** The user's picture, which opens the profile. A badge shows the number of unread notifications and app updates. */
export function ProfileAvatar() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const isSignedIn = useIsSignedIn();
  const { data: profile } = useProfileQuery(isSignedIn, true);
  const { data: unread } = useUnreadNotifications(isSignedIn, true);
  // `false` sends no request: the phone apps have already requested this during startup, and the result is cached.
  const { data: appUpdate } = useVersionUpdateQuery(false);
  const unseenCount = (unread?.unreadNotificationsCount ?? 0) + (!isWeb && appUpdate?.url ? 1 : 0);

  return (
    <Press
      role="button"
      aria-label={unseenCount ? t('PROFILE_WITH_NEWS', { news: unseenCount }) : t('PROFILE')}
      onPress={openProfile}
      style={styles.avatar}
    >
      <Avatar size={40} source={profile?.avatar && resizeImage(profile.avatar, { width: 200 })} />
      {unseenCount > 0 && (
        <Badge
          isCircle
          size={14}
          text={unseenCount}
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
