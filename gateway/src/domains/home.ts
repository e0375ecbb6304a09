/*
 * Serves the home page's ad banners from a state that depends on the seed.
 */
import type { AdBanners } from '@mirvela/data/src/cycle/aroundHome';
import { defineDomain } from '../domain.ts';

/** What the home page shows around her cycle. */
export const home = defineDomain<{ banners: AdBanners }>({
  name: 'home',
  // Only the seed 'cycle' starts with a banner; other seeds get an empty object.
  seed: (seed) => ({
    banners:
      seed === 'cycle'
        ? {
            home: {
              imageUrl: '/pictures/home-banner-1200x300.png',
              link: '/calendar',
              linkType: 'in-app',
            },
          }
        : {},
  }),
  routes: { 'GET v2/ad_banner/': (_request, { banners }) => banners },
});
