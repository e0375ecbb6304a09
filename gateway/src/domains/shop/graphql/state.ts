/*
 * Defines the shop's data and fills it for a new simulation. Products come first, because orders,
 * the shared basket and saved products are built from them. Each saved product holds the product
 * object from `products` itself, so a later change of its stock is visible there too.
 */
import { type Basket, createBasket, setQuantity } from './basket.ts';
import { toGlobalId } from './ids.ts';
import { createOrders, type Order } from './orders.ts';
import { createProducts, type Product } from './products.ts';

export type SavedListName = 'wishList' | 'waitList';
export type SavedProduct = { id: string; accountId: string; listName: SavedListName; product: Product };

/** The data of the shop server, for all accounts. */
export type ShopState = {
  products: Product[];
  baskets: Basket[];
  /** Newest first. */
  orders: Order[];
  savedProducts: SavedProduct[];
  /** New baskets, lines, orders and saved products get the next number in their id. */
  lastIdNumber: number;
};

export const findProduct = ({ products }: ShopState, id: string) => products.find((item) => item.id === id);

export function saveProduct(state: ShopState, accountId: string, listName: SavedListName, product: Product) {
  // Counts up before use, so no id repeats the starting number 100.
  state.lastIdNumber += 1;
  state.savedProducts.unshift({
    id: toGlobalId('SavedProduct', state.lastIdNumber),
    accountId,
    listName,
    product,
  });
}

/**
 * `saveProduct` puts each entry at the front, so the later row of a list comes out first: product
 * 12 before 101.
 */
const SEED_SAVED_PRODUCTS: [list: SavedListName, productNumber: number][] = [
  ['wishList', 101],
  ['wishList', 12],
  ['waitList', 102],
  ['waitList', 13],
];

export function createShopState(seed: string, accountId: string, now: number): ShopState {
  const products = createProducts();
  const hasOrdersAndSavedProducts = seed === 'cycle';
  const state: ShopState = {
    products,
    baskets: [],
    orders: hasOrdersAndSavedProducts ? createOrders(accountId, now, products) : [],
    savedProducts: [],
    lastIdNumber: 100,
  };
  // Tests open this basket by link. It belongs to no account yet.
  const sharedBasket = createBasket(state, undefined, now, 9);
  // The last argument is a function that returns the new quantity, here 2 whatever it was before.
  setQuantity(state, sharedBasket, toGlobalId('ProductVariant', 1011), () => 2);
  for (const [listName, productNumber] of hasOrdersAndSavedProducts ? SEED_SAVED_PRODUCTS : []) {
    const product = findProduct(state, toGlobalId('Product', productNumber));
    if (product) saveProduct(state, accountId, listName, product);
  }
  return state;
}
