import type { ProductReview } from '@mirvela/data/src/shop/reviews';
import { Date } from '@mirvela/date';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

export const ProductReviewCard = memo(function ProductReviewCard({
  username,
  createdAt,
  rating,
  review,
}: ProductReview) {
  const { tokens } = useTheme();
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Text numberOfLines={1} style={styles.name}>
          {username || ' '}
        </Text>
        <Text style={[styles.timeAgo, { color: tokens.TEXT.REGULAR }]}>{Date(createdAt).getTimeAgo()}</Text>
      </View>
      {!!rating && <Rating mode="multi" rating={rating} iconSize={16} style={styles.stars} />}
      <Text style={styles.review}>{review}</Text>
      <Divider style={styles.divider} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 16 },
  header: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  name: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
  timeAgo: { fontSize: 12 },
  stars: { alignSelf: 'flex-end' },
  review: { fontSize: 14, lineHeight: 24 },
  divider: { marginTop: 8 },
});
