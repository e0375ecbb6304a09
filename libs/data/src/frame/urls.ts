/**
 * Request paths for the banners and the navigation badges, without a leading slash.
 */
export const BANNER_AND_BADGE_URLS = {
  BANNER: 'v2/banner/',
  HOME_AD_BANNER: 'v2/ad_banner/',
  NAVIGATION_BADGE: 'v2/icon-badge/',
};
