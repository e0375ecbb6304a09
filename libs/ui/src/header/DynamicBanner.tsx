import { BannerStatus, isPWAInstalled, isWeb, LinkType } from '@mirvela/core';
import { useHeaderBannerQuery } from '@mirvela/data/src/frame/banners';
import { useIsSignedIn } from '@mirvela/data/src/store/isSignedIn';
import { headerBannerSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { goTo, PAGES, useDeepLink, useScreenName, useValueFixedWhileFocused } from '@mirvela/navigation';
import { chooseBanner, isLinkToScreen } from './chooseBanner';
import { HeaderBanner } from './HeaderBanner';

const openInstallGuide = () => goTo(PAGES.ADD_TO_HOME_SCREEN.COMPONENT);

export function DynamicBanner() {
  const screenName = useScreenName();
  const { deepLink } = useDeepLink();
  const isSignedIn = useIsSignedIn();
  const { status } = useAppSelector(headerBannerSelector);
  const banners = useValueFixedWhileFocused(useHeaderBannerQuery(isSignedIn, true).data);
  const banner = chooseBanner({
    screenName,
    banners: isSignedIn ? banners : undefined,
    hasClosedBanner: status === BannerStatus.Closed,
    isInstallable: isWeb && !isPWAInstalled,
  });

  if (!banner) return null;
  if (banner === 'install') return <HeaderBanner isInstallBanner onAction={openInstallGuide} />;
  const { link, linkType, ...bannerProps } = banner;
  const openBannerLink = () => {
    if (linkType !== LinkType.InApp || !isLinkToScreen(link, screenName))
      deepLink({ url: link, type: linkType });
  };
  return <HeaderBanner {...bannerProps} onAction={openBannerLink} />;
}
