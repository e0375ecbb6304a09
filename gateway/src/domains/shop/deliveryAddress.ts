/*
 * Handles two POST routes that tie an address to a basket's delivery. One saves a new address and
 * can select it at once, the other selects an address saved before. Both select it by writing its
 * id to the record that `getDelivery` returns.
 */
import { defineDomain } from '../../domain.ts';
import {
  addAddress,
  addressNotFound,
  createInvalidAddressError,
  getAddresses,
  isValidAddress,
} from './addresses.ts';
import { getDelivery, getDeliveryResponse } from './delivery.ts';

/** Sets the delivery address of a basket. */
export const shopDeliveryAddress = defineDomain({
  name: 'shopDeliveryAddress',
  createState: () => undefined,
  routes: {
    /** Saves a new address. If the request names a basket, the basket will be delivered there. */
    'POST shop/v1/address/create-address/'({ body, accountId }, _state, simulation) {
      // `checkoutId` is split off first, so that it is neither validated nor saved as part of the
      // address.
      const { checkoutId, ...address } = body;
      if (!isValidAddress(address)) return createInvalidAddressError();
      const { id } = addAddress(simulation, accountId, address);
      const delivery = checkoutId && getDelivery(simulation, accountId, checkoutId);
      if (delivery) delivery.addressId = id;
      return {};
    },

    'POST shop/v1/address/set/'({ body, accountId }, _state, simulation) {
      // `id` is turned into a string for the strict comparison, so `address` must be sent as a
      // string.
      const address = getAddresses(simulation, accountId).find(({ id }) => String(id) === body.address);
      const delivery = getDelivery(simulation, accountId, body.checkoutId);
      if (!address || !delivery) return addressNotFound();
      delivery.addressId = address.id;
      return getDeliveryResponse(simulation, accountId, body.checkoutId);
    },
  },
});
