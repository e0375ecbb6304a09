import { StyleSheet, View, type ViewProps } from 'react-native';
import { useBottomRoom } from '../page/useBottomRoom';

/** Fills the room that the on-screen keyboard leaves. Its content keeps clear of the system's bar by itself. */
export const AboveKeyboard = ({ style, children }: ViewProps) => (
  <View style={[StyleSheet.absoluteFill, styles.room, style, { paddingBottom: useBottomRoom() }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ room: { pointerEvents: 'box-none' } });
