import { joinTexts } from '@mirvela/core';
import { useShippingMethodMetadataQuery } from '@mirvela/data/src/shop/shippingMethods';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** How the shop delivers, and how soon. */
export function ShippingMethods() {
  const { tokens } = useTheme();
  const { data: methods = [], isLoading } = useShippingMethodMetadataQuery();
  return (
    <View style={[styles.box, { borderColor: tokens.BORDER.LIGHTER }]}>
      {/* As many as there are mostly: what lies below keeps its place when they come. */}
      {isLoading && (
        <SkeletonContainer style={styles.waiting}>
          <Skeleton style={styles.bar} />
          <Skeleton style={styles.bar} />
        </SkeletonContainer>
      )}
      {methods.map(({ id, icon, title, sla }) => (
        <View key={id} style={styles.row}>
          <Image alt="" source={icon} width={20} height={20} backgroundColor="transparent" />
          <Text style={styles.text}>{joinTexts(title, sla)}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: 24,
    marginTop: 16,
    marginBottom: 32,
    marginHorizontal: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 16,
  },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  waiting: { alignItems: 'flex-end', gap: 24 },
  bar: { width: 160, height: 20, borderRadius: 4 },
  text: { flexShrink: 1, fontSize: 12 },
});
