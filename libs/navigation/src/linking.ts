import { urlPrefixes, WEBSITE_URL } from '@mirvela/core';
import { PAGES, type ScreenDefinition } from './pages';

type LinkingEntry = { path: string; exact: boolean; screens?: LinkingScreens };
export type LinkingScreens = { [name: string]: LinkingEntry };

const normalizeBasePath = (baseUrl: string | undefined) =>
  !baseUrl || baseUrl === '/' ? '' : `${baseUrl.replace(/\/$/, '')}/`;
const BASE_URL = process.env.EXPO_BASE_URL;
/** The path of the web app on its server, such as "/app/". Empty if the app is at the root, and on phones. */
export const BASE_PATH = normalizeBasePath(BASE_URL);

/**
 * Converts `PAGES` to the linking configuration of React Navigation. Tabs are `exact`, which means that
 * their paths don't start with the path of their parent screen. Don't set `exact` for other screens: for an empty path,
 * React Navigation would then write "undefined" into the URL.
 */
export const convertPagesToLinking = (
  pages: Record<string, ScreenDefinition>,
  basePath = BASE_PATH,
  exact = false,
): LinkingScreens =>
  Object.fromEntries(
    Object.values(pages).map(({ COMPONENT: screenName, PATH, STACK: nestedScreens }) => [
      screenName,
      {
        path: `${basePath}${PATH.slice(1)}`,
        exact,
        ...(nestedScreens && { screens: convertPagesToLinking(nestedScreens, basePath, true) }),
      },
    ]),
  );

const LOCALHOST_URL = 'http://localhost';
const webAppHost = urlPrefixes[0];
const websiteHost = WEBSITE_URL.replace(/^https?:\/\/|\/$/g, '');

export const LINKING = {
  prefixes: [
    'vozezovudu://',
    'mirvela://',
    'mirvela.app://',
    `https://${webAppHost}`,
    `http://${webAppHost}`,
    `${LOCALHOST_URL}:8080`,
    ...(BASE_URL ? [`${LOCALHOST_URL}:8080${BASE_URL}`, `${LOCALHOST_URL}${BASE_URL}`] : []),
    ...(BASE_PATH ? [`https://${websiteHost}${BASE_PATH}`, `http://${websiteHost}${BASE_PATH}`] : []),
  ],
  config: { screens: convertPagesToLinking(PAGES) },
};
