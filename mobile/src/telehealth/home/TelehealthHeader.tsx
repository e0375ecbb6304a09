import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo, useParams, useScreenName } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header, type HeaderProps } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { SearchInput } from '@mirvela/ui/src/inputs/SearchInput';
import { StyleSheet, View } from 'react-native';

type Props = Omit<HeaderProps, 'hasAvatar' | 'children'> & {
  /** Sets the search apart from what follows it. Only beside a back arrow. */
  hasDivider?: boolean;
};

/** The header of the clinic's screens, with the way to the search for doctors. */
export function TelehealthHeader({ hasBack = false, hasDivider = false, title, ...props }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.LAYOUT.HEADER' });
  const isInCategory = useScreenName() === PAGES.DOCTORS.COMPONENT;
  const { categoryId } = useParams('Doctors');

  function search() {
    Analytics.logEvent(AnalyticsEvents.TelehealthClickSearchHeader);
    pushTo(PAGES.DOCTOR_SEARCH.COMPONENT, isInCategory ? { categoryId } : {});
  }

  return (
    // What has no title yet keeps its room, so that the icons stay where they are.
    <Header {...props} hasBack={hasBack} hasAvatar title={title || (hasBack ? ' ' : undefined)}>
      {hasBack ? (
        <>
          <Icon name="Search" aria-label={t('PLACEHOLDER')} onPress={search} />
          {hasDivider && <Divider vertical style={styles.divider} />}
        </>
      ) : (
        <View style={styles.field}>
          <SearchInput size="small" placeholder={t('PLACEHOLDER')} onPressContainer={search} />
        </View>
      )}
    </Header>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, ...(isWeb ? { marginLeft: 30 } : { marginRight: 30 }) },
  divider: { marginVertical: 8 },
});
