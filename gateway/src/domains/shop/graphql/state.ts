import { type Basket, createBasket, setQuantity } from './basket.ts';
import { toGlobalId } from './ids.ts';
import { makeOrders, type Order } from './orders.ts';
import { makeProducts, type Product } from './products.ts';

export type SavedList = 'wishList' | 'waitList';
export type SavedProduct = { id: string; account: string; list: SavedList; product: Product };

/** All that the shop server knows, of every account. */
export type ShopState = {
  products: Product[];
  baskets: Basket[];
  /** The newest first. */
  orders: Order[];
  saved: SavedProduct[];
  /** Numbers what comes anew. */
  counter: number;
};

export const findProduct = ({ products }: ShopState, id: string) => products.find((item) => item.id === id);

export function saveProduct(state: ShopState, account: string, list: SavedList, product: Product) {
  state.counter += 1;
  state.saved.unshift({ id: toGlobalId('SavedProduct', state.counter), account, list, product });
}

const SAVED: [SavedList, number][] = [
  ['wishList', 101],
  ['wishList', 12],
  ['waitList', 102],
  ['waitList', 13],
];

export function createShopState(seed: string, account: string, now: number): ShopState {
  const products = makeProducts();
  const hasHistory = seed === 'cycle';
  const state: ShopState = {
    products,
    baskets: [],
    orders: hasHistory ? makeOrders(account, now, products) : [],
    saved: [],
    counter: 100,
  };
  const shared = createBasket(state, undefined, now, 9);
  setQuantity(state, shared, toGlobalId('ProductVariant', 1011), () => 2);
  for (const [list, number] of hasHistory ? SAVED : []) {
    const product = findProduct(state, toGlobalId('Product', number));
    if (product) saveProduct(state, account, list, product);
  }
  return state;
}
