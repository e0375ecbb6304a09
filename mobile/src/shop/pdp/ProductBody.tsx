import { LayoutType } from '@mirvela/data/src/layouts/enums';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import type { ProductReviewList } from '@mirvela/data/src/shop/reviews';
import type { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { SortFilterBar } from '@mirvela/ui/src/sheets/SortFilterBar';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductSeller } from '../product/ProductSeller';
import { descriptionOf, type ProductRecord, placesOf } from './content';
import { PDPAccordion } from './PDPAccordion';
import { PDPDescription } from './PDPDescription';
import { PDPFeatures } from './PDPFeatures';
import { PDPOverview, type SelectableVariant } from './PDPOverview';
import { PDPReviewHeader } from './PDPReviewHeader';
import { PDPSla } from './PDPSla';
import { PdpBrand } from './PdpBrand';
import { BAR_HEIGHT } from './SectionBar';
import { useAttributeSections } from './useAttributeSections';

type Order = { label: string; value: ItemsSortType };

type Props = {
  product: ProductRecord;
  variant?: SelectableVariant;
  onVariantChange: (variant: SelectableVariant) => void;
  onGalleryLayout: (height: number) => void;
  register: (id: string, y: number, height: number) => void;
  layout?: LayoutSection[];
  invalidateLayout: () => void;
  /** What the first page of the reviews says of them all. */
  reviews?: ProductReviewList;
  orders: Order[];
  order?: Order;
  onOrderChange: (order: Order) => void;
};

/** All that stands above the reviews. Its parts lie side by side, so that their places count from the list's top. */
export const ProductBody = memo(function ProductBody({
  product,
  variant,
  onVariantChange,
  onGalleryLayout,
  register,
  layout = [],
  invalidateLayout,
  reviews,
  orders,
  order,
  onOrderChange,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PDP' });
  const { attributes, description, richTextDescription, sellerName, sellerTitle } = product;
  const places = useMemo(() => placesOf(attributes), [attributes]);
  const sections = useAttributeSections(places.sections);
  const { mostImportant } = places;
  // A section is in sight when it stands under the bar.
  const place = (id: string, y: number, height: number) => register(id, y - BAR_HEIGHT, height);

  return (
    <View>
      <SectionHandler id="introduction" register={place}>
        <PDPOverview
          {...product}
          selectedVariant={variant}
          setSelectedVariant={onVariantChange}
          onSwiperLayout={onGalleryLayout}
        />
      </SectionHandler>
      {places.facts.length > 0 && <PDPFeatures items={places.facts} />}
      <SectionHandler id="description" register={place}>
        <PDPDescription
          description={descriptionOf(description)}
          richTextDescription={richTextDescription}
          features={mostImportant}
          featuresTitle={mostImportant?.attribute.name}
        />
      </SectionHandler>
      <View style={styles.details}>
        <PDPAccordion sections={sections} />
        {!!product.brand?.logo && <PdpBrand data={{ product }} />}
      </View>
      <PDPSla items={product.policyCards} />
      <View style={styles.gap} />
      {layout.map((section, index) => (
        <BlockDataWrapper
          key={section.id}
          {...section}
          layoutType={LayoutType.PDP}
          index={index}
          invalidateLayout={invalidateLayout}
          defaultBlockProps={BLOCKS}
          style={[index === 0 && styles.firstBlock, index === layout.length - 1 && styles.lastBlock]}
        />
      ))}
      {!!sellerName && (
        <View style={styles.seller}>
          <ProductSeller name={sellerName} title={sellerTitle ?? ''} iconSize={20} />
        </View>
      )}
      <PDPReviewHeader
        productDetail={{ product }}
        count={reviews?.reviewCount}
        canReview={reviews?.canReview}
        surveySlug={reviews?.surveySlug}
        surveyMetadata={{
          orderCode: reviews?.myOrderCode,
          productId: product.id,
          variantId: reviews?.myVariantId,
        }}
      />
      <SectionHandler id="reviews" register={place}>
        <SortFilterBar
          isSortable
          prepend={
            <Text role="heading" aria-level={2} style={styles.title}>
              {t('SORT_FILTER_TITLE')}
            </Text>
          }
          sortItems={orders}
          sort={order}
          setSort={onOrderChange}
          style={styles.order}
        />
      </SectionHandler>
    </View>
  );
});

const BLOCKS = { titleStyle: { fontSize: 18 } };

const styles = StyleSheet.create({
  details: { marginHorizontal: 16, marginBottom: 16 },
  gap: { height: 16 },
  firstBlock: { marginTop: 16 },
  lastBlock: { marginBottom: 16 },
  seller: { marginHorizontal: 16 },
  title: { fontFamily: FONTS.PERSIAN.BOLD },
  order: { marginVertical: 16 },
});
