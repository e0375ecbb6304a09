// Import this before the tests, so that Jest compiles the libraries now. Inside a test, that would exceed the time
// limit.
import './i18n';

const MINUTES_AGO_OPTIONS = { ns: 'DATE', diffMinutes: 3 } as const;

/** Loads the i18n module again, as at the start of the app, with a mock of the device's storage. */
function loadI18n(storage: { getItem?: () => Promise<string | null>; setItem?: () => Promise<void> }) {
  const setItem = jest.fn(storage.setItem ?? (async () => {}));
  const storageMock = { getItem: storage.getItem ?? (async () => null), setItem };
  jest.resetModules();
  jest.doMock('@mirvela/core/src/device/storage', () => ({ storage: storageMock }));
  const { i18n, addResourceBundle }: typeof import('./i18n') = require('./i18n');
  return { i18n, addResourceBundle, setItem };
}
const waitForDetection = () => new Promise((resolve) => setTimeout(resolve));

test.each([
  ['no stored language, on an English device', {}],
  ['Persian stored', { getItem: async () => 'fa' }],
  ['an unsupported language stored', { getItem: async () => 'de' }],
  [
    'a storage that fails',
    { getItem: () => Promise.reject(new Error()), setItem: () => Promise.reject(new Error()) },
  ],
])('with %s all texts are Persian', async (_description, storage) => {
  const { i18n, setItem } = loadI18n(storage);
  const expectedText = ' 3 دقیقه پیش';
  expect([i18n.resolvedLanguage, i18n.t('PAST.MINUTES_AGO', MINUTES_AGO_OPTIONS)]).toEqual([
    undefined,
    expectedText,
  ]);
  await waitForDetection();
  expect([i18n.resolvedLanguage, i18n.t('PAST.MINUTES_AGO', MINUTES_AGO_OPTIONS)]).toEqual([
    'fa',
    expectedText,
  ]);
  expect(setItem).toHaveBeenCalledWith('languageDetector', 'fa');
});

test('texts are found below a key prefix, lists are returned as arrays, and values are inserted unchanged', () => {
  const { i18n } = loadI18n({});
  const translateAboutUs = i18n.getFixedT(null, 'MOBILE', 'SCREENS.ABOUT_US');
  expect(translateAboutUs('BULLETS', { returnObjects: true })).toHaveLength(3);
  // @ts-expect-error a key that no text has
  expect(translateAboutUs('BULLET.FIRST')).toBe('SCREENS.ABOUT_US.BULLET.FIRST');
  expect(translateAboutUs('BULLET', { defaultValue: 'نقطه' })).toBe('نقطه');

  const translateComments = i18n.getFixedT(null, 'MOBILE', 'SCREENS.ARTICLE_COMMENTS');
  expect(translateComments('TITLE', { count: 1 })).toBe('نظرات کاربران (1 نظر) ');
  const valueWithMarkup = '<b>$t(TITLE)</b> & {{count}}';
  expect(i18n.t('PAST.HOURS_AGO', { ns: 'DATE', diffHours: valueWithMarkup })).toBe(
    `${valueWithMarkup} ساعت پیش`,
  );
});

test('addResourceBundle replaces existing texts and keeps the others', () => {
  const { i18n, addResourceBundle } = loadI18n({});
  addResourceBundle('fa', 'DATE', { PAST: { MOMENTS_AGO: 'همین حالا' } });
  expect([
    i18n.t('PAST.MOMENTS_AGO', MINUTES_AGO_OPTIONS),
    i18n.t('PAST.MINUTES_AGO', MINUTES_AGO_OPTIONS),
  ]).toEqual(['همین حالا', ' 3 دقیقه پیش']);
});
