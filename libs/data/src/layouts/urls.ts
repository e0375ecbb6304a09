/*
 * Builds the API paths of page layouts. `getLayoutPath` and `buildLayoutUrl` choose between them
 * by layout type.
 */
import { encodeUrl, type Id } from '../client/path';

export const LAYOUT_URLS = {
  // Uses the slug as given: `getLayoutPath` passes "telehealth-" plus its own slug.
  TELEHEALTH_HOME_PAGE_LAYOUT: (slug: Id) => encodeUrl`telehealth/v1/homepage/layout/${slug}/`,
  E_COMMERCE_HOME_PAGE_LAYOUT: (slug: Id) => encodeUrl`shop/v1/dynamic-page/layout/${slug}/`,
  E_COMMERCE_PDP_LAYOUT: (product: Id) => encodeUrl`shop/v1/recommendations/pdp/${product}/layout/`,
  E_COMMERCE_BASKET_RECOMMENDATIONS_LAYOUT: (checkout: Id) =>
    encodeUrl`shop/v1/recommendations/checkout/${checkout}/layout/`,
};
