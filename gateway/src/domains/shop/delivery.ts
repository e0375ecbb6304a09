import type {
  CheckoutShipping,
  CheckoutShippingMethod,
  ShipmentTimeSlot,
} from '@mirvela/data/src/shop/delivery';
import { fromDayNumber, getTehranDate, toDayNumber } from '../../days.ts';
import { defineDomain, errorResponse } from '../../domain.ts';
import type { World } from '../../world.ts';
import { getAddresses } from './addresses.ts';
import { findBasket } from './graphql/basket.ts';
import { toGlobalId } from './graphql/ids.ts';
import { shop } from './graphql/server.ts';

/** What is settled about the way of one basket. */
export type Delivery = { addressId?: number; methodId?: unknown; slot?: ShipmentTimeSlot };

type State = { deliveries: Map<string, Delivery> };

const COURIER: CheckoutShippingMethod = {
  id: 1,
  price: 45_000,
  isActive: true,
  metadata: {
    title: 'پیک',
    iconPath: '/pictures/courier.svg',
    sla: 'در روز و ساعتی که انتخاب می‌کنی',
    cutoff: false,
  },
};
const POST: CheckoutShippingMethod = {
  id: 2,
  price: 0,
  isActive: true,
  metadata: { title: 'پست', iconPath: '/pictures/post.svg', sla: '2 تا 4 روز کاری' },
};
const TODAY: CheckoutShippingMethod = {
  id: 3,
  price: 90_000,
  isActive: false,
  metadata: { title: 'پیک فوری', iconPath: '/pictures/today.svg', sla: 'برای امروز ظرفیت نداریم' },
};

const methodsTo = (city: string) =>
  city === 'تهران' ? [COURIER, POST, TODAY] : [{ ...POST, price: 60_000 }];

/** On the next two days. Nobody but the courier comes at a time of her choice. */
function slotsOf(world: World, method?: CheckoutShippingMethod): ShipmentTimeSlot[] {
  if (method?.metadata.cutoff !== false) return [];
  const today = toDayNumber(getTehranDate(world.now()));
  return [1, 2].flatMap((days) =>
    [9, 12, 15].map((hour) => {
      const at = (time: number) =>
        `${fromDayNumber(today + days)}T${String(time).padStart(2, '0')}:00:00+03:30`;
      return { start: at(hour), end: at(hour + 3) };
    }),
  );
}

const isOffered = (slots: ShipmentTimeSlot[], { start, end }: ShipmentTimeSlot) =>
  slots.some((slot) => slot.start === start && slot.end === end);

const times = (slot?: ShipmentTimeSlot) => ({
  selectedStartTime: slot?.start ?? null,
  selectedEndTime: slot?.end ?? null,
});

/** The delivery of one of her baskets. What is written into it holds. */
export function getDelivery(world: World, account: string, checkoutId: string): Delivery | undefined {
  if (!findBasket(world.state(shop), account, checkoutId)) return undefined;
  const { deliveries } = world.state(shopDelivery, account);
  const delivery = deliveries.get(checkoutId) ?? { addressId: getAddresses(world, account)[0]?.id };
  deliveries.set(checkoutId, delivery);
  return delivery;
}

/** The same with what her address book and the methods say now. */
export function getDeliveryDetails(world: World, account: string, checkoutId: string) {
  const delivery = getDelivery(world, account, checkoutId);
  if (!delivery) return undefined;
  const { addressId, methodId, slot } = delivery;
  const address = getAddresses(world, account).find(({ id }) => id === addressId);
  const methods = address ? methodsTo(address.city) : [];
  const method = methods.find(({ id, isActive }) => isActive && id === methodId);
  return { delivery, address, methods, method, slot };
}

/** A basket's delivery as the app reads it. */
export function getShipping(world: World, account: string, checkoutId: string): CheckoutShipping | undefined {
  const way = getDeliveryDetails(world, account, checkoutId);
  return (
    way && {
      address: way.address ?? null,
      shippingMethods: way.methods,
      ...times(way.slot),
      shippingPrice: way.method?.price ?? null,
    }
  );
}

const unknownBasket = () => errorResponse(404, 'سبد خرید پیدا نشد.');

/** Where a basket goes, how and when. */
export const shopDelivery = defineDomain<State>({
  name: 'shopDelivery',
  // Whoever filled the basket of the link doesn't know where she lives.
  seed: () => ({ deliveries: new Map([[toGlobalId('Checkout', 9), {}]]) }),
  routes: {
    'GET shop/v4/address/checkout-address/:id/': ({ params, account }, _state, world) =>
      getShipping(world, account, params.id ?? '') ?? unknownBasket(),

    'POST shop/v1/shipment/shipping-method-selection/'({ body, account }, _state, world) {
      const way = getDeliveryDetails(world, account, body.checkoutId);
      if (!way) return unknownBasket();
      const method = way.methods.find(({ id }) => id === body.shippingMethodId);
      if (!method?.isActive) return errorResponse(400, 'این روش ارسال در حال حاضر ممکن نیست.');
      way.delivery.methodId = method.id;
      if (way.slot && !isOffered(slotsOf(world, method), way.slot)) way.delivery.slot = undefined;
      return {};
    },

    'GET shop/v2/shipment/time-slots/'({ query, account }, _state, world) {
      const way = getDeliveryDetails(world, account, query.checkout_id ?? '');
      if (!way) return unknownBasket();
      return slotsOf(
        world,
        way.methods.find(({ id }) => String(id) === query.shipping_method_id),
      );
    },

    'POST shop/v2/shipment/time-slots/'({ body, account }, _state, world) {
      const way = getDeliveryDetails(world, account, body.checkoutId);
      if (!way) return unknownBasket();
      const slot = { start: body.startTime, end: body.endTime };
      if (way.method?.id !== body.shippingMethodId || !isOffered(slotsOf(world, way.method), slot))
        return errorResponse(400, 'این زمان دیگر آزاد نیست.');
      way.delivery.slot = slot;
      return times(slot);
    },

    'PUT shop/v2/shipment/time-slots/'({ body, account }, _state, world) {
      const delivery = getDelivery(world, account, body.checkoutId);
      if (!delivery) return unknownBasket();
      delivery.slot = undefined;
      return times();
    },
  },
});
