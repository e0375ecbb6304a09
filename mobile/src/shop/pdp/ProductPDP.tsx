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
import { ProductBody } from './ProductBody';
import { ProductReviewCard } from './ProductReviewCard';

/** A product's page. Another product on the same screen remounts it. */
export function ProductPDP() {
  const id = String(useParams('ProductPDP').id);
  return <Product key={id} id={id} />;
}

function Product({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PDP' });
  const details = useProductDetails(id);
  const layout = useLayoutQuery(LayoutType.PDP, id);
  const shipping = useShippingMethodMetadataQuery();
  const { invalidate } = useInvalidateLayoutQuery(LayoutType.PDP, id);
  useLogScreenVisit(AnalyticsEvents.ECommerceVisitPDPPage, { id });

  const { order, setOrder, resetOrderOnError } = useReviewOrder();
  const reviews = useProductReviewsQuery(id, order);
  resetOrderOnError(reviews);

  const product = details.data?.product;
  const isNotFound = details.isSuccess && !product;
  const [chosen, choose] = useState<string>();
  const variant = product?.variants?.find((item) => item.id === chosen);
  // What is chosen stays, whatever else changes about the product.
  const start = variant ? undefined : getInitialVariant(product?.variants ?? [], []);
  if (start) choose(start.id);

  const list = useRef<ListHandle>(null);
  const sections = useSections(list, [
    { id: 'introduction', label: t('SECTIONS.FEATURES') },
    { id: 'description', label: t('SECTIONS.DESCRIPTION') },
    { id: 'reviews', label: t('SECTIONS.REVIEWS') },
  ]);

  return (
    <Page
      {...getPageState([details, reviews.isLoadingError && reviews], {
        alsoWaitFor: [layout],
        alsoRetry: [shipping],
      })}
      {...(isNotFound && {
        isNotFound,
        isError: true,
        errorMessage: t('GONE'),
        onRetry: () => details.refetch(),
      })}
      hasHorizontalPadding={false}
      centered={false}
      header={<ECommerceHeader hasBack />}
      footer={
        product &&
        variant && (
          <PDPFooter
            variant={variant}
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
            ref={list}
            query={reviews}
            emptyState={<NoReviews />}
            renderItem={({ item }) => <ProductReviewCard {...item} />}
            onScroll={sections.scrollSpy.onScroll}
            scrollEventThrottle={16}
            ListHeaderComponent={
              <ProductBody
                product={product}
                variant={variant}
                onVariantChange={({ id: next }) => choose(next)}
                spy={sections.scrollSpy}
                layout={layout.data}
                invalidateLayout={invalidate}
                reviews={reviews.pagingInfo}
                order={order}
                setOrder={setOrder}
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
