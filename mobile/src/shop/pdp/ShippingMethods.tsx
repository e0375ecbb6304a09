import { joinTexts } from '@mirvela/core';
import { useShippingMethodMetadataQuery } from '@mirvela/data/src/shop/shippingMethods';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

export function ShippingMethods() {
  const { tokens } = useTheme();
  const { data: methods = [], isLoading } = useShippingMethodMetadataQuery();
  return (
    <View style={[styles.box, { borderColor: tokens.BORDER.LIGHTER }]}>
      {/* The shop usually has two methods. With two placeholders, the content below doesn't move when they load. */}
      {isLoading && (
        <SkeletonContainer style={styles.skeletons}>
          <Skeleton style={styles.skeleton} />
          <Skeleton style={styles.skeleton} />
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
  skeletons: { alignItems: 'flex-end', gap: 24 },
  skeleton: { width: 160, height: 20, borderRadius: 4 },
  text: { flexShrink: 1, fontSize: 12 },
});
