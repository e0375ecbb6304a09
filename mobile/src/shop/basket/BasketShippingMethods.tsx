/*
 * Shows the shipping methods as a row of small cards that scrolls sideways, each with an icon, a
 * title and a delivery time. Placeholders hold the place while the query loads.
 */
import { useShippingMethodMetadataQuery } from '@mirvela/data/src/shop/shippingMethods';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Only informs about the shipping methods. The user selects one on the delivery page. */
export function BasketShippingMethods() {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { data: methods, isLoading } = useShippingMethodMetadataQuery();
  // Must come before the check for an empty list. While loading there is no data yet, so the other
  // order would render nothing instead of the placeholders.
  if (isLoading)
    return (
      <SkeletonContainer style={[styles.row, styles.loading]}>
        <Skeleton style={styles.placeholder} />
        <Skeleton style={styles.placeholder} />
      </SkeletonContainer>
    );
  // Covers an empty list and missing data alike, so a failed query leaves the section out without
  // a message.
  if (!methods?.length) return null;
  return (
    <HorizontalScroll showsIndicator={false} style={styles.scrollView} contentContainerStyle={styles.row}>
      {methods.map(({ id, icon, title, sla }) => (
        <View key={id} style={styles.method}>
          <Image alt="" source={icon} width={20} height={20} />
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.deliveryTime}>{sla}</Text>
        </View>
      ))}
    </HorizontalScroll>
  );
}

/**
 * `row` is shared by the placeholders and the list, which gives both the same gap and padding. Two
 * placeholders and their gap take 160 + 12 + 160 = 332 before padding, so `overflow` cuts off what
 * a narrow screen can't fit.
 */
const getStyles = themed(({ BORDER, TEXT }) =>
  StyleSheet.create({
    scrollView: { flexGrow: 0 },
    row: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 8 },
    loading: { flexDirection: 'row-reverse', overflow: 'hidden' },
    placeholder: { width: 160, height: 100, borderRadius: 8 },
    method: {
      minWidth: 160,
      gap: 8,
      padding: 12,
      alignItems: 'flex-end',
      borderWidth: HAIRLINE,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
    },
    title: { color: TEXT.REGULAR, fontSize: 12 },
    deliveryTime: { color: TEXT.DARK, fontSize: 12 },
  }),
);
