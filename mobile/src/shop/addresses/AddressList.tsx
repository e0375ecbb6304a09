/*
 * Lays out an add button above one of three things: the loading indicator if there is one, else
 * the address cards, else the empty text. It fetches nothing, and its parents decide what a card
 * looks like and what adding does.
 */
import type { ShopAddress } from '@mirvela/data/src/shop/addresses';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  addresses: ShopAddress[];
  addButtonLabel: string;
  onAdd: () => void;
  emptyText: string;
  /**
   * The results are rendered as an array, so each returned element needs its own `key`.
   */
  renderItem: (address: ShopAddress) => ReactNode;
  /** While this is set, it replaces the address cards. */
  loadingIndicator?: ReactNode;
};

export function AddressList({
  addresses,
  addButtonLabel,
  onAdd,
  emptyText,
  renderItem,
  loadingIndicator,
}: Props) {
  const { tokens } = useTheme();
  return (
    <View style={styles.column}>
      <Button
        fullWidth
        type="outlined"
        label={addButtonLabel}
        rightIcon={{ name: 'PinAdd', size: 24, noFill: true, color: tokens.PRIMARY.REGULAR }}
        onPress={onAdd}
      />
      <Divider />
      {loadingIndicator || (addresses.length ? addresses.map(renderItem) : <EmptyState text={emptyText} />)}
    </View>
  );
}

const styles = StyleSheet.create({ column: { flexGrow: 1, gap: 16, paddingVertical: 16 } });
