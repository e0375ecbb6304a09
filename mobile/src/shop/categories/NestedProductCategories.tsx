/*
 * Shows the screen for one category, whose id comes from the route's params. The query's state
 * drives the page, and its data is handed to `CategoryTree`.
 */
import { useNestedProductCategoriesQuery } from '@mirvela/data/src/shop/categories';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { CategoryTree } from './CategoryTree';

export function NestedProductCategories() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NESTED_PRODUCT_CATEGORIES' });
  const { categoryId } = useParams('NestedProductCategories');
  const categories = useNestedProductCategoriesQuery(categoryId);
  // Undefined until the category has loaded, so the tree is left out until then. The tree's key is
  // the category's id: another category mounts a new tree, which doesn't inherit the expanded
  // rows.
  const { data } = categories;
  return (
    <Page
      {...getPageState(categories)}
      isScrollable
      header={<Header title={t('TITLE')} />}
      style={styles.page}
    >
      {data && <CategoryTree key={data.id} category={data} />}
    </Page>
  );
}

const styles = StyleSheet.create({ page: { paddingVertical: PAGE.PADDING.VERTICAL } });
