import { View } from 'react-native';
import type { AccessibleGroupProps } from './accessibleGroupProps';

/** Screen readers read `label` once, instead of each text inside the group. */
export const AccessibleGroup = ({ label, style, children }: AccessibleGroupProps) => (
  <View accessible aria-label={label} style={style}>
    {children}
  </View>
);
