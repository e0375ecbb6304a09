import { type AdBanner, type AdBanners, useAdBannerQuery } from '@mirvela/data/src/frame/banners';
import { useAtVisit } from '@mirvela/navigation';

/** The banner of a page. */
export function useAdBanner(choose: (banners: AdBanners) => AdBanner | undefined): AdBanner | undefined {
  const { data } = useAdBannerQuery();
  return useAtVisit(data && choose(data));
}
