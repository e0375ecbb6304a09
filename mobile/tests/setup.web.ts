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

// Icons keep their box and nothing arrives late in a test that isn't about them.
jest.mock('../../libs/ui/src/icons/loaders', () => ({
  loaders: new Proxy({}, { get: () => () => new Promise(() => undefined) }),
}));

// Every browser has them, jsdom doesn't.
globalThis.TextDecoder ??= TextDecoder as typeof globalThis.TextDecoder;
globalThis.structuredClone ??= (value) => deserialize(serialize(value));
