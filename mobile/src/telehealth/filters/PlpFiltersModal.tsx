import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FilterBlocksContainer } from './FilterBlocksContainer';
import { usePlpFilterSortContext } from './SortFilterContext';
import type { SelectedFilters } from './selection';
import { useDraftValue } from './useDraftValue';

/**
 * A full-page modal with all filters of a list of doctors. The list only changes when the user presses one of the
 * buttons at the bottom. PLP means product list page, but this modal is only used for doctors.
 */
export function PlpFiltersModal({ maxContainerWidth = MAX_CONTAINER_WIDTH }: { maxContainerWidth?: number }) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.FILTERS_MODAL' });
  const { t: translateAccessibilityText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const styles = getStyles(useTheme().tokens);
  const { width } = useWindowDimensions();
  const {
    filters,
    selectedFilters,
    setSelectedFilters,
    isFilterModalOpen,
    setIsFilterModalOpen,
    setSelectedFilterForSearching: setSearchedFilterKey,
  } = usePlpFilterSortContext();
  const [unappliedFilters, setUnappliedFilters] = useDraftValue(selectedFilters, isFilterModalOpen);

  function close() {
    setIsFilterModalOpen(false);
    setSearchedFilterKey(null);
  }
  function applyAndClose(selection: SelectedFilters) {
    setSelectedFilters(selection);
    close();
  }

  return (
    <Modal
      visible={isFilterModalOpen}
      type="fullPage"
      deviceWidth={Math.min(maxContainerWidth, width)}
      aria-label={t('TITLE')}
      onDismiss={close}
      onBackButtonPress={close}
      header={
        <View style={styles.header}>
          <Icon name="Close" aria-label={translateAccessibilityText('CLOSE')} onPress={close} />
          <Text role="heading" style={styles.title}>
            {t('TITLE')}
          </Text>
        </View>
      }
      FloatingComponent={
        <>
          <BottomBar style={styles.footer}>
            <Button
              size="large"
              label={t('SHOW_DOCTORS')}
              style={styles.button}
              onPress={() => applyAndClose(unappliedFilters)}
            />
            <Button
              type="text"
              size="large"
              label={t('REMOVE_ALL_FILTERS')}
              style={styles.button}
              onPress={() => applyAndClose({})}
            />
          </BottomBar>
          <KeyboardSpacer />
        </>
      }
    >
      <FilterBlocksContainer
        filtersData={filters}
        value={unappliedFilters}
        onFiltersChange={setUnappliedFilters}
      />
    </Modal>
  );
}

const getStyles = themed(({ BACKGROUND, DIVIDER }) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      minHeight: 64,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      borderBottomWidth: 1,
      borderColor: DIVIDER,
      backgroundColor: BACKGROUND.WHITE,
    },
    title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
    footer: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      minHeight: 88,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      borderTopWidth: 1,
      borderColor: DIVIDER,
      backgroundColor: BACKGROUND.WHITE,
    },
    button: { flex: 1 },
  }),
);
