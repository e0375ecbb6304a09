/*
 * Puts the search field in a header that has no back button, banner or shadow, so the field's own
 * cancel control is what closes the search here.
 */
import { Header } from '@mirvela/ui/src/header/Header';
import { CancelMode, SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

type Props = {
  /**
   * An ordinary prop, so the spread hands it to `SearchInput`, and the parent can control the
   * field through it.
   */
  ref?: Ref<SearchInputHandle>;
  placeholder: string;
  onSearch: (text: string) => void;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  onDismiss: () => void;
};

export const SearchHeader = ({ onDismiss, ...inputProps }: Props) => (
  <Header hasBack={false} hasBanner={false} shadow={false}>
    <SearchInput
      {...inputProps}
      size="small"
      cancelMode={CancelMode.Always}
      onCancel={onDismiss}
      containerStyle={styles.searchInput}
    />
  </Header>
);

const styles = StyleSheet.create({ searchInput: { flex: 1 } });
