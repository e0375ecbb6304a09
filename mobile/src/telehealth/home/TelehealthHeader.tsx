import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo, type ScreenParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header, type HeaderProps } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { SearchInput } from '@mirvela/ui/src/inputs/SearchInput';
import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = Omit<HeaderProps, 'hasAvatar' | 'children'> & {
  /** Shows a line after the search icon. Only works together with `hasBack`: otherwise there is no search icon. */
  hasDivider?: boolean;
};

/** The header of the clinic's screens. Its doctor search is an icon if there is a back arrow, otherwise a field. */
export function TelehealthHeader({ hasBack = false, hasDivider = false, title, ...props }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.LAYOUT.HEADER' });
  // Other programs may show this header outside a screen. `useParams` would throw an error there.
  const route = useContext(NavigationRouteContext);

  function openSearch() {
    Analytics.logEvent(AnalyticsEvents.TelehealthClickSearchHeader);
    const { categoryId } = (route?.params ?? {}) as Partial<ScreenParams<'Doctors'>>;
    pushTo(PAGES.DOCTOR_SEARCH.COMPONENT, route?.name === PAGES.DOCTORS.COMPONENT ? { categoryId } : {});
  }

  return (
    // While the title is loading, a space takes its place. Otherwise the icons would move when the title appears.
    <Header {...props} hasBack={hasBack} hasAvatar title={title || (hasBack ? ' ' : undefined)}>
      {hasBack ? (
        <>
          <Icon name="Search" aria-label={t('PLACEHOLDER')} onPress={openSearch} />
          {hasDivider && <Divider vertical style={styles.divider} />}
        </>
      ) : (
        <View style={styles.searchField}>
          <SearchInput size="small" placeholder={t('PLACEHOLDER')} onPressContainer={openSearch} />
        </View>
      )}
    </Header>
  );
}

const styles = StyleSheet.create({
  searchField: { flex: 1, ...(isWeb ? { marginLeft: 30 } : { marginRight: 30 }) },
  divider: { marginVertical: 8 },
});
