import { VoucherType } from '@mirvela/data/src/shop/enums';
import { Date, DateFormat } from '@mirvela/date';
import { type OrderDetailsFragment, type OrderLineFragment, OrderStatus } from '@mirvela/shop/src/documents';
import { orderStatusAnyOf } from '@mirvela/shop/src/orders/status';

const sum = <Item>(items: Item[], getAmount: (item: Item) => number | undefined) =>
  items.reduce((total, item) => total + (getAmount(item) ?? 0), 0);

/**
 * Only orders with one of these statuses can contain products that the shop has refunded. Check this before showing a
 * notice about refunds.
 */
export const canContainRefunds = (order: { status: OrderStatus }) =>
  orderStatusAnyOf(order, [OrderStatus.PartiallyFulfilled, OrderStatus.PartiallyReturned]);

type PricedOrder = {
  shippingPrice?: OrderDetailsFragment['shippingPrice'] | null;
  discounts: Pick<OrderDetailsFragment['discounts'][number], 'reason' | 'amount'>[];
  lines: Pick<OrderLineFragment, 'quantity' | 'unitPrice' | 'unitDiscount'>[];
};

const getDiscountAmount = ({ amount }: PricedOrder['discounts'][number]) => amount?.amount;

/**
 * Splits the price of an order so that the user can check the sum: `goodsPrice - discount + deliveryPrice` is the
 * amount paid. `goodsPrice` is the price before all discounts. `discount` contains no delivery vouchers, because
 * `deliveryPrice` is already reduced by them.
 */
export function getOrderCosts({ lines, discounts, shippingPrice }: PricedOrder) {
  const isDeliveryVoucher = ({ reason }: { reason?: string | null }) => reason === VoucherType.Shipment;
  const fullDeliveryPrice = shippingPrice?.net.amount;
  const deliveryVoucherAmount = sum(discounts.filter(isDeliveryVoucher), getDiscountAmount);
  const otherDiscounts = discounts.filter((discount) => !isDeliveryVoucher(discount));
  const lineDiscount = sum(lines, ({ unitDiscount, quantity }) => (unitDiscount?.amount ?? 0) * quantity);
  return {
    goodsPrice: lineDiscount + sum(lines, ({ unitPrice, quantity }) => unitPrice.net.amount * quantity),
    discount: lineDiscount + sum(otherDiscounts, getDiscountAmount),
    // A voucher can be worth more than the delivery costs. The price must not become negative.
    deliveryPrice:
      fullDeliveryPrice === undefined
        ? undefined
        : {
            value: fullDeliveryPrice,
            discountedValue: Math.max(0, fullDeliveryPrice - deliveryVoucherAmount),
          },
  };
}

/** Texts for the screen. `hours` is a time or a range of hours. */
export type FormattedDateTime = { date: string; hours?: string };

export const formatDateTime = (time: string): FormattedDateTime => ({
  date: Date(time).toFormat(DateFormat.FullDate),
  hours: Date(time).toFormat(DateFormat.HourMinutes),
});

/** A date and two hours. The hours may be missing. */
export type DeliverySlot = [date: string, startHour?: string, endHour?: string];

export const formatDeliverySlot = (
  [date, startHour, endHour]: DeliverySlot,
  formatHourRange: (start: string, end: string) => string,
): FormattedDateTime => ({
  date: Date(date).toFormat(DateFormat.FullDate),
  ...(startHour && endHour && { hours: formatHourRange(startHour, endHour) }),
});

/**
 * Reads the delivery time from the metadata of an order. If the shop's staff has written a text about it, returns that
 * text instead of the slot.
 */
export function getDeliveryTime(
  metadata: Record<string, string>,
): { text: string; slot?: undefined } | { slot: DeliverySlot } | undefined {
  const { arrival_description, shipment_date, shipment_start_hour, shipment_end_hour } = metadata;
  if (arrival_description) return { text: arrival_description };
  return shipment_date ? { slot: [shipment_date, shipment_start_hour, shipment_end_hour] } : undefined;
}
