import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import type { ProductDetailsQuery } from '@mirvela/shop/src/documents';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

/** The brand of a product. Pressing it opens the list of all products of this brand. */
export function PdpBrand({ data: { product } }: { data: ProductDetailsQuery }) {
  const styles = getStyles(useTheme().tokens);
  const brand = product?.brand;
  if (!brand) return null;
  return (
    <Press
      fadeOnPress
      role="link"
      href={getScreenUrl(PAGES.PRODUCTS.COMPONENT, { type: 'brand', id: brand.id })}
      onPress={() => pushTo(PAGES.PRODUCTS.COMPONENT, { type: 'brand', id: brand.id })}
      style={styles.row}
    >
      <Image alt="" source={brand.logo} width={56} height={56} borderRadius={28} />
      <Text style={styles.name}>{brand.name}</Text>
      <Icon name="ChevronLeft" size={18} />
    </Press>
  );
}

const getStyles = themed(({ BORDER }) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      paddingVertical: 16,
      borderTopWidth: HAIRLINE,
      borderBottomWidth: HAIRLINE,
      borderColor: BORDER.LIGHTER,
    },
    name: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 24 },
  }),
);
