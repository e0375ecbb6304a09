import { createHash } from 'node:crypto';
import { CHAT_PAGE_SCRIPT as SUPPORT_CHAT_SCRIPT } from '../src/support/pageScript.ts';

/** Only this path is allowed, because the same host also serves scripts of other Google Tag Manager customers. */
const FIREBASE_SCRIPTS_URL = 'https://www.googletagmanager.com/gtag/';
/** Hosts of Firebase's analytics and push messages. */
const FIREBASE_HOSTS = [
  'https://firebase.googleapis.com',
  'https://firebaseinstallations.googleapis.com',
  'https://fcmregistrations.googleapis.com',
  'https://www.googletagmanager.com',
  'https://*.google-analytics.com',
  'https://analytics.google.com',
  'https://*.analytics.google.com',
];

/** A page on localhost sends crash and analytics reports to the gateway at 127.0.0.1, and the other way round. */
const LOCAL_HOSTS = ['http://localhost:*', 'http://127.0.0.1:*'];

const getScriptHash = (script: string) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
const getOrigin = (url?: string) => url && new URL(url).origin;
const splitHosts = (hosts = '') => hosts.split(',').map((host) => host.trim());

/** Creates the Content-Security-Policy: what the page may load and run. `settings` contains `EXPO_PUBLIC_…`. */
export function createSecurityPolicy(html: string, settings: Record<string, string | undefined>) {
  const getSetting = (name: string) => settings[`EXPO_PUBLIC_${name}`];
  const inlineScripts = [...html.matchAll(/<script>(.*?)<\/script>/gs)].map(([, script = '']) => script);
  const supportChatOrigin = getOrigin(getSetting('GAPIFY_URL'));
  const supportChatSdkUrl =
    getSetting('GAPIFY_SDK_URL') ?? (getSetting('GAPIFY_URL') && `${getSetting('GAPIFY_URL')}/sdk.js`);

  const sourcesByDirective = {
    'default-src': ["'none'"],
    'script-src': [
      "'self'",
      // The support chat runs in an iframe with `srcdoc`, which inherits this policy: allow its script, too.
      ...[...inlineScripts, SUPPORT_CHAT_SCRIPT].map(getScriptHash),
      supportChatSdkUrl?.split(/[?#]/)[0],
      getSetting('FIREBASE') && FIREBASE_SCRIPTS_URL,
    ],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': ["'self'", 'https:', 'data:', 'blob:'],
    'media-src': ["'self'", 'blob:', 'data:', supportChatOrigin],
    'font-src': ["'self'"],
    'connect-src': [
      "'self'",
      // In older versions of Safari, 'self' doesn't include WebSockets.
      `wss://${getSetting('WEB_HOST')}`,
      // Download links contain the gateway's own host instead of the page's.
      getOrigin(getSetting('GATEWAY_PRODUCTION')),
      getOrigin(getSetting('GATEWAY_PRE_PRODUCTION')),
      getOrigin(getSetting('SENTRY_DSN')),
      getOrigin(getSetting('ANALYTICS_SINK')),
      getOrigin(getSetting('IMAGE_HOST')),
      getOrigin(getSetting('MAP_STYLE_URL')),
      ...splitHosts(getSetting('MAP_HOSTS')),
      ...splitHosts(getSetting('FETCHED_HOSTS')),
      supportChatOrigin,
      ...(getSetting('FIREBASE') ? FIREBASE_HOSTS : []),
      ...(getSetting('FLAVOUR') === 'production' ? [] : LOCAL_HOSTS),
    ],
    'frame-src': ["'self'", 'https:', 'data:'],
    'worker-src': ["'self'", 'blob:'],
    'manifest-src': ["'self'"],
    'base-uri': ["'self'"],
    'form-action': ["'none'"],
    'frame-ancestors': ["'none'"],
  };
  return Object.entries(sourcesByDirective)
    .map(([directive, sources]) => [directive, ...new Set(sources.filter(Boolean))].join(' '))
    .join('; ');
}
