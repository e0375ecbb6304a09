import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { NavigationBadgeSlug } from './enums';

export type NavigationBadge = {
  /** "textual" shows `text`. All other types show the image at `icon`. */
  type: string;
  text?: string;
  textColor?: string;
  backgroundColor?: string;
  icon?: string;
};

export const useNavigationBadgeQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<Partial<Record<NavigationBadgeSlug, NavigationBadge>>>({
    queryKey: [URLS.NAVIGATION_BADGE],
    enabled,
    silent,
  });
