import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { StyleSheet, View } from 'react-native';
import { articleCardStyles } from './articleCardStyles';

/** Shown in place of the search field until the first articles have loaded. */
export const SearchSkeleton = () => (
  <SkeletonContainer style={styles.search}>
    <Skeleton style={styles.searchField} />
  </SkeletonContainer>
);

/** Shown only during the first load. Later searches keep the previous results on the screen while they load. */
export const ArticleSkeleton = () => (
  <SkeletonContainer style={styles.page}>
    <View style={styles.chips}>
      <Skeleton style={[styles.chip, styles.shortChip]} />
      {[1, 2, 3, 4].map((chip) => (
        <Skeleton key={chip} style={styles.chip} />
      ))}
    </View>
    {[1, 2, 3, 4, 5].map((card) => (
      <View key={card} style={articleCardStyles.card}>
        <Skeleton style={articleCardStyles.image} />
        <View style={articleCardStyles.content}>
          <Skeleton style={styles.titleLine} />
          <Skeleton style={[styles.titleLine, styles.secondTitleLine]} />
          <View style={styles.row}>
            <Skeleton style={styles.avatar} />
            <Skeleton style={styles.authorName} />
          </View>
          <View style={styles.row}>
            <Skeleton style={styles.pill} />
            <Skeleton style={styles.pill} />
          </View>
        </View>
        <Skeleton style={[articleCardStyles.bookmark, styles.bookmark]} />
      </View>
    ))}
  </SkeletonContainer>
);

const styles = StyleSheet.create({
  search: { flex: 1 },
  searchField: { height: 40, borderRadius: 10 },
  page: { flex: 1, gap: 12, overflow: 'hidden', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  chips: { flexDirection: 'row-reverse', gap: 8, marginTop: 8, marginBottom: 4 },
  chip: { width: 84, height: 36, borderRadius: 30 },
  shortChip: { width: 56 },
  titleLine: { height: 14, marginLeft: 36, borderRadius: 4 },
  secondTitleLine: { alignSelf: 'flex-end', width: '60%', marginLeft: 0 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
  avatar: { width: 18, height: 18, borderRadius: 9 },
  authorName: { width: 90, height: 10, borderRadius: 4 },
  pill: { width: 64, height: 18, borderRadius: 10 },
  bookmark: { width: 24, height: 24, borderRadius: 6 },
});
