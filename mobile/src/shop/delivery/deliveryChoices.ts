import type {
  CheckoutShipping,
  CheckoutShippingMethod,
  ShipmentTimeSlot,
} from '@mirvela/data/src/shop/delivery';

/** Returns the time slot that the user has selected. The slot may no longer be available. */
export const getSelectedSlot = ({
  selectedStartTime: start,
  selectedEndTime: end,
}: CheckoutShipping): ShipmentTimeSlot | undefined => (start && end ? { start, end } : undefined);

export const isSameSlot = (slot: ShipmentTimeSlot, otherSlot?: ShipmentTimeSlot) =>
  otherSlot !== undefined && slot.start === otherSlot.start && slot.end === otherSlot.end;

/** A time slot can't be shown or selected without its start and its end. */
export const isComplete = ({ start, end }: ShipmentTimeSlot) => Boolean(start && end);

/** The server marks the shipping methods that need a time slot with `cutoff: false`. */
export const requiresTimeSlot = (method?: CheckoutShippingMethod) => method?.metadata?.cutoff === false;

type DeliveryChoices = {
  shipping: CheckoutShipping;
  method?: CheckoutShippingMethod;
  isTimeSlotRequired?: boolean;
  /** The available time slots of the method. Until they have loaded, the selected slot counts as missing. */
  slots?: ShipmentTimeSlot[];
};

/** Returns the next choice that the user must make before paying. The order is address, shipping method, time slot. */
export function findMissingChoice({
  shipping,
  method,
  isTimeSlotRequired = requiresTimeSlot(method),
  slots = [],
}: DeliveryChoices) {
  if (!shipping.address?.id) return 'address';
  if (!method) return 'method';
  const selectedSlot = getSelectedSlot(shipping);
  if (isTimeSlotRequired && !slots.some((slot) => isSameSlot(slot, selectedSlot))) return 'timeSlot';
  return 'nothing';
}

/**
 * Before a payment, checks whether the delivery lacks an address, a shipping method or a time slot. A time slot in the
 * past counts as missing. The shop's response doesn't say which method is selected, only its price. If the price
 * is known, this function checks all methods with that price. Otherwise it checks the methods for which
 * `wasMethodSelectedOnThisDevice` returns true.
 */
export function isDeliveryIncomplete(
  shipping: CheckoutShipping,
  now: number,
  wasMethodSelectedOnThisDevice: (method: CheckoutShippingMethod) => boolean,
) {
  const { address, shippingMethods, shippingPrice } = shipping;
  const hasPrice = typeof shippingPrice === 'number';
  const possibleMethods = (shippingMethods ?? []).filter(
    (method) =>
      method.isActive &&
      (hasPrice ? (method.price ?? 0) === shippingPrice : wasMethodSelectedOnThisDevice(method)),
  );
  if (!address?.id || (!hasPrice && !possibleMethods.length)) return true;
  const selectedSlot = getSelectedSlot(shipping);
  const isSlotOver = selectedSlot && globalThis.Date.parse(selectedSlot.end) <= now;
  return (
    possibleMethods.length > 0 &&
    possibleMethods.every(requiresTimeSlot) &&
    (!selectedSlot || Boolean(isSlotOver))
  );
}
