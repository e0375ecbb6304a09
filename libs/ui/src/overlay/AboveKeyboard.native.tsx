import { KeyboardAvoidingView, StyleSheet, type ViewProps } from 'react-native';

/** Fills the room that the on-screen keyboard leaves. */
export const AboveKeyboard = ({ style, children }: ViewProps) => (
  <KeyboardAvoidingView behavior="padding" style={[StyleSheet.absoluteFill, styles.room, style]}>
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ room: { pointerEvents: 'box-none' } });
