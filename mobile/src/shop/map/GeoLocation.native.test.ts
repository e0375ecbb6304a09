import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { Accuracy, getCurrentPositionAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { GeoLocation } from './GeoLocation';

jest.mock('expo-location', () => ({
  Accuracy: { Balanced: 3, High: 4 },
  getCurrentPositionAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
}));

const ask = jest.mocked(getCurrentPositionAsync);
const said: string[] = [];
GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => said.push(text));

const allow = (accuracy: 'fine' | 'coarse' | 'none') =>
  jest
    .mocked(requestForegroundPermissionsAsync)
    .mockResolvedValue({ granted: accuracy !== 'none', android: { accuracy } } as never);

beforeEach(() => {
  jest.useFakeTimers();
  said.length = 0;
  ask.mockReset();
});
afterEach(() => jest.useRealTimers());

const here = { coords: { latitude: 35.7, longitude: 51.4 } };

test.each([
  ['fine', Accuracy.High],
  ['coarse', Accuracy.Balanced],
] as const)('with the %s position allowed, that exactly is asked for', async (allowed, accuracy) => {
  allow(allowed);
  ask.mockResolvedValue(here as never);
  await expect(GeoLocation.getGeoLocation()).resolves.toEqual(here);
  expect(ask).toHaveBeenCalledWith({ accuracy });
  expect(said).toEqual([]);
});

test('she has refused it, and hears where she may allow it', async () => {
  allow('none');
  await expect(GeoLocation.getGeoLocation()).rejects.toEqual([false, false]);
  expect(ask).not.toHaveBeenCalled();
  expect(said).toEqual(['لطفا با رفتن به تنظیمات گوشی خود دسترسی موقعیت مکانی را فعال کنید']);
});

test.each([
  ['ERR_CURRENT_LOCATION_IS_UNAVAILABLE', ['سرویس gps در دسترس نیست']],
  ['ERR_LOCATION_UNAUTHORIZED', ['لطفا با رفتن به تنظیمات گوشی خود دسترسی موقعیت مکانی را فعال کنید']],
  ['ERR_LOCATION_REQUEST_CANCELLED', []],
])('%s', async (code, texts) => {
  allow('fine');
  ask.mockRejectedValue({ code });
  await expect(GeoLocation.getGeoLocation()).rejects.toMatchObject({ cause: { code } });
  expect(said).toEqual(texts);
});

test('no answer within 20 seconds', async () => {
  allow('fine');
  ask.mockReturnValue(new Promise(() => undefined));
  const position = GeoLocation.getGeoLocation();
  const failure = expect(position).rejects.toMatchObject({ code: 3 });
  await jest.advanceTimersByTimeAsync(19_999);
  expect(said).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  await failure;
  expect(said).toEqual(['لطفا دوباره تلاش کنید']);
});
