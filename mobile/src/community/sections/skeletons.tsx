/*
 * Draws grey placeholders in the shape of the community sections while their data loads. Each
 * section has its own skeleton, and `CommunitySkeleton` stacks them in page order. The two
 * question sections share one card, which differs in width and in the category label. Tile sizes
 * and page padding come from the constants of the real components, so the placeholders follow when
 * those change.
 */
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { DimensionValue } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { CATEGORY_TILE } from '../cards/Category';

/**
 * The values serve just as React keys. The length sets how many tiles or cards each section draws.
 */
const PLACEHOLDER_KEYS = [1, 2, 3, 4, 5];

/**
 * Tiles that don't fit the screen width are cut off at the left edge by `overflow: 'hidden'`,
 * because the row starts at the right.
 */
export const CategorySkeleton = () => (
  <SkeletonContainer style={styles.tiles}>
    {PLACEHOLDER_KEYS.map((key) => (
      <Skeleton key={key} style={styles.tile} />
    ))}
  </SkeletonContainer>
);

/**
 * The fixed height sets the space between image and line: 62 - 40 - 2 = 20.
 */
export const BannerSkeleton = () => (
  <SkeletonContainer style={styles.banner}>
    <Skeleton style={styles.bannerImage} />
    <Skeleton style={styles.sectionDivider} />
  </SkeletonContainer>
);

/**
 * The card has a fixed height, and `space-between` spreads what its content leaves. Padding and
 * border take 34 of the 154. With a category label, the five children need 25 + 10 + 10 + 1 + 20 =
 * 66, so each of the four gaps is (120 - 66) / 4 = 13.5.
 */
function QuestionCardSkeleton({
  width,
  hasCategory = false,
}: {
  /**
   * A number for cards side by side, a percentage for cards below each other.
   */
  width: DimensionValue;
  /**
   * Adds a label at the left end of the last row. Its automatic right margin takes up the free
   * space.
   */
  hasCategory?: boolean;
}) {
  // The border color depends on the theme, so it can't be part of the static `styles`.
  const { tokens } = useTheme();
  return (
    <View style={[styles.card, { width, borderColor: tokens.DIVIDER }]}>
      <View style={styles.row}>
        <Skeleton style={styles.avatar} />
        <Skeleton style={[styles.textLine, { width: '35%' }]} />
      </View>
      <Skeleton style={[styles.textLine, { width: '90%' }]} />
      <Skeleton style={[styles.textLine, { width: '60%' }]} />
      <Skeleton style={styles.cardDivider} />
      <View style={styles.row}>
        <Skeleton style={styles.commentIcon} />
        <Skeleton style={[styles.textLine, { width: 52 }]} />
        {hasCategory && <Skeleton style={styles.categoryLabel} />}
      </View>
    </View>
  );
}

/**
 * Five cards of 290 with gaps of 16 are 1514 wide, so `overflow: 'hidden'` cuts off those beyond
 * the screen.
 */
export const CollectionSkeleton = () => (
  <SkeletonContainer style={styles.collection}>
    <Skeleton style={styles.sectionDivider} />
    <View style={styles.cards}>
      {PLACEHOLDER_KEYS.map((card) => (
        <QuestionCardSkeleton key={card} width={290} />
      ))}
    </View>
  </SkeletonContainer>
);

/**
 * The cards are centered, so their width of 90% leaves 5% free on both sides.
 */
export const QuestionListSkeleton = () => (
  <SkeletonContainer style={styles.list}>
    {PLACEHOLDER_KEYS.map((card) => (
      <QuestionCardSkeleton key={card} hasCategory width="90%" />
    ))}
  </SkeletonContainer>
);

/** Placeholder for the whole community page while its layout is loading. */
export const CommunitySkeleton = () => (
  <View style={styles.home}>
    <SkeletonContainer style={styles.search}>
      <Skeleton style={styles.searchField} />
    </SkeletonContainer>
    <CategorySkeleton />
    <CollectionSkeleton />
    <BannerSkeleton />
    <QuestionListSkeleton />
  </View>
);

/**
 * A radius of at least half the size makes a circle, as for `avatar` (13 of 25) and `commentIcon`
 * (9 of 18).
 */
const styles = StyleSheet.create({
  home: { gap: 24, paddingTop: 16 },
  search: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  searchField: { width: '100%', height: 48, borderRadius: 8 },
  tiles: {
    flexDirection: 'row-reverse',
    gap: 25,
    height: CATEGORY_TILE.height,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    overflow: 'hidden',
  },
  tile: { width: CATEGORY_TILE.iconBoxSize, height: CATEGORY_TILE.iconBoxSize, borderRadius: 8 },
  banner: { alignItems: 'center', justifyContent: 'space-between', height: 62 },
  bannerImage: { width: '90%', height: 40, borderRadius: 8 },
  sectionDivider: { width: '100%', height: 2 },
  collection: { gap: 14, overflow: 'hidden' },
  cards: { flexDirection: 'row-reverse', gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  list: { alignItems: 'center', gap: 16, width: '100%', paddingVertical: 24 },
  card: {
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    height: 154,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
  },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, width: '100%' },
  avatar: { width: 25, height: 25, borderRadius: 13 },
  textLine: { height: 10, borderRadius: 4 },
  cardDivider: { alignSelf: 'center', width: '90%', height: 1 },
  commentIcon: { width: 18, height: 18, borderRadius: 9 },
  categoryLabel: { width: 52, height: 20, marginRight: 'auto', borderRadius: 4 },
});
