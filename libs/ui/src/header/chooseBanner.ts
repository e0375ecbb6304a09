import type { HeaderBanner } from '@mirvela/data/src/frame/banners';
import { convertPagesToLinking, convertPathToComponent, PAGES } from '@mirvela/navigation';

const { ADD_TO_HOME_SCREEN, JOIN, NO_INTERNET, ONBOARDING, VERIFY } = PAGES;
/** On these screens, such as sign-in, other banners would distract the user. They only show a banner of their own. */
const SCREENS_WITHOUT_GENERAL_BANNERS = [ADD_TO_HOME_SCREEN, JOIN, NO_INTERNET, ONBOARDING, VERIFY].map(
  ({ COMPONENT }) => COMPONENT,
);

type BannerOptions = {
  /** The name of the screen that would show the banner. */
  screen: string;
  /** The server's banners. The key is a screen's name in camelCase, or `all` for the banner of all other screens. */
  banners?: Record<string, HeaderBanner>;
  /** Whether the user has closed a banner since the app started. */
  isClosed: boolean;
  /** Whether the app runs in a browser and could be installed as a web app. */
  isInstallable: boolean;
};

/** Returns the banner for a screen: `install` for the install banner, one from the server, or none. */
export function chooseBanner({ screen, banners, isClosed, isInstallable }: BannerOptions) {
  if (isClosed) return undefined;
  const hidesGeneralBanners = SCREENS_WITHOUT_GENERAL_BANNERS.some((name) => name === screen);
  if (isInstallable && !hidesGeneralBanners) return 'install';
  const screenBanner = banners?.[screen.charAt(0).toLowerCase() + screen.slice(1)];
  return screenBanner ?? (hidesGeneralBanners ? undefined : banners?.all);
}

// The server's links don't contain the base path under which the web app is served, so it is empty here.
const LINKING_SCREENS = convertPagesToLinking(PAGES, '');

/** Whether an in-app link opens the given screen. */
export const isLinkToScreen = (link: string, screen: string) =>
  convertPathToComponent(link, LINKING_SCREENS)?.component === screen;
