/*
 * Creates and finds baskets, hands shared ones to a user, changes their lines and turns them into
 * orders. Everything works on the `ShopState` passed in, which is changed in place and whose
 * `lastIdNumber` numbers baskets, lines and orders alike. Groups of line changes run through
 * `changeBasket`, which calls functions built on `setQuantity` or `removeLine` one after the
 * other. Expected failures are returned in `errors` instead of being thrown, and `changeBasket`
 * relies on that to undo a group.
 */
import { randomUUID } from 'node:crypto';
import { toGlobalId } from './ids.ts';
import type { Order } from './orders.ts';
import type { Product, Variant } from './products.ts';
import type { ShopState } from './state.ts';

export type BasketLine = { id: string; product: Product; variant: Variant; quantity: number };

export type Basket = {
  id: string;
  token: string;
  /** Owner of the basket. Missing if it was shared by link and no user has opened it yet. */
  accountId?: string;
  created: string;
  updatedAt: string;
  lines: BasketLine[];
};

type BasketError = { field: string; code: string; message: string; variants?: string[] };
/** The response to a mutation. The GraphQL schema calls a basket `checkout`. */
type BasketResult = { checkout?: Basket; errors: BasketError[] };

const createErrorResult = (error: BasketError): BasketResult => ({ errors: [error] });

const basketNotFound = () =>
  createErrorResult({ field: 'id', code: 'NOT_FOUND', message: 'سبد خرید پیدا نشد.' });
const lineNotFound = () =>
  createErrorResult({ field: 'lines', code: 'NOT_FOUND', message: 'این کالا پیدا نشد.' });

const insufficientStock = ({ id }: Variant) =>
  createErrorResult({
    field: 'quantity',
    code: 'INSUFFICIENT_STOCK',
    message: 'موجودی این کالا کافی نیست.',
    variants: [id],
  });

/**
 * Finds a basket for its owner only. A shared basket without `accountId` isn't found until
 * `assignBasket` has set one.
 */
export const findBasket = ({ baskets }: ShopState, accountId: string, id: string) =>
  baskets.find((basket) => basket.id === id && basket.accountId === accountId);

/**
 * Appends an empty basket to the list. A given `idNumber` replaces the counter in the id, but
 * `lastIdNumber` goes up by 1 in either case.
 */
export function createBasket(
  state: ShopState,
  accountId: string | undefined,
  now: number,
  idNumber?: number,
) {
  const time = new Date(now).toISOString();
  state.lastIdNumber += 1;
  const basket: Basket = {
    id: toGlobalId('Checkout', idNumber ?? state.lastIdNumber),
    token: randomUUID(),
    accountId,
    created: time,
    updatedAt: time,
    lines: [],
  };
  state.baskets.push(basket);
  return basket;
}

/** Assigns a shared basket to the user. It moves to the front, because the app shows only the user's first basket. */
export function assignBasket(state: ShopState, accountId: string, id: string) {
  const basket = state.baskets.find((item) => item.id === id);
  // A basket without an owner passes, because the user's id is then compared with itself. Another
  // user's basket gives the same result as an unknown id.
  if (!basket || (basket.accountId ?? accountId) !== accountId) return undefined;
  basket.accountId = accountId;
  state.baskets = [basket, ...state.baskets.filter((item) => item !== basket)];
  return basket;
}

