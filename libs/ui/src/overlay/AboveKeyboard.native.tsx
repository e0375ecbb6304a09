import { StyleSheet, View, type ViewProps } from 'react-native';
import { useBottomInset } from '../page/useBottomInset';

/** Fills the room that the on-screen keyboard leaves. Its content keeps clear of the system's bar by itself. */
export const AboveKeyboard = ({ style, children }: ViewProps) => (
  <View style={[StyleSheet.absoluteFill, styles.room, style, { paddingBottom: useBottomInset() }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ room: { pointerEvents: 'box-none' } });
