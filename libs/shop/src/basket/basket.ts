import { omitNulls } from '@mirvela/data/src/client/omitNulls';
import { mergeIntoRecord } from '@mirvela/data/src/query/mergeIntoRecord';
import type { CheckoutUpdateFragment, LastCheckoutQuery, LineFragment } from '../documents';
import type { GraphqlResponse } from '../graphql/requests';

/** A line of the basket: a product variant and its quantity. */
export type Line = LineFragment;

type Checkouts = NonNullable<NonNullable<LastCheckoutQuery['me']>['checkouts']>;

/** The user's basket. The shop server calls it a checkout, and each user has only one. */
export type Basket = Checkouts['edges'][number]['node'];

/** Changed fields of the basket. Nested objects may also contain only their changed fields. */
export type BasketChanges = { [Key in keyof Basket]?: Basket[Key] | null } | CheckoutUpdateFragment;

/** The shop server calls this query "last checkout", but it returns the current basket. */
export type BasketResponse = GraphqlResponse<LastCheckoutQuery>;

export const getBasketFromResponse = ({ data }: BasketResponse): Basket | undefined =>
  data?.me?.checkouts?.edges?.[0]?.node;

/**
 * Whether the user has no basket yet. This is only certain if the server returns an empty list without errors. After
 * any other response, creating a new basket could replace a full one.
 */
export const hasNoBasket = ({ data, errors }: BasketResponse) =>
  !errors?.length && data?.me?.checkouts?.edges?.length === 0;

/** Merges changes into the basket. `lines` replaces the old list, because the server always sends all lines. */
export function applyBasketChanges(basket: Basket, { lines, ...otherChanges }: BasketChanges) {
  mergeIntoRecord(basket, otherChanges);
  if (lines) basket.lines = omitNulls(lines);
}

/**
 * If the quantity is larger than the stock, the line is left out of all sums: the user must change it before paying.
 */
const isWithinStock = ({ quantity, variant }: Line) => (variant.quantityAvailable ?? quantity) >= quantity;

/** Adds up the prices, the prices without discounts, or the discounts of all lines. */
export const sumBasketLinePrices = (priceField: 'price' | 'priceUndiscounted' | 'discount', lines?: Line[]) =>
  lines
    ?.filter(isWithinStock)
    .reduce(
      (sum, { quantity, variant }) => sum + (variant.pricing?.[priceField]?.net.amount ?? 0) * quantity,
      0,
    );

export const isSoldOut = ({ variant }: Line) => variant.quantityInStock === 0;

/** Whether the quantity is higher than the available stock or than the limit per customer. */
export const exceedsLimit = ({ quantity, variant }: Line) =>
  [variant.quantityAvailable, variant.quantityLimitPerCustomer].some(
    (maxQuantity) => typeof maxQuantity === 'number' && quantity > maxQuantity,
  );

type QuantityLimits = { quantityLimitPerCustomer?: number | string | null; quantityInStock?: number | null };

/** Returns how many units the user may buy: at most the stock, and at most 10 if the shop has set no limit. */
export const getMaxPurchaseQuantity = ({ quantityLimitPerCustomer, quantityInStock }: QuantityLimits = {}) =>
  Math.min(Number(quantityLimitPerCustomer ?? 10), quantityInStock ?? Number.POSITIVE_INFINITY);
