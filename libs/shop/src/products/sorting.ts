import { Namespace, useLanguage } from '@mirvela/i18n';
import { OrderDirection, type ProductOrder, ProductOrderField } from '../documents';

const { Asc, Desc } = OrderDirection;
const { Price, Rating, SalesCount } = ProductOrderField;

/** The orders of a product list. The first is the server's own, which is asked for by naming none. */
const ORDERS = [
  { key: 'default', text: 'DEFAULT', value: undefined },
  { key: 'highest-rating', text: 'HIGHEST_RATING', value: { direction: Desc, field: Rating } },
  { key: 'most-sales-count', text: 'MOST_SALES_COUNT', value: { direction: Desc, field: SalesCount } },
  { key: 'cheapest', text: 'CHEAPEST', value: { direction: Asc, field: Price } },
  { key: 'highest-price', text: 'HIGHEST_PRICE', value: { direction: Desc, field: Price } },
] as const;

export type SortingItem = { key: string; label: string; value?: ProductOrder };

/** The five orders with their labels, and the one that a key names. */
export function useProductsListSorting({ sort }: { sort?: string }) {
  const { t } = useLanguage(Namespace.Saleor, { keyPrefix: 'PRODUCTS_LIST.ORDER' });
  const sortingItems = ORDERS.map(({ key, text, value }): SortingItem => ({ key, label: t(text), value }));
  const order = sortingItems.find(({ key }) => key === sort) ?? (sortingItems[0] as SortingItem);
  return { sortingItems, order };
}
