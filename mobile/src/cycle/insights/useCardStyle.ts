import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

const stylesOf = themed(({ BACKGROUND, BORDER }) =>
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

/** The flat ground on which each insight stands. */
export const useCardStyle = () => stylesOf(useTheme().tokens).card;
