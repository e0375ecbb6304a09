import { StyleSheet, View } from 'react-native';
import { Text } from '../theme/Text';
import type { AccessibleGroupProps } from './accessibleGroupProps';

/** Screen readers read the hidden `label` once, instead of each text inside the group. */
export const AccessibleGroup = ({ label, style, children }: AccessibleGroupProps) => (
  <View style={style}>
    <Text style={styles.visuallyHidden}>{label}</Text>
    <View aria-hidden style={styles.displayContents}>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  visuallyHidden: {
    position: 'absolute',
    width: 1,
    height: 1,
    overflow: 'hidden',
    clipPath: 'inset(50%)',
  } as object,
  displayContents: { display: 'contents' },
});
