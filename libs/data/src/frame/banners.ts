import type { LinkType } from '@mirvela/core';
import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

export type AdBanner = { imageUrl: string; link: string; linkType: LinkType };
export type AdBanners = { home?: AdBanner; articles?: AdBanner; insights?: AdBanner };

export const useAdBannerQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<AdBanners>({ queryKey: [URLS.HOME_AD_BANNER], enabled, silent });

export type HeaderBanner = {
  title: string;
  description: string;
  buttonLabel: string;
  bgColor: string;
  buttonColor: string;
  link?: string;
  linkType: string;
};

/** Loads the header banners. Keys are screen names in camelCase. The banner with the key `all` is for every screen. */
export function useHeaderBannerQuery(enabled = true, silent = false) {
  return useFetchApiQuery<Record<string, HeaderBanner>>({ queryKey: [URLS.BANNER], enabled, silent });
}
