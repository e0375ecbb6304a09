/*
 * Renders a heading with a sideways list of bordered cards, each with a small picture beside a
 * title and a description. The card width comes from the window width, and the placeholders use
 * the same width, so the columns don't shift when the items arrive. Nothing here opens a link or
 * logs a click, so the list itself takes the keyboard focus that its cards can't.
 */
import { Skeleton } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DefaultBlock } from '../DefaultBlock';
import { HorizontalItemList } from '../HorizontalItemList';
import { FEATURE_CARD_HEIGHT, getFeatureCardWidth } from '../sizes';
import type { BlockProps } from '../types';

/** A horizontal list of cards with the advantages of a service. The cards can't be pressed. */
export function ImportantFeaturesBlock({
  items = [],
  isLoading,
  isError,
  refetch,
  ...block
}: BlockProps['importantFeatures']) {
  const styles = getStyles(useTheme().tokens);
  // Read from the window on each render, so the cards follow a rotation or a resized browser
  // window.
  const width = getFeatureCardWidth(useWindowDimensions().width);
  // Limits the title only. The description has no line limit, so a long one can make its card
  // taller than the placeholder.
  const maxLineCount = useScaledLineCount(1);
  return (
    <DefaultBlock {...block}>
      <HorizontalItemList
        {...{ isLoading, isError, refetch }}
        tabIndex={0}
        gap={24}
        height={FEATURE_CARD_HEIGHT}
        skeleton={[1, 2, 3].map((box) => (
          <Skeleton key={box} style={{ width, height: FEATURE_CARD_HEIGHT, borderRadius: 8 }} />
        ))}
      >
        {items.map(({ id, title, description, image }) => (
          <View key={id} style={[styles.item, { width }]}>
            <Image source={image} backgroundColor="transparent" style={styles.picture} />
            <View style={styles.textColumn}>
              <Text numberOfLines={maxLineCount} style={styles.title}>
                {title}
              </Text>
              <Text style={styles.description}>{description}</Text>
            </View>
          </View>
        ))}
      </HorizontalItemList>
    </DefaultBlock>
  );
}

/**
 * The text column takes the width that the rest of the card leaves. In a card 300 wide, the
 * borders use 2, the padding 32, the picture 40 and the gap 12, which leaves 214 for the text.
 */
const getStyles = themed(({ BORDER, TEXT }) =>
  StyleSheet.create({
    item: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
    },
    picture: { width: 40, height: 40 },
    textColumn: { flex: 1, gap: 4 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, color: TEXT.DARK },
    description: { fontSize: 10, color: TEXT.REGULAR },
  }),
);
