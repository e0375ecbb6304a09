import { joinTexts } from '@mirvela/core';
import type { ProductCategory } from '@mirvela/data/src/shop/categories';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { Accordion } from '@mirvela/ui/src/choice/Accordion';
import { ExpandChevron } from '@mirvela/ui/src/choice/ExpandChevron';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { category: ProductCategory; isNested?: boolean };

const hasChildren = ({ children }: ProductCategory) => Boolean(children?.length);

/**
 * Returns a function that opens the products of a category. A category without an id has no such page: the function is
 * then `null`, and the category's row can't be pressed.
 */
const getOpenProductsHandler = ({ id }: ProductCategory) =>
  id === undefined
    ? null
    : () => {
        const categoryId = String(id);
        pushTo(PAGES.PRODUCTS.COMPONENT, { id: categoryId, type: 'category' });
        Analytics.logEvent(AnalyticsEvents.ECommerceSelectCategoryFromListPage, { categoryId });
      };

const getProductsUrl = ({ id }: ProductCategory) =>
  id === undefined ? undefined : getScreenUrl(PAGES.PRODUCTS.COMPONENT, { id: String(id), type: 'category' });

/**
 * Lists the subcategories of a category. The first row opens all products of the category. A subcategory with its own
 * subcategories expands to a nested list, and opening one closes the others.
 */
export function CategoryTree({ category, isNested = false }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NESTED_PRODUCT_CATEGORIES' });
  const styles = getStyles(useTheme().tokens);
  const allProductsRow: ProductCategory = {
    id: category.id,
    name: joinTexts(t('ALL_PRODUCTS'), category.name),
  };
  const rows = [allProductsRow, ...(category.children ?? [])];
  const hasDivider = (index: number) => !isNested || index < rows.length - 1;

  return (
    <Accordion
      sections={rows}
      containerStyle={isNested && styles.nested}
      sectionContainerStyle={(_row, index) => hasDivider(index) && styles.divider}
      getHeaderPressHandler={(row) => (hasChildren(row) ? undefined : getOpenProductsHandler(row))}
      getHeaderUrl={getProductsUrl}
      renderHeader={(row, index, isOpen) => (
        <View style={[styles.row, index === 0 && styles.firstRow]}>
          <Text style={[styles.name, isNested && styles.nestedName]}>{row.name}</Text>
          {hasChildren(row) && <ExpandChevron isOpen={isOpen} />}
        </View>
      )}
      renderContent={(row) => <CategoryTree isNested category={row} />}
    />
  );
}

const getStyles = themed(({ DIVIDER, TEXT }) =>
  StyleSheet.create({
    nested: { paddingRight: 24 },
    divider: { borderBottomWidth: HAIRLINE, borderBottomColor: DIVIDER },
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      paddingVertical: 16,
    },
    firstRow: { paddingTop: 0 },
    name: { flexShrink: 1, fontSize: 14, lineHeight: 24 },
    nestedName: { fontSize: 12, color: TEXT.REGULAR },
  }),
);
