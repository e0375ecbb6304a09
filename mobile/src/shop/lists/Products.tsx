import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useLogScreenVisit, useParams, useScreenQuery } from '@mirvela/navigation';
import { useProductSubCategoriesQuery } from '@mirvela/shop/src/categories/categories';
import type { ProductDetail } from '@mirvela/shop/src/products/products';
import { useProductsListSorting } from '@mirvela/shop/src/products/sorting';
import { Analytics, AnalyticsEvents, type SeenEntry, useSeenItems } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { SortBottomSheet } from '@mirvela/ui/src/sheets/SortBottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ECommerceHeader } from '../header/ECommerceHeader';
import { ProductCard } from '../product/ProductCard';
import { ProductCardVertical } from '../product/ProductCardVertical';
import { CategoryNavigation } from './CategoryNavigation';
import { useProductList } from './useProductList';

const reportPress = (id: string) => Analytics.logEvent(AnalyticsEvents.ECommerceSelectProductFromPLP, { id });

/** The products of a collection, a category or a brand. */
export function Products() {
  const { type, id: given } = useParams('Products');
  const id = String(given);
  return <ProductsOf key={`${type} ${id}`} type={type} id={id} />;
}

function ProductsOf({ type, id }: { type: string; id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCTS' });
  const { sort } = useParams('Products');
  const { query, replaceQuery } = useScreenQuery();
  const { sortingItems, order } = useProductsListSorting({ sort });
  const orders = sortingItems.map(({ key, label }) => ({ label, value: key }));

  const list = useProductList(type, id, order.value);
  const isCategory = type === 'category';
  const place = useProductSubCategoriesQuery(id, isCategory);
  const category = place.data?.category;

  useLogScreenVisit(AnalyticsEvents.ECommerceVisitPLPPage, { id, type });
  const onSeen = useCallback(
    (entries: SeenEntry<ProductDetail>[]) =>
      Analytics.logEvent(AnalyticsEvents.ECommercePLPScrollItemVisit, {
        id,
        type,
        sort,
        seenItems: entries.map(({ item, index }) => ({ id: item.id, index: String(index) })),
      }),
    [id, type, sort],
  );
  const seen = useSeenItems({ onSeen });
  const sheet = useRef<BottomSheetHandle>(null);

  return (
    <Page
      {...getPageState(list, { alsoWaitFor: [isCategory && place] })}
      hasHorizontalPadding={false}
      centered={false}
      header={
        <>
          <ECommerceHeader hasBack />
          {/* Here it goes in peace while the page loads what she has chosen. */}
          <SortBottomSheet
            ref={sheet}
            webOnly={isWeb}
            items={orders}
            selectedItem={{ label: order.label, value: order.key }}
            setSelected={({ value }) => replaceQuery({ ...query, sort: value })}
          />
        </>
      }
    >
      <PagedList
        // Another order begins at its top.
        key={order.key}
        {...seen}
        query={list}
        emptyState={t('NO_ITEM_FOUND')}
        renderItem={({ item }) => (
          <ProductCard {...item} variant="vertical" Layout={ProductCardVertical} onPress={reportPress} />
        )}
        ListHeaderComponent={
          <View style={styles.head}>
            {category && <CategoryNavigation category={category} />}
            <View style={styles.bar}>
              <Text role="heading" aria-level={1} style={styles.title}>
                {t('PRODUCTS')}
              </Text>
              <Button
                type="text"
                label={order.label}
                rightIcon={{ name: 'Sort', size: 20 }}
                style={styles.order}
                onPress={() => sheet.current?.present()}
              />
            </View>
          </View>
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  head: { gap: 16 },
  bar: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 32,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  order: { paddingHorizontal: 0 },
});
