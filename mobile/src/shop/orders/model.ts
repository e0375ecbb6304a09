import { VoucherType } from '@mirvela/data/src/shop/enums';
import { Date, DateFormat } from '@mirvela/date';
import { type OrderDetailsFragment, type OrderLineFragment, OrderStatus } from '@mirvela/shop/src/documents';
import { orderStatusAnyOf } from '@mirvela/shop/src/orders/status';

const sum = <Item>(items: Item[], of: (item: Item) => number | undefined) =>
  items.reduce((total, item) => total + (of(item) ?? 0), 0);

/** Part of the order may have come back, and its price was paid back. */
export const hasPartialStatus = (order: { status: OrderStatus }) =>
  orderStatusAnyOf(order, [OrderStatus.PartiallyFulfilled, OrderStatus.PartiallyReturned]);

type Priced = {
  shippingPrice?: OrderDetailsFragment['shippingPrice'] | null;
  discounts: Pick<OrderDetailsFragment['discounts'][number], 'reason' | 'amount'>[];
  lines: Pick<OrderLineFragment, 'quantity' | 'unitPrice' | 'unitDiscount'>[];
};

const amountOf = ({ amount }: Priced['discounts'][number]) => amount?.amount;

/**
 * What an order cost. Goods less discounts, and the delivery, make what she paid: so the goods count before any
 * discount, and what a voucher takes off the delivery is told there alone.
 */
export function getOrderCosts({ lines, discounts, shippingPrice }: Priced) {
  const isForDelivery = ({ reason }: { reason?: string | null }) => reason === VoucherType.Shipment;
  const value = shippingPrice?.net.amount;
  const voucher = sum(discounts.filter(isForDelivery), amountOf);
  const others = discounts.filter((discount) => !isForDelivery(discount));
  const saved = sum(lines, ({ unitDiscount, quantity }) => (unitDiscount?.amount ?? 0) * quantity);
  return {
    goods: saved + sum(lines, ({ unitPrice, quantity }) => unitPrice.net.amount * quantity),
    discount: saved + sum(others, amountOf),
    // A voucher never pays out more than the delivery costs.
    delivery: value === undefined ? undefined : { value, discountedValue: Math.max(0, value - voucher) },
  };
}

/** A day and which time of it, as they are shown. */
export type FormattedDateTime = { day: string; hours?: string };

export const formatDateTime = (time: string): FormattedDateTime => ({
  day: Date(time).toFormat(DateFormat.FullDate),
  hours: Date(time).toFormat(DateFormat.HourMinutes),
});

/** When an order comes, from its metadata: in the shop's own words, else a day with its hours. */
export function getDeliveryTime(
  metadata: Record<string, string>,
  hoursBetween: (start: string, end: string) => string,
): { text: string; dateTime?: undefined } | { dateTime: FormattedDateTime } | undefined {
  const { arrival_description, shipment_date, shipment_start_hour, shipment_end_hour } = metadata;
  if (arrival_description) return { text: arrival_description };
  if (!shipment_date) return undefined;
  const day = Date(shipment_date).toFormat(DateFormat.FullDate);
  if (!shipment_start_hour || !shipment_end_hour) return { dateTime: { day } };
  return { dateTime: { day, hours: hoursBetween(shipment_start_hour, shipment_end_hour) } };
}
