import { storage } from '@mirvela/core';
import { Linking } from 'react-native';
import { INTERNAL_UTM_KEYS, UTM_EXPIRY_MS, UTM_PARAM_KEYS, UTM_STORAGE_KEYS } from './config';

export type Touch = keyof typeof UTM_STORAGE_KEYS;
export type UtmParameters = Record<string, string>;
type Stored = { at: number; expiresAt?: number; params?: UtmParameters };

const TOUCHES = Object.keys(UTM_STORAGE_KEYS) as Touch[];

const pascalCase = (text: string) =>
  text
    .replace(/[_\-\s]+(.?)/g, (_, letter: string) => letter.toUpperCase())
    .replace(/^./, (letter) => letter.toUpperCase());
const camelCase = (text: string) => pascalCase(text).replace(/^./, (letter) => letter.toLowerCase());

function read(address: string | null | undefined, keys: string[]): UtmParameters {
  const found: UtmParameters = {};
  const collect = (query: string) => {
    const values = new URLSearchParams(query);
    for (const key of keys) {
      const value = values.get(key);
      if (value) found[key] = value;
    }
  };
  try {
    const { search, hash } = new URL(address ?? '');
    collect(search);
    // Web apps keep paths in the fragment, and its query is the nearer one.
    if (hash.includes('?')) collect(hash.slice(hash.indexOf('?')));
  } catch {
    // What is no address names no campaign.
  }
  return found;
}

async function load(touch: Touch, now: number): Promise<UtmParameters | null> {
  try {
    const record: Stored | null = JSON.parse((await storage.getItem(UTM_STORAGE_KEYS[touch])) ?? 'null');
    if (record?.expiresAt && record.expiresAt < now) {
      await storage.removeItem(UTM_STORAGE_KEYS[touch]);
      return null;
    }
    return record?.params ?? null;
  } catch {
    return null;
  }
}

/** Which campaign brought the user here: the first one, and the last start that came from one. Never fails. */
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

  /** The context in one flat record, as events carry it: `utmLastTouchUtmSource`. */
  getFlattenedContext(prefix = 'utm'): UtmParameters {
    const { model, ...touches } = this.getContext();
    const flat: UtmParameters = {};
    for (const [name, parameters] of Object.entries(touches))
      for (const [key, value] of Object.entries(parameters ?? {}))
        flat[camelCase(`${prefix}_${pascalCase(name)}_${pascalCase(key)}`)] = value;
    flat[camelCase(`${prefix}_Model`)] = model;
    return flat;
  },

  async reset() {
    await Promise.allSettled([
      storage.removeItem(UTM_STORAGE_KEYS.firstTouch),
      storage.removeItem(UTM_STORAGE_KEYS.lastTouch),
    ]);
    for (const touch of TOUCHES) this[touch] = null;
    this.initialized = false;
  },

  async init() {
    if (this.initialized) return;
    const now = globalThis.Date.now();
    const stored = await Promise.all(TOUCHES.map((touch) => load(touch, now)));
    TOUCHES.forEach((touch, index) => {
      this[touch] = stored[index] ?? null;
    });
    const address = await Linking.getInitialURL().catch(() => null);
    await this.recordTouches('firstTouch', 'lastTouch', this.parseFromURL(address));
    await this.recordTouches('internalFirstTouch', 'internalLastTouch', this.parseInternalFromURL(address));
    this.initialized = true;
  },

  /** The first touch stays, the last one is replaced whole. A start without parameters changes neither. */
  async recordTouches(first: Touch, last: Touch, parameters: UtmParameters) {
    if (!Object.keys(parameters).length) return;
    if (!this[first]) {
      this[first] = parameters;
      await this.save(first, parameters, UTM_EXPIRY_MS[first]);
    }
    this[last] = parameters;
    await this.save(last, parameters, UTM_EXPIRY_MS[last]);
  },

  async save(touch: Touch, params: UtmParameters, lifetime: number) {
    const at = globalThis.Date.now();
    const record: Stored = { at, expiresAt: at + lifetime, params };
    await storage.setItem(UTM_STORAGE_KEYS[touch], JSON.stringify(record)).catch(() => undefined);
  },

  parseFromURL: (address?: string | null) => read(address, UTM_PARAM_KEYS),
  parseInternalFromURL: (address?: string | null) => read(address, INTERNAL_UTM_KEYS),
};
