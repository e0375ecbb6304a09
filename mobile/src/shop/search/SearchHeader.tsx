import { Header } from '@mirvela/ui/src/header/Header';
import { CancelMode, SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import type { Ref } from 'react';
import { StyleSheet } from 'react-native';

type Props = {
  ref?: Ref<SearchInputHandle>;
  placeholder: string;
  onSearch: (text: string) => void;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  onDismiss: () => void;
};

/** The field, with the way out beside it. */
export const SearchHeader = ({ onDismiss, ...field }: Props) => (
  <Header hasBack={false} hasBanner={false} shadow={false}>
    <SearchInput
      {...field}
      size="small"
      cancelMode={CancelMode.Always}
      onCancel={onDismiss}
      containerStyle={styles.field}
    />
  </Header>
);

const styles = StyleSheet.create({ field: { flex: 1 } });
