/*
 * Renders a card with a product's picture, brand, name and variant. The type and the value of the
 * variant are read separately, and the type then decides which prop of `BasketItemVariant`
 * receives the value. A missing or empty picture, brand or name leaves out its element, while
 * `BasketItemVariant` is rendered in any case.
 */
import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { BasketItemVariant } from './BasketItemVariant';
import { getColorOrSize, getVariantType, type VariantAttributes } from './model';

type Props = {
  imageSrc?: string;
  productBrand?: string;
  productName?: string;
  variant?: VariantAttributes;
};

/** Shown above the questions of a survey, so that the user knows which product they are about. */
export function SurveyProductHeader({ imageSrc, productBrand, productName, variant }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Without a variant, this is `NoVariant` and the value below is an empty text, which is then
  // passed as `value`.
  const type = getVariantType(variant);
  // Only the first value of the first attribute counts, without outer spaces: ' red ' and 'blue'
  // give 'red'.
  const variantValue = getColorOrSize(variant);
  // The `!!` matters for empty texts: React Native doesn't allow a bare string directly in a
  // `View`.
  return (
    <View style={styles.card}>
      {!!imageSrc && <Image alt="" source={imageSrc} backgroundColor="transparent" style={styles.picture} />}
      <View style={styles.texts}>
        {!!productBrand && (
          <Text numberOfLines={1} style={styles.brand}>
            {productBrand}
          </Text>
        )}
        {!!productName && (
          <Text numberOfLines={2} style={styles.name}>
            {productName}
          </Text>
        )}
        <BasketItemVariant
          type={type}
          {...(type === ProductVariantType.Color ? { color: variantValue } : { value: variantValue })}
        />
      </View>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      padding: 8,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
      backgroundColor: BACKGROUND.WHITE,
    },
    picture: { width: 80, height: 80, borderRadius: 8 },
    texts: { width: '70%', flexShrink: 1, gap: 4 },
    brand: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    name: { fontSize: 14, lineHeight: 24 },
  }),
);
