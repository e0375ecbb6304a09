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
  /** At the other end of the title's line. */
  leftAction?: ReactNode;
  children?: ReactNode;
  /** Sets it apart from the section above. */
  hasPadding?: boolean;
  /** The heading only holds its place, so that nothing below moves when the content comes. */
  isLoading?: boolean;
  style?: StyleProp<ViewStyle>;
};

// The browser's own property, which phones don't know.
const level = { 'aria-level': 2 };

/** The frame of a section. Its content brings its own room at the sides. */
export function Section({
  title,
  description = '',
  leftAction,
  children,
  hasPadding = true,
  isLoading = false,
  style,
}: Props) {
  const styles = stylesOf(useTheme().tokens);
  return (
    <View style={[styles.section, hasPadding && styles.apart, style]}>
      <View aria-hidden={isLoading} style={isLoading && styles.unseen}>
        {!!title && (
          <View style={[styles.heading, description !== '' && styles.described]}>
            <Text role="heading" {...level} style={styles.title}>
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

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    section: { width: '100%', paddingVertical: 24, backgroundColor: BACKGROUND.WHITE },
    apart: { borderTopWidth: 4, borderTopColor: BACKGROUND.LIGHTER },
    unseen: { opacity: 0 },
    heading: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      marginBottom: 16,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    },
    described: { marginBottom: 4 },
    title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    // The line is as high without it.
    action: { marginVertical: -8 },
    description: { marginBottom: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, color: TEXT.REGULAR },
  }),
);
