/**
 * All keys that the app stores on a device. The storage modules accept no other keys. Keys marked `deletedAtSignOut`
 * contain user data. They can also end with an account ID: `KEY:<account ID>`.
 *
 * Don't rename a key, even if its name is unclear: the app would lose the data that it has already stored.
 */
const SIGN_OUT_RULES = {
  // The user's tokens and the selected partner. Phones store them in the system's keystore.
  // `REFRESH` is the refresh token of older app versions.
  'persist:root': 'deletedAtSignOut',
  REFRESH: 'deletedAtSignOut',
  /** Unfinished payments and bookings, and the chosen payment methods. */
  PAYMENTS: 'deletedAtSignOut',
  /** The chat for which the user is taking a photo. Android can end the app while the camera is open. */
  PHOTO_FOR: 'deletedAtSignOut',
  /** The chosen shipping method of a basket, if the shop's response doesn't contain it. */
  DELIVERY: 'deletedAtSignOut',
  /** The open screens. They are restored when the user reloads the tab. */
  NAVIGATION_STATE: 'deletedAtSignOut',

  /**
   * IDs of the accounts that have accepted the terms. They stay after signing out, so that no user has to accept twice.
   */
  community_terms: 'keptAtSignOut',
  '@theme-preference': 'keptAtSignOut',
  /** The theme setting of older app versions. It is no longer used. */
  '@theme': 'keptAtSignOut',
  /** The user's language, such as "fa". */
  languageDetector: 'keptAtSignOut',
  /** A random ID of this browser. */
  fingerprint: 'keptAtSignOut',
  /** Set at the first start. If it is missing, the app has just been installed, not updated. */
  installed: 'keptAtSignOut',
  /** The name of the server environment, for other scripts on the page. */
  env: 'keptAtSignOut',
  // Marketing campaigns (UTM parameters) that led the user to the app.
  'analytics:utm:first_touch': 'keptAtSignOut',
  'analytics:utm:last_touch': 'keptAtSignOut',
  'analytics:utm:internal_first_touch': 'keptAtSignOut',
  'analytics:utm:internal_last_touch': 'keptAtSignOut',
  /**
   * How often the navigation history of this tab was reset. Entries of the browser history from before a reset are
   * invalid.
   */
  RESETS: 'keptAtSignOut',
  /** When the page last reloaded itself because code was missing. This prevents endless reloads. */
  missingCodeReload: 'keptAtSignOut',
} as const satisfies Record<string, 'deletedAtSignOut' | 'keptAtSignOut'>;

/** Name prefixes of files and folders in the phone's cache that contain user data. They are deleted at sign-out. */
export const USER_FILE_PREFIXES = [
  'mirvela-chat-',
  'Audio',
  'DocumentPicker',
  'ExpoAudio',
  'ImageManipulator',
  'ImagePicker',
] as const;
export type UserDataFileName = `${(typeof USER_FILE_PREFIXES)[number]}${string}`;

type Key = keyof typeof SIGN_OUT_RULES;
type UserKey = {
  [Name in Key]: (typeof SIGN_OUT_RULES)[Name] extends 'deletedAtSignOut' ? Name : never;
}[Key];
export type StoredKey = Key | `${UserKey}:${string}`;

const USER_KEYS = Object.entries(SIGN_OUT_RULES).flatMap(([key, rule]) =>
  rule === 'deletedAtSignOut' ? key : [],
);

export const isUserKey = (key: string): key is StoredKey =>
  USER_KEYS.some((userKey) => key === userKey || key.startsWith(`${userKey}:`));
