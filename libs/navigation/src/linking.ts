import { urlPrefixes, WEBSITE_URL } from '@mirvela/core';
import { PAGES, type PageEntry } from './pages';

type LinkingEntry = { path: string; exact: boolean; screens?: LinkingScreens };
export type LinkingScreens = { [name: string]: LinkingEntry };

/** The path under which the web app is served, with its closing "/"; "" at the root and on phones. */
const baseOf = (address: string | undefined) =>
  !address || address === '/' ? '' : `${address.replace(/\/$/, '')}/`;
const BASE_URL = process.env.EXPO_BASE_URL;
export const BASE_PATH = baseOf(BASE_URL);

/**
 * `exact` lets each tab's path stand alone, without that of the screen around it. That one may be empty, and the
 * navigator writes "undefined" for an exact path that is.
 */
export const convertPagesToLinking = (
  pages: Record<string, PageEntry>,
  base = BASE_PATH,
  exact = false,
): LinkingScreens =>
  Object.fromEntries(
    Object.values(pages).map(({ COMPONENT, PATH, STACK }) => [
      COMPONENT,
      {
        path: `${base}${PATH.slice(1)}`,
        exact,
        ...(STACK && { screens: convertPagesToLinking(STACK, base, true) }),
      },
    ]),
  );

const DEVELOPMENT = 'http://localhost';
const webHost = urlPrefixes[0];
const website = WEBSITE_URL.replace(/^https?:\/\/|\/$/g, '');

export const LINKING = {
  prefixes: [
    'vozezovudu://',
    'mirvela://',
    'mirvela.app://',
    `https://${webHost}`,
    `http://${webHost}`,
    `${DEVELOPMENT}:8080`,
    ...(BASE_URL ? [`${DEVELOPMENT}:8080${BASE_URL}`, `${DEVELOPMENT}${BASE_URL}`] : []),
    ...(BASE_PATH ? [`https://${website}${BASE_PATH}`, `http://${website}${BASE_PATH}`] : []),
  ],
  config: { screens: convertPagesToLinking(PAGES) },
};
