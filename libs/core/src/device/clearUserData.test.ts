import { clearUserData } from './clearUserData';
import { sessionStorage } from './sessionStorage';
import { storage } from './storage';

test('clearUserData deletes the keys of all accounts and keeps the keys of the device', async () => {
  await storage.setItem('@theme-preference', 'dark');
  await storage.setItem('PAYMENTS', 'basket');
  await storage.setItem('PAYMENTS:7', 'basket');
  sessionStorage.setItem('NAVIGATION_STATE', '{}');
  sessionStorage.setItem('RESETS', '2');
  await clearUserData();
  expect(await storage.getItem('@theme-preference')).toBe('dark');
  expect(sessionStorage.getItem('RESETS')).toBe('2');
  expect(await storage.getItem('PAYMENTS')).toBeNull();
  expect(await storage.getItem('PAYMENTS:7')).toBeNull();
  expect(sessionStorage.getItem('NAVIGATION_STATE')).toBeNull();
});
