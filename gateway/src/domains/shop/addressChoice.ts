import { defineDomain } from '../../domain.ts';
import { addAddress, addressesOf, isSoundAddress, refuseAddress, refuseUnknownAddress } from './addresses.ts';
import { deliveryOf, shippingOf } from './delivery.ts';

/** What sends a basket to an address of her book. */
export const shopAddressChoice = defineDomain({
  name: 'shopAddressChoice',
  seed: () => undefined,
  routes: {
    /** The open basket goes to a new address. */
    'POST shop/v1/address/create-address/'({ body, account }, _state, world) {
      const { checkoutId, ...address } = body;
      if (!isSoundAddress(address)) return refuseAddress();
      const { id } = addAddress(world, account, address);
      const delivery = checkoutId && deliveryOf(world, account, checkoutId);
      if (delivery) delivery.addressId = id;
      return {};
    },

    'POST shop/v1/address/set/'({ body, account }, _state, world) {
      const address = addressesOf(world, account).find(({ id }) => String(id) === body.address);
      const delivery = deliveryOf(world, account, body.checkoutId);
      if (!address || !delivery) return refuseUnknownAddress();
      delivery.addressId = address.id;
      return shippingOf(world, account, body.checkoutId);
    },
  },
});
