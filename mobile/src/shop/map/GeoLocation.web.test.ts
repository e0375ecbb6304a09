import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { GeoLocation } from './GeoLocation';

const said: string[] = [];
GlobalEvent.subscribe(GlobalEvents.ShowToast, ({ text }) => said.push(text));
beforeEach(() => {
  said.length = 0;
});

const give = (name: string, value: unknown) =>
  Object.defineProperty(navigator, name, { value, configurable: true });

test.each([
  [1, ['لطفا با رفتن به تنظیمات مرورگر خود دسترسی موقعیت مکانی را فعال کنید']],
  [2, ['سرویس gps در دسترس نیست']],
  [3, ['لطفا دوباره تلاش کنید']],
  [9, []],
])('a browser gives no position, for reason %i', async (code, texts) => {
  const getCurrentPosition = jest.fn((_found, fail) => fail({ code }));
  give('geolocation', { getCurrentPosition });
  await expect(GeoLocation.getGeoLocation()).rejects.toEqual({ code });
  const options = { timeout: 20_000, maximumAge: 0, enableHighAccuracy: true };
  expect(getCurrentPosition).toHaveBeenCalledWith(expect.anything(), expect.anything(), options);
  expect(said).toEqual(texts);
});

test('whether it is allowed is known without a question, and a browser that can’t tell has not been asked', async () => {
  await expect(GeoLocation.checkPermission()).resolves.toBe(false);
  for (const state of ['granted', 'prompt', 'denied']) {
    give('permissions', { query: async () => ({ state }) });
    await expect(GeoLocation.checkPermission()).resolves.toBe(state === 'granted');
  }
  give('permissions', { query: () => Promise.reject(new TypeError()) });
  await expect(GeoLocation.checkPermission()).resolves.toBe(false);
});
