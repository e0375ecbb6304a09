/*
 * Turns a loaded category into two rows of links: a breadcrumb through its parents, and tiles for
 * its direct subcategories. The parents arrive as a nested chain, which is flattened with the
 * top-level category first. Each tile gets its URL and its press action from two separate helpers.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import type { ProductsCategoryChildrenParentsQuery } from '@mirvela/shop/src/documents';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { StyleSheet } from 'react-native';
import { flattenCategoryParentsTree } from './breadcrumb';
import { type BreadcrumbItem, MobileBreadcrumb } from './MobileBreadcrumb';
import { ProductsPlpSubCategories } from './ProductsPlpSubCategories';

type Props = { category: NonNullable<ProductsCategoryChildrenParentsQuery['category']> };

/**
 * Keep the screen and the parameters equal to those in `openSubcategory`, so that the URL and a
 * press lead to the same list.
 */
const getSubcategoryUrl = ({ id }: { id: string }) =>
  getScreenUrl(PAGES.PRODUCTS.COMPONENT, { id, type: 'category' });

function openSubcategory({ id }: { id: string }, index: number) {
  Analytics.logEvent(AnalyticsEvents.ECommerceSelectSubCategory, { id, index });
  pushTo(PAGES.PRODUCTS.COMPONENT, { id, type: 'category' });
}

/** Shows the path from the shop's home page to a category, and below it the subcategories. */
export function CategoryNavigation({ category: { name, parent, children } }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCTS' });
  const parentBreadcrumbs = flattenCategoryParentsTree(parent).map(
    ({ id, name: label }): BreadcrumbItem => ({
      label,
      link: `/products/category/${encodeURIComponent(id)}`,
    }),
  );
  // For a category C inside B inside A, the breadcrumb is shop, A, B, C. C has no link, so it's
  // shown as plain text. A top-level category has no parents, which leaves only the shop and the
  // category itself.
  const shopBreadcrumb = { label: t('SHOP_BREADCRUMB_START'), link: PAGES.MAIN_TAB.STACK.E_COMMERCE.PATH };
  return (
    <>
      <MobileBreadcrumb
        breadcrumb={[shopBreadcrumb, ...parentBreadcrumbs, { label: name }]}
        style={styles.breadcrumb}
      />
      <ProductsPlpSubCategories
        categories={children?.edges.map(({ node }) => node)}
        getItemUrl={getSubcategoryUrl}
        onPressItem={openSubcategory}
        style={styles.subcategories}
      />
    </>
  );
}

const styles = StyleSheet.create({
  breadcrumb: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  subcategories: { marginBottom: 8 },
});
