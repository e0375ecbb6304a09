/*
 * Tests `GeoLocation` on a phone, with `expo-location` mocked and the shown toasts collected in an
 * array. Each test first sets the permission and, where it matters, the position result, then
 * checks both the outcome of the promise and the toasts.
 */
import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { Accuracy, getCurrentPositionAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { GeoLocation } from './GeoLocation';

// The test table below reads `Accuracy` while this module loads, so the mock must contain its
// values and not only the functions.
jest.mock('expo-location', () => ({
  Accuracy: { Balanced: 3, High: 4 },
  getCurrentPositionAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
}));

const getPosition = jest.mocked(getCurrentPositionAsync);
const toasts: string[] = [];
// This subscription lasts for all tests, so `beforeEach` empties the same array instead of
// creating a new one.
GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));

const setPermission = (accuracy: 'fine' | 'coarse' | 'none') =>
  jest
    .mocked(requestForegroundPermissionsAsync)
    .mockResolvedValue({ granted: accuracy !== 'none', android: { accuracy } } as never);

beforeEach(() => {
  jest.useFakeTimers();
  toasts.length = 0;
  getPosition.mockReset();
});
afterEach(() => jest.useRealTimers());

const position = { coords: { latitude: 35.7, longitude: 51.4 } };

test.each([
  ['fine', Accuracy.High],
  ['coarse', Accuracy.Balanced],
] as const)(
  'with the permission for a %s position, the position is requested with accuracy %i',
  async (permission, accuracy) => {
    setPermission(permission);
    getPosition.mockResolvedValue(position as never);
    await expect(GeoLocation.getGeoLocation()).resolves.toEqual(position);
    expect(getPosition).toHaveBeenCalledWith({ accuracy });
    expect(toasts).toEqual([]);
  },
);

test('without a permission, a toast says that the user can allow it in the phone settings', async () => {
  setPermission('none');
  // The rejection value is the pair of flags for exact and approximate permission.
  await expect(GeoLocation.getGeoLocation()).rejects.toEqual([false, false]);
  expect(getPosition).not.toHaveBeenCalled();
  expect(toasts).toEqual(['لطفا با رفتن به تنظیمات گوشی خود دسترسی موقعیت مکانی را فعال کنید']);
});

test.each([
  ['ERR_CURRENT_LOCATION_IS_UNAVAILABLE', ['سرویس gps در دسترس نیست']],
  ['ERR_LOCATION_UNAUTHORIZED', ['لطفا با رفتن به تنظیمات گوشی خود دسترسی موقعیت مکانی را فعال کنید']],
  ['ERR_LOCATION_REQUEST_CANCELLED', []],
])('the error %s shows the toasts %j', async (code, texts) => {
  setPermission('fine');
  getPosition.mockRejectedValue({ code });
  // The error from `expo-location` arrives as the `cause` of the rejection, not as the rejection
  // itself.
  await expect(GeoLocation.getGeoLocation()).rejects.toMatchObject({ cause: { code } });
  expect(toasts).toEqual(texts);
});

test('a position request fails with a toast after 20 seconds', async () => {
  setPermission('fine');
  // This promise never settles, so only the timeout can end the request.
  getPosition.mockReturnValue(new Promise(() => undefined));
  const positionRequest = GeoLocation.getGeoLocation();
  // The expectation is attached before the clock moves. Otherwise the promise would reject while
  // nothing handles it.
  const rejection = expect(positionRequest).rejects.toMatchObject({ code: 3 });
  // 19,999 ms plus the 1 ms below make exactly the limit of 20,000 ms.
  await jest.advanceTimersByTimeAsync(19_999);
  expect(toasts).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  await rejection;
  expect(toasts).toEqual(['لطفا دوباره تلاش کنید']);
});
