/*
 * Tests how campaign parameters are read from the URL that opens the app, stored as first and last
 * touch, and flattened for events. The main helper simulates app restarts by mocking the initial
 * URL and the clock, while the storage keeps its content between the calls. The order of the
 * restarts within a test therefore matters, and the storage is cleared before each test.
 */
import { storage } from '@mirvela/core';
import { Linking } from 'react-native';
import { UTMAttribution } from './attribution';
import { UTM_STORAGE_KEYS } from './config';

const DAY_MS = 24 * 60 * 60 * 1000;
const NOW = 1_766_400_000_000;
const ORIGIN = 'https://app.mirvela.app';

/**
 * Restarts the app with an initial URL, `daysLater` days after `NOW`. Returns the parameters of the first and the last
 * campaign ("touch").
 */
async function restartAndGetCampaigns(initialUrl: string | null, daysLater = 0) {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(initialUrl);
  jest.spyOn(globalThis.Date, 'now').mockReturnValue(NOW + daysLater * DAY_MS);
  // Marks the module as not yet initialized, as in a newly started app, so that `init` runs again
  // on the same object.
  UTMAttribution.initialized = false;
  await UTMAttribution.init();
  const { firstTouch, lastTouch } = UTMAttribution;
  return [firstTouch, lastTouch];
}
/**
 * A missing key is parsed as the text 'null', so it reads as null instead of causing a parse
 * error.
 */
const getStored = async (key: Parameters<typeof storage.getItem>[0]) =>
  JSON.parse((await storage.getItem(key)) ?? 'null');

beforeEach(() => Promise.all(Object.values(UTM_STORAGE_KEYS).map((key) => storage.removeItem(key))));

test('a new campaign replaces only the last touch, and both touches expire', async () => {
  const firstCampaign = { utm_source: 'a', utm_medium: 'b' };
  const lastCampaign = { utm_source: 'c' };
  // The empty `utm_term` is left out, and the first campaign fills both touches.
  expect(await restartAndGetCampaigns(`${ORIGIN}/?utm_source=a&utm_medium=b&utm_term=`)).toEqual([
    firstCampaign,
    firstCampaign,
  ]);
  expect(await getStored('analytics:utm:first_touch')).toEqual({
    at: NOW,
    expiresAt: NOW + 365 * DAY_MS,
    params: firstCampaign,
  });
  expect(await restartAndGetCampaigns(`${ORIGIN}/?utm_source=c`, 1)).toEqual([firstCampaign, lastCampaign]);
  // A URL without campaign parameters changes nothing. The last touch dates from day 1, so it is
  // 89 days old here and still valid.
  expect(await restartAndGetCampaigns(`${ORIGIN}/calendar`, 90)).toEqual([firstCampaign, lastCampaign]);
  // At 91 days the last touch has expired and is also removed from the storage, while the first
  // touch lasts 365 days.
  expect(await restartAndGetCampaigns(null, 92)).toEqual([firstCampaign, null]);
  expect(await getStored('analytics:utm:last_touch')).toBeNull();
  // On day 366 the first touch has expired too, so the new campaign fills both touches again.
  expect(await restartAndGetCampaigns(`${ORIGIN}/?gclid=d`, 366)).toEqual([{ gclid: 'd' }, { gclid: 'd' }]);
});

// The cases also show that `+` is decoded as a space and that a parameter such as `mirToken`,
// which isn't part of a campaign, is left out.
test.each([
  [
    'a query in the fragment overrides the URL’s query',
    `${ORIGIN}/?utm_campaign=y#/home?utm_campaign=x`,
    { utm_campaign: 'x' },
  ],
  [
    'reads the query of an app link',
    'mirvela://calendar?utm_source=sms+1&mirToken=t',
    { utm_source: 'sms 1' },
  ],
  ['an invalid URL contains no campaign', 'utm_source=a', {}],
])('%s', (_title, url, parameters) => {
  expect(UTMAttribution.parseFromURL(url)).toEqual(parameters);
});

test('malformed stored data is ignored', async () => {
  await storage.setItem('analytics:utm:first_touch', 'no JSON');
  await storage.setItem('analytics:utm:last_touch', '{"params":{"utm_source":"old"}}');
  // Text that isn't JSON gives no touch. An entry without `expiresAt` never expires, so it is
  // still used after 10,000 days.
  expect(await restartAndGetCampaigns(null, 10_000)).toEqual([null, { utm_source: 'old' }]);
  // The unreadable entry stays in the storage as it was.
  expect(await storage.getItem('analytics:utm:first_touch')).toBe('no JSON');
});

test('the context is flat, and a reset keeps the stored internal touches', async () => {
  // `mirvela_project` is kept apart from the `utm_` parameters and appears under the internal
  // keys.
  await restartAndGetCampaigns(`${ORIGIN}/?utm_source=a&mirvela_project=community`);
  const internalContext = {
    utmInternalFirstTouchMirvelaProject: 'community',
    utmInternalLastTouchMirvelaProject: 'community',
    utmModel: 'last_non_direct',
  };
  expect(UTMAttribution.getFlattenedContext()).toEqual({
    utmFirstTouchUtmSource: 'a',
    utmLastTouchUtmSource: 'a',
    ...internalContext,
  });
  // The reset empties both kinds of touches in memory. After the restart without a URL, only the
  // internal ones return from the storage.
  await UTMAttribution.reset();
  expect(UTMAttribution.getFlattenedContext()).toEqual({ utmModel: 'last_non_direct' });
  await restartAndGetCampaigns(null);
  expect(UTMAttribution.getFlattenedContext()).toEqual(internalContext);
});
