import { omitNulls } from '@mirvela/data/src/client/omitNulls';
import { mergeIntoRecord } from '@mirvela/data/src/query/mergeIntoRecord';
import type { CheckoutUpdateFragment, LastCheckoutQuery, LineFragment } from '../documents';
import type { GraphqlBody } from '../graphql/requests';

export type Line = LineFragment;

type Checkouts = NonNullable<NonNullable<LastCheckoutQuery['me']>['checkouts']>;

/** The basket: the one open checkout that the shop keeps for her. */
export type Checkout = Checkouts['edges'][number]['node'];

/** What changed of it, to any depth. */
export type CheckoutPart = { [Key in keyof Checkout]?: Checkout[Key] | null } | CheckoutUpdateFragment;

export const checkoutOf = ({ data }: GraphqlBody<LastCheckoutQuery>): Checkout | undefined =>
  data?.me?.checkouts?.edges?.[0]?.node;

/** Only an empty list without errors says so: any other answer may stand before a full basket. */
export const hasNoCheckout = ({ data, errors }: GraphqlBody<LastCheckoutQuery>) =>
  !errors?.length && data?.me?.checkouts?.edges?.length === 0;

/** Writes a part into the basket. A list of lines is always the whole list. */
export function mergeCheckout(checkout: Checkout, { lines, ...rest }: CheckoutPart) {
  mergeIntoRecord(checkout, rest);
  if (lines) checkout.lines = omitNulls(lines);
}

/** Lines that ask for more than there is don't count at all: they must be changed before she can pay. */
const counts = ({ quantity, variant }: Line) => (variant.quantityAvailable ?? quantity) >= quantity;

/** A sum over the basket: what it costs, what it would cost without discounts, or what they save. */
export const sumOf = (price: 'price' | 'priceUndiscounted' | 'discount', lines?: Line[]) =>
  lines
    ?.filter(counts)
    .reduce((sum, { quantity, variant }) => sum + (variant.pricing?.[price]?.net.amount ?? 0) * quantity, 0);

export const isSoldOut = ({ variant }: Line) => variant.quantityInStock === 0;

/** The quantity is above what there is, or above what one customer may buy. */
export const exceedsLimit = ({ quantity, variant }: Line) =>
  [variant.quantityAvailable, variant.quantityLimitPerCustomer].some(
    (most) => typeof most === 'number' && quantity > most,
  );

type Limits = { quantityLimitPerCustomer?: number | string | null; quantityInStock?: number | null };

/** How many she may choose: ten where the shop sets no limit, and never more than there are. */
export const maxCountOf = ({ quantityLimitPerCustomer, quantityInStock }: Limits = {}) =>
  Math.min(Number(quantityLimitPerCustomer ?? 10), quantityInStock ?? Number.POSITIVE_INFINITY);
