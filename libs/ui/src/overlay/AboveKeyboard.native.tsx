import { StyleSheet, View, type ViewProps } from 'react-native';
import { useBottomBarPadding } from '../page/useBottomBarPadding';

/** Fills the part of the screen above the on-screen keyboard. The children add their own safe-area padding. */
export const AboveKeyboard = ({ style, children }: ViewProps) => (
  <View style={[StyleSheet.absoluteFill, styles.container, style, { paddingBottom: useBottomBarPadding() }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ container: { pointerEvents: 'box-none' } });
