import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Hides nothing on phones, because only the web app records sessions. */
export const HiddenFromSessionReplay = ({ children }: { children: ReactNode }) => (
  <View style={styles.container}>{children}</View>
);

const styles = StyleSheet.create({ container: { flex: 1, width: '100%' } });
