import { clearUserData } from './clearUserData';
import { safeSessionStorage } from './safeSessionStorage';
import { storage } from './storage';

test('clearUserData deletes the keys of all accounts and keeps the keys of the device', async () => {
  await storage.setItem('@theme-preference', 'dark');
  await storage.setItem('PAYMENTS', 'basket');
  await storage.setItem('PAYMENTS:7', 'basket');
  safeSessionStorage.setItem('NAVIGATION_STATE', '{}');
  safeSessionStorage.setItem('RESETS', '2');
  await clearUserData();
  expect(await storage.getItem('@theme-preference')).toBe('dark');
  expect(safeSessionStorage.getItem('RESETS')).toBe('2');
  expect(await storage.getItem('PAYMENTS')).toBeNull();
  expect(await storage.getItem('PAYMENTS:7')).toBeNull();
  expect(safeSessionStorage.getItem('NAVIGATION_STATE')).toBeNull();
});
