import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';
import { ColorOrSizeCircle } from './ColorOrSizeCircle';

type Props = {
  type?: ProductVariantType;
  /** The size. Ignored if `type` is `Color`. */
  value?: string;
  /** A CSS colour. */
  color?: string;
  /** The name of the colour, such as "dark red". */
  name?: string;
};

/** Shows the colour or size of a product in the basket. It shows nothing for products without variants. */
export function BasketItemVariant({ type, value: size = '', color = '', name: colorName }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET.BASKET_ITEM_VARIANT',
  });
  const isColor = type === ProductVariantType.Color;
  if (!isColor && type !== ProductVariantType.Size) return null;
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{t(type)}</Text>
      <ColorOrSizeCircle type={type} value={isColor ? color : size} diameter={isColor ? 10 : 17} />
      {isColor && !!colorName && <Text style={styles.name}>{colorName}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  label: { fontSize: 10 },
  name: { fontSize: 12 },
});
