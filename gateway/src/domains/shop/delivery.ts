/*
 * Stores the chosen address id, shipping method id and time slot of each basket, and derives
 * everything else from them on request. getDelivery finds or creates the stored record,
 * getDeliveryDetails resolves its ids, and getDeliveryResponse shapes the result for the app. The
 * choices build on each other: the address's city decides the shipping methods, and the method
 * decides the time slots. A slot can therefore be saved only after its method. Routes write to the
 * stored record itself, not to the resolved details.
 */
import type {
  CheckoutShipping,
  CheckoutShippingMethod,
  ShipmentTimeSlot,
} from '@mirvela/data/src/shop/delivery';
import { dayNumberToDateString, getTehranDate, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { getAddresses } from './addresses.ts';
import { findBasket } from './graphql/basket.ts';
import { toGlobalId } from './graphql/ids.ts';
import { shop } from './graphql/server.ts';

/** What the user has chosen for the delivery of a basket. */
export type Delivery = { addressId?: number; methodId?: unknown; slot?: ShipmentTimeSlot };

type DeliveryState = { deliveries: Map<string, Delivery> };

const COURIER: CheckoutShippingMethod = {
  id: 1,
  price: 45_000,
  isActive: true,
  metadata: {
    title: 'پیک',
    iconPath: '/pictures/delivery-courier.svg',
    sla: 'در روز و ساعتی که انتخاب می‌کنی',
    cutoff: false,
  },
};
const POSTAL_SERVICE: CheckoutShippingMethod = {
  id: 2,
  price: 0,
  isActive: true,
  metadata: { title: 'پست', iconPath: '/pictures/delivery-post.svg', sla: '2 تا 4 روز کاری' },
};
/**
 * Inactive methods stay in the list that the app receives, but can't be selected.
 */
const EXPRESS_COURIER: CheckoutShippingMethod = {
  id: 3,
  price: 90_000,
  isActive: false,
  metadata: { title: 'پیک فوری', iconPath: '/pictures/delivery-today.svg', sla: 'برای امروز ظرفیت نداریم' },
};

/**
 * The spread makes a copy, so the shared constant keeps its price of 0. The id stays 2, so a
 * basket with postal delivery keeps its method when the city changes, but the price becomes
 * 60,000. A chosen courier no longer resolves outside Tehran.
 */
const getShippingMethods = (city: string) =>
  city === 'تهران' ? [COURIER, POSTAL_SERVICE, EXPRESS_COURIER] : [{ ...POSTAL_SERVICE, price: 60_000 }];

/** Returns the time slots of the next two days. Only the courier delivers at a time that the user chooses. */
function getTimeSlots(simulation: Simulation, method?: CheckoutShippingMethod): ShipmentTimeSlot[] {
  // Only shipping methods with `cutoff: false` have time slots.
  if (method?.metadata.cutoff !== false) return [];
  // Counts in Tehran days, and the offsets start at 1, so today is never offered.
  const today = toDayNumber(getTehranDate(simulation.now()));
  return [1, 2].flatMap((daysAhead) =>
    [9, 12, 15].map((startHour) => {
      // Start hour 9 gives "T09:00:00+03:30" to "T12:00:00+03:30" after the date. Three start
      // hours on two days make six slots.
      const toDateTime = (hour: number) =>
        `${dayNumberToDateString(today + daysAhead)}T${String(hour).padStart(2, '0')}:00:00+03:30`;
      return { start: toDateTime(startHour), end: toDateTime(startHour + 3) };
    }),
  );
}

/**
 * Compares text, so the app must send both times back exactly as it received them.
 */
const isSlotAvailable = (slots: ShipmentTimeSlot[], { start, end }: ShipmentTimeSlot) =>
  slots.some((slot) => slot.start === start && slot.end === end);

const toSelectedTimes = (slot?: ShipmentTimeSlot) => ({
  selectedStartTime: slot?.start ?? null,
  selectedEndTime: slot?.end ?? null,
});

/** Returns the stored delivery of a basket, which callers may modify. The user's first address is the default. */
export function getDelivery(
  simulation: Simulation,
  accountId: string,
  checkoutId: string,
): Delivery | undefined {
  // Checking the basket first prevents records for unknown ids.
  if (!findBasket(simulation.getState(shop), accountId, checkoutId)) return undefined;
  const { deliveries } = simulation.getState(shopDelivery, accountId);
  // The default address applies only if there is no record yet. An existing record without an
  // address stays that way until one is chosen.
  const delivery = deliveries.get(checkoutId) ?? { addressId: getAddresses(simulation, accountId)[0]?.id };
  deliveries.set(checkoutId, delivery);
  return delivery;
}

/** Looks up the address and shipping method of a basket. They are `undefined` if they are no longer available. */
export function getDeliveryDetails(simulation: Simulation, accountId: string, checkoutId: string) {
  const delivery = getDelivery(simulation, accountId, checkoutId);
  if (!delivery) return undefined;
  const { addressId, methodId, slot } = delivery;
  const address = getAddresses(simulation, accountId).find(({ id }) => id === addressId);
  // Without an address there is no city, so no method is offered and a stored method id resolves
  // to nothing.
  const shippingMethods = address ? getShippingMethods(address.city) : [];
  const shippingMethod = shippingMethods.find(({ id, isActive }) => isActive && id === methodId);
  return { delivery, address, shippingMethods, shippingMethod, slot };
}

/** Returns the delivery of a basket in the format that the app expects. */
export function getDeliveryResponse(
  simulation: Simulation,
  accountId: string,
  checkoutId: string,
): CheckoutShipping | undefined {
  // An unknown basket stays undefined, which the route turns into a 404. Free delivery keeps its
  // price of 0, while null means that no available method is chosen.
  const details = getDeliveryDetails(simulation, accountId, checkoutId);
  return (
    details && {
      address: details.address ?? null,
      shippingMethods: details.shippingMethods,
      ...toSelectedTimes(details.slot),
      shippingPrice: details.shippingMethod?.price ?? null,
    }
  );
}

const basketNotFound = () => errorResponse(404, 'سبد خرید پیدا نشد.');

/** Address, shipping method and time slot of each basket. */
export const shopDelivery = defineDomain<DeliveryState>({
  name: 'shopDelivery',
  // Basket 9 was filled by someone else and shared by link, so it must start without the user's address.
  createState: () => ({ deliveries: new Map([[toGlobalId('Checkout', 9), {}]]) }),
  routes: {
    'GET shop/v4/address/checkout-address/:id/': ({ params, accountId }, _state, simulation) =>
      getDeliveryResponse(simulation, accountId, params.id ?? '') ?? basketNotFound(),

    'POST shop/v1/shipment/shipping-method-selection/'({ body, accountId }, _state, simulation) {
      const details = getDeliveryDetails(simulation, accountId, body.checkoutId);
      if (!details) return basketNotFound();
      const method = details.shippingMethods.find(({ id }) => id === body.shippingMethodId);
      if (!method?.isActive) return errorResponse(400, 'این روش ارسال در حال حاضر ممکن نیست.');
      details.delivery.methodId = method.id;
      // Uses the new `method`, because `details` was resolved before the change. Switching to
      // postal delivery clears the slot, since that method has none; choosing the courier again
      // keeps a slot that is still offered.
      if (details.slot && !isSlotAvailable(getTimeSlots(simulation, method), details.slot))
        details.delivery.slot = undefined;
      return {};
    },

    'GET shop/v2/shipment/time-slots/'({ query, accountId }, _state, simulation) {
      const details = getDeliveryDetails(simulation, accountId, query.checkout_id ?? '');
      if (!details) return basketNotFound();
      // The method comes from the query, not from the basket, so the app can show slots before the
      // choice is saved. An unknown method gives an empty list.
      return getTimeSlots(
        simulation,
        details.shippingMethods.find(({ id }) => String(id) === query.shipping_method_id),
      );
    },

    'POST shop/v2/shipment/time-slots/'({ body, accountId }, _state, simulation) {
      const details = getDeliveryDetails(simulation, accountId, body.checkoutId);
      if (!details) return basketNotFound();
      const slot = { start: body.startTime, end: body.endTime };
      // The request must name the method already stored for the basket. Slots are computed afresh,
      // so one that was offered on an earlier day may be refused.
      if (
        details.shippingMethod?.id !== body.shippingMethodId ||
        !isSlotAvailable(getTimeSlots(simulation, details.shippingMethod), slot)
      )
        return errorResponse(400, 'این زمان دیگر آزاد نیست.');
      details.delivery.slot = slot;
      return toSelectedTimes(slot);
    },

    'PUT shop/v2/shipment/time-slots/'({ body, accountId }, _state, simulation) {
      const delivery = getDelivery(simulation, accountId, body.checkoutId);
      if (!delivery) return basketNotFound();
      // Removes only the slot; address and method stay. The response has null for both times.
      delivery.slot = undefined;
      return toSelectedTimes();
    },
  },
});
