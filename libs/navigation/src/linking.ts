import { urlPrefixes, WEBSITE_URL } from '@mirvela/core';
import { PAGES, type PageEntry } from './pages';

type LinkingEntry = { path: string; exact: true; screens?: LinkingScreens };
export type LinkingScreens = { [name: string]: LinkingEntry };

/** The path under which the web app is served, with its closing "/"; "" at the root and on phones. */
const baseOf = (address: string | undefined) =>
  !address || address === '/' ? '' : `${address.replace(/\/$/, '')}/`;
const BASE_URL = process.env.EXPO_BASE_URL;
export const BASE_PATH = baseOf(BASE_URL);

/** `exact` lets each tab's path stand alone, without that of the screen around it. */
export const convertPagesToLinking = (pages: Record<string, PageEntry>, base = BASE_PATH): LinkingScreens =>
  Object.fromEntries(
    Object.values(pages).map(({ COMPONENT, PATH, STACK }) => [
      COMPONENT,
      {
        path: `${base}${PATH.slice(1)}`,
        exact: true as const,
        ...(STACK && { screens: convertPagesToLinking(STACK, base) }),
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
