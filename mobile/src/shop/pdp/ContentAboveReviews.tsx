/*
 * Lays out the product page from its pictures down to the heading of the reviews, as one memoized
 * column. The product's attributes are split into groups that go to different places: the chips to
 * a scrolling row, the most important one to the box above the description, and the others to the
 * accordion. The parent owns both the selected variant and `sectionTracker`, into which the
 * sections and the picture area write their measurements. Blocks from the page's layout wait until
 * a delay is over and then appear between the policy cards and the seller.
 */
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import type { ProductReviewList } from '@mirvela/data/src/shop/reviews';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { useIsDelayOver } from '@mirvela/ui/src/basics/useIsDelayOver';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import type { VisibleSectionTracker } from '@mirvela/ui/src/sections/VisibleSectionTracker';
import { type ComponentProps, memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ReviewsHeading } from '../../common/reviews/ReviewsHeading';
import { ProductSeller } from '../product/ProductSeller';
import { PDPAccordion } from './PDPAccordion';
import { PDPDescription } from './PDPDescription';
import { PDPFeatures } from './PDPFeatures';
import { PDPOverview, type SelectableVariant } from './PDPOverview';
import { PDPReviewHeader } from './PDPReviewHeader';
import { PDPSla } from './PDPSla';
import { PdpBrand } from './PdpBrand';
import { getDescriptionHtml, groupAttributes, type ProductPageData } from './productContent';
import { useAttributeSections } from './useAttributeSections';

/**
 * Props that aren't listed here belong to `ReviewsHeading`. The rest operator collects them and
 * hands them on, so a new prop of that component needs no change here. A name listed here that
 * `ReviewsHeading` also uses would be taken out of the rest and no longer reach it.
 */
type Props = ComponentProps<typeof ReviewsHeading> & {
  product: ProductPageData;
  variant?: SelectableVariant;
  onVariantChange: (variant: SelectableVariant) => void;
  sectionTracker: VisibleSectionTracker;
  /**
   * Blocks in the order of display. Their ids are React keys, so they must be unique. If it is
   * left out, no block is rendered.
   */
  layout?: LayoutSection[];
  invalidateLayout: () => void;
  /** The first page of reviews. Besides its reviews, it contains totals for all reviews. */
  reviews?: ProductReviewList;
};

/**
 * Everything above the list of reviews. Each `SectionHandler` reports the position of its section, so that the page can
 * scroll there. It must be a direct child of the outer `View`, because it measures the position within its parent.
 */
export const ContentAboveReviews = memo(function ContentAboveReviews({
  product,
  variant,
  onVariantChange,
  sectionTracker,
  layout = [],
  invalidateLayout,
  reviews,
  ...reviewsHeadingProps
}: Props) {
  const { attributes, description, richTextDescription, sellerName, sellerTitle } = product;
  // Depends on `attributes` alone, so a change of another prop, such as the selected variant,
  // keeps the same group objects. Hooks and children that compare by reference then see no change.
  const attributeGroups = useMemo(() => groupAttributes(attributes), [attributes]);
  const attributeSections = useAttributeSections(attributeGroups.otherAttributes);
  const { mostImportantAttribute } = attributeGroups;
  // The blocks take no space while this is false. When they mount, everything below them moves
  // down, including the top of the reviews section.
  const shouldRenderBlocks = useIsDelayOver();

  // With a single layout section, index 0 is also the last index, so that block gets both margins.
  // With three, index 0 gets the top margin and index 2 the bottom one. `reviews` can be
  // undefined: the review header is rendered all the same, and its survey metadata then holds only
  // the product's id. The `!!` before `sellerName` matters because React Native can't render a
  // bare string, even an empty one, outside `Text`.
  return (
    <View>
      <SectionHandler id="introduction" register={sectionTracker.setSectionTop}>
        <PDPOverview
          {...product}
          selectedVariant={variant}
          setSelectedVariant={onVariantChange}
          onSwiperLayout={(height) => sectionTracker.setOffsetWhereStickyBarAppears(height)}
        />
      </SectionHandler>
      {attributeGroups.chipAttributes.length > 0 && <PDPFeatures items={attributeGroups.chipAttributes} />}
      <SectionHandler id="description" register={sectionTracker.setSectionTop}>
        <PDPDescription
          description={getDescriptionHtml(description)}
          richTextDescription={richTextDescription}
          features={mostImportantAttribute}
          featuresTitle={mostImportantAttribute?.attribute.name}
        />
      </SectionHandler>
      <View style={styles.details}>
        <PDPAccordion sections={attributeSections} />
        {!!product.brand?.logo && <PdpBrand data={{ product }} />}
      </View>
      <PDPSla items={product.policyCards} />
      <View style={styles.spacer} />
      {shouldRenderBlocks &&
        layout.map((section, index) => (
          <BlockDataWrapper
            key={section.id}
            {...section}
            layoutType={LayoutType.PDP}
            index={index}
            invalidateLayout={invalidateLayout}
            defaultBlockProps={DEFAULT_BLOCK_PROPS}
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
      <SectionHandler id="reviews" register={sectionTracker.setSectionTop}>
        <ReviewsHeading {...reviewsHeadingProps} />
      </SectionHandler>
    </View>
  );
});

/**
 * Created once outside the component, so that the blocks receive the same object on every render.
 */
const DEFAULT_BLOCK_PROPS = { titleStyle: { fontSize: 18 } };

/**
 * `spacer` and `firstBlock` add up to 32 between the policy cards and the first block, because
 * margins don't collapse in React Native. Without blocks, only the 16 of `spacer` remain.
 */
const styles = StyleSheet.create({
  details: { marginHorizontal: 16, marginBottom: 16 },
  spacer: { height: 16 },
  firstBlock: { marginTop: 16 },
  lastBlock: { marginBottom: 16 },
  seller: { marginHorizontal: 16 },
});
