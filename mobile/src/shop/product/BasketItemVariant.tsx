import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';
import { VariantSwatch } from './VariantSwatch';

type Props = {
  type: ProductVariantType;
  /** The size. */
  value?: string;
  color?: string;
  /** What the shop calls the colour. */
  name?: string;
};

/** Which colour or size of a product it is. */
export function BasketItemVariant({ type, value = '', color = '', name }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET.BASKET_ITEM_VARIANT',
  });
  if (type === ProductVariantType.NoVariant) return null;
  const isColor = type === ProductVariantType.Color;
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{t(type)}</Text>
      <VariantSwatch type={type} value={isColor ? color : value} diameter={isColor ? 10 : 17} />
      {isColor && !!name && <Text style={styles.name}>{name}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  label: { fontSize: 10 },
  name: { fontSize: 12 },
});
