import { joinTexts } from '@mirvela/core';
import type { ProductCategory } from '@mirvela/data/src/shop/categories';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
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

/** Null where nobody has named the category: there is nothing to open. */
const productsOf = ({ id }: ProductCategory) =>
  id === undefined
    ? null
    : () => {
        const categoryId = String(id);
        pushTo(PAGES.PRODUCTS.COMPONENT, { id: categoryId, type: 'category' });
        Analytics.logEvent(AnalyticsEvents.ECommerceSelectCategoryFromListPage, { categoryId });
      };

/** What lies below a category, after the way to all its products. Of each list one row is open at a time. */
export function CategoryTree({ category, isNested = false }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.NESTED_PRODUCT_CATEGORIES' });
  const styles = stylesOf(useTheme().tokens);
  const all: ProductCategory = { id: category.id, name: joinTexts(t('ALL_PRODUCTS'), category.name) };
  const rows = [all, ...(category.children ?? [])];
  const hasLine = (index: number) => !isNested || index < rows.length - 1;

  return (
    <Accordion
      sections={rows}
      containerStyle={isNested && styles.nested}
      sectionContainerStyle={(_row, index) => hasLine(index) && styles.line}
      getLinkHandler={(row) => (hasChildren(row) ? undefined : productsOf(row))}
      renderHeader={(row, index, isOpen) => (
        <View style={[styles.row, index === 0 && styles.first]}>
          <Text style={[styles.name, isNested && styles.nestedName]}>{row.name}</Text>
          {hasChildren(row) && <ExpandChevron isOpen={isOpen} />}
        </View>
      )}
      renderContent={(row) => <CategoryTree isNested category={row} />}
    />
  );
}

const stylesOf = themed(({ DIVIDER, TEXT }) =>
  StyleSheet.create({
    nested: { paddingRight: 24 },
    line: { borderBottomWidth: HAIRLINE, borderBottomColor: DIVIDER },
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      paddingVertical: 16,
    },
    first: { paddingTop: 0 },
    name: { flexShrink: 1, fontSize: 14, lineHeight: 24 },
    nestedName: { fontSize: 12, color: TEXT.REGULAR },
  }),
);
