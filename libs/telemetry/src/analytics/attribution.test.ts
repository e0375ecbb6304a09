import { storage } from '@mirvela/core';
import { Linking } from 'react-native';
import { UTMAttribution } from './attribution';
import { UTM_STORAGE_KEYS } from './config';

const DAY = 24 * 60 * 60 * 1000;
const NOW = 1_766_400_000_000;
const ORIGIN = 'https://app.mirvela.app';

/** The app starts anew, opened by an address, so many days later. */
async function start(address: string | null, day = 0) {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(address);
  jest.spyOn(globalThis.Date, 'now').mockReturnValue(NOW + day * DAY);
  UTMAttribution.initialized = false;
  await UTMAttribution.init();
  const { firstTouch, lastTouch } = UTMAttribution;
  return [firstTouch, lastTouch];
}
const stored = async (key: Parameters<typeof storage.getItem>[0]) =>
  JSON.parse((await storage.getItem(key)) ?? 'null');

beforeEach(() => Promise.all(Object.values(UTM_STORAGE_KEYS).map((key) => storage.removeItem(key))));

test('the first campaign stays, the last one is replaced whole, and each ends in its time', async () => {
  const first = { utm_source: 'a', utm_medium: 'b' };
  const last = { utm_source: 'c' };
  expect(await start(`${ORIGIN}/?utm_source=a&utm_medium=b&utm_term=`)).toEqual([first, first]);
  expect(await stored('analytics:utm:first_touch')).toEqual({
    at: NOW,
    expiresAt: NOW + 365 * DAY,
    params: first,
  });
  expect(await start(`${ORIGIN}/?utm_source=c`, 1)).toEqual([first, last]);
  expect(await start(`${ORIGIN}/calendar`, 90)).toEqual([first, last]);
  expect(await start(null, 92)).toEqual([first, null]);
  expect(await stored('analytics:utm:last_touch')).toBeNull();
  expect(await start(`${ORIGIN}/?gclid=d`, 366)).toEqual([{ gclid: 'd' }, { gclid: 'd' }]);
});

test.each([
  ['a query in the fragment wins', `${ORIGIN}/?utm_campaign=y#/home?utm_campaign=x`, { utm_campaign: 'x' }],
  ['the app link', 'mirvela://calendar?utm_source=sms+1&mirToken=t', { utm_source: 'sms 1' }],
  ['no address', 'utm_source=a', {}],
])('%s', (_case, address, found) => {
  expect(UTMAttribution.parseFromURL(address)).toEqual(found);
});

test('what is stored wrongly counts as nothing and harms no start', async () => {
  await storage.setItem('analytics:utm:first_touch', 'no JSON');
  await storage.setItem('analytics:utm:last_touch', '{"params":{"utm_source":"old"}}');
  expect(await start(null, 10_000)).toEqual([null, { utm_source: 'old' }]);
  expect(await storage.getItem('analytics:utm:first_touch')).toBe('no JSON');
});

test('events carry one flat record; a reset leaves the projects of our own', async () => {
  await start(`${ORIGIN}/?utm_source=a&mirvela_project=community`);
  const own = {
    utmInternalFirstTouchMirvelaProject: 'community',
    utmInternalLastTouchMirvelaProject: 'community',
    utmModel: 'last_non_direct',
  };
  expect(UTMAttribution.getFlattenedContext()).toEqual({
    utmFirstTouchUtmSource: 'a',
    utmLastTouchUtmSource: 'a',
    ...own,
  });
  await UTMAttribution.reset();
  expect(UTMAttribution.getFlattenedContext()).toEqual({ utmModel: 'last_non_direct' });
  await start(null);
  expect(UTMAttribution.getFlattenedContext()).toEqual(own);
});
