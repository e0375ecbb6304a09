/*
 * Tests `GeoLocation` in a browser by replacing properties of `navigator`. The toasts are
 * collected in one array that is emptied before each test.
 */
import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { GeoLocation } from './GeoLocation';

const toasts: string[] = [];
GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => toasts.push(text));
beforeEach(() => {
  toasts.length = 0;
});

/**
 * `configurable` allows the same property to be defined again, which happens for each row and
 * state below.
 */
const setNavigatorProperty = (name: string, value: unknown) =>
  Object.defineProperty(navigator, name, { value, configurable: true });

test.each([
  [1, ['لطفا با رفتن به تنظیمات مرورگر خود دسترسی موقعیت مکانی را فعال کنید']],
  [2, ['سرویس gps در دسترس نیست']],
  [3, ['لطفا دوباره تلاش کنید']],
  [9, []],
])('the browser’s position error %i shows the toasts %j', async (code, texts) => {
  // Calls the error callback at once. Code 9 stands for an error without a text, so it's passed on
  // without a toast.
  const getCurrentPosition = jest.fn((_onSuccess, onError) => onError({ code }));
  setNavigatorProperty('geolocation', { getCurrentPosition });
  await expect(GeoLocation.getGeoLocation()).rejects.toEqual({ code });
  const options = { timeout: 20_000, maximumAge: 0, enableHighAccuracy: true };
  expect(getCurrentPosition).toHaveBeenCalledWith(expect.anything(), expect.anything(), options);
  expect(toasts).toEqual(texts);
});

test('checkPermission is true only if the permission is granted, and false if the browser can’t report it', async () => {
  // This must run before `permissions` is defined below, because it checks a browser without that
  // property.
  await expect(GeoLocation.checkPermission()).resolves.toBe(false);
  for (const state of ['granted', 'prompt', 'denied']) {
    setNavigatorProperty('permissions', { query: async () => ({ state }) });
    await expect(GeoLocation.checkPermission()).resolves.toBe(state === 'granted');
  }
  setNavigatorProperty('permissions', { query: () => Promise.reject(new TypeError()) });
  await expect(GeoLocation.checkPermission()).resolves.toBe(false);
});
