import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES, pushTo } from '@mirvela/navigation';
import type { ProductsCategoryChildrenParentsQuery } from '@mirvela/shop/src/documents';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { StyleSheet } from 'react-native';
import { flattenCategoryParentsTree } from './breadcrumb';
import { MobileBreadcrumb } from './MobileBreadcrumb';
import { ProductsPlpSubCategories } from './ProductsPlpSubCategories';

type Props = { category: NonNullable<ProductsCategoryChildrenParentsQuery['category']> };

const PRODUCTS = PAGES.PRODUCTS.COMPONENT;

function openBelow({ id }: { id: string }, index: number) {
  Analytics.logEvent(AnalyticsEvents.ECommerceSelectSubCategory, { id, index });
  pushTo(PRODUCTS, { id, type: 'category' });
}

/** Where a category lies in the shop, and what lies below it. */
export function CategoryNavigation({ category: { name, parent, children } }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCTS' });
  const above = flattenCategoryParentsTree(parent).map(({ id, name: label }) => ({
    label,
    open: () => goTo(PRODUCTS, { id, type: 'category' }),
  }));
  const shop = {
    label: t('SHOP_BREADCRUMB_START'),
    open: () => goTo(PAGES.MAIN_TAB.STACK.E_COMMERCE.COMPONENT),
  };
  return (
    <>
      <MobileBreadcrumb breadcrumb={[shop, ...above, { label: name }]} style={styles.crumbs} />
      <ProductsPlpSubCategories
        categories={children?.edges.map(({ node }) => node)}
        onPressItem={openBelow}
        style={styles.tiles}
      />
    </>
  );
}

const styles = StyleSheet.create({
  crumbs: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  tiles: { marginBottom: 8 },
});
