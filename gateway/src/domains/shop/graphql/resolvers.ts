/*
 * Answers the GraphQL fields of the shop from `ShopState`. Resolvers of `Query` and `Mutation`
 * find or change a record, and the resolvers of its type then derive fields from it. A parent
 * therefore has to put into the record what its children need: variants get their product, and the
 * lines of an order get its fulfillments and code. Lists end in `toConnection`, product lists
 * after filtering and sorting. Baskets, orders and saved products are looked up by the `accountId`
 * of the context, never by one from the arguments.
 */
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
import { findProduct, type SavedListName, type ShopState, saveProduct } from './state.ts';

/**
 * What resolvers get besides the record and the arguments. `accountId` is the current user, and
 * `now` is the time written to baskets, so one request uses one time throughout.
 */
export type ShopContext = {
  state: ShopState;
  accountId: string;
  now: number;
  /** Returns the rating that the user gave in the survey about an order line. */
  getRating: (line: { orderCode: string; productId: string; variantId: string }) => number | undefined;
};

// biome-ignore lint/suspicious/noExplicitAny: GraphQL validates the arguments against the schema
type Arguments = any;
// biome-ignore lint/suspicious/noExplicitAny: each GraphQL type has a different record type
type Resolver = (record: any, args: Arguments, context: ShopContext) => unknown;

const toMoney = (amount: number) => ({ amount, currency: 'IRR' });
/**
 * Net and gross are equal, because no tax is calculated.
 */
const toTaxedMoney = (amount: number) => ({ net: toMoney(amount), gross: toMoney(amount) });
const sum = <Item>(items: Item[], getValue: (item: Item) => number) =>
  items.reduce((total, item) => total + getValue(item), 0);
/**
 * Order lines fit as they are. Basket lines have no price of their own and must first be mapped to
 * that of their variant.
 */
const getTotalPrice = (lines: { quantity: number; price: number }[]) =>
  sum(lines, ({ quantity, price }) => quantity * price);
/**
 * Turns an object into the list form of GraphQL metadata. Entries without a value are dropped, so
 * an order without `arrivalText` has no `arrival_description` at all.
 */
const toKeyValuePairs = (record: Record<string, string | undefined>) =>
  Object.entries(record).flatMap(([key, value]) => (value ? [{ key, value }] : []));
const createImage = (name: string, size: number, alt?: string) => ({
  url: `/pictures/${name}-${size}x${size}.png`,
  alt,
});

/**
 * Both price sorts read the first variant, which is enough because `createProduct` gives all
 * variants of a product the same price.
 */
const SORT_VALUE_GETTERS: Record<string, (product: Product) => number> = {
  PRICE: ({ variants }) => variants[0]?.price ?? 0,
  MINIMAL_PRICE: ({ variants }) => variants[0]?.price ?? 0,
  RATING: ({ rating }) => rating,
  SALES_COUNT: ({ soldCount }) => soldCount,
};

/** Filters, sorts and paginates products by the arguments of a GraphQL field. */
function toProductConnection(products: Product[], args: Arguments) {
  // `??` covers both a missing argument and an explicit null. Without a sort field no getter is
  // found, and the products keep their order.
  const { field, direction } = args.sortBy ?? {};
  const getSortValue = SORT_VALUE_GETTERS[field];
  const sign = direction === 'DESC' ? -1 : 1;
  const { brands: brandIds, brandSlug } = args.filter ?? {};
  const getBrandSlug = (brandId: string) => brands.find(({ id }) => id === brandId)?.slug;
  // A missing argument lets every product pass, and those given must all match. An empty `brands`
  // list counts as given and matches nothing. The search looks for the exact text anywhere in the
  // name.
  const matchingProducts = products.filter(
    ({ brand, name }) =>
      (!brandIds || brandIds.includes(brand)) &&
      (!brandSlug || getBrandSlug(brand) === brandSlug) &&
      (!args.search || name.includes(args.search)),
  );
  // Sorting has to come before pagination, or each page would be sorted only in itself. The sort
  // is stable, so products with the same rating keep their list order in both directions.
  return toConnection(
    getSortValue
      ? matchingProducts.toSorted((first, second) => sign * (getSortValue(first) - getSortValue(second)))
      : matchingProducts,
    args,
  );
}

