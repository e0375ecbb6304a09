import type {
  CheckoutShipping,
  CheckoutShippingMethod,
  ShipmentTimeSlot,
} from '@mirvela/data/src/shop/delivery';

/** The slot that she chose, as long as nothing says that it is gone. */
export const getChosenSlot = ({
  selectedStartTime: start,
  selectedEndTime: end,
}: CheckoutShipping): ShipmentTimeSlot | undefined => (start && end ? { start, end } : undefined);

export const isSameSlot = (one: ShipmentTimeSlot, other?: ShipmentTimeSlot) =>
  one.start === other?.start && one.end === other.end;

/** Whether she says when it comes. Other methods come when they come. */
export const needsSlot = (method?: CheckoutShippingMethod) => method?.metadata?.cutoff === false;

type Choices = {
  shipping: CheckoutShipping;
  method?: CheckoutShippingMethod;
  /** The time slots of the method. Until they have come, no slot counts. */
  slots?: ShipmentTimeSlot[];
};

/** What she must still choose before she can pay, one thing after the other. */
export function findMissingChoice({ shipping, method, slots = [] }: Choices) {
  if (!shipping.address?.id) return 'address';
  if (!method) return 'method';
  const chosen = getChosenSlot(shipping);
  if (needsSlot(method) && !slots.some((slot) => isSameSlot(slot, chosen))) return 'time';
  return 'nothing';
}

/**
 * Whether the record of a basket that is about to be paid for lacks where it goes, how or when. Of the chosen method it
 * names the price alone, and not always: then only `isChosen` knows. It keeps a time that is over by now.
 */
export function isDeliveryIncomplete(
  shipping: CheckoutShipping,
  now: number,
  isChosen: (method: CheckoutShippingMethod) => boolean,
) {
  const { address, shippingMethods, shippingPrice } = shipping;
  const hasPrice = typeof shippingPrice === 'number';
  const methods = (shippingMethods ?? []).filter(
    (method) => method.isActive && (hasPrice ? (method.price ?? 0) === shippingPrice : isChosen(method)),
  );
  if (!address?.id || (!hasPrice && !methods.length)) return true;
  const slot = getChosenSlot(shipping);
  const isOver = slot && globalThis.Date.parse(slot.end) <= now;
  return methods.length > 0 && methods.every(needsSlot) && (!slot || Boolean(isOver));
}

export type MissingChoice = ReturnType<typeof findMissingChoice>;
