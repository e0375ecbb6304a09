import { FulfillmentStatus, type OrderDetailsFragment, type OrderStatus } from '../documents';

type OrderWithStatus = { status: OrderStatus };

export const orderStatusAnyOf = ({ status }: OrderWithStatus, statuses: OrderStatus[]) =>
  statuses.includes(status);

export const orderStatusNotAnyOf = (order: OrderWithStatus, statuses: OrderStatus[]) =>
  !orderStatusAnyOf(order, statuses);

/** Returns how many units of each order line the customer has returned, by line id. */
export function calculateReturnedQuantities(
  order?: Pick<OrderDetailsFragment, 'fulfillments'> & { lines: { id: string }[] },
): Record<string, number> {
  const returnedFulfillments =
    order?.fulfillments.filter(({ status }) => status === FulfillmentStatus.Returned) ?? [];
  const returnedLines = returnedFulfillments.flatMap(({ lines }) => lines ?? []);
  const getReturnedQuantity = (id: string) =>
    returnedLines
      .filter(({ orderLine }) => orderLine?.id === id)
      .reduce((sum, { quantity }) => sum + quantity, 0);
  return Object.fromEntries((order?.lines ?? []).map(({ id }) => [id, getReturnedQuantity(id)]));
}
