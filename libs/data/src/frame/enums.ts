/*
 * Lists the keys under which the badge response holds its badges, as values and as a type.
 */
import type { ValueOf } from '../valueOf';

export const NavigationBadgeSlug = {
  HOME: 'home',
  E_COMMERCE: 'eCommerce',
  TELEHEALTH: 'telehealth',
  COMMUNITY: 'community',
  ARTICLES: 'articles',
} as const;
export type NavigationBadgeSlug = ValueOf<typeof NavigationBadgeSlug>;