/**
 * `id` takes precedence, and `slug` is compared only if there is no id.
 */
const findByIdOrSlug = <Item extends { id: string; slug: string }>(items: Item[], { id, slug }: Arguments) =>
  items.find((item) => (id ? item.id === id : item.slug === slug));

const isCanceled = ({ status }: Order) => status === 'CANCELED';
/**
 * Everything that isn't canceled counts as confirmed, even an order with the status `UNCONFIRMED`.
 * For a status that isn't listed here, `User.orders` returns all orders of the user.
 */
const ORDER_FILTERS: Record<string, (order: Order) => boolean> = {
  confirmed: (order) => !isCanceled(order),
  canceled: isCanceled,
};

/**
 * One array holds the entries of all accounts and of both lists, so both conditions are needed.
 */
const getSavedProducts = ({ savedProducts }: ShopState, accountId: string, listName: SavedListName) =>
  savedProducts.filter((item) => item.accountId === accountId && item.listName === listName);

const createIsSavedResolver =
  (listName: SavedListName): Resolver =>
  ({ id }: Product, _args, { state, accountId }) =>
    getSavedProducts(state, accountId, listName).some(({ product }) => product.id === id);

/**
 * The nodes are the saved entries, each with its product in `product`, not the products
 * themselves.
 */
const createSavedListResolver =
  (listName: SavedListName): Resolver =>
  (_user, args, { state, accountId }) =>
    toConnection(getSavedProducts(state, accountId, listName), args);

/**
 * Creates the mutation that adds to or removes from a list. Repeating it does no harm: adding
 * twice keeps one entry, and removing a product that isn't saved succeeds without a change.
 */
const createSavedListChangeResolver =
  (listName: SavedListName, shouldAdd: boolean): Resolver =>
  (_root, { productId }, { state, accountId }) => {
    const product = findProduct(state, productId);
    if (!product)
      return { errors: [{ field: 'productId', code: 'NOT_FOUND', message: 'این کالا پیدا نشد.' }] };
    const savedProduct = getSavedProducts(state, accountId, listName).find(
      (item) => item.product === product,
    );
    if (shouldAdd && !savedProduct) saveProduct(state, accountId, listName, product);
    // If the product wasn't saved, `savedProduct` is undefined and the filter keeps every entry.
    if (!shouldAdd) state.savedProducts = state.savedProducts.filter((item) => item !== savedProduct);
    return { errors: [] };
  };

/**
 * Separates the description of an attribute from its values. Values have no id of their own, so
 * one is built from slug and position: the first value of `fact-1` gets `fact-1-1`.
 */
const toSelectedAttribute = ({ name, slug, inputType, values }: Attribute) => ({
  attribute: { name, slug, inputType, type: 'PRODUCT_TYPE' },
  values: values.map((value, index) => ({
    ...value,
    id: toGlobalId('AttributeValue', `${slug}-${index + 1}`),
  })),
});

/**
 * A stored variant doesn't know its product, so copies with `product` are returned and the stored
 * ones stay unchanged.
 */
const getVariantsWithProduct = (product: Product) =>
  product.variants.map((variant) => ({ ...variant, product }));

const queryResolvers: Record<string, Resolver> = {
  me: (_root, _args, { accountId }) => ({ id: toGlobalId('User', accountId) }),
  // The basket of another user gives no result, just like an unknown id.
  checkout: (_root, { id }, { state, accountId }) => findBasket(state, accountId, id),
  // The code alone isn't enough: an order of another account isn't found.
  orderByCode: (_root, { code }, { state, accountId }) =>
    state.orders.find((order) => order.code === code && order.accountId === accountId),
  // Without `level`, each category is compared with its own level and passes. `??` is needed
  // because 0 is a valid level, that of the roots.
  categories: (_root, args) =>
    toConnection(
      categories.filter(
        (category) => getCategoryLevel(category) === (args.level ?? getCategoryLevel(category)),
      ),
      args,
    ),
  category: (_root, args) => findByIdOrSlug(categories, args),
  collection: (_root, args) => findByIdOrSlug(collections, args),
  product: (_root, { id }, { state }) => findProduct(state, id),
  products: (_root, args, { state }) => toProductConnection(state.products, args),
};

