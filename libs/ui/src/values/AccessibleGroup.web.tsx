import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';
import type { AccessibleGroupProps } from './accessibleGroupProps';

/** A group that a screen reader hears as one text. */
export const AccessibleGroup = ({ label, style, children }: AccessibleGroupProps) => (
  <View style={style}>
    <Text style={styles.unseen}>{label}</Text>
    <View aria-hidden style={styles.flat}>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', clipPath: 'inset(50%)' } as object,
  flat: { display: 'contents' },
});
