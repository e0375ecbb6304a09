import type { ShippingMethodMetadata } from '@mirvela/data/src/shop/shippingMethods';
import { defineDomain } from '../domain.ts';

const SHIPPING_METHODS: ShippingMethodMetadata[] = [
  { id: 1, icon: '/pictures/delivery-courier.svg', title: 'پیک تهران:', sla: 'تحویل تا فردا' },
  { id: 2, icon: '/pictures/delivery-post.svg', title: 'پست پیشتاز:', sla: 'تحویل 2 تا 5 روزه' },
];

/** What the page of a product asks for beside the product itself. */
export const shopProduct = defineDomain({
  name: 'shopProduct',
  seed: () => undefined,
  routes: {
    'GET shop/v2/shipment/shipping_method_metadata/': () => SHIPPING_METHODS,
  },
});
