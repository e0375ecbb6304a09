import { defineDomain } from '../../domain.ts';
import { addAddress, addressNotFound, getAddresses, invalidAddress, isValidAddress } from './addresses.ts';
import { getDelivery, getShipping } from './delivery.ts';

/** Sets the delivery address of a basket. */
export const shopAddressChoice = defineDomain({
  name: 'shopAddressChoice',
  seed: () => undefined,
  routes: {
    /** Saves a new address. If the request names a basket, the basket will be delivered there. */
    'POST shop/v1/address/create-address/'({ body, account }, _state, world) {
      const { checkoutId, ...address } = body;
      if (!isValidAddress(address)) return invalidAddress();
      const { id } = addAddress(world, account, address);
      const delivery = checkoutId && getDelivery(world, account, checkoutId);
      if (delivery) delivery.addressId = id;
      return {};
    },

    'POST shop/v1/address/set/'({ body, account }, _state, world) {
      const address = getAddresses(world, account).find(({ id }) => String(id) === body.address);
      const delivery = getDelivery(world, account, body.checkoutId);
      if (!address || !delivery) return addressNotFound();
      delivery.addressId = address.id;
      return getShipping(world, account, body.checkoutId);
    },
  },
});
