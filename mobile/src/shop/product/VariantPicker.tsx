/*
 * Loads a product by its id, lets the user choose one of its variants and passes the choice to
 * `PDPFooter`. The product data and the variant ids in the basket feed a preselection. After that,
 * the id in the state holds the choice, and the variant itself is looked up in the current data on
 * each render. A spinner or an error state takes the place of the content until there is a
 * product.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useBasketValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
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
import { CenteredSpinner } from './CenteredSpinner';
import { getInitialVariant } from './model';
import { openProduct } from './openProduct';
import { PDPFooter } from './PDPFooter';
import type { BasketAction } from './useBasketActions';
import { VariantSelector } from './VariantSelector';

type Props = { id: string; onAction?: (action: BasketAction) => void; onClose: () => void };

/**
 * The height of everything except the image. The image only takes the remaining height, so that the user sees the
 * variants without scrolling.
 */
const OTHER_CONTENT_HEIGHT = 430;
/**
 * Keeps the picture recognisable in low windows. A window height of 800 leaves 800 - 430 = 370 for
 * it, but a height of 500 would leave only 70, so 120 is used and the content may need scrolling.
 */
const MIN_IMAGE_HEIGHT = 120;

/**
 * The content of the modal in which the user selects a variant and adds it to the basket. It has its own file, so that
 * its code is loaded only when the modal opens.
 */
export function VariantPicker({ id, onAction, onClose }: Props) {
  const { tokens } = useTheme();
  const maxImageHeight = Math.max(MIN_IMAGE_HEIGHT, useWindowDimensions().height - OTHER_CONTENT_HEIGHT);
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.ADD_TO_CART_MODAL',
  });
  const { data, isLoading, error, refetch } = useProductDetails(id);
  // Undefined means that there is no basket value yet, and an empty array means a basket without
  // lines. The preselection waits in the first case and runs in the second.
  const variantIdsInBasket = useBasketValue((basket) => basket?.lines.map(({ variant }) => variant.id));
  // Holds the id instead of the variant, so that new product data also brings the new stock of the
  // selected variant.
  const [selectedVariantId, setSelectedVariantId] = useState<string>();

  const product = data?.product;
  const variants = product?.variants ?? [];
  // Undefined before the first selection, and also if the selected variant is no longer in the
  // data. The preselection then runs again.
  const selectedVariant = variants.find((variant) => variant.id === selectedVariantId);
  // Preselect a variant only once. Otherwise a change of the stock or the basket could replace the user's selection.
  const initialVariant =
    !selectedVariant && variantIdsInBasket && getInitialVariant(variants, variantIdsInBasket);
  // Setting the state while rendering makes React render again before it shows anything. This
  // can't loop: the id comes from `variants`, so the next render finds the variant and skips the
  // preselection. Without variants, `getInitialVariant` returns undefined and nothing is set.
  if (initialVariant) setSelectedVariantId(initialVariant.id);

  // New hooks must go above this line, because React needs the same hooks in every render and the
  // code below may return early.
  if (isLoading) return <CenteredSpinner />;
  if (!product)
    return <ErrorState msg={error.message || (data ? t('GONE') : '')} action={{ handler: refetch }} />;

  const { name, brand, rating, thumbnail, isAddedToWaitList } = product;
  // The footer depends on a selected variant, so a product without variants shows its details but
  // no footer.
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={[styles.overview, { borderColor: tokens.BORDER.LIGHTER }]}>
          <Image
            alt=""
            source={thumbnail?.url}
            resizeMode="contain"
            backgroundColor="transparent"
            style={[styles.picture, { maxHeight: maxImageHeight }]}
          />
          {!!brand?.name && <Text style={styles.brand}>{brand.name}</Text>}
          <Text style={styles.name}>{name}</Text>
          {!!rating && <Rating rating={rating} />}
        </View>
        <VariantSelector
          data={variants}
          value={selectedVariant}
          onChange={(variant) => setSelectedVariantId(variant.id)}
        />
        <Button
          type="text"
          label={t('PRODUCT_DETAIL')}
          leftIcon={{ name: 'ChevronLeft' }}
          onPress={() => {
            // Closes the modal first, so that it doesn't stay above the product page.
            onClose();
            openProduct(id);
          }}
        />
      </ScrollView>
      {selectedVariant && (
        <Footer>
          <PDPFooter
            variant={selectedVariant}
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
