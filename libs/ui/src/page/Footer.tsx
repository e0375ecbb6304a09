import { type ReactNode, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PAGE } from '../basics/page';
import { BottomBar } from '../overlay/BottomBar';
import { scrollToFocusedField } from '../overlay/scrollToFocusedField';
import { themed } from '../theme/themed';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';
import { useBottomBarPadding } from './useBottomBarPadding';

type Props = {
  children: ReactNode;
  /** Separates the footer from the content that scrolls behind it. */
  hasShadow?: boolean;
};

/** The bar at the bottom of a screen, for its main buttons. It stays above the keyboard and the system's navigation bar. */
export function Footer({ children, hasShadow = true }: Props) {
  const styles = getStyles(useTheme().tokens);
  const shadowStyles = [useElevation(), useDarkModeSeparator()];
  const bottomInset = useBottomBarPadding();
  // The keyboard pushes the footer up, which can cover the focused field: scroll the field back into view.
  useLayoutEffect(() => {
    if (bottomInset > 0) scrollToFocusedField();
  }, [bottomInset]);
  return (
    <View style={[styles.container, hasShadow && shadowStyles, { paddingBottom: bottomInset }]}>
      <BottomBar style={[styles.bar, !hasShadow && styles.withoutShadow]}>{children}</BottomBar>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    container: { width: '100%', backgroundColor: BACKGROUND.CANVAS },
    bar: {
      gap: 4,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: PAGE.PADDING.VERTICAL,
    },
    withoutShadow: { gap: 12 },
  }),
);
