import { useNestedProductCategoriesQuery } from '@mirvela/data/src/shop/categories';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { CategoryTree } from './CategoryTree';

/** All that lies below one of the shop's shelves. */
export function NestedProductCategories() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NESTED_PRODUCT_CATEGORIES' });
  const { categoryId } = useParams('NestedProductCategories');
  const { data, isLoading, isError, error, refetch } = useNestedProductCategoriesQuery(categoryId);
  return (
    <Page
      isScrollable
      header={<Header title={t('TITLE')} />}
      isLoading={isLoading}
      isError={isError && !data}
      errorMessage={error.message}
      onRetry={() => refetch()}
      style={styles.page}
    >
      {data && <CategoryTree key={data.id} category={data} />}
    </Page>
  );
}

const styles = StyleSheet.create({ page: { paddingVertical: PAGE.PADDING.VERTICAL } });
