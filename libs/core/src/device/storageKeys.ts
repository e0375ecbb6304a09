/**
 * All keys that the app stores on a device. The storage modules accept no other keys. Signing out deletes the keys of
 * the `user`. The keys of the `device` stay for the next user. A `user` key can also end with an account ID:
 * `KEY:<account ID>`.
 */
const KEY_OWNERS = {
  // The session, which phones store in the system's keystore. `REFRESH` is the refresh token of older app versions.
  'persist:root': 'user',
  REFRESH: 'user',
  /** Unfinished payments and bookings, and the chosen payment methods. */
  PAYMENTS: 'user',
  /** The chat for which the user is taking a photo. Android can end the app while the camera is open. */
  PHOTO_FOR: 'user',
  /** The chosen shipping method of a basket, if the shop's response doesn't contain it. */
  DELIVERY: 'user',
  /** The open screens. They are restored when the user reloads the tab. */
  NAVIGATION_STATE: 'user',

  /**
   * IDs of the accounts that have accepted the terms. They stay after signing out, so that nobody has to accept twice.
   */
  community_terms: 'device',
  '@theme-preference': 'device',
  /** The theme setting of older app versions. It is no longer used. */
  '@theme': 'device',
  languageDetector: 'device',
  /** A random ID of this browser. */
  fingerprint: 'device',
  /** Set at the first start. If it is missing, the app has just been installed, not updated. */
  installed: 'device',
  /** The name of the server environment, for other scripts on the page. */
  env: 'device',
  // Marketing campaigns (UTM parameters) that led the user to the app.
  'analytics:utm:first_touch': 'device',
  'analytics:utm:last_touch': 'device',
  'analytics:utm:internal_first_touch': 'device',
  'analytics:utm:internal_last_touch': 'device',
  /**
   * How often the navigation history of this tab was reset. Entries of the browser history from before a reset are
   * invalid.
   */
  RESETS: 'device',
  /** When the page last reloaded itself because code was missing. This prevents endless reloads. */
  missingCodeReload: 'device',
} as const satisfies Record<string, 'user' | 'device'>;

/** Name prefixes of files and folders in the phone's cache that contain user data. They are deleted at sign-out. */
export const USER_FILE_PREFIXES = [
  'mirvela-chat-',
  'Audio',
  'DocumentPicker',
  'ExpoAudio',
  'ImageManipulator',
  'ImagePicker',
] as const;
export type UserFileName = `${(typeof USER_FILE_PREFIXES)[number]}${string}`;

type Key = keyof typeof KEY_OWNERS;
type UserKey = { [Name in Key]: (typeof KEY_OWNERS)[Name] extends 'user' ? Name : never }[Key];
export type StoredKey = Key | `${UserKey}:${string}`;

const USER_KEYS = Object.entries(KEY_OWNERS).flatMap(([key, owner]) => (owner === 'user' ? key : []));

export const isUserKey = (key: string): key is StoredKey =>
  USER_KEYS.some((userKey) => key === userKey || key.startsWith(`${userKey}:`));
