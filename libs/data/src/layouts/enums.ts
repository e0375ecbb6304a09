/*
 * Defines the page kinds by which `getLayoutPath` picks an API path.
 */
import type { ValueOf } from '../valueOf';

export const LayoutType = {
  TELEHEALTH: 'telehealth',
  E_COMMERCE: 'e-commerce',
  PDP: 'pdp',
  BASKET: 'basket',
} as const;
export type LayoutType = ValueOf<typeof LayoutType>;
