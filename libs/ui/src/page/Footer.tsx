import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PAGE } from '../basics/page';
import { BottomBar } from '../overlay/BottomBar';
import { scrollToFocusedField } from '../overlay/scrollToFocusedField';
import { themed } from '../theme/themed';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';
import { useBottomInset } from './useBottomInset';

type Props = {
  children: ReactNode;
  /** Lifts it from what scrolls behind it. */
  shadow?: boolean;
};

/** The bar beneath a screen, with what the screen is there to do. It stays above keyboard and system bar. */
export function Footer({ children, shadow = true }: Props) {
  const styles = stylesOf(useTheme().tokens);
  const lifted = [useElevation(), useDarkModeSeparator()];
  const room = useBottomInset();
  // It rises over what is being typed into.
  useLayoutEffect(() => {
    if (room > 0) scrollToFocusedField();
  }, [room]);
  return (
    <View style={[styles.ground, shadow && lifted, { paddingBottom: room }]}>
      <BottomBar style={[styles.bar, !shadow && styles.flat]}>{children}</BottomBar>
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
