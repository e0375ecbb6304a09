/*
 * Supplies a bordered, rounded, full-width card style: the hook reads the current theme's tokens
 * and passes them to the style factory.
 */
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

const getStyles = themed(({ BACKGROUND, BORDER }) =>
  StyleSheet.create({
    card: {
      width: '100%',
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 12,
      backgroundColor: BACKGROUND.WHITE,
    },
  }),
);

export const useCardStyle = () => getStyles(useTheme().tokens).card;
