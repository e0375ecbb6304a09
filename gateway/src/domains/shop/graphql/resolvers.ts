import {
  assignBasket,
  type Basket,
  type BasketLine,
  changeBasket,
  createBasket,
  findBasket,
  removeLine,
  setQuantity,
} from './basket.ts';
import { type Category, categories, getCategoryLevel, getSubcategories, isInCategory } from './categories.ts';
import { toConnection } from './connection.ts';
import { toGlobalId } from './ids.ts';
import type { Fulfillment, Order, OrderLine } from './orders.ts';
import { type Attribute, brands, collections, type Product, type Variant } from './products.ts';
import { findProduct, type SavedList, type ShopState, saveProduct } from './state.ts';

/** Who asks, and when. */
export type ShopContext = {
  state: ShopState;
  account: string;
  now: number;
  /** Her score in the survey about a line of an order. */
  getRating: (line: { orderCode: string; productId: string; variantId: string }) => number | undefined;
};

// biome-ignore lint/suspicious/noExplicitAny: the schema has checked the arguments
type Arguments = any;
// biome-ignore lint/suspicious/noExplicitAny: each type has its own record
type Resolver = (record: any, given: Arguments, asker: ShopContext) => unknown;

const money = (amount: number) => ({ amount, currency: 'IRR' });
const taxed = (amount: number) => ({ net: money(amount), gross: money(amount) });
const sum = <Item>(items: Item[], of: (item: Item) => number) =>
  items.reduce((total, item) => total + of(item), 0);
const totalOf = (lines: { quantity: number; price: number }[]) =>
  sum(lines, ({ quantity, price }) => quantity * price);
const pairs = (record: Record<string, string | undefined>) =>
  Object.entries(record).flatMap(([key, value]) => (value ? [{ key, value }] : []));
const picture = (name: string, side: number, alt?: string) => ({
  url: `/pictures/${name}-${side}x${side}.png`,
  alt,
});

const sorts: Record<string, (product: Product) => number> = {
  PRICE: ({ variants }) => variants[0]?.price ?? 0,
  MINIMAL_PRICE: ({ variants }) => variants[0]?.price ?? 0,
  RATING: ({ rating }) => rating,
  SALES_COUNT: ({ sold }) => sold,
};

/** Products in the order that is asked for; else as the shop has them. */
function listed(products: Product[], given: Arguments) {
  const { field, direction } = given.sortBy ?? {};
  const value = sorts[field];
  const sign = direction === 'DESC' ? -1 : 1;
  const { brands: ids, brandSlug } = given.filter ?? {};
  const slugOf = (brand: string) => brands.find(({ id }) => id === brand)?.slug;
  const found = products.filter(
    ({ brand, name }) =>
      (!ids || ids.includes(brand)) &&
      (!brandSlug || slugOf(brand) === brandSlug) &&
      (!given.search || name.includes(given.search)),
  );
  return toConnection(
    value ? found.toSorted((one, other) => sign * (value(one) - value(other))) : found,
    given,
  );
}

const byIdOrSlug = <Item extends { id: string; slug: string }>(items: Item[], { id, slug }: Arguments) =>
  items.find((item) => (id ? item.id === id : item.slug === slug));

const isCanceled = ({ status }: Order) => status === 'CANCELED';
const orderFilters: Record<string, (order: Order) => boolean> = {
  confirmed: (order) => !isCanceled(order),
  canceled: isCanceled,
};

const savedOf = ({ saved }: ShopState, account: string, list: SavedList) =>
  saved.filter((item) => item.account === account && item.list === list);

const isSaved =
  (list: SavedList): Resolver =>
  ({ id }: Product, _given, { state, account }) =>
    savedOf(state, account, list).some(({ product }) => product.id === id);

const savedPage =
  (list: SavedList): Resolver =>
  (_user, given, { state, account }) =>
    toConnection(savedOf(state, account, list), given);

const changeList =
  (list: SavedList, adds: boolean): Resolver =>
  (_root, { productId }, { state, account }) => {
    const product = findProduct(state, productId);
    if (!product)
      return { errors: [{ field: 'productId', code: 'NOT_FOUND', message: 'این کالا پیدا نشد.' }] };
    const saved = savedOf(state, account, list).find((item) => item.product === product);
    if (adds && !saved) saveProduct(state, account, list, product);
    if (!adds) state.saved = state.saved.filter((item) => item !== saved);
    return { errors: [] };
  };

const attributeOf = ({ name, slug, inputType, values }: Attribute) => ({
  attribute: { name, slug, inputType, type: 'PRODUCT_TYPE' },
  values: values.map((value, index) => ({
    ...value,
    id: toGlobalId('AttributeValue', `${slug}-${index + 1}`),
  })),
});

const withProduct = (product: Product) => product.variants.map((variant) => ({ ...variant, product }));

