import { fromDayNumber, getTehranDate, toDayNumber } from '../../../days.ts';
import { toGlobalId } from './ids.ts';
import type { Product, Variant } from './products.ts';

export type OrderLine = {
  id: string;
  product: Product;
  variant: Variant;
  quantity: number;
  price: number;
  fullPrice: number;
  /** What she gave it, once she has. */
  rating?: number;
};

export type Fulfillment = { status: string; lines: { line: string; quantity: number }[] };

export type Order = {
  id: string;
  /** Whose it is. */
  account: string;
  /** How it is named to her, and in links. */
  code: string;
  created: string;
  status: string;
  lines: OrderLine[];
  fulfillments: Fulfillment[];
  delivery: { method: string; price: number; date: string; from: string; until: string; text?: string };
  address: Record<
    'firstName' | 'lastName' | 'phone' | 'city' | 'streetAddress1' | 'streetAddress2' | 'postalCode',
    string
  >;
  discounts: { type: string; name: string; reason: string; amount: number }[];
};

/** Where her orders go. */
export const ADDRESS = {
  firstName: 'سارا',
  lastName: 'محمدی',
  phone: '09123456789',
  city: 'تهران',
  streetAddress1: 'خیابان ولیعصر، کوچه یاس، پلاک 12، واحد 3',
  streetAddress2: '',
  postalCode: '1434567890',
};

/** What is ordered of a product, and how much of it came back. */
type Seed = {
  status: string;
  days: number;
  text?: string;
  lines: [product: number, quantity: number, back?: number][];
};

const seeds: Seed[] = [
  { status: 'UNCONFIRMED', days: 0, lines: [[11, 1]] },
  { status: 'UNFULFILLED', days: 1, lines: [[101, 2]], text: 'سفارش شما تا پایان هفته می‌رسد.' },
  {
    status: 'PARTIALLY_FULFILLED',
    days: 4,
    lines: [
      [102, 2],
      [103, 3, 1],
    ],
  },
  {
    status: 'FULFILLED',
    days: 9,
    lines: [
      [12, 1],
      [104, 1],
    ],
  },
  {
    status: 'PARTIALLY_RETURNED',
    days: 15,
    lines: [
      [105, 3, 3],
      [106, 3, 2],
      [107, 1],
    ],
  },
  { status: 'RETURNED', days: 24, lines: [[108, 1, 1]] },
  { status: 'CANCELED', days: 33, lines: [[109, 2]] },
  { status: 'EXPIRED', days: 47, lines: [[110, 1]] },
];

const DELIVERED = ['PARTIALLY_FULFILLED', 'FULFILLED', 'PARTIALLY_RETURNED', 'RETURNED'];

/** An order in each status, the newest first. */
export function makeOrders(account: string, now: number, products: Product[]): Order[] {
  const today = toDayNumber(getTehranDate(now));
  return seeds.map(({ status, days, text, lines: seedLines }, index) => {
    const number = 81 - index;
    const lines = seedLines.map(([productNumber, quantity], place): OrderLine => {
      const product = products.find(({ id }) => id === toGlobalId('Product', productNumber)) as Product;
      const variant = product.variants.at(-1) as Variant;
      const { price, fullPrice } = variant;
      return {
        id: toGlobalId('OrderLine', `${number}${place + 1}`),
        product,
        variant,
        quantity,
        price,
        fullPrice,
      };
    });
    const quantities = (of: (quantity: number, back: number) => number) =>
      seedLines
        .map(([, quantity, back = 0], place) => ({
          line: lines[place]?.id ?? '',
          quantity: of(quantity, back),
        }))
        .filter(({ quantity }) => quantity > 0);
    const sent = DELIVERED.includes(status) ? quantities((quantity, back) => quantity - back) : [];
    const returned = quantities((_quantity, back) => back);
    return {
      id: toGlobalId('Order', number),
      account,
      code: `SH-${1000 + number}`,
      created: new Date(now - days * 24 * 60 * 60 * 1000).toISOString(),
      status,
      lines,
      fulfillments: [
        { status: 'FULFILLED', lines: sent },
        { status: 'RETURNED', lines: returned },
      ].filter((fulfillment) => fulfillment.lines.length),
      delivery: {
        method: 'پیک',
        price: 45_000,
        date: fromDayNumber(today - days + 2),
        from: '9',
        until: '12',
        text,
      },
      address: ADDRESS,
      discounts: [],
    };
  });
}
