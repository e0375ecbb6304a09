/*
 * Stacks a question's choices with equal gaps and names the group for screen readers through
 * `label`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { role: 'radiogroup' | 'group'; label: string; children: ReactNode };

export const ChoiceList = ({ role, label, children }: Props) => (
  <View role={role} aria-label={label} style={styles.list}>
    {children}
  </View>
);

const styles = StyleSheet.create({ list: { gap: 12, marginTop: 24 } });
