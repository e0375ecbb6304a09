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
/** The widest that a screen's content, a modal, a sheet or the support button's layer may be. */
export const MAX_CONTAINER_WIDTH = 600;

const webHost = SETTINGS.webHost ?? SERVERS.web;
export const INSTAGRAM_URL = SETTINGS.instagramUrl ?? 'https://www.instagram.com/mirvela.app/';
export const WEBSITE_URL = SETTINGS.websiteUrl ?? 'https://mirvela.app/';
/** Hosts whose links open inside the app. */
export const urlPrefixes = [webHost];

/**
 * Scheme and host of the gateway for an environment, without a closing slash. The web app is served by the
 * gateway itself and takes its page's own origin.
 */
export function gatewayOrigin(env: string): string {
  const origins: Record<string, string> = {
    [Environment.Production]: SETTINGS.gatewayProduction ?? SERVERS.production,
    [Environment.PreProduction]: SETTINGS.gatewayPreProduction ?? SERVERS.preProduction,
  };
  const origin = origins[env] ?? '';
  return origin && isWeb && !isServer ? window.location.origin : origin;
}

// Read by the page's other scripts. A browser that keeps nothing runs the app all the same.
if (isWeb && !isServer) storage.setItem('env', ENV).catch(() => undefined);
