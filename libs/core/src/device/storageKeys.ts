/**
 * All that the app stores on a device, and whose it is: what is hers goes when she signs out, the rest serves whoever
 * uses the device. The storages take no other key. One of hers may stand for an account: `KEY:<account's id>`.
 * Beside these the web app's worker keeps the app's own files, and services from outside keep ids of their own.
 */
const KEYS = {
  // The session. Phones keep both in the system's keystore. Older versions had a refresh token only.
  'persist:root': 'hers',
  REFRESH: 'hers',
  /** What she has sent to be paid or booked and isn't settled, and how she wants to pay. */
  PAYMENTS: 'hers',
  /** Where the photo belongs that she was taking last. */
  PHOTO_FOR: 'hers',
  /** How she wants a basket to come, where the shop doesn't tell. */
  DELIVERY: 'hers',
  /** The open screens, for a reload of the tab. */
  NAVIGATION_STATE: 'hers',

  /** The accounts that have agreed here: who comes back isn't asked again. */
  community_terms: 'device',
  '@theme-preference': 'device',
  /** The theme of older versions. */
  '@theme': 'device',
  languageDetector: 'device',
  /** A random name of this browser. */
  fingerprint: 'device',
  /** Tells a new installation from an update. */
  installed: 'device',
  /** Read by the page's other scripts. */
  env: 'device',
  // The campaigns that led to the app.
  'analytics:utm:first_touch': 'device',
  'analytics:utm:last_touch': 'device',
  'analytics:utm:internal_first_touch': 'device',
  'analytics:utm:internal_last_touch': 'device',
  /** How often the tab's history has begun anew. */
  RESETS: 'device',
  /** When the tab was last loaded anew for code that was missing. */
  missingCodeReload: 'device',
} as const satisfies Record<string, 'hers' | 'device'>;

/** What lies in a phone's cache of what she has sent and received, by how the names of files and folders begin. */
export const USER_FILE_PREFIXES = [
  'mirvela-chat-',
  'Audio',
  'DocumentPicker',
  'ExpoAudio',
  'ImageManipulator',
  'ImagePicker',
] as const;
export type UserFileName = `${(typeof USER_FILE_PREFIXES)[number]}${string}`;

type Key = keyof typeof KEYS;
type HerKey = { [Name in Key]: (typeof KEYS)[Name] extends 'hers' ? Name : never }[Key];
export type StoredKey = Key | `${HerKey}:${string}`;

const HERS = Object.entries(KEYS).flatMap(([key, owner]) => (owner === 'hers' ? key : []));

export const isUserKey = (key: string): key is StoredKey =>
  HERS.some((hers) => key === hers || key.startsWith(`${hers}:`));