const root: Record<string, Resolver> = {
  me: (_root, _given, { account }) => ({ id: toGlobalId('User', account) }),
  checkout: (_root, { id }, { state, account }) => findBasket(state, account, id),
  orderByCode: (_root, { code }, { state, account }) =>
    state.orders.find((order) => order.code === code && order.account === account),
  categories: (_root, given) =>
    toConnection(
      categories.filter(
        (category) => getCategoryLevel(category) === (given.level ?? getCategoryLevel(category)),
      ),
      given,
    ),
  category: (_root, given) => byIdOrSlug(categories, given),
  collection: (_root, given) => byIdOrSlug(collections, given),
  product: (_root, { id }, { state }) => findProduct(state, id),
  products: (_root, given, { state }) => listed(state.products, given),
};

const mutations: Record<string, Resolver> = {
  checkoutCreate: (_root, _given, { state, account, now }) => ({
    checkout: createBasket(state, account, now),
  }),
  checkoutAssign: (_root, { checkoutId }, { state, account }) => {
    const checkout = assignBasket(state, account, checkoutId);
    return checkout && { checkout };
  },
  checkoutLinesAdd: (_root, { id, lines }, { state, ...asker }) =>
    changeBasket(
      state,
      { id, ...asker },
      lines.map(
        ({ variantId, quantity }: Arguments) =>
          (basket: Basket) =>
            setQuantity(state, basket, variantId, (before) => before + quantity),
      ),
    ),
  checkoutLinesUpdate: (_root, { id, lines }, { state, ...asker }) =>
    changeBasket(
      state,
      { id, ...asker },
      lines.map(({ lineId, variantId, quantity }: Arguments) => (basket: Basket) => {
        const line = basket.lines.find((item) => item.id === lineId);
        return setQuantity(state, basket, variantId ?? line?.variant.id, () => quantity);
      }),
    ),
  checkoutLinesDelete: (_root, { id, linesIds }, { state, ...asker }) =>
    changeBasket(
      state,
      { id, ...asker },
      linesIds.map((lineId: string) => (basket: Basket) => removeLine(basket, lineId)),
    ),
  wishListAddProduct: changeList('wishList', true),
  wishListRemoveProduct: changeList('wishList', false),
  waitListAddProduct: changeList('waitList', true),
  waitListRemoveProduct: changeList('waitList', false),
};

