import { StyleSheet, View, type ViewProps } from 'react-native';
import { useKeyboardOrSafeAreaHeight } from '../page/useKeyboardOrSafeAreaHeight';

/** Fills the part of the screen above the on-screen keyboard. The children add their own safe-area padding. */
export const AboveKeyboard = ({ style, children }: ViewProps) => (
  <View
    style={[
      StyleSheet.absoluteFill,
      styles.container,
      style,
      { paddingBottom: useKeyboardOrSafeAreaHeight() },
    ]}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ container: { pointerEvents: 'box-none' } });
