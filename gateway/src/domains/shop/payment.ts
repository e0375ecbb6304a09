import { dayNumberToDateString, getTehranDate, toDayNumber } from '../../days.ts';
import { defineDomain } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import type { PayableOrder } from '../payment/bill.ts';
import { getDeliveryDetails } from './delivery.ts';
import { createOrderFromBasket, findBasket } from './graphql/basket.ts';
import type { Order as ShopOrder } from './graphql/orders.ts';
import { shop } from './graphql/server.ts';
import { createInvoice } from './invoice.ts';
import { shopVouchers } from './vouchers.ts';

/** Codes of paid orders by the id of the basket that they came from. */
type OrderCodesByBasketId = Map<string, string>;

/** Returns the code of the order that was created from a paid basket. */
export const shopOrderCodes = defineDomain<OrderCodesByBasketId>({
  name: 'shopOrderCodes',
  createState: () => new Map(),
  routes: {
    'GET shop/v1/shipment/:id/order-code/': ({ params }, orderCodes) => ({
      saleorOrderCode: orderCodes.get(params.id ?? '') ?? '',
    }),
  },
});

type DeliveryDetails = NonNullable<ReturnType<typeof getDeliveryDetails>>;

/** Converts the delivery of a basket to the fields of an order. Without a time slot, it arrives in three days. */
function toOrderDelivery(
  { address, shippingMethod, slot }: DeliveryDetails,
  now: number,
): Pick<ShopOrder, 'address' | 'delivery'> {
  const getHour = (time: string) => String(Number(time.slice(11, 13)));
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
      method: shippingMethod?.metadata.title ?? '',
      price: shippingMethod?.price ?? 0,
      date: slot?.start.slice(0, 10) ?? dayNumberToDateString(toDayNumber(getTehranDate(now)) + 3),
      startHour: slot ? getHour(slot.start) : '9',
      endHour: slot ? getHour(slot.end) : '18',
    },
  };
}

/** Returns a basket as an order that can be paid. Also finds baskets that have already been paid. */
export function getPayableBasket(
  simulation: Simulation,
  accountId: string,
  checkoutId: string,
): PayableOrder | undefined {
  const orderCodes = simulation.getState(shopOrderCodes, accountId);
  const state = simulation.getState(shop);
  const basket = findBasket(state, accountId, checkoutId);
  const deliveryDetails = getDeliveryDetails(simulation, accountId, checkoutId);
  if (!basket && !orderCodes.has(checkoutId)) return undefined;
  return {
    invoice: createInvoice(basket?.lines ?? [], deliveryDetails?.shippingMethod),
    vouchers: simulation.getState(shopVouchers, accountId),
    isPaid: !basket,
    markAsPaid({ discountAmount }) {
      if (!basket || !deliveryDetails) return {};
      const discount = { type: 'VOUCHER', name: 'کد تخفیف', reason: '', amount: discountAmount };
      const { code } = createOrderFromBasket(state, basket, simulation.now(), {
        ...toOrderDelivery(deliveryDetails, simulation.now()),
        discounts: discountAmount ? [discount] : [],
      });
      orderCodes.set(checkoutId, code);
      return { code };
    },
    getReturnPath: (payResult) => ['/shop-checkout', payResult?.code].filter(Boolean).join('/'),
  };
}