/** Changes the quantity of a variant in a basket. Reducing it is always allowed, even if the stock is too low. */
export function setQuantity(
  state: ShopState,
  basket: Basket,
  variantId: string,
  getNewQuantity: (previousQuantity: number) => number,
) {
  // The variant is looked up in the products, not in the basket, so that one not yet in the basket
  // can be added.
  const product = state.products.find(({ variants }) => variants.some(({ id }) => id === variantId));
  const variant = product?.variants.find(({ id }) => id === variantId);
  if (!product || !variant) return lineNotFound();
  // Compares objects, not ids. Lines must therefore hold the very variant objects of
  // `state.products`; a copy would lead to a second line for the same variant.
  const line = basket.lines.find((item) => item.variant === variant);
  const previousQuantity = line?.quantity ?? 0;
  // A negative quantity counts as 0 and so removes the line.
  const quantity = Math.max(0, getNewQuantity(previousQuantity));
  const maxQuantity = Math.min(variant.stock, variant.maxPerCustomer ?? Number.POSITIVE_INFINITY);
  // With a stock of 3 and 5 pieces in the basket, a change to 4 passes and one to 6 fails. With a
  // stock of 25 and a limit of 2 per customer, a change from 1 to 3 fails.
  if (quantity > previousQuantity && quantity > maxQuantity) return insufficientStock(variant);

  if (!quantity) basket.lines = basket.lines.filter((item) => item !== line);
  else if (line) line.quantity = quantity;
  else {
    state.lastIdNumber += 1;
    basket.lines.push({ id: toGlobalId('CheckoutLine', state.lastIdNumber), product, variant, quantity });
  }
  return { checkout: basket, errors: [] };
}

type BasketRequest = { id: string; accountId: string; now: number };

/** Applies changes to a basket in order. If one of them fails, all are undone. */
export function changeBasket(
  state: ShopState,
  { id, accountId, now }: BasketRequest,
  changes: ((basket: Basket) => BasketResult)[],
): BasketResult {
  const basket = findBasket(state, accountId, id);
  if (!basket) return basketNotFound();
  // The lines are copied one by one, because `setQuantity` changes `quantity` in place. The copies
  // still share `product` and `variant`, so comparing variants works after an undo.
  const previousLines = basket.lines.map((line) => ({ ...line }));
  for (const change of changes) {
    const { errors } = change(basket);
    if (errors.length) {
      // Restores the lines only. Numbers taken from `lastIdNumber` stay used, and `updatedAt` is
      // still the old one because it is set after the loop.
      basket.lines = previousLines;
      return { errors };
    }
  }
  basket.updatedAt = new Date(now).toISOString();
  return { checkout: basket, errors: [] };
}

export const removeLine = (basket: Basket, lineId: string): BasketResult => {
  if (!basket.lines.some(({ id }) => id === lineId)) return lineNotFound();
  basket.lines = basket.lines.filter(({ id }) => id !== lineId);
  return { checkout: basket, errors: [] };
};

/** Replaces a paid basket by an order and reduces the stock. */
export function createOrderFromBasket(
  state: ShopState,
  basket: Basket,
  now: number,
  {
    delivery,
    address,
    discounts = [],
  }: Pick<Order, 'delivery' | 'address'> & Partial<Pick<Order, 'discounts'>>,
): Order {
  // The id, the code and the line ids share this number: 120 gives the code `SH-1120` and the line
  // numbers 1201, 1202 and so on.
  state.lastIdNumber += 1;
  const order: Order = {
    id: toGlobalId('Order', state.lastIdNumber),
    accountId: basket.accountId ?? '',
    code: `SH-${1000 + state.lastIdNumber}`,
    created: new Date(now).toISOString(),
    status: 'UNFULFILLED',
    lines: basket.lines.map(({ product, variant, quantity }, index) => ({
      id: toGlobalId('OrderLine', `${state.lastIdNumber}${index + 1}`),
      product,
      variant,
      quantity,
      price: variant.price,
      fullPrice: variant.fullPrice,
    })),
    fulfillments: [],
    delivery,
    address,
    discounts,
  };
  // The stock may have fallen below the basket's quantity since the line was added, so it stops at
  // 0. The variants are shared with `state.products`, which therefore show the new stock at once.
  for (const { variant, quantity } of basket.lines) variant.stock = Math.max(0, variant.stock - quantity);
  state.baskets = state.baskets.filter((item) => item !== basket);
  state.orders = [order, ...state.orders];
  return order;
}
