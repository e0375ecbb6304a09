/*
 * Renders the frame that the blocks share: an optional heading row and, below it, whatever
 * children the block passes in. The heading row appears only if there is a title, a description or
 * a link label, and the children are rendered either way. The theme tokens colour the styles, and
 * the user's text scale decides how many lines the title gets and when the link wraps under the
 * text.
 */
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

// Without a level, screen readers in browsers skip the heading.
const headingLevelProps = { 'aria-level': 2 };

/** In pixels. A heading's longest word needs this space. If less is left, the link moves to the next line. */
const MIN_HEADING_WIDTH = 100;

/** The heading of a block with an optional link, such as "show more", and the block's content below it. */
export function DefaultBlock({
  title,
  description,
  action: headingLink,
  hasPaddingHorizontal = false,
  titleStyle,
  style,
  children,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const maxLineCount = useScaledLineCount(1);
  // The row wraps once this basis, the 24 gap and the link no longer fit together. In a row 320
  // wide with a link of 180, scale 1 needs 100 + 24 + 180 = 304 and stays on one line, while scale
  // 2 needs at least 404 and wraps.
  const flexBasis = MIN_HEADING_WIDTH * useTextScale();
  // An empty string counts as missing, and so does an action without a label. If all three are
  // missing, the gap below the heading goes too, so the children start at the top edge.
  const hasHeading = Boolean(title || description || headingLink?.label);
  return (
    <View style={[hasHeading && styles.gapBelowHeading, style]}>
      {hasHeading && (
        <View style={[styles.heading, hasPaddingHorizontal && styles.inset]}>
          <View style={[styles.textColumn, { flexBasis }]}>
            {!!title && (
              <Text
                role="heading"
                {...headingLevelProps}
                numberOfLines={maxLineCount}
                style={[styles.title, titleStyle]}
              >
                {title}
              </Text>
            )}
            {!!description && <Text style={styles.description}>{description}</Text>}
          </View>
          {!!headingLink?.label && (
            <Press
              role="link"
              fadeOnPress
              href={headingLink.href}
              onPress={headingLink.onPress}
              style={styles.action}
            >
              <Text style={styles.actionLabel}>{headingLink.label}</Text>
              <Icon name="ChevronLeft" size={20} color={tokens.PRIMARY.REGULAR} />
            </Press>
          )}
        </View>
      )}
      {children}
    </View>
  );
}

/**
 * In the reversed row the text comes first, at the right. The link's automatic right margin takes
 * up the free space and pushes the link to the left edge, even after it has wrapped to its own
 * line.
 */
const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    gapBelowHeading: { gap: 16 },
    heading: {
      flexDirection: 'row-reverse',
      flexWrap: 'wrap',
      alignItems: 'flex-start',
      columnGap: 24,
      rowGap: 4,
    },
    inset: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    textColumn: { flexGrow: 1, flexShrink: 1 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 15, color: TEXT.DARK },
    description: { fontSize: 14, color: TEXT.REGULAR },
    action: { flexDirection: 'row-reverse', alignItems: 'center', minHeight: 24, marginRight: 'auto' },
    actionLabel: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, color: PRIMARY.REGULAR },
  }),
);
