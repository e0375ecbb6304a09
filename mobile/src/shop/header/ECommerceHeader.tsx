/*
 * Lays out the top bar of the shop's screens and keeps one piece of state: whether the product
 * search modal is visible. The search control has two forms, an icon when `hasBack` is set and an
 * input field otherwise. Both call the same handler, which logs the click and then shows the
 * modal. Dismissing the modal sets the state back to false.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header, type HeaderProps } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { SearchInput } from '@mirvela/ui/src/inputs/SearchInput';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductSearchModal } from '../search/ProductSearchModal';
import { BasketButton } from './BasketButton';

/**
 * Callers can't pass `hasAvatar` or `children`, because the component sets both itself.
 */
type Props = Omit<HeaderProps, 'hasAvatar' | 'children'>;

/**
 * The header of the shop's screens, with buttons for the search, the categories and the basket. Every screen with
 * product cards must show this header: its `BasketButton` loads the basket, and the cards only read the cached basket.
 */
export function ECommerceHeader({ hasBack = false, ...props }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.LAYOUT.HEADER' });
  const [isSearchModalVisible, setSearchModalVisible] = useState(false);

  function openSearch() {
    Analytics.logEvent(AnalyticsEvents.ECommerceClickSearchHeader);
    setSearchModalVisible(true);
  }

  // `hasBack` is taken out of the props for its default and for the choice below, so it has to be
  // passed on explicitly after the spread.
  return (
    <Header {...props} hasBack={hasBack} hasAvatar>
      {hasBack ? (
        <>
          <Icon name="Search" aria-label={t('PLACEHOLDER')} onPress={openSearch} />
          <Divider vertical style={styles.divider} />
        </>
      ) : (
        <View style={styles.searchInput}>
          <SearchInput size="small" placeholder={t('PLACEHOLDER')} onPressContainer={openSearch} />
        </View>
      )}
      <Icon
        name="Category"
        aria-label={t('SPOKEN.CATEGORIES')}
        onPress={() => goTo(PAGES.PRODUCT_CATEGORIES.COMPONENT)}
      />
      <Divider vertical style={styles.divider} />
      <BasketButton />
      <ProductSearchModal visible={isSearchModalVisible} onDismiss={() => setSearchModalVisible(false)} />
    </Header>
  );
}

/**
 * `flex: 1` lets the search field take the width that the icons leave over.
 */
const styles = StyleSheet.create({
  searchInput: { flex: 1 },
  divider: { marginVertical: 8 },
});
