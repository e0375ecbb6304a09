import { View } from 'react-native';
import type { AccessibleGroupProps } from './accessibleGroupProps';

/** A group that a screen reader hears as one text. */
export const AccessibleGroup = ({ label, style, children }: AccessibleGroupProps) => (
  <View accessible aria-label={label} style={style}>
    {children}
  </View>
);
