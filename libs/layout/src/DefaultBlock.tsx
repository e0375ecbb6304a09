import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { HeadingProps } from './types';

type Props = HeadingProps & { children?: ReactNode; style?: StyleProp<ViewStyle> };

// The browser's own property, which phones don't know.
const level = { 'aria-level': 2 };

/** The longest words of headings are as wide. Where less is left, the way to more stands beneath. */
const LONG_WORD = 100;

/** The frame of every block: a heading with the way to more, and the content below. */
export function DefaultBlock({
  title,
  description,
  action,
  hasPaddingHorizontal = false,
  titleStyle,
  style,
  children,
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const lines = useScaledLineCount(1);
  const flexBasis = LONG_WORD * useTextScale();
  const hasHeading = Boolean(title || description || action?.label);
  return (
    <View style={[hasHeading && styles.apart, style]}>
      {hasHeading && (
        <View style={[styles.heading, hasPaddingHorizontal && styles.inset]}>
          <View style={[styles.texts, { flexBasis }]}>
            {!!title && (
              <Text role="heading" {...level} numberOfLines={lines} style={[styles.title, titleStyle]}>
                {title}
              </Text>
            )}
            {!!description && <Text style={styles.description}>{description}</Text>}
          </View>
          {!!action?.label && (
            <Press role="link" fadeOnPress onPress={action.onPress} style={styles.action}>
              <Text style={styles.label}>{action.label}</Text>
              <Icon name="ChevronLeft" size={20} color={tokens.PRIMARY.REGULAR} />
            </Press>
          )}
        </View>
      )}
      {children}
    </View>
  );
}

const stylesOf = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    apart: { gap: 16 },
    heading: {
      flexDirection: 'row-reverse',
      flexWrap: 'wrap',
      alignItems: 'flex-start',
      columnGap: 24,
      rowGap: 4,
    },
    inset: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    texts: { flexGrow: 1, flexShrink: 1 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 15, color: TEXT.DARK },
    description: { fontSize: 14, color: TEXT.REGULAR },
    action: { flexDirection: 'row-reverse', alignItems: 'center', minHeight: 24, marginRight: 'auto' },
    label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, color: PRIMARY.REGULAR },
  }),
);
