/*
 * Shows the product categories as a grid of tiles. The query's state drives the page, and pressing
 * a tile opens the screen with that category's subcategories.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, PAGES } from '@mirvela/navigation';
import { useProductCategoriesQuery } from '@mirvela/shop/src/categories/categories';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet, View } from 'react-native';
import { CategoryTile } from './CategoryTile';

/**
 * Logs the same analytics event as `CategoryTree` does when it opens a product list, so the event
 * alone doesn't tell which of the two screens it came from.
 */
function openCategory(categoryId: string) {
  goTo(PAGES.NESTED_PRODUCT_CATEGORIES.COMPONENT, { categoryId });
  Analytics.logEvent(AnalyticsEvents.ECommerceSelectCategoryFromListPage, { categoryId });
}

export function ProductCategories() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_CATEGORIES' });
  const categories = useProductCategoriesQuery();
  // Each node is spread into its tile, which supplies the name and metadata. `href` and `onPress`
  // come after the spread, so they win over fields of the same name.
  const { data } = categories;
  return (
    <Page {...getPageState(categories)} isScrollable header={<Header title={t('TITLE')} />}>
      <View style={styles.tiles}>
        {data?.categories?.edges.map(({ node }) => (
          <CategoryTile
            key={node.id}
            {...node}
            href={getScreenUrl(PAGES.NESTED_PRODUCT_CATEGORIES.COMPONENT, { categoryId: node.id })}
            onPress={() => openCategory(node.id)}
          />
        ))}
      </View>
    </Page>
  );
}

/**
 * `row-reverse` fills each row from the right.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8, paddingVertical: PAGE.PADDING.VERTICAL },
});
