import type { HeaderBanner } from '@mirvela/data/src/frame/banners';
import { convertPagesToLinking, convertPathToComponent, PAGES } from '@mirvela/navigation';

const { ADD_TO_HOME_SCREEN, JOIN, NO_INTERNET, ONBOARDING, VERIFY } = PAGES;
/** Screens such as sign-in, where other banners would distract the user. They only show banners of their own. */
const SCREENS_WITHOUT_GENERAL_BANNERS = [ADD_TO_HOME_SCREEN, JOIN, NO_INTERNET, ONBOARDING, VERIFY].map(
  ({ COMPONENT }) => COMPONENT,
);

type BannerOptions = {
  /** The name of the screen that would show the banner. */
  screenName: string;
  /** The server's banners. The key is a screen's name in camelCase, or `all` for the banner of all other screens. */
  banners?: Record<string, HeaderBanner>;
  /** Whether the user has closed a banner since the app started. */
  hasClosedBanner: boolean;
  /** Whether the app runs in a browser and could be installed as a web app. */
  isInstallable: boolean;
};

/**
 * Returns the server's banner for the screen. Returns the text "install" if the app must offer to install the web app
 * instead, and undefined if there is no banner.
 */
export function chooseBanner({ screenName, banners, hasClosedBanner, isInstallable }: BannerOptions) {
  if (hasClosedBanner) return undefined;
  const hidesGeneralBanners = SCREENS_WITHOUT_GENERAL_BANNERS.some((name) => name === screenName);
  if (isInstallable && !hidesGeneralBanners) return 'install';
  const screenBanner = banners?.[screenName.charAt(0).toLowerCase() + screenName.slice(1)];
  return screenBanner ?? (hidesGeneralBanners ? undefined : banners?.all);
}

// The second argument is the web app's base path. It is empty, because the server's links don't contain it.
const SCREENS_BY_LINK_PATH = convertPagesToLinking(PAGES, '');

/** Whether an in-app link opens the given screen. Servers may leave out the link. */
export const isLinkToScreen = (link: string | undefined, screenName: string) =>
  link !== undefined && convertPathToComponent(link, SCREENS_BY_LINK_PATH)?.component === screenName;
