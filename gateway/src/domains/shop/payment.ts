import { fromDayNumber, getTehranDate, toDayNumber } from '../../days.ts';
import { defineDomain } from '../../domain.ts';
import type { World } from '../../world.ts';
import type { PayableOrder } from '../payment/bill.ts';
import { getDeliveryDetails } from './delivery.ts';
import { findBasket, payBasket } from './graphql/basket.ts';
import type { Order as ShopOrder } from './graphql/orders.ts';
import { shop } from './graphql/server.ts';
import { createInvoice } from './invoice.ts';
import { shopVouchers } from './vouchers.ts';

/** What has become of baskets: the codes of their orders. */
type Paid = Map<string, string>;

/** What the shop server isn't asked about a payment. */
export const shopPayment = defineDomain<Paid>({
  name: 'shopPayment',
  seed: () => new Map(),
  routes: {
    'GET shop/v1/shipment/:id/order-code/': ({ params }, paid) => ({
      saleorOrderCode: paid.get(params.id ?? '') ?? '',
    }),
  },
});

type Way = NonNullable<ReturnType<typeof getDeliveryDetails>>;

/** Where an order goes and when, as the shop server keeps it. The post comes in three days. */
function recordOf({ address, method, slot }: Way, now: number): Pick<ShopOrder, 'address' | 'delivery'> {
  const hour = (time: string) => String(Number(time.slice(11, 13)));
  const { firstName = '', lastName = '', phone = '', city = '', fullAddress = '' } = address ?? {};
  return {
    address: {
      firstName,
      lastName,
      phone,
      city,
      streetAddress1: fullAddress,
      streetAddress2: '',
      postalCode: address?.postalCode ?? '',
    },
    delivery: {
      method: method?.metadata.title ?? '',
      price: method?.price ?? 0,
      date: slot?.start.slice(0, 10) ?? fromDayNumber(toDayNumber(getTehranDate(now)) + 3),
      from: slot ? hour(slot.start) : '9',
      until: slot ? hour(slot.end) : '18',
    },
  };
}

/** What a basket costs, and what paying for it changes. */
export function getBasketOrder(world: World, account: string, checkoutId: string): PayableOrder | undefined {
  const paid = world.state(shopPayment, account);
  const state = world.state(shop);
  const basket = findBasket(state, account, checkoutId);
  const way = getDeliveryDetails(world, account, checkoutId);
  if (!basket && !paid.has(checkoutId)) return undefined;
  return {
    invoice: createInvoice(basket?.lines ?? [], way?.method),
    vouchers: world.state(shopVouchers, account),
    isPaid: !basket,
    pay({ discountAmount }) {
      if (!basket || !way) return {};
      const discount = { type: 'VOUCHER', name: 'کد تخفیف', reason: '', amount: discountAmount };
      const { code } = payBasket(state, basket, world.now(), {
        ...recordOf(way, world.now()),
        discounts: discountAmount ? [discount] : [],
      });
      paid.set(checkoutId, code);
      return { code };
    },
    getReturnPath: (done) => ['/shop-checkout', done?.code].filter(Boolean).join('/'),
  };
}
