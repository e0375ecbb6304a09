import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { DimensionValue } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { CATEGORY_TILE } from '../cards/Category';

const FIVE = [1, 2, 3, 4, 5];

export const CategorySkeleton = () => (
  <SkeletonContainer style={styles.tiles}>
    {FIVE.map((tile) => (
      <Skeleton key={tile} style={styles.tile} />
    ))}
  </SkeletonContainer>
);

export const BannerSkeleton = () => (
  <SkeletonContainer style={styles.banner}>
    <Skeleton style={styles.strip} />
    <Skeleton style={styles.line} />
  </SkeletonContainer>
);

/** The outline of a question's card. */
function Card({ width, hasCategory = false }: { width: DimensionValue; hasCategory?: boolean }) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.card, { width, borderColor: tokens.DIVIDER }]}>
      <View style={styles.row}>
        <Skeleton style={styles.face} />
        <Skeleton style={[styles.bar, { width: '35%' }]} />
      </View>
      <Skeleton style={[styles.bar, { width: '90%' }]} />
      <Skeleton style={[styles.bar, { width: '60%' }]} />
      <Skeleton style={styles.thin} />
      <View style={styles.row}>
        <Skeleton style={styles.dot} />
        <Skeleton style={[styles.bar, { width: 52 }]} />
        {hasCategory && <Skeleton style={styles.category} />}
      </View>
    </View>
  );
}

export const CollectionSkeleton = () => (
  <SkeletonContainer style={styles.collection}>
    <Skeleton style={styles.line} />
    <View style={styles.cards}>
      {FIVE.map((card) => (
        <Card key={card} width={290} />
      ))}
    </View>
  </SkeletonContainer>
);

export const QuestionListSkeleton = () => (
  <SkeletonContainer style={styles.list}>
    {FIVE.map((card) => (
      <Card key={card} hasCategory width="90%" />
    ))}
  </SkeletonContainer>
);

/** The outline of the whole home. */
export const CommunitySkeleton = () => (
  <View style={styles.home}>
    <SkeletonContainer style={styles.search}>
      <Skeleton style={styles.field} />
    </SkeletonContainer>
    <CategorySkeleton />
    <CollectionSkeleton />
    <BannerSkeleton />
    <QuestionListSkeleton />
  </View>
);

const styles = StyleSheet.create({
  home: { gap: 24, paddingTop: 16 },
  search: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  field: { width: '100%', height: 48, borderRadius: 8 },
  tiles: {
    flexDirection: 'row-reverse',
    gap: 25,
    height: CATEGORY_TILE.height,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    overflow: 'hidden',
  },
  tile: { width: CATEGORY_TILE.box, height: CATEGORY_TILE.box, borderRadius: 8 },
  banner: { alignItems: 'center', justifyContent: 'space-between', height: 62 },
  strip: { width: '90%', height: 40, borderRadius: 8 },
  line: { width: '100%', height: 2 },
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
  face: { width: 25, height: 25, borderRadius: 13 },
  bar: { height: 10, borderRadius: 4 },
  thin: { alignSelf: 'center', width: '90%', height: 1 },
  dot: { width: 18, height: 18, borderRadius: 9 },
  category: { width: 52, height: 20, marginRight: 'auto', borderRadius: 4 },
});
