/*
 * Stacks its children in a group that screen readers announce with `name`; the caller chooses the
 * role that fits the options.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { role: 'radiogroup' | 'group'; name: string; children: ReactNode };

/** Options one beneath the other. */
export const Choices = ({ role, name, children }: Props) => (
  <View role={role} aria-label={name} style={styles.list}>
    {children}
  </View>
);

const styles = StyleSheet.create({ list: { gap: 12, marginTop: 24 } });
