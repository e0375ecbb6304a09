import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useInvalidateLayoutQuery, useLayoutQuery } from '@mirvela/data/src/layouts/layouts';
import { useProductReviewsQuery } from '@mirvela/data/src/shop/reviews';
import { useShippingMethodMetadataQuery } from '@mirvela/data/src/shop/shippingMethods';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useLogScreenVisit, useParams } from '@mirvela/navigation';
import { useProductDetails } from '@mirvela/shop/src/products/products';
import { AnalyticsEvents } from '@mirvela/telemetry';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StickySectionTabs } from '@mirvela/ui/src/sections/SectionTabs';
import { useSections } from '@mirvela/ui/src/sections/useSections';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { NoReviews } from '../../common/reviews/NoReviews';
import { useReviewOrder } from '../../common/reviews/useReviewOrder';
import { ECommerceHeader } from '../header/ECommerceHeader';
import { getInitialVariant } from '../product/model';
import { PDPFooter } from '../product/PDPFooter';
import { ContentAboveReviews } from './ContentAboveReviews';
import { ProductReviewCard } from './ProductReviewCard';

/** The page of one product. If the route changes to another product, `key` remounts the page with a new state. */
export function ProductPDP() {
  const id = String(useParams('ProductPDP').id);
  return <ProductPage key={id} id={id} />;
}

function ProductPage({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PDP' });
  const productQuery = useProductDetails(id);
  const layoutQuery = useLayoutQuery(LayoutType.PDP, id);
  const shippingQuery = useShippingMethodMetadataQuery();
  const { invalidate } = useInvalidateLayoutQuery(LayoutType.PDP, id);
  useLogScreenVisit(AnalyticsEvents.ECommerceVisitPDPPage, { id });

  const { order, setOrder, resetOrderOnError } = useReviewOrder();
  const reviewsQuery = useProductReviewsQuery(id, order);
  resetOrderOnError(reviewsQuery);

  const product = productQuery.data?.product;
  const isNotFound = productQuery.isSuccess && !product;
  const [selectedVariantId, setSelectedVariantId] = useState<string>();
  const selectedVariant = product?.variants?.find((item) => item.id === selectedVariantId);
  // Keep the selected variant after a refetch. Select the initial one only if the selected one doesn't exist.
  const initialVariant = selectedVariant ? undefined : getInitialVariant(product?.variants ?? [], []);
  if (initialVariant) setSelectedVariantId(initialVariant.id);

  const listRef = useRef<ListHandle>(null);
  const sections = useSections(listRef, [
    { id: 'introduction', label: t('SECTIONS.FEATURES') },
    { id: 'description', label: t('SECTIONS.DESCRIPTION') },
    { id: 'reviews', label: t('SECTIONS.REVIEWS') },
  ]);

  return (
    <Page
      {...getPageState([productQuery, reviewsQuery.isLoadingError && reviewsQuery], {
        optionalQueries: [layoutQuery],
        otherQueriesToRetry: [shippingQuery],
      })}
      {...(isNotFound && {
        isNotFound,
        isError: true,
        errorMessage: t('GONE'),
        onRetry: () => productQuery.refetch(),
      })}
      hasHorizontalPadding={false}
      centered={false}
      header={<ECommerceHeader hasBack />}
      footer={
        product &&
        selectedVariant && (
          <PDPFooter
            variant={selectedVariant}
            productId={product.id}
            name={product.name}
            imageUrl={product.thumbnail?.url}
            isDefaultAddedToWaitList={product.isAddedToWaitList}
          />
        )
      }
    >
      {product && (
        <>
          <StickySectionTabs {...sections} />
          <PagedList
            ref={listRef}
            query={reviewsQuery}
            emptyState={<NoReviews />}
            hasLoadingIndicator={false}
            renderItem={({ item }) => <ProductReviewCard {...item} />}
            onScroll={sections.sectionTracker.onScroll}
            scrollEventThrottle={16}
            ListHeaderComponent={
              <ContentAboveReviews
                product={product}
                variant={selectedVariant}
                onVariantChange={({ id: variantId }) => setSelectedVariantId(variantId)}
                sectionTracker={sections.sectionTracker}
                layout={layoutQuery.data}
                invalidateLayout={invalidate}
                reviews={reviewsQuery.pagingInfo}
                order={order}
                setOrder={setOrder}
                areReviewsOutdated={reviewsQuery.isPlaceholderData}
              />
            }
            contentContainerStyle={styles.content}
          />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 100 } });
