import { type AdBanner, type AdBanners, useAdBannerQuery } from '@mirvela/data/src/frame/banners';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

/** The banner of a page. One that comes late would push the page down under her finger: it waits for her next visit. */
export function useAdBanner(choose: (banners: AdBanners) => AdBanner | undefined): AdBanner | undefined {
  const { data } = useAdBannerQuery();
  const latest = data && choose(data);
  const [banner, setBanner] = useState(latest);
  const navigation = useNavigation();
  const visit = useEffectEvent(() => setBanner(latest));
  useEffect(() => navigation.addListener('focus', () => visit()), [navigation]);
  return banner;
}
