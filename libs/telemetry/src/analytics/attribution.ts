import { storage } from '@mirvela/core';
import { Linking } from 'react-native';
import { INTERNAL_UTM_KEYS, UTM_EXPIRY_MS, UTM_PARAM_KEYS, UTM_STORAGE_KEYS } from './config';

/**
 * The app remembers the first and the last marketing campaign that opened it. Each of them is called a "touch".
 * "Internal" touches come from links in our other products.
 */
export type TouchName = keyof typeof UTM_STORAGE_KEYS;
export type UtmParameters = Record<string, string>;
/** `at` is the time when the campaign opened the app. Both times are in milliseconds. */
type StoredCampaign = { at: number; expiresAt?: number; params?: UtmParameters };

const TOUCH_NAMES = Object.keys(UTM_STORAGE_KEYS) as TouchName[];

const toPascalCase = (text: string) =>
  text
    .replace(/[_\-\s]+(.?)/g, (_, letter: string) => letter.toUpperCase())
    .replace(/^./, (letter) => letter.toUpperCase());
const toCamelCase = (text: string) => toPascalCase(text).replace(/^./, (letter) => letter.toLowerCase());

function parseParameters(url: string | null | undefined, keys: string[]): UtmParameters {
  const parameters: UtmParameters = {};
  const collectUtmParameters = (query: string) => {
    const values = new URLSearchParams(query);
    for (const key of keys) {
      const value = values.get(key);
      if (value) parameters[key] = value;
    }
  };
  try {
    const { search, hash } = new URL(url ?? '');
    collectUtmParameters(search);
    // The fragment can have its own query, as in "#/home?utm_source=sms". Its values override those of `search`.
    if (hash.includes('?')) collectUtmParameters(hash.slice(hash.indexOf('?')));
  } catch {
    // An invalid URL contains no campaign.
  }
  return parameters;
}

async function loadStoredCampaign(touchName: TouchName, now: number): Promise<UtmParameters | null> {
  try {
    const record: StoredCampaign | null = JSON.parse(
      (await storage.getItem(UTM_STORAGE_KEYS[touchName])) ?? 'null',
    );
    if (record?.expiresAt && record.expiresAt < now) {
      await storage.removeItem(UTM_STORAGE_KEYS[touchName]);
      return null;
    }
    return record?.params ?? null;
  } catch {
    return null;
  }
}

/**
 * Stores which marketing campaign first opened the app ("first touch"), and which one did so last. Does the same for
 * links from our own other products ("internal"). Storage errors are ignored.
 */
export const UTMAttribution = {
  firstTouch: null as UtmParameters | null,
  lastTouch: null as UtmParameters | null,
  internalFirstTouch: null as UtmParameters | null,
  internalLastTouch: null as UtmParameters | null,
  initialized: false,

  getFirstTouch() {
    return this.firstTouch;
  },

  getLastTouch() {
    return this.lastTouch;
  },

  getContext() {
    return {
      first_touch: this.firstTouch,
      last_touch: this.lastTouch,
      internal_first_touch: this.internalFirstTouch,
      internal_last_touch: this.internalLastTouch,
      model: 'last_non_direct',
    };
  },

  /** Returns the context as a flat object for events, with keys such as `utmLastTouchUtmSource`. */
  getFlattenedContext(prefix = 'utm'): UtmParameters {
    const { model: attributionModel, ...touches } = this.getContext();
    const flatContext: UtmParameters = {};
    for (const [name, parameters] of Object.entries(touches))
      for (const [key, value] of Object.entries(parameters ?? {}))
        flatContext[toCamelCase(`${prefix}_${toPascalCase(name)}_${toPascalCase(key)}`)] = value;
    flatContext[toCamelCase(`${prefix}_Model`)] = attributionModel;
    return flatContext;
  },

  async reset() {
    await Promise.allSettled([
      storage.removeItem(UTM_STORAGE_KEYS.firstTouch),
      storage.removeItem(UTM_STORAGE_KEYS.lastTouch),
    ]);
    for (const touchName of TOUCH_NAMES) this[touchName] = null;
    this.initialized = false;
  },

  async init() {
    if (this.initialized) return;
    const now = globalThis.Date.now();
    const storedCampaigns = await Promise.all(
      TOUCH_NAMES.map((touchName) => loadStoredCampaign(touchName, now)),
    );
    TOUCH_NAMES.forEach((touchName, index) => {
      this[touchName] = storedCampaigns[index] ?? null;
    });
    const initialUrl = await Linking.getInitialURL().catch(() => null);
    await this.saveCampaign('firstTouch', 'lastTouch', this.parseFromURL(initialUrl));
    await this.saveCampaign('internalFirstTouch', 'internalLastTouch', this.parseInternalFromURL(initialUrl));
    this.initialized = true;
  },

  /**
   * Saves the campaign that has opened the app. Never overwrites the first campaign. Replaces the last one, unless the
   * app was opened without a campaign.
   */
  async saveCampaign(firstTouchName: TouchName, lastTouchName: TouchName, parameters: UtmParameters) {
    if (!Object.keys(parameters).length) return;
    if (!this[firstTouchName]) {
      this[firstTouchName] = parameters;
      await this.save(firstTouchName, parameters, UTM_EXPIRY_MS[firstTouchName]);
    }
    this[lastTouchName] = parameters;
    await this.save(lastTouchName, parameters, UTM_EXPIRY_MS[lastTouchName]);
  },

  async save(touchName: TouchName, params: UtmParameters, lifetimeMs: number) {
    const now = globalThis.Date.now();
    const record: StoredCampaign = { at: now, expiresAt: now + lifetimeMs, params };
    await storage.setItem(UTM_STORAGE_KEYS[touchName], JSON.stringify(record)).catch(() => undefined);
  },

  parseFromURL: (url?: string | null) => parseParameters(url, UTM_PARAM_KEYS),
  parseInternalFromURL: (url?: string | null) => parseParameters(url, INTERNAL_UTM_KEYS),
};
