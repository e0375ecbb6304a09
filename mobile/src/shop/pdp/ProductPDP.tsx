import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useInvalidateLayoutQuery, useLayoutQuery } from '@mirvela/data/src/layouts/layouts';
import { useProductReviewsQuery } from '@mirvela/data/src/shop/reviews';
import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams, useVisitEvent } from '@mirvela/navigation';
import { useProductDetails } from '@mirvela/shop/src/products/products';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { Page } from '@mirvela/ui/src/page/Page';
import { pageState } from '@mirvela/ui/src/page/pageState';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ECommerceHeader } from '../header/ECommerceHeader';
import { startVariantOf } from '../product/model';
import { PDPFooter } from '../product/PDPFooter';
import { ProductBody } from './ProductBody';
import { ProductReviewCard } from './ProductReviewCard';
import { SectionBar } from './SectionBar';
import { useSections } from './useSections';

/** A product's page. Another product on the same screen remounts it. */
export function ProductPDP() {
  const id = String(useParams('ProductPDP').id);
  return <Product key={id} id={id} />;
}

function Product({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PDP' });
  const details = useProductDetails(id);
  const layout = useLayoutQuery(LayoutType.PDP, id);
  const { invalidate } = useInvalidateLayoutQuery(LayoutType.PDP, id);
  useVisitEvent(AnalyticsEvents.ECommerceVisitPDPPage, { id });

  const orders = [
    { label: t('SORT.NEWEST'), value: ItemsSortType.NEWEST },
    { label: t('SORT.OLDEST'), value: ItemsSortType.OLDEST },
  ];
  const [order, setOrder] = useState<ItemsSortType>(ItemsSortType.NEWEST);
  const reviews = useProductReviewsQuery(id, order);
  // The page stands: what couldn't be had in another order is no reason to take it away.
  if (reviews.isLoadingError && order !== ItemsSortType.NEWEST) setOrder(ItemsSortType.NEWEST);

  const product = details.data?.product;
  const isGone = details.isSuccess && !product;
  const [chosen, choose] = useState<string>();
  const variant = product?.variants?.find((item) => item.id === chosen);
  // What is chosen stays, whatever else changes about the product.
  const start = variant ? undefined : startVariantOf(product?.variants ?? [], []);
  if (start) choose(start.id);

  const list = useRef<ListHandle>(null);
  const galleryHeight = useRef(0);
  const { register, onScroll, scrollToSection, active, sticky } = useSections(
    list,
    () => galleryHeight.current,
  );
  const tags = [
    { id: 'introduction', label: t('SECTIONS.FEATURES') },
    { id: 'description', label: t('SECTIONS.DESCRIPTION') },
    { id: 'reviews', label: t('SECTIONS.REVIEWS') },
  ];

  return (
    <Page
      {...pageState([details, reviews.isLoadingError && reviews], { waitsFor: [layout] })}
      {...(isGone && { isError: true, errorMessage: t('GONE'), onRetry: () => details.refetch() })}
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
          <PagedList
            ref={list}
            query={reviews}
            empty={
              <View style={styles.empty}>
                <EmptyState size="small" text={t('NO_COMMENT')} />
              </View>
            }
            renderItem={({ item }) => <ProductReviewCard {...item} />}
            onScroll={onScroll}
            scrollEventThrottle={16}
            ListHeaderComponent={
              <ProductBody
                product={product}
                variant={variant}
                onVariantChange={({ id: next }) => choose(next)}
                onGalleryLayout={(height) => {
                  galleryHeight.current = height;
                }}
                register={register}
                layout={layout.data}
                invalidateLayout={invalidate}
                reviews={reviews.pagingInfo}
                orders={orders}
                order={orders.find(({ value }) => value === order)}
                onOrderChange={({ value }) => setOrder(value)}
              />
            }
            contentContainerStyle={styles.content}
          />
          <SectionBar
            items={tags}
            active={active}
            show={sticky}
            onItemPress={(tag) => scrollToSection(tag)}
          />
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  empty: { paddingVertical: 24 },
  content: { paddingBottom: 100 },
});
