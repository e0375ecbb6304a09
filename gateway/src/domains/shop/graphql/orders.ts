/*
 * Defines the shape of orders and creates sample orders for an account. `createOrders` expands
 * each short entry of `ORDER_SEEDS` into a full order, with dates counted back from `now`. Its
 * lines point to the product objects passed in, so the products have to be created first and must
 * include the seeded numbers.
 */
import { dayNumberToDateString, getTehranDate, toDayNumber } from '../../../days.ts';
import { toGlobalId } from './ids.ts';
import type { Product, Variant } from './products.ts';

export type OrderLine = {
  id: string;
  product: Product;
  variant: Variant;
  quantity: number;
  /**
   * Price of one piece, like `fullPrice`. Both are copied from the variant when the order is
   * created, so the order doesn't follow later price changes.
   */
  price: number;
  fullPrice: number;
  /** The user's rating of the product. Missing until the user has rated it. */
  rating?: number;
};

/**
 * Pieces of an order that share a status. `lineId` is the id of a line in the same order, and a
 * line can be split between several fulfillments.
 */
export type Fulfillment = { status: string; lines: { lineId: string; quantity: number }[] };

export type Order = {
  id: string;
  /** Account id of the buyer. */
  accountId: string;
  /** The order number that the user sees. Links to the order contain it, too. */
  code: string;
  created: string;
  status: string;
  lines: OrderLine[];
  fulfillments: Fulfillment[];
  delivery: {
    method: string;
    price: number;
    date: string;
    startHour: string;
    endHour: string;
    arrivalText?: string;
  };
  address: Record<
    'firstName' | 'lastName' | 'phone' | 'city' | 'streetAddress1' | 'streetAddress2' | 'postalCode',
    string
  >;
  discounts: { type: string; name: string; reason: string; amount: number }[];
};

export const SHIPPING_ADDRESS = {
  firstName: 'سارا',
  lastName: 'محمدی',
  phone: '09123456789',
  city: 'تهران',
  streetAddress1: 'خیابان ولیعصر، کوچه یاس، پلاک 12، واحد 3',
  streetAddress2: '',
  postalCode: '1434567890',
};

type OrderSeed = {
  status: string;
  daysAgo: number;
  arrivalText?: string;
  /**
   * `returnedQuantity` is a part of `quantity`, not an addition to it, so it must not be larger.
   */
  lines: [productNumber: number, quantity: number, returnedQuantity?: number][];
};

/**
 * Keep the entries sorted by `daysAgo`, because the position determines the order number and the
 * place in the list.
 */
const ORDER_SEEDS: OrderSeed[] = [
  { status: 'UNCONFIRMED', daysAgo: 0, lines: [[11, 1]] },
  { status: 'UNFULFILLED', daysAgo: 1, lines: [[101, 2]], arrivalText: 'سفارش شما تا پایان هفته می‌رسد.' },
  {
    status: 'PARTIALLY_FULFILLED',
    daysAgo: 4,
    lines: [
      [102, 2],
      [103, 3, 1],
    ],
  },
  {
    status: 'FULFILLED',
    daysAgo: 9,
    lines: [
      [12, 1],
      [104, 1],
    ],
  },
  {
    status: 'PARTIALLY_RETURNED',
    daysAgo: 15,
    lines: [
      [105, 3, 3],
      [106, 3, 2],
      [107, 1],
    ],
  },
  { status: 'RETURNED', daysAgo: 24, lines: [[108, 1, 1]] },
  { status: 'CANCELED', daysAgo: 33, lines: [[109, 2]] },
  { status: 'EXPIRED', daysAgo: 47, lines: [[110, 1]] },
];

const STATUSES_WITH_DELIVERED_LINES = ['PARTIALLY_FULFILLED', 'FULFILLED', 'PARTIALLY_RETURNED', 'RETURNED'];

/** Creates one order for each status, newest first. */
export function createOrders(accountId: string, now: number, products: Product[]): Order[] {
  // The calendar day in Tehran, from which the delivery dates are counted.
  const today = toDayNumber(getTehranDate(now));
  return ORDER_SEEDS.map(({ status, daysAgo, arrivalText, lines: seedLines }, index) => {
    // The numbers fall with age: the first of the eight seeds gets 81 and the code `SH-1081`, the
    // last gets 74 and `SH-1074`.
    const orderNumber = 81 - index;
    const lines = seedLines.map(([productNumber, quantity], lineIndex): OrderLine => {
      // The seeded number must exist in `products`, otherwise reading `variants` below throws.
      const product = products.find(({ id }) => id === toGlobalId('Product', productNumber)) as Product;
      // The last variant of product 12 is in stock, while its first is sold out.
      const variant = product.variants.at(-1) as Variant;
      const { price, fullPrice } = variant;
      return {
        id: toGlobalId('OrderLine', `${orderNumber}${lineIndex + 1}`),
        product,
        variant,
        quantity,
        price,
        fullPrice,
      };
    });
    // Lists a quantity for each line and drops lines with 0. For the seed `PARTIALLY_RETURNED`,
    // the delivered part is one piece each of 106 and 107, and the returned part is three of 105
    // and two of 106.
    const getLineQuantities = (getQuantity: (quantity: number, returnedQuantity: number) => number) =>
      seedLines
        .map(([, quantity, returnedQuantity = 0], lineIndex) => ({
          lineId: lines[lineIndex]?.id ?? '',
          quantity: getQuantity(quantity, returnedQuantity),
        }))
        .filter(({ quantity }) => quantity > 0);
    const deliveredLines = STATUSES_WITH_DELIVERED_LINES.includes(status)
      ? getLineQuantities((quantity, returnedQuantity) => quantity - returnedQuantity)
      : [];
    const returnedLines = getLineQuantities((_quantity, returnedQuantity) => returnedQuantity);
    // Fulfillments without lines are filtered out, so a canceled order has none. Delivery is dated
    // two days after the order: an order of today arrives the day after tomorrow, one of 9 days
    // ago arrived 7 days ago.
    return {
      id: toGlobalId('Order', orderNumber),
      accountId,
      code: `SH-${1000 + orderNumber}`,
      created: new Date(now - daysAgo * 24 * 60 * 60 * 1000).toISOString(),
      status,
      lines,
      fulfillments: [
        { status: 'FULFILLED', lines: deliveredLines },
        { status: 'RETURNED', lines: returnedLines },
      ].filter((fulfillment) => fulfillment.lines.length),
      delivery: {
        method: 'پیک',
        price: 45_000,
        date: dayNumberToDateString(today - daysAgo + 2),
        startHour: '9',
        endHour: '12',
        arrivalText,
      },
      address: SHIPPING_ADDRESS,
      discounts: [],
    };
  });
}
