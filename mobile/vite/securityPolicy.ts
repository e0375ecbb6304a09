import { createHash } from 'node:crypto';
import { PAGE_SCRIPT } from '../src/support/pageScript.ts';

/** Where Firebase counts visits and hands out names for push messages. Its host of scripts serves anybody's. */
const FIREBASE_SCRIPTS = 'https://www.googletagmanager.com/gtag/';
const FIREBASE = [
  'https://firebase.googleapis.com',
  'https://firebaseinstallations.googleapis.com',
  'https://fcmregistrations.googleapis.com',
  'https://www.googletagmanager.com',
  'https://*.google-analytics.com',
  'https://analytics.google.com',
  'https://*.analytics.google.com',
];

/** The gateway takes reports under the other name of this machine. */
const THIS_MACHINE = ['http://localhost:*', 'http://127.0.0.1:*'];

const hashOf = (script: string) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
const originOf = (address?: string) => address && new URL(address).origin;
const listed = (hosts = '') => hosts.split(',').map((host) => host.trim());

/** What the page may load and run: its own files, and what the build's settings name. */
export function securityPolicy(page: string, settings: Record<string, string | undefined>) {
  const set = (name: string) => settings[`EXPO_PUBLIC_${name}`];
  const scripts = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(([, script = '']) => script);
  const support = originOf(set('GAPIFY_URL'));
  const sdk = set('GAPIFY_SDK_URL') ?? (set('GAPIFY_URL') && `${set('GAPIFY_URL')}/sdk.js`);

  const policy = {
    'default-src': ["'none'"],
    // The page of the support chat has no address of its own, and so this policy.
    'script-src': [
      "'self'",
      ...[...scripts, PAGE_SCRIPT].map(hashOf),
      sdk?.split(/[?#]/)[0],
      set('FIREBASE') && FIREBASE_SCRIPTS,
    ],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': ["'self'", 'https:', 'data:', 'blob:'],
    'media-src': ["'self'", 'blob:', 'data:', support],
    'font-src': ["'self'"],
    'connect-src': [
      "'self'",
      // Older Safaris don't count sockets among what is the page's own.
      `wss://${set('WEB_HOST')}`,
      // Links to files name the gateway by its own host.
      originOf(set('GATEWAY_PRODUCTION')),
      originOf(set('GATEWAY_PRE_PRODUCTION')),
      originOf(set('SENTRY_DSN')),
      originOf(set('ANALYTICS_SINK')),
      originOf(set('IMAGE_HOST')),
      originOf(set('MAP_STYLE_URL')),
      ...listed(set('MAP_HOSTS')),
      ...listed(set('FETCHED_HOSTS')),
      support,
      ...(set('FIREBASE') ? FIREBASE : []),
      ...(set('FLAVOUR') === 'production' ? [] : THIS_MACHINE),
    ],
    'frame-src': ["'self'", 'https:', 'data:'],
    'worker-src': ["'self'", 'blob:'],
    'manifest-src': ["'self'"],
    'base-uri': ["'self'"],
    'form-action': ["'none'"],
    'frame-ancestors': ["'none'"],
  };
  return Object.entries(policy)
    .map(([name, sources]) => [name, ...new Set(sources.filter(Boolean))].join(' '))
    .join('; ');
}
