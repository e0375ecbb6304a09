/*
 * Displays the options of one filter as a searchable list of checkboxes. The search text is local
 * state and determines which options are loaded, while the selection belongs to the parent.
 * Ticking an option sends the parent a new selection, which comes back as `value` and updates the
 * checkboxes.
 */
import { useFilterSortSearch } from '@mirvela/data/src/telehealth/filterOptions';
import type { FilterDescriptor } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { CheckBox } from '@mirvela/ui/src/choice/CheckBox';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { CancelMode, SearchInput } from '@mirvela/ui/src/inputs/SearchInput';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isValueSelected, toggleValue } from './selection';

type Props = {
  filter: FilterDescriptor;
  /**
   * The filter's current selection. Its type is open, so it is read and changed through the
   * helpers from `selection` only.
   */
  value: unknown;
  /**
   * Receives the complete new list of selected values, not just the option that was toggled.
   */
  onChange: (value: unknown[]) => void;
  /**
   * The parent then shows the blocks again and this component unmounts. The search text is lost,
   * so the next search starts empty.
   */
  onBack: () => void;
};

/** Lets the user search the options of one filter. Used for filters with too many options to show them as buttons. */
export function FilterBlocksSearchModel({ filter, value, onChange, onBack }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.FILTERS_MODAL' });
  // The back icon has no visible text, so its spoken label comes from a separate group of
  // translations.
  const { t: translateAccessibilityText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  // A new search changes the visible options but not `value`. Options that were ticked earlier
  // stay selected even if they are no longer in the results.
  const [searchText, setSearchText] = useState('');
  const options = useFilterSortSearch(searchText, filter.fetchUrl ?? '');

  // An option is added or removed as text, so an option with the value 7 is toggled as "7".
  return (
    <View style={styles.page}>
      <View style={styles.header}>
        <Icon name="ArrowForward" aria-label={translateAccessibilityText('BACK')} onPress={onBack} />
        <Text role="heading" aria-level={2} style={styles.title}>
          {filter.label}
        </Text>
      </View>
      <SearchInput
        placeholder={filter.metaData?.searchPlaceholder || t('SEARCH_PLACEHOLDER')}
        cancelMode={CancelMode.Never}
        containerStyle={styles.field}
        onSearch={setSearchText}
      />
      <PagedList
        query={options}
        emptyState={
          <Text style={[styles.emptyText, { color: tokens.TEXT.REGULAR }]}>{t('SEARCH_NOT_FOUND')}</Text>
        }
        keyExtractor={({ value: option }) => String(option)}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <CheckBox
            item={item}
            selected={isValueSelected(value, item.value)}
            style={styles.option}
            onSelect={() => onChange(toggleValue(value, String(item.value)))}
          />
        )}
        style={styles.options}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: PAGE.PADDING.VERTICAL },
  header: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD },
  field: { marginTop: 20, marginHorizontal: PAGE.PADDING.HORIZONTAL },
  options: { flex: 1, marginTop: 8 },
  option: { marginHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 10 },
  emptyText: { fontFamily: FONTS.PERSIAN.LIGHT, fontSize: 12 },
});
