/*
 * Shows a sortable list of products, with category navigation above it if the list belongs to a
 * category. The route parameters control everything: `type` and `id` choose the query, and `sort`
 * chooses the order. Picking an order in the sheet only replaces the `sort` parameter. The new
 * parameter then passes through the sorting hook into the product query and also remounts the
 * list. Page state, impressions and visits are derived from the same parameters.
 */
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

/**
 * Declared outside the component, so that every card gets the same function on every render.
 */
const logProductPress = (id: string) =>
  Analytics.logEvent(AnalyticsEvents.ECommerceSelectProductFromPLP, { id });

/**
 * Lists the products of a collection, a category or a brand. The `key` resets the screen when another list is opened.
 */
export function Products() {
  const { type, id: idParam } = useParams('Products');
  const id = String(idParam);
  // `sort` isn't part of this key. If it were, a new order would remount the whole screen,
  // including the sheet that is still closing.
  return <ProductListScreen key={`${type} ${id}`} type={type} id={id} />;
}

function ProductListScreen({ type, id }: { type: string; id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCTS' });
  const { sort } = useParams('Products');
  const { query, replaceQuery } = useScreenQuery();
  const { sortingItems, order: sortOrder } = useProductsListSorting({ sort });
  // The sheet's `value` is the sorting item's `key`, because it ends up in the `sort` parameter.
  // The `value` of the selected order is something else: it goes to the product query.
  const sortOptions = sortingItems.map(({ key, label }) => ({ label, value: key }));

  // If no order is passed, a collection falls back to the order from the experiment in
  // `useProductList`, while categories and brands are queried without one.
  const productsQuery = useProductList(type, id, sortOrder.value);
  const isCategory = type === 'category';
  // Hooks must run on every render, so this one is called for collections and brands too, with
  // `false` as its second argument.
  const categoryQuery = useProductSubCategoriesQuery(id, isCategory);
  // Stays undefined until the category has loaded. The list header then leaves out the navigation
  // and shows only the title row.
  const category = categoryQuery.data?.category;

  useLogScreenVisit(AnalyticsEvents.ECommerceVisitPLPPage, { id, type });
  // Logs the products that came into view, together with the list they belong to. `sort` is the
  // raw parameter, so it's undefined if the route has none. The callback is recreated only when
  // the list or the order changes, so the entries are logged with current values.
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
  const viewTrackingProps = useSeenItems({ onSeen });
  // The sheet is opened through this ref and not through state, so opening it doesn't render the
  // list again.
  const sortSheetRef = useRef<BottomSheetHandle>(null);

  // The category query is passed as optional, separately from the product query. For other lists,
  // the array contains `false` in its place. When the order changes, the spread of `query` keeps
  // the other parameters of the URL.
  return (
    <Page
      {...getPageState(productsQuery, { optionalQueries: [isCategory && categoryQuery] })}
      hasHorizontalPadding={false}
      centered={false}
      header={
        <>
          <ECommerceHeader hasBack />
          {/* Keep the sheet in the header. The page's content unmounts while the newly sorted products load. That would
              cut off the sheet's closing animation. */}
          <SortBottomSheet
            ref={sortSheetRef}
            webOnly={isWeb}
            items={sortOptions}
            selectedItem={{ label: sortOrder.label, value: sortOrder.key }}
            setSelected={({ value }) => replaceQuery({ ...query, sort: value })}
          />
        </>
      }
    >
      <PagedList
        // The new key remounts the list, so that the newly sorted products start at the top.
        key={sortOrder.key}
        {...viewTrackingProps}
        query={productsQuery}
        emptyState={t('NO_ITEM_FOUND')}
        renderItem={({ item }) => (
          <ProductCard {...item} variant="vertical" Layout={ProductCardVertical} onPress={logProductPress} />
        )}
        ListHeaderComponent={
          <View style={styles.listHeader}>
            {category && <CategoryNavigation category={category} />}
            <View style={styles.titleRow}>
              <Text role="heading" aria-level={1} style={styles.title}>
                {t('PRODUCTS')}
              </Text>
              <Button
                type="text"
                label={sortOrder.label}
                rightIcon={{ name: 'Sort', size: 20 }}
                style={styles.sortButton}
                onPress={() => sortSheetRef.current?.present()}
              />
            </View>
          </View>
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  listHeader: { gap: 16 },
  titleRow: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 32,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  sortButton: { paddingHorizontal: 0 },
});
