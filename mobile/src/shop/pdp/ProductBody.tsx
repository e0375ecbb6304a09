import { LayoutType } from '@mirvela/data/src/layouts/enums';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import type { ProductReviewList } from '@mirvela/data/src/shop/reviews';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { useDeferredRender } from '@mirvela/ui/src/basics/useDeferredRender';
import type { ScrollSpy } from '@mirvela/ui/src/sections/ScrollSpy';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { type ComponentProps, memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ReviewsHeading } from '../../common/reviews/ReviewsHeading';
import { ProductSeller } from '../product/ProductSeller';
import { descriptionOf, groupAttributes, type ProductRecord } from './content';
import { PDPAccordion } from './PDPAccordion';
import { PDPDescription } from './PDPDescription';
import { PDPFeatures } from './PDPFeatures';
import { PDPOverview, type SelectableVariant } from './PDPOverview';
import { PDPReviewHeader } from './PDPReviewHeader';
import { PDPSla } from './PDPSla';
import { PdpBrand } from './PdpBrand';
import { useAttributeSections } from './useAttributeSections';

type Props = ComponentProps<typeof ReviewsHeading> & {
  product: ProductRecord;
  variant?: SelectableVariant;
  onVariantChange: (variant: SelectableVariant) => void;
  spy: ScrollSpy;
  layout?: LayoutSection[];
  invalidateLayout: () => void;
  /** What the first page of the reviews says of them all. */
  reviews?: ProductReviewList;
};

/** All that stands above the reviews. Its parts lie side by side, so that their places count from the list's top. */
export const ProductBody = memo(function ProductBody({
  product,
  variant,
  onVariantChange,
  spy,
  layout = [],
  invalidateLayout,
  reviews,
  ...order
}: Props) {
  const { attributes, description, richTextDescription, sellerName, sellerTitle } = product;
  const places = useMemo(() => groupAttributes(attributes), [attributes]);
  const sections = useAttributeSections(places.sections);
  const { mostImportant } = places;
  const isCalm = useDeferredRender();

  return (
    <View>
      <SectionHandler id="introduction" register={spy.register}>
        <PDPOverview
          {...product}
          selectedVariant={variant}
          setSelectedVariant={onVariantChange}
          onSwiperLayout={(height) => spy.setStickyBarThreshold(height)}
        />
      </SectionHandler>
      {places.facts.length > 0 && <PDPFeatures items={places.facts} />}
      <SectionHandler id="description" register={spy.register}>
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
      {isCalm &&
        layout.map((section, index) => (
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
      <SectionHandler id="reviews" register={spy.register}>
        <ReviewsHeading {...order} />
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
});
