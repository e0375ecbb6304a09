import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Keeps what she reads and writes out of session recordings, which only browsers know. */
export const HiddenFromSessionReplay = ({ children }: { children: ReactNode }) => (
  <View style={styles.column}>{children}</View>
);

const styles = StyleSheet.create({ column: { flex: 1, width: '100%' } });
