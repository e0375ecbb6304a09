import { Namespace, useLanguage } from '@mirvela/i18n';
import { OrderDirection, type ProductOrder, ProductOrderField } from '../documents';

const { Asc, Desc } = OrderDirection;
const { Price, Rating, SalesCount } = ProductOrderField;

/** Sort orders for product lists. The first one has no value: the server then uses its default order. */
const SORT_OPTIONS = [
  { key: 'default', labelKey: 'DEFAULT', value: undefined },
  { key: 'highest-rating', labelKey: 'HIGHEST_RATING', value: { direction: Desc, field: Rating } },
  { key: 'most-sales-count', labelKey: 'MOST_SALES_COUNT', value: { direction: Desc, field: SalesCount } },
  { key: 'cheapest', labelKey: 'CHEAPEST', value: { direction: Asc, field: Price } },
  { key: 'highest-price', labelKey: 'HIGHEST_PRICE', value: { direction: Desc, field: Price } },
] as const;

export type SortingItem = { key: string; label: string; value?: ProductOrder };

/** Returns all sort options, and the one with the key `sort` as `order`. An unknown key selects the first option. */
export function useProductsListSorting({ sort }: { sort?: string }) {
  const { t } = useLanguage(Namespace.Saleor, { keyPrefix: 'PRODUCTS_LIST.ORDER' });
  const sortingItems = SORT_OPTIONS.map(
    ({ key, labelKey, value }): SortingItem => ({ key, label: t(labelKey), value }),
  );
  const selectedItem = sortingItems.find(({ key }) => key === sort) ?? (sortingItems[0] as SortingItem);
  return { sortingItems, order: selectedItem };
}
