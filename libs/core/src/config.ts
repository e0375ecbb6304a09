import { version } from '../../../package.json';
import { storage } from './device/storage';
import { isServer, isWeb } from './platform';
import { SERVERS } from './servers';
import { SETTINGS } from './settings';

export const Project = {
  Mobile: 'mobile',
  Specialist: 'specialist',
  Partner: 'partner',
  Community: 'community',
  Console: 'console',
  Seller: 'seller',
  Clinic: 'clinic',
  Dravenor: 'dravenor',
  Shop: 'shop',
} as const;

export const Environment = { Production: 'production', PreProduction: 'pre-production' } as const;
export type Environment = (typeof Environment)[keyof typeof Environment];

export const Store = {
  CafeBazaar: 'cafe-bazaar',
  GooglePlay: 'google-play',
  Myket: 'myket',
  PWA: 'pwa',
  SSG: 'ssg',
} as const;

export const BannerStatus = { Closed: 'closed', Opened: 'opened' } as const;
export const BrowserType = { Faq: 'faq' } as const;

export const APP = {
  name: 'Mirvela',
  storeName: SETTINGS.storeName ?? Store.GooglePlay,
  env: SETTINGS.env ?? Environment.Production,
  version,
};

export const ENV = APP.env;
export const STORE_NAME = APP.storeName;
export const PROJECT_NAME: string = Project.Mobile;
export const GIT_BRANCH = SETTINGS.gitBranch;
/** The maximum width of screens, modals and sheets, in pixels. */
export const MAX_CONTAINER_WIDTH = 600;

const webAppHost = SETTINGS.webAppHost ?? SERVERS.webAppHost;
export const INSTAGRAM_URL = SETTINGS.instagramUrl ?? 'https://www.instagram.com/mirvela.app/';
export const WEBSITE_URL = SETTINGS.websiteUrl ?? 'https://mirvela.app/';
/** Links to these hosts open inside the app instead of in a browser. */
export const urlPrefixes = [webAppHost];

/** Returns the API server's own origin, such as "https://api.mirvela.app". To send requests, use `getApiRequestOrigin`. */
export function getApiServerOrigin(env: string): string {
  const origins: Record<string, string> = {
    [Environment.Production]: SETTINGS.productionApiUrl ?? SERVERS.production,
    [Environment.PreProduction]: SETTINGS.preProductionApiUrl ?? SERVERS.preProduction,
  };
  return origins[env] ?? '';
}

/**
 * Returns the origin to which the app sends requests for the API server. In browsers, this is the page's own origin:
 * its web server forwards the requests.
 */
export function getApiRequestOrigin(env: string): string {
  const origin = getApiServerOrigin(env);
  return origin && isWeb && !isServer ? window.location.origin : origin;
}

// Other scripts on the page read the environment from storage. Ignore errors, because browsers can block storage.
if (isWeb && !isServer) storage.setItem('env', ENV).catch(() => undefined);
