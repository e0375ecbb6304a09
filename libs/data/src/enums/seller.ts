/*
 * Defines the texts for the shipment, the state and the package size of a seller's order.
 * Constants and types share their names, so one import serves both.
 */
import type { ValueOf } from './valueOf';

export const SellerOrderShipmentType = {
  SNAPP_BOX: 'snapp_box',
  PODRO: 'podro',
} as const;
export type SellerOrderShipmentType = ValueOf<typeof SellerOrderShipmentType>;

export const SellerOrderState = {
  ASSIGNED: 'assigned',
  READY_TO_PICKUP: 'ready_to_pickup',
  PICKED_UP: 'picked_up',
} as const;
export type SellerOrderState = ValueOf<typeof SellerOrderState>;

export const SellerOrderPackageSize = {
  SMALL: 'small',
  LARGE: 'large',
} as const;
export type SellerOrderPackageSize = ValueOf<typeof SellerOrderPackageSize>;
