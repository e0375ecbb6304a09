import { FulfillmentStatus, type OrderDetailsFragment, type OrderStatus } from '../documents';

type WithStatus = { status: OrderStatus };

export const orderStatusAnyOf = ({ status }: WithStatus, statuses: OrderStatus[]) =>
  statuses.includes(status);

export const orderStatusNotAnyOf = (order: WithStatus, statuses: OrderStatus[]) =>
  !orderStatusAnyOf(order, statuses);

/** How much of each line came back, by the line's id. */
export function calculateReturnedQuantities(
  order?: Pick<OrderDetailsFragment, 'fulfillments'> & { lines: { id: string }[] },
): Record<string, number> {
  const returned = order?.fulfillments.filter(({ status }) => status === FulfillmentStatus.Returned) ?? [];
  const quantityOf = (id: string) =>
    returned.reduce(
      (sum, { lines }) => sum + (lines?.find(({ orderLine }) => orderLine?.id === id)?.quantity ?? 0),
      0,
    );
  return Object.fromEntries((order?.lines ?? []).map(({ id }) => [id, quantityOf(id)]));
}