const mutationResolvers: Record<string, Resolver> = {
  checkoutCreate: (_root, _args, { state, accountId, now }) => ({
    checkout: createBasket(state, accountId, now),
  }),
  // If the basket is unknown or belongs to someone else, the whole field is empty; there is no
  // `errors` list.
  checkoutAssign: (_root, { checkoutId }, { state, accountId }) => {
    const checkout = assignBasket(state, accountId, checkoutId);
    return checkout && { checkout };
  },
  // Each requested line becomes a function that `changeBasket` runs in order. The quantity is
  // added to the current one, so a variant named twice with 1 and 2 pieces gains 3. If the second
  // step exceeds the stock, the first is undone as well.
  checkoutLinesAdd: (_root, { id, lines }, { state, ...context }) =>
    changeBasket(
      state,
      { id, ...context },
      lines.map(
        ({ variantId, quantity }: Arguments) =>
          (basket: Basket) =>
            setQuantity(state, basket, variantId, (before) => before + quantity),
      ),
    ),
  // Sets quantities instead of adding to them, so 0 removes a line.
  checkoutLinesUpdate: (_root, { id, lines }, { state, ...context }) =>
    changeBasket(
      state,
      { id, ...context },
      lines.map(({ lineId, variantId, quantity }: Arguments) => (basket: Basket) => {
        // The line is looked up when the change runs, not before, so it reflects the changes ahead
        // of it. If it is gone or unknown and no `variantId` was sent, `setQuantity` finds no
        // variant and reports `NOT_FOUND`.
        const line = basket.lines.find((item) => item.id === lineId);
        return setQuantity(state, basket, variantId ?? line?.variant.id, () => quantity);
      }),
    ),
  // An unknown id, or the same id twice, makes one removal fail, and then no line is removed.
  checkoutLinesDelete: (_root, { id, linesIds }, { state, ...context }) =>
    changeBasket(
      state,
      { id, ...context },
      linesIds.map((lineId: string) => (basket: Basket) => removeLine(basket, lineId)),
    ),
  wishListAddProduct: createSavedListChangeResolver('wishList', true),
  wishListRemoveProduct: createSavedListChangeResolver('wishList', false),
  waitListAddProduct: createSavedListChangeResolver('waitList', true),
  waitListRemoveProduct: createSavedListChangeResolver('waitList', false),
};