/** What the records don't hold as the schema has it, by type and field. */
export const resolvers: Record<string, Record<string, Resolver>> = {
  Query: root,
  Mutation: mutations,

  User: {
    supportPhoneNumber: () => '02191009100',
    checkouts: (_user, given, { state, account }) =>
      toConnection(
        state.baskets.filter((basket) => basket.account === account),
        given,
      ),
    orders: (_user, given, { state, account }) =>
      toConnection(
        state.orders.filter(
          (order) => order.account === account && (orderFilters[given.status]?.(order) ?? true),
        ),
        given,
      ),
    wishList: savedPage('wishList'),
    waitList: savedPage('waitList'),
  },

  Category: {
    level: getCategoryLevel,
    metadata: ({ metadata }: Category) => pairs(metadata),
    parent: ({ parent }: Category) => categories.find(({ id }) => id === parent),
    children: ({ id }: Category, given) => toConnection(getSubcategories(id), given),
    products: ({ id }: Category, given, { state }) =>
      listed(
        state.products.filter(({ category }) => isInCategory(category, id)),
        given,
      ),
  },

  Collection: {
    products: ({ id }: Product, given, { state }) =>
      listed(
        state.products.filter((product) => product.collections.includes(id)),
        given,
      ),
  },

  Product: {
    isAddedToWishList: isSaved('wishList'),
    isAddedToWaitList: isSaved('waitList'),
    richTextDescription: ({ richText }: Product) => richText ?? '',
    sellerName: ({ seller }: Product) => seller?.name,
    sellerTitle: ({ seller }: Product) => seller?.title,
    brand: ({ brand }: Product) => brands.find(({ id }) => id === brand),
    category: ({ category }: Product) => categories.find(({ id }) => id === category),
    collections: (product: Product) => collections.filter(({ id }) => product.collections.includes(id)),
    productType: () => ({ id: toGlobalId('ProductType', 1), name: 'کالا' }),
    attributes: ({ attributes }: Product) => attributes.map(attributeOf),
    thumbnail: (product: Product, { size = 256 }) => picture(product.pictureName, size, product.name),
    media: (product: Product) =>
      Array.from({ length: product.pictureCount }, (_, index) => ({
        ...picture(index ? `${product.pictureName}-${index + 1}` : product.pictureName, 1024),
        id: toGlobalId('ProductMedia', `${product.pictureName}-${index + 1}`),
        alt: product.name,
      })),
    variants: withProduct,
    pricing({ variants }: Product) {
      const range = (of: 'price' | 'fullPrice') => {
        const prices = variants.map((variant) => variant[of]);
        return { start: taxed(Math.min(...prices)), stop: taxed(Math.max(...prices)) };
      };
      const [first] = variants;
      return {
        priceRange: range('price'),
        priceRangeUndiscounted: range('fullPrice'),
        discount: first && first.fullPrice > first.price ? taxed(first.fullPrice - first.price) : null,
      };
    },
  },

  ProductVariant: {
    quantityInStock: ({ stock }: Variant) => stock,
    quantityAvailable: ({ stock }: Variant) => stock,
    quantityLimitPerCustomer: ({ limit }: Variant) => limit,
    purchaseSource: () => 'DIRECT',
    attributes: ({ option }: Variant) =>
      option
        ? [
            attributeOf({
              name: option.attribute,
              slug: option.attribute,
              inputType: 'SWATCH',
              values: [{ name: option.value }],
            }),
          ]
        : [],
    pricing: ({ price, fullPrice, instalments }: Variant) => ({
      price: taxed(price),
      priceUndiscounted: taxed(fullPrice),
      discount: fullPrice > price ? taxed(fullPrice - price) : null,
      snappPay: instalments,
    }),
  },

  Checkout: {
    languageCode: () => 'FA',
    metafields: () => ({}),
    quantity: ({ lines }: Basket) => sum(lines, ({ quantity }) => quantity),
    isShippingRequired: ({ lines }: Basket) => lines.length > 0,
    taxExemption: () => false,
    displayGrossPrices: () => true,
    authorizeStatus: () => 'NONE',
    chargeStatus: () => 'NONE',
    discount: () => money(0),
    totalPrice: ({ lines }: Basket) =>
      taxed(totalOf(lines.map(({ quantity, variant }) => ({ quantity, price: variant.price })))),
  },

  CheckoutLine: {
    metafields: () => ({}),
    requiresShipping: () => true,
    isGift: () => false,
    variant: ({ product, variant }: BasketLine) => ({ ...variant, product }),
  },

  Order: {
    number: ({ code }: Order) => code.replace(/\D/g, ''),
    metadata: ({ code, delivery }: Order) =>
      pairs({
        code,
        arrival_description: delivery.text,
        shipment_date: delivery.date,
        shipment_start_hour: delivery.from,
        shipment_end_hour: delivery.until,
      }),
    customerNote: () => '',
    isPaid: () => true,
    paymentStatus: () => 'FULLY_CHARGED',
    surveySlug: () => 'product',
    shippingMethodName: ({ delivery }: Order) => delivery.method,
    shippingPrice: ({ delivery }: Order) => taxed(delivery.price),
    shippingAddress: ({ address }: Order) => address,
    total: ({ lines, delivery, discounts }: Order) =>
      taxed(Math.max(0, totalOf(lines) + delivery.price - sum(discounts, ({ amount }) => amount))),
    undiscountedTotal: ({ lines, delivery }: Order) =>
      taxed(sum(lines, ({ quantity, fullPrice }) => quantity * fullPrice) + delivery.price),
    discounts: ({ id, discounts }: Order) =>
      discounts.map(({ amount, ...discount }, index) => ({
        ...discount,
        id: toGlobalId('OrderDiscount', `${id}-${index + 1}`),
        value: amount,
        valueType: 'FIXED',
        amount: money(amount),
      })),
    lines: ({ lines, fulfillments, code }: Order) =>
      lines.map((line) => ({ ...line, fulfillments, orderCode: code })),
    fulfillments: ({ fulfillments, lines: all }: Order) =>
      fulfillments.map(({ status, lines }) => ({
        status,
        lines: lines.map(({ line, quantity }) => ({
          quantity,
          orderLine: all.find(({ id }) => id === line),
        })),
      })),
  },

  OrderLine: {
    productName: ({ product }: OrderLine) => product.name,
    productSku: ({ variant }: OrderLine) => variant.id,
    variant: ({ product, variant }: OrderLine) => ({ ...variant, product }),
    thumbnail: ({ product }: OrderLine) => picture(product.pictureName, 256, product.name),
    quantityFulfilled: fulfilled,
    quantityToFulfill: (line: WithFulfillments) => line.quantity - fulfilled(line),
    unitPrice: ({ price }: OrderLine) => taxed(price),
    undiscountedUnitPrice: ({ fullPrice }: OrderLine) => taxed(fullPrice),
    unitDiscount: ({ price, fullPrice }: OrderLine) => money(fullPrice - price),
    unitDiscountValue: ({ price, fullPrice }: OrderLine) => fullPrice - price,
    totalPrice: ({ price, quantity }: OrderLine) => taxed(price * quantity),
    userReview({ rating, product, variant, orderCode }: WithOrder, _given, { getRating }) {
      const given = rating ?? getRating({ orderCode, productId: product.id, variantId: variant.id });
      return given && { rating: given };
    },
  },
};

type WithOrder = OrderLine & { orderCode: string };
type WithFulfillments = OrderLine & { fulfillments?: Fulfillment[] };

function fulfilled({ id, fulfillments = [] }: WithFulfillments) {
  return sum(fulfillments, ({ lines }) => lines.find(({ line }) => line === id)?.quantity ?? 0);
}
