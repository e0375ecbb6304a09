import { isWeb } from '@mirvela/core';
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import { useUnreadNotifications } from '@mirvela/data/src/notifications/unread';
import { useVersionUpdateQuery } from '@mirvela/data/src/version/version';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header } from '@mirvela/ui/src/header/Header';
import { fetchIcons } from '@mirvela/ui/src/icons/loading';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { Page } from '@mirvela/ui/src/page/Page';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSignOut } from '../../common/session';
import { ConfirmModal } from '../modals/ConfirmModal';
import { CycleSummary } from './CycleSummary';
import { type Destination, HELP_LINKS, PERSONAL_LINKS, PURCHASE_LINKS } from './destinations';
import { NavigationRow } from './NavigationRow';
import { PregnancyCard } from './PregnancyCard';
import { getThemeOption, ThemeSheet } from './ThemeSheet';
import { UpdateNotice } from './UpdateNotice';
import { UserCard } from './UserCard';
import { VersionBlock } from './VersionBlock';

// They come with the page, and not after its first drawing.
const destinations: Destination[] = [...PERSONAL_LINKS, ...PURCHASE_LINKS, ...HELP_LINKS];
fetchIcons(['Notifications', 'Capsule2', 'Logout', ...destinations.map(({ icon }) => icon)]);

/** Her account: who she is, what her predictions start from, and the way to all that is hers. */
export function Profile() {
  const { tokens, preference } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  const { featureStates } = useFeatureFlag();
  const isFlagged = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const { data: profile } = useProfileQuery(!isFlagged(FeatureFlagType.HideProfile));
  const { data: home } = useHomeQuery();
  const { data: unread } = useUnreadNotifications(true, true);
  // The start asks for it on phones. Here only its answer counts.
  const { data: update } = useVersionUpdateQuery(false);
  const themeSheet = useRef<BottomSheetHandle>(null);
  const [isLeaving, setLeaving] = useState(false);
  const { signOut, isSigningOut } = useSignOut();
  const theme = getThemeOption(preference);

  const isShown = (row: Destination) => !('hiddenBy' in row && isFlagged(row.hiddenBy));
  const rowOf = ({ name, icon, open }: Destination) => (
    <NavigationRow key={name} name={t(name)} icon={icon} onPress={open} />
  );
  const purchases = PURCHASE_LINKS.filter(isShown);

  return (
    <Page
      isScrollable
      header={<Header title={t('TITLE')} />}
      isUnderConstruction={isFlagged(FeatureFlagType.ProfileUnderConstruction)}
      style={styles.page}
    >
      {!isWeb && update?.url ? <UpdateNotice url={update.url} releaseNote={update.releaseNote} /> : null}
      <View style={styles.card}>
        <UserCard profile={profile} />
        {home?.homepage.pregnant ? (
          <PregnancyCard />
        ) : (
          <>
            <Divider style={styles.divider} />
            <CycleSummary answers={profile?.onboardingQuestions} />
          </>
        )}
        <Divider style={styles.divider} />
        {PERSONAL_LINKS.filter(isShown).map(rowOf)}
      </View>
      <View style={styles.card}>
        {purchases.map(rowOf)}
        {purchases.length > 0 && <Divider style={styles.divider} />}
        <NavigationRow
          name={t('NOTIFICATIONS')}
          icon="Notifications"
          badgeNumber={unread?.unreadNotificationsCount}
          onPress={() => goTo(PAGES.NOTIFICATIONS.COMPONENT)}
        />
        <NavigationRow
          name={t('REMINDERS')}
          icon="Capsule2"
          onPress={() => goTo(PAGES.REMINDERS.COMPONENT)}
        />
        <NavigationRow
          name={t('THEME.TITLE')}
          icon={theme.icon}
          value={t(`THEME.${theme.label}`)}
          onPress={() => themeSheet.current?.present()}
        />
        <Divider style={styles.divider} />
        {HELP_LINKS.map(rowOf)}
        <Divider style={styles.divider} />
        <NavigationRow name={t('EXIT')} icon="Logout" hasArrow={false} onPress={() => setLeaving(true)} />
      </View>
      <VersionBlock />
      <ThemeSheet ref={themeSheet} />
      <ConfirmModal
        title={t('LOGOUT')}
        visible={isLeaving}
        loading={isSigningOut}
        onConfirm={signOut}
        onDismiss={() => setLeaving(false)}
      />
    </Page>
  );
}

const stylesOf = themed(({ BACKGROUND, BORDER }) =>
  StyleSheet.create({
    page: { gap: 16, paddingTop: 16, paddingBottom: 32 },
    card: {
      overflow: 'hidden',
      borderWidth: 1,
      borderRadius: 16,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.SURFACE,
    },
    divider: { marginHorizontal: 16 },
  }),
);
