/*
 * Pairs constant objects with types of the same name, so that one import serves both as value and
 * as type.
 */
import type { ValueOf } from './valueOf';

/**
 * The values equal the names of the date ranges in `LastCycle`, unlike the uppercase ones of
 * `CyclePhase`.
 */
export const CycleType = {
  Period: 'period',
  Ovulation: 'ovulation',
  PMS: 'pms',
  Extension: 'extension',
} as const;
export type CycleType = ValueOf<typeof CycleType>;

export const NavigationBadgeSlug = {
  HOME: 'home',
  E_COMMERCE: 'eCommerce',
  TELEHEALTH: 'telehealth',
  COMMUNITY: 'community',
  ARTICLES: 'articles',
} as const;
export type NavigationBadgeSlug = ValueOf<typeof NavigationBadgeSlug>;
