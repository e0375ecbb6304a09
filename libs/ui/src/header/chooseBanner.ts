import type { HeaderBanner } from '@mirvela/data/src/frame/banners';
import { convertPagesToLinking, convertPathToComponent, PAGES } from '@mirvela/navigation';

const { ADD_TO_HOME_SCREEN, JOIN, NO_INTERNET, ONBOARDING, VERIFY } = PAGES;
/** Screens on which nothing may draw the user away. */
const QUIET = [ADD_TO_HOME_SCREEN, JOIN, NO_INTERNET, ONBOARDING, VERIFY].map(({ COMPONENT }) => COMPONENT);

type Surroundings = {
  /** The name of the screen on which the banner would stand. */
  screen: string;
  /** The server's banners: by the camelCase name of their screen, and one for `all`. */
  banners?: Record<string, HeaderBanner>;
  /** The user has closed a banner since the app started. */
  isClosed: boolean;
  /** The app runs in a browser, where it could be installed. */
  isInstallable: boolean;
};

/** The banner for a screen: the invitation to install the app, one of the server's, or none. */
export function chooseBanner({ screen, banners, isClosed, isInstallable }: Surroundings) {
  if (isClosed) return undefined;
  const isQuiet = QUIET.some((name) => name === screen);
  if (isInstallable && !isQuiet) return 'install';
  const own = banners?.[screen.charAt(0).toLowerCase() + screen.slice(1)];
  return own ?? (isQuiet ? undefined : banners?.all);
}

// What a server names has no base path, wherever the app is served.
const SCREENS = convertPagesToLinking(PAGES, '');

/** Whether an in-app link leads to a screen. */
export const leadsTo = (link: string, screen: string) =>
  convertPathToComponent(link, SCREENS)?.component === screen;
