import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = {
  title?: string;
  description?: string;
  /** Shown at the left end of the title row. */
  leftAction?: ReactNode;
  children?: ReactNode;
  /** Draws a thick line above this section. Despite its name, it doesn't change the padding. */
  hasPadding?: boolean;
  /** Makes the heading invisible but keeps its height, so that the content doesn't move when it has loaded. */
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
};

// Only browsers know `aria-level`. React Native ignores it.
const HEADING_LEVEL_PROPS = { 'aria-level': 2 };

/**
 * A section with a heading. The children must add their own horizontal padding, so that carousels can fill the width.
 */
export function Section({
  title,
  description = '',
  leftAction,
  children,
  hasPadding: hasTopDivider = true,
  isLoading = false,
  style,
}: Props) {
  const styles = getStyles(useTheme().tokens);
  return (
    <View style={[styles.section, hasTopDivider && styles.topDivider, style]}>
      <View aria-hidden={isLoading} style={isLoading && styles.invisible}>
        {!!title && (
          <View style={[styles.heading, description !== '' && styles.headingWithDescription]}>
            <Text role="heading" {...HEADING_LEVEL_PROPS} style={styles.title}>
              {title}
            </Text>
            <View style={styles.action}>{leftAction}</View>
          </View>
        )}
        {!!description && <Text style={styles.description}>{description}</Text>}
      </View>
      {children}
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    section: { width: '100%', paddingVertical: 24, backgroundColor: BACKGROUND.WHITE },
    topDivider: { borderTopWidth: 4, borderTopColor: BACKGROUND.LIGHTER },
    invisible: { opacity: 0 },
    heading: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      marginBottom: 16,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    },
    headingWithDescription: { marginBottom: 4 },
    title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    // Without the negative margin, the button would make the title row higher.
    action: { marginVertical: -8 },
    description: { marginBottom: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, color: TEXT.REGULAR },
  }),
);
