import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PAGE } from '../basics/page';
import { Bar } from '../overlay/Bar';
import { showField } from '../overlay/showField';
import { themed } from '../theme/themed';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';
import { useBottomRoom } from './useBottomRoom';

type Props = {
  children: ReactNode;
  /** Lifts it from what scrolls behind it. */
  shadow?: boolean;
};

/** The bar beneath a screen, with what the screen is there to do. It stays above keyboard and system bar. */
export function Footer({ children, shadow = true }: Props) {
  const styles = stylesOf(useTheme().tokens);
  const lifted = [useElevation(), useDarkModeSeparator()];
  const room = useBottomRoom();
  // It rises over what is being typed into.
  useLayoutEffect(() => {
    if (room > 0) showField();
  }, [room]);
  return (
    <View style={[styles.ground, shadow && lifted, { paddingBottom: room }]}>
      <Bar style={[styles.bar, !shadow && styles.flat]}>{children}</Bar>
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    ground: { width: '100%', backgroundColor: BACKGROUND.CANVAS },
    bar: {
      gap: 4,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: PAGE.PADDING.VERTICAL,
    },
    flat: { gap: 12 },
  }),
);
