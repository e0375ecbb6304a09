/*
 * Puts the profile screen together from feature flags and the profile, home, unread and version
 * queries. The flags are read first, since they influence the profile query, the visible links and
 * the state of the page. Query results go down to the cards as props and can be undefined until
 * they have loaded. Two overlays are placed at the end of the page: the theme sheet is opened
 * through a ref, the sign-out dialog through state.
 */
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
import { preloadIcons } from '@mirvela/ui/src/icons/iconLoading';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { Page } from '@mirvela/ui/src/page/Page';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSignOut } from '../../common/session';
import { ConfirmModal } from '../modals/ConfirmModal';
import { CycleLengthsCard } from './CycleLengthsCard';
import { NavigationRow } from './NavigationRow';
import { PregnancyCard } from './PregnancyCard';
import { HELP_LINKS, PERSONAL_LINKS, type ProfileLink, PURCHASE_LINKS } from './profileLinks';
import { getThemeOption, ThemeSheet } from './ThemeSheet';
import { UpdateNotice } from './UpdateNotice';
import { UserCard } from './UserCard';
import { VersionBlock } from './VersionBlock';

// Start loading the icons as soon as this file is loaded. Otherwise they would only appear after the first render.
const allLinks: ProfileLink[] = [...PERSONAL_LINKS, ...PURCHASE_LINKS, ...HELP_LINKS];
// The three literal names belong to rows written out in `Profile`. Icons of links come from the
// arrays, so a new link needs no change here.
preloadIcons(['Notifications', 'Capsule2', 'Logout', ...allLinks.map(({ icon }) => icon)]);

export function Profile() {
  const { tokens, preference: themePreference } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  const { featureStates } = useFeatureFlag();
  // A flag without an entry in `featureStates` counts as off, because `undefined` doesn't equal
  // `Flagged`.
  const isFlagOn = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const { data: profile } = useProfileQuery(!isFlagOn(FeatureFlagType.HideProfile));
  // Until this has loaded, `pregnant` reads as undefined and the cycle lengths are shown. Only
  // `home` is optional in that check, so loaded data must contain `homepage`.
  const { data: home } = useHomeQuery();
  const { data: unreadCounts } = useUnreadNotifications(true, true);
  // `false` prevents a request: on phones, the app has already checked for a new version when it started.
  const { data: versionUpdate } = useVersionUpdateQuery(false);
  const themeSheetRef = useRef<BottomSheetHandle>(null);
  // Confirming doesn't reset this: `signOut` runs while the dialog stays open and shows
  // `isSigningOut` as its loading state. Here, only dismissing sets it back to false.
  const [isSignOutModalOpen, setSignOutModalOpen] = useState(false);
  const { signOut, isSigningOut } = useSignOut();
  // The sheet uses the same function, so the icon and value in the row match the option that is
  // checked there.
  const themeOption = getThemeOption(themePreference);

  // Not all links have `hiddenByFlag`, so `in` must come first, also for the type check. A link
  // without it is always visible; one with it disappears while its flag is on.
  const isVisible = (link: ProfileLink) => !('hiddenByFlag' in link && isFlagOn(link.hiddenByFlag));
  // `titleKey` is also the React key, so it must be unique within each list of links.
  const renderRow = ({ titleKey, icon, open }: ProfileLink) => (
    <NavigationRow key={titleKey} name={t(titleKey)} icon={icon} onPress={open} />
  );
  // Kept in a variable because its length also decides about the divider: if flags hide all
  // purchase links, the card starts directly with the notifications row.
  const visiblePurchaseLinks = PURCHASE_LINKS.filter(isVisible);

  // The update notice needs a non-empty URL and never appears in browsers. The ternary matters:
  // with `&&`, an empty URL would itself be rendered, and React Native doesn't allow strings
  // outside a text element.
  return (
    <Page
      isScrollable
      header={<Header title={t('TITLE')} />}
      isUnderConstruction={isFlagOn(FeatureFlagType.ProfileUnderConstruction)}
      style={styles.page}
    >
      {!isWeb && versionUpdate?.url ? (
        <UpdateNotice updateUrl={versionUpdate.url} releaseNote={versionUpdate.releaseNote} />
      ) : null}
      <View style={styles.card}>
        <UserCard profile={profile} />
        {home?.homepage.pregnant ? (
          <PregnancyCard />
        ) : (
          <>
            <Divider style={styles.divider} />
            <CycleLengthsCard answers={profile?.onboardingQuestions} />
          </>
        )}
        <Divider style={styles.divider} />
        {PERSONAL_LINKS.filter(isVisible).map(renderRow)}
      </View>
      <View style={styles.card}>
        {visiblePurchaseLinks.map(renderRow)}
        {visiblePurchaseLinks.length > 0 && <Divider style={styles.divider} />}
        <NavigationRow
          name={t('NOTIFICATIONS')}
          icon="Notifications"
          badgeNumber={unreadCounts?.unreadNotificationsCount}
          onPress={() => goTo(PAGES.NOTIFICATIONS.COMPONENT)}
        />
        <NavigationRow
          name={t('REMINDERS')}
          icon="Capsule2"
          onPress={() => goTo(PAGES.REMINDERS.COMPONENT)}
        />
        <NavigationRow
          name={t('THEME.TITLE')}
          icon={themeOption.icon}
          value={t(`THEME.${themeOption.labelKey}`)}
          onPress={() => themeSheetRef.current?.present()}
        />
        <Divider style={styles.divider} />
        {HELP_LINKS.map(renderRow)}
        <Divider style={styles.divider} />
        <NavigationRow
          name={t('EXIT')}
          icon="Logout"
          hasArrow={false}
          onPress={() => setSignOutModalOpen(true)}
        />
      </View>
      <VersionBlock />
      <ThemeSheet ref={themeSheetRef} />
      <ConfirmModal
        title={t('LOGOUT')}
        visible={isSignOutModalOpen}
        loading={isSigningOut}
        onConfirm={signOut}
        onDismiss={() => setSignOutModalOpen(false)}
      />
    </Page>
  );
}

/**
 * `overflow: 'hidden'` clips the rows to the rounded corners. Otherwise the background of a
 * pressed first or last row would stick out.
 */
const getStyles = themed(({ BACKGROUND, BORDER }) =>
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
