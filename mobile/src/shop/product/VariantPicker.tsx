import { Namespace, useLanguage } from '@mirvela/i18n';
import { useCheckoutValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useProductDetails } from '@mirvela/shop/src/products/products';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { ErrorState } from '@mirvela/ui/src/page/ErrorState';
import { Footer } from '@mirvela/ui/src/page/Footer';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { getInitialVariant } from './model';
import { openProduct } from './openProduct';
import { PDPFooter } from './PDPFooter';
import type { ReportBasketAction } from './useBasketActions';
import { VariantSelector } from './VariantSelector';
import { Waiting } from './Waiting';

type Props = { id: string; onAction?: ReportBasketAction; onClose: () => void };

/** What else must be seen without scrolling: above all what there is to choose from. */
const REST = 430;
const LOWEST = 120;

/** A product with its variants to choose from, and what she can do with the chosen one. */
export function VariantPicker({ id, onAction, onClose }: Props) {
  const { tokens } = useTheme();
  const maxHeight = Math.max(LOWEST, useWindowDimensions().height - REST);
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.ADD_TO_CART_MODAL',
  });
  const { data, isLoading, error, refetch } = useProductDetails(id);
  const inBasket = useCheckoutValue((checkout) => checkout?.lines.map(({ variant }) => variant.id));
  const [chosen, choose] = useState<string>();

  const product = data?.product;
  const variants = product?.variants ?? [];
  const variant = variants.find((item) => item.id === chosen);
  // What she has chosen stays, whatever else changes about the product.
  const start = !variant && inBasket && getInitialVariant(variants, inBasket);
  if (start) choose(start.id);

  if (isLoading) return <Waiting />;
  if (!product)
    return <ErrorState msg={error.message || (data ? t('GONE') : '')} action={{ handler: refetch }} />;

  const { name, brand, rating, thumbnail, isAddedToWaitList } = product;
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={[styles.overview, { borderColor: tokens.BORDER.LIGHTER }]}>
          <Image
            alt=""
            source={thumbnail?.url}
            resizeMode="contain"
            backgroundColor="transparent"
            style={[styles.picture, { maxHeight }]}
          />
          {!!brand?.name && <Text style={styles.brand}>{brand.name}</Text>}
          <Text style={styles.name}>{name}</Text>
          {!!rating && <Rating rating={rating} />}
        </View>
        <VariantSelector data={variants} value={variant} onChange={(item) => choose(item.id)} />
        <Button
          type="text"
          label={t('PRODUCT_DETAIL')}
          leftIcon={{ name: 'ChevronLeft' }}
          onPress={() => {
            onClose();
            openProduct(id);
          }}
        />
      </ScrollView>
      {variant && (
        <Footer>
          <PDPFooter
            variant={variant}
            productId={id}
            name={name}
            imageUrl={thumbnail?.url}
            isDefaultAddedToWaitList={isAddedToWaitList}
            hideBottomSheet
            onAction={onAction}
          />
        </Footer>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  content: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
  overview: { gap: 4, marginBottom: 16, padding: 8, borderWidth: 1, borderRadius: 8 },
  picture: { width: '100%', aspectRatio: 1 },
  brand: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  name: { fontSize: 16, lineHeight: 26 },
});
