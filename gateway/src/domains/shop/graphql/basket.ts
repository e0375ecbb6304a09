import { randomUUID } from 'node:crypto';
import { toGlobalId } from './ids.ts';
import type { Order } from './orders.ts';
import type { Product, Variant } from './products.ts';
import type { ShopState } from './state.ts';

export type BasketLine = { id: string; product: Product; variant: Variant; quantity: number };

export type Basket = {
  id: string;
  token: string;
  /** Whose it is. One that came by a link is nobody's until it is assigned. */
  account?: string;
  created: string;
  updatedAt: string;
  lines: BasketLine[];
};

type Refusal = { field: string; code: string; message: string; variants?: string[] };
type Answer = { checkout?: Basket; errors: Refusal[] };

const refuse = (refusal: Refusal): Answer => ({ errors: [refusal] });

const unknownBasket = () => refuse({ field: 'id', code: 'NOT_FOUND', message: 'سبد خرید پیدا نشد.' });
const unknownLine = () => refuse({ field: 'lines', code: 'NOT_FOUND', message: 'این کالا پیدا نشد.' });

const outOfStock = ({ id }: Variant) =>
  refuse({
    field: 'quantity',
    code: 'INSUFFICIENT_STOCK',
    message: 'موجودی این کالا کافی نیست.',
    variants: [id],
  });

export const findBasket = ({ baskets }: ShopState, account: string, id: string) =>
  baskets.find((basket) => basket.id === id && basket.account === account);

export function createBasket(state: ShopState, account: string | undefined, now: number, number?: number) {
  const time = new Date(now).toISOString();
  state.counter += 1;
  const basket: Basket = {
    id: toGlobalId('Checkout', number ?? state.counter),
    token: randomUUID(),
    account,
    created: time,
    updatedAt: time,
    lines: [],
  };
  state.baskets.push(basket);
  return basket;
}

/** Makes a basket that is nobody's hers, and the first of hers. */
export function assignBasket(state: ShopState, account: string, id: string) {
  const basket = state.baskets.find((item) => item.id === id);
  if (!basket || (basket.account ?? account) !== account) return undefined;
  basket.account = account;
  state.baskets = [basket, ...state.baskets.filter((item) => item !== basket)];
  return basket;
}

/** Sets how much of a variant lies in a basket. Less than before is always possible. */
export function setQuantity(
  state: ShopState,
  basket: Basket,
  variantId: string,
  wanted: (now: number) => number,
) {
  const product = state.products.find(({ variants }) => variants.some(({ id }) => id === variantId));
  const variant = product?.variants.find(({ id }) => id === variantId);
  if (!product || !variant) return unknownLine();
  const line = basket.lines.find((item) => item.variant === variant);
  const before = line?.quantity ?? 0;
  const quantity = Math.max(0, wanted(before));
  const most = Math.min(variant.stock, variant.limit ?? Number.POSITIVE_INFINITY);
  if (quantity > before && quantity > most) return outOfStock(variant);

  if (!quantity) basket.lines = basket.lines.filter((item) => item !== line);
  else if (line) line.quantity = quantity;
  else {
    state.counter += 1;
    basket.lines.push({ id: toGlobalId('CheckoutLine', state.counter), product, variant, quantity });
  }
  return { checkout: basket, errors: [] };
}

type Changes = { id: string; account: string; now: number };

/** Applies one change after the other; a refused one leaves the basket as it was before all. */
export function changeBasket(
  state: ShopState,
  { id, account, now }: Changes,
  changes: ((basket: Basket) => Answer)[],
): Answer {
  const basket = findBasket(state, account, id);
  if (!basket) return unknownBasket();
  const before = basket.lines.map((line) => ({ ...line }));
  for (const change of changes) {
    const { errors } = change(basket);
    if (errors.length) {
      basket.lines = before;
      return { errors };
    }
  }
  basket.updatedAt = new Date(now).toISOString();
  return { checkout: basket, errors: [] };
}

export const removeLine = (basket: Basket, lineId: string): Answer => {
  if (!basket.lines.some(({ id }) => id === lineId)) return unknownLine();
  basket.lines = basket.lines.filter(({ id }) => id !== lineId);
  return { checkout: basket, errors: [] };
};

/** A paid basket is an order from then on. What the shop server doesn't know itself, the payment adds. */
export function payBasket(
  state: ShopState,
  basket: Basket,
  now: number,
  {
    delivery,
    address,
    discounts = [],
  }: Pick<Order, 'delivery' | 'address'> & Partial<Pick<Order, 'discounts'>>,
): Order {
  state.counter += 1;
  const order: Order = {
    id: toGlobalId('Order', state.counter),
    account: basket.account ?? '',
    code: `SH-${1000 + state.counter}`,
    created: new Date(now).toISOString(),
    status: 'UNFULFILLED',
    lines: basket.lines.map(({ product, variant, quantity }, index) => ({
      id: toGlobalId('OrderLine', `${state.counter}${index + 1}`),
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
  for (const { variant, quantity } of basket.lines) variant.stock = Math.max(0, variant.stock - quantity);
  state.baskets = state.baskets.filter((item) => item !== basket);
  state.orders = [order, ...state.orders];
  return order;
}
