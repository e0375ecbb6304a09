import { URLS } from '../client/urls';
import type { NavigationBadgeSlug } from '../enums/cycle';
import type { LinkType } from '../enums/notifications';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

export type VersionUpdate = {
  /** The installed version must be replaced. */
  isForce: boolean;
  /** Empty when there is no newer version. */
  url?: string;
  releaseNote: string[];
};

export type AdBanner = { imageUrl: string; link: string; linkType: LinkType };
export type AdBanners = { home?: AdBanner; articles?: AdBanner; insights?: AdBanner };

export type NavigationBadge = {
  /** "textual" shows the text, any other type the picture at `icon`. */
  type: string;
  text?: string;
  textColor?: string;
  backgroundColor?: string;
  icon?: string;
};

export type SuggestedArticle = {
  id: number;
  title: string;
  image: string;
  /** In minutes. */
  readingTime: number;
  endorser?: { avatar: string; name: string };
};

export const useVersionUpdateQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<VersionUpdate>({ queryKey: [URLS.VERSION_UPDATE], enabled, silent });

export const useAdBannerQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<AdBanners>({ queryKey: [URLS.HOME_AD_BANNER], enabled, silent });

export const useNavigationBadgeQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<Partial<Record<NavigationBadgeSlug, NavigationBadge>>>({
    queryKey: [URLS.NAVIGATION_BADGE],
    enabled,
    silent,
  });

export const useRelatedInsights = (enabled = true, silent = true) =>
  useFetchApiQuery<SuggestedArticle[]>({ queryKey: [URLS.RELATED_INSIGHTS], enabled, silent });
