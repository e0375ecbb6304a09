import { isWeb } from '@mirvela/core';
import type { ReactNode } from 'react';
import { type PressableProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { EmptyState } from './EmptyState';
import { Press } from './Press';

type Props = {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Makes the whole card pressable. */
  onPress?: PressableProps['onPress'];
  disabled?: boolean;
  /** Shows a placeholder picture and `emptyText` instead of the children. */
  isEmpty?: boolean;
  emptyText?: string;
};

export function Card({ children, style, onPress, disabled = false, isEmpty = false, emptyText = '' }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const card = (
    <View style={[styles.card, style]}>
      {isEmpty ? <EmptyState size="small" text={emptyText} /> : children}
    </View>
  );
  if (!onPress) return card;
  // A card may contain buttons, and a button must not contain other buttons. So the card has the role "link".
  return (
    <Press role="link" disabled={disabled} style={styles.press} onPress={onPress}>
      {card}
    </Press>
  );
}

const getStyles = themed((tokens) =>
  StyleSheet.create({
    press: { borderRadius: 12 },
    card: {
      padding: 6,
      borderRadius: 12,
      backgroundColor: tokens.BACKGROUND.SURFACE,
      ...(isWeb
        ? {
            zIndex: 1,
            alignItems: 'center',
            boxShadow:
              '0px 1px 3px -30px rgba(0,0,0,0.2), 0px 1px 1px 0px rgba(0,0,0,0.09), 0px 1px 8px 1px rgba(0,0,0,0.09)',
          }
        : { width: '100%', boxShadow: `0px 0px 6px 0px ${tokens.DEACTIVE.LIGHTER}` }),
    },
  }),
);
