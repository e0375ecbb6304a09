import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Only arranges its children, because sessions are only recorded in browsers. There, this hides them from recordings. */
export const HiddenFromSessionReplay = ({ children }: { children: ReactNode }) => (
  <View style={styles.container}>{children}</View>
);

const styles = StyleSheet.create({ container: { flex: 1, width: '100%' } });