/** Resolvers by GraphQL type and field. A field without a resolver is read from the record itself. */
export const resolvers: Record<string, Record<string, Resolver>> = {
  Query: queryResolvers,
  Mutation: mutationResolvers,

  User: {
    supportPhoneNumber: () => '02191009100',
    // Keeps the order of `state.baskets`, so a basket that `assignBasket` moved to the front comes
    // first.
    checkouts: (_user, args, { state, accountId }) =>
      toConnection(
        state.baskets.filter((basket) => basket.accountId === accountId),
        args,
      ),
    orders: (_user, args, { state, accountId }) =>
      toConnection(
        state.orders.filter(
          (order) => order.accountId === accountId && (ORDER_FILTERS[args.status]?.(order) ?? true),
        ),
        args,
      ),
    wishList: createSavedListResolver('wishList'),
    waitList: createSavedListResolver('waitList'),
  },

  Category: {
    level: getCategoryLevel,
    metadata: ({ metadata }: Category) => toKeyValuePairs(metadata),
    parent: ({ parentId }: Category) => categories.find(({ id }) => id === parentId),
    children: ({ id }: Category, args) => toConnection(getSubcategories(id), args),
    // Includes products of all descendants: category 1 also lists those of 2 and 20.
    products: ({ id }: Category, args, { state }) =>
      toProductConnection(
        state.products.filter(({ category }) => isInCategory(category, id)),
        args,
      ),
  },

  Collection: {
    products: ({ id }: Product, args, { state }) =>
      toProductConnection(
        state.products.filter((product) => product.collections.includes(id)),
        args,
      ),
  },

  Product: {
    isAddedToWishList: createIsSavedResolver('wishList'),
    isAddedToWaitList: createIsSavedResolver('waitList'),
    richTextDescription: ({ richText }: Product) => richText ?? '',
    sellerName: ({ seller }: Product) => seller?.name,
    sellerTitle: ({ seller }: Product) => seller?.title,
    // The product stores only the id, so the full record is looked up here, as for `category` and
    // `collections`.
    brand: ({ brand }: Product) => brands.find(({ id }) => id === brand),
    category: ({ category }: Product) => categories.find(({ id }) => id === category),
    collections: (product: Product) => collections.filter(({ id }) => product.collections.includes(id)),
    productType: () => ({ id: toGlobalId('ProductType', 1), name: 'کالا' }),
    attributes: ({ attributes }: Product) => attributes.map(toSelectedAttribute),
    thumbnail: (product: Product, { size = 256 }) => createImage(product.pictureName, size, product.name),
    // The first picture has no number in its URL, the others count from 2:
    // `product-11-1024x1024.png`, then `product-11-2-1024x1024.png`. The ids count from 1.
    media: (product: Product) =>
      Array.from({ length: product.pictureCount }, (_, index) => ({
        ...createImage(index ? `${product.pictureName}-${index + 1}` : product.pictureName, 1024),
        id: toGlobalId('ProductMedia', `${product.pictureName}-${index + 1}`),
        alt: product.name,
      })),
    variants: getVariantsWithProduct,
    pricing({ variants }: Product) {
      // Lowest and highest price among the variants. There must be at least one, because
      // `Math.min()` without arguments returns infinity.
      const toPriceRange = (priceField: 'price' | 'fullPrice') => {
        const prices = variants.map((variant) => variant[priceField]);
        return { start: toTaxedMoney(Math.min(...prices)), stop: toTaxedMoney(Math.max(...prices)) };
      };
      // The discount is that of the first variant: 100,000 - 85,000 = 15,000 for product 12. It is
      // null if the price isn't reduced.
      const [first] = variants;
      return {
        priceRange: toPriceRange('price'),
        priceRangeUndiscounted: toPriceRange('fullPrice'),
        discount: first && first.fullPrice > first.price ? toTaxedMoney(first.fullPrice - first.price) : null,
      };
    },
  },

  ProductVariant: {
    quantityInStock: ({ stock }: Variant) => stock,
    quantityAvailable: ({ stock }: Variant) => stock,
    // Undefined if the variant has no limit.
    quantityLimitPerCustomer: ({ maxPerCustomer }: Variant) => maxPerCustomer,
    purchaseSource: () => 'DIRECT',
    // The option becomes an attribute with a single value, in the same shape as a product's
    // attributes. Variants without an option have none.
    attributes: ({ option }: Variant) =>
      option
        ? [
            toSelectedAttribute({
              name: option.attribute,
              slug: option.attribute,
              inputType: 'SWATCH',
              values: [{ name: option.value }],
            }),
          ]
        : [],
    pricing: ({ price, fullPrice, instalments }: Variant) => ({
      price: toTaxedMoney(price),
      priceUndiscounted: toTaxedMoney(fullPrice),
      discount: fullPrice > price ? toTaxedMoney(fullPrice - price) : null,
      snappPay: instalments,
    }),
  },

  Checkout: {
    languageCode: () => 'FA',
    metafields: () => ({}),
    // Counts pieces, not lines: two lines with 2 and 3 pieces give 5.
    quantity: ({ lines }: Basket) => sum(lines, ({ quantity }) => quantity),
    isShippingRequired: ({ lines }: Basket) => lines.length > 0,
    taxExemption: () => false,
    displayGrossPrices: () => true,
    authorizeStatus: () => 'NONE',
    chargeStatus: () => 'NONE',
    discount: () => toMoney(0),
    // Uses the current prices of the variants, whereas an order keeps the prices copied at its
    // creation.
    totalPrice: ({ lines }: Basket) =>
      toTaxedMoney(getTotalPrice(lines.map(({ quantity, variant }) => ({ quantity, price: variant.price })))),
  },

  CheckoutLine: {
    metafields: () => ({}),
    requiresShipping: () => true,
    isGift: () => false,
    // Gives the variant the same shape as `getVariantsWithProduct`, so that its fields resolve
    // alike wherever it is reached.
    variant: ({ product, variant }: BasketLine) => ({ ...variant, product }),
  },

  Order: {
    // Keeps only the digits: `SH-1081` becomes `1081`.
    number: ({ code }: Order) => code.replace(/\D/g, ''),
    metadata: ({ code, delivery }: Order) =>
      toKeyValuePairs({
        code,
        arrival_description: delivery.arrivalText,
        shipment_date: delivery.date,
        shipment_start_hour: delivery.startHour,
        shipment_end_hour: delivery.endHour,
      }),
    customerNote: () => '',
    isPaid: () => true,
    paymentStatus: () => 'FULLY_CHARGED',
    surveySlug: () => 'product',
    shippingMethodName: ({ delivery }: Order) => delivery.method,
    shippingPrice: ({ delivery }: Order) => toTaxedMoney(delivery.price),
    shippingAddress: ({ address }: Order) => address,
    // For order `SH-1080`, two pieces at 50,000 plus 45,000 for delivery make 145,000. Discounts
    // larger than the sum give 0, not a negative total.
    total: ({ lines, delivery, discounts }: Order) =>
      toTaxedMoney(
        Math.max(0, getTotalPrice(lines) + delivery.price - sum(discounts, ({ amount }) => amount)),
      ),
    // Based on the prices before the discount, with delivery but without the order's `discounts`.
    // For `SH-1080` this is 2 * 60,000 + 45,000 = 165,000.
    undiscountedTotal: ({ lines, delivery }: Order) =>
      toTaxedMoney(sum(lines, ({ quantity, fullPrice }) => quantity * fullPrice) + delivery.price),
    // The amount is returned twice, as a plain number in `value` and as money in `amount`. The id
    // is built from the order's id and the position.
    discounts: ({ id, discounts }: Order) =>
      discounts.map(({ amount, ...discount }, index) => ({
        ...discount,
        id: toGlobalId('OrderDiscount', `${id}-${index + 1}`),
        value: amount,
        valueType: 'FIXED',
        amount: toMoney(amount),
      })),
    // Resolvers of a line see only the line, so the order's fulfillments and code are copied into
    // it for `quantityFulfilled` and `userReview`.
    lines: ({ lines, fulfillments, code }: Order) =>
      lines.map((line) => ({ ...line, fulfillments, orderCode: code })),
    // Fulfillments store only line ids, which are replaced here by the order's lines.
    fulfillments: ({ fulfillments, lines: orderLines }: Order) =>
      fulfillments.map(({ status, lines }) => ({
        status,
        lines: lines.map(({ lineId, quantity }) => ({
          quantity,
          orderLine: orderLines.find(({ id }) => id === lineId),
        })),
      })),
  },

  OrderLine: {
    productName: ({ product }: OrderLine) => product.name,
    productSku: ({ variant }: OrderLine) => variant.id,
    variant: ({ product, variant }: OrderLine) => ({ ...variant, product }),
    thumbnail: ({ product }: OrderLine) => createImage(product.pictureName, 256, product.name),
    quantityFulfilled: getFulfilledQuantity,
    // Pieces that appear in no fulfillment yet.
    quantityToFulfill: (line: LineWithFulfillments) => line.quantity - getFulfilledQuantity(line),
    unitPrice: ({ price }: OrderLine) => toTaxedMoney(price),
    undiscountedUnitPrice: ({ fullPrice }: OrderLine) => toTaxedMoney(fullPrice),
    unitDiscount: ({ price, fullPrice }: OrderLine) => toMoney(fullPrice - price),
    unitDiscountValue: ({ price, fullPrice }: OrderLine) => fullPrice - price,
    totalPrice: ({ price, quantity }: OrderLine) => toTaxedMoney(price * quantity),
    // A rating stored in the line takes precedence, and the survey is asked only if there is none.
    // Without either, there is no review.
    userReview({ rating, product, variant, orderCode }: LineWithOrderCode, _args, { getRating }) {
      const userRating = rating ?? getRating({ orderCode, productId: product.id, variantId: variant.id });
      return userRating && { rating: userRating };
    },
  },
};

type LineWithOrderCode = OrderLine & { orderCode: string };
type LineWithFulfillments = OrderLine & { fulfillments?: Fulfillment[] };

/**
 * Adds up the line's pieces over all fulfillments, whatever their status. With one of three pieces
 * delivered and two returned, the result is 3 and nothing is left to fulfill. A fulfillment
 * without this line adds 0.
 */
function getFulfilledQuantity({ id, fulfillments = [] }: LineWithFulfillments) {
  return sum(fulfillments, ({ lines }) => lines.find(({ lineId }) => lineId === id)?.quantity ?? 0);
}
