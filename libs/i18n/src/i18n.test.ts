// Compiling the libraries takes longer than a test may.
import './i18n';

const PAST = { ns: 'DATE', diffMinutes: 3 } as const;

/** Starts the translations anew on a device that has kept a language, or whose storage fails. */
function start(storage: { getItem?: () => Promise<string | null>; setItem?: () => Promise<void> }) {
  const kept = jest.fn(storage.setItem ?? (async () => {}));
  const device = { getItem: storage.getItem ?? (async () => null), setItem: kept };
  jest.resetModules();
  jest.doMock('@mirvela/core/src/device/storage', () => ({ storage: device }));
  const { i18n, addResourceBundle }: typeof import('./i18n') = require('./i18n');
  return { i18n, addResourceBundle, kept };
}
const detected = () => new Promise((resolve) => setTimeout(resolve));

test.each([
  ['nothing kept, on an English device', {}],
  ['Persian kept', { getItem: async () => 'fa' }],
  ['another language kept', { getItem: async () => 'de' }],
  [
    'a storage that fails',
    { getItem: () => Promise.reject(new Error()), setItem: () => Promise.reject(new Error()) },
  ],
])('with %s all texts are Persian', async (_what, storage) => {
  const { i18n, kept } = start(storage);
  const text = ' 3 دقیقه پیش';
  expect([i18n.resolvedLanguage, i18n.t('PAST.MINUTES_AGO', PAST)]).toEqual([undefined, text]);
  await detected();
  expect([i18n.resolvedLanguage, i18n.t('PAST.MINUTES_AGO', PAST)]).toEqual(['fa', text]);
  expect(kept).toHaveBeenCalledWith('languageDetector', 'fa');
});

test('texts are found below a prefix, whole lists too, and values stay as they are', () => {
  const { i18n } = start({});
  const about = i18n.getFixedT(null, 'MOBILE', 'SCREENS.ABOUT_US');
  expect(about('BULLETS', { returnObjects: true })).toHaveLength(3);
  // @ts-expect-error a key that no text has
  expect(about('BULLET.FIRST')).toBe('SCREENS.ABOUT_US.BULLET.FIRST');
  expect(about('BULLET', { defaultValue: 'نقطه' })).toBe('نقطه');

  const comments = i18n.getFixedT(null, 'MOBILE', 'SCREENS.ARTICLE_COMMENTS');
  expect(comments('TITLE', { count: 1 })).toBe('نظرات کاربران (1 نظر) ');
  const value = '<b>$t(TITLE)</b> & {{count}}';
  expect(i18n.t('PAST.HOURS_AGO', { ns: 'DATE', diffHours: value })).toBe(`${value} ساعت پیش`);
});

test('of two texts under one key the later one stays', () => {
  const { i18n, addResourceBundle } = start({});
  addResourceBundle('fa', 'DATE', { PAST: { MOMENTS_AGO: 'همین حالا' } });
  expect([i18n.t('PAST.MOMENTS_AGO', PAST), i18n.t('PAST.MINUTES_AGO', PAST)]).toEqual([
    'همین حالا',
    ' 3 دقیقه پیش',
  ]);
});
