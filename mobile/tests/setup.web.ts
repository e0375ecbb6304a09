import { TextDecoder } from 'node:util';
import { deserialize, serialize } from 'node:v8';

jest.mock('expo-font', () => ({ useFonts: () => [true] }));

window.matchMedia ??= ((media: string) => ({
  matches: false,
  media,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
})) as unknown as typeof window.matchMedia;

globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
} as unknown as typeof ResizeObserver;

// Never load icons: they keep their size but stay empty. Otherwise they would re-render components after a test has
// ended.
jest.mock('../../libs/ui/src/icons/loaders', () => ({
  loaders: new Proxy({}, { get: () => () => new Promise(() => undefined) }),
}));

// All browsers have these functions, but jsdom, which runs the tests, doesn't.
globalThis.TextDecoder ??= TextDecoder as typeof globalThis.TextDecoder;
globalThis.structuredClone ??= (value) => deserialize(serialize(value));
