import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { StyleSheet, View } from 'react-native';
import { cardStyles } from './cardStyles';

/** Stands in the header until there is something to search in. */
export const SearchSkeleton = () => (
  <SkeletonContainer style={styles.search}>
    <Skeleton style={styles.field} />
  </SkeletonContainer>
);

/** The chips and the first articles while they load for the very first time. */
export const ArticleSkeleton = () => (
  <SkeletonContainer style={styles.page}>
    <View style={styles.chips}>
      <Skeleton style={[styles.chip, styles.short]} />
      {[1, 2, 3, 4].map((chip) => (
        <Skeleton key={chip} style={styles.chip} />
      ))}
    </View>
    {[1, 2, 3, 4, 5].map((card) => (
      <View key={card} style={cardStyles.box}>
        <Skeleton style={cardStyles.picture} />
        <View style={cardStyles.column}>
          <Skeleton style={styles.title} />
          <Skeleton style={[styles.title, styles.second]} />
          <View style={styles.row}>
            <Skeleton style={styles.author} />
            <Skeleton style={styles.name} />
          </View>
          <View style={styles.row}>
            <Skeleton style={styles.pill} />
            <Skeleton style={styles.pill} />
          </View>
        </View>
        <Skeleton style={[cardStyles.bookmark, styles.bookmark]} />
      </View>
    ))}
  </SkeletonContainer>
);

const styles = StyleSheet.create({
  search: { flex: 1 },
  field: { height: 40, borderRadius: 10 },
  page: { flex: 1, gap: 12, overflow: 'hidden', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  chips: { flexDirection: 'row-reverse', gap: 8, marginTop: 8, marginBottom: 4 },
  chip: { width: 84, height: 36, borderRadius: 30 },
  short: { width: 56 },
  title: { height: 14, marginLeft: 36, borderRadius: 4 },
  second: { alignSelf: 'flex-end', width: '60%', marginLeft: 0 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
  author: { width: 18, height: 18, borderRadius: 9 },
  name: { width: 90, height: 10, borderRadius: 4 },
  pill: { width: 64, height: 18, borderRadius: 10 },
  bookmark: { width: 24, height: 24, borderRadius: 6 },
});
