import { storage } from '@mirvela/core';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { STORAGE_KEY, Theme, ThemePreference } from './preference';
import { ThemeProvider } from './ThemeProvider';
import { useTheme } from './useTheme';

const start = () => renderHook(useTheme, { wrapper: ThemeProvider });

test.each([
  ['dark', Theme.Dark, ThemePreference.Dark],
  ['blue', Theme.Light, ThemePreference.System],
])('a stored "%s" gives the %s theme', async (stored, theme, preference) => {
  await storage.setItem(STORAGE_KEY, stored);
  const { result } = start();
  await waitFor(async () => expect(await storage.getItem(STORAGE_KEY)).toBe(preference));
  await waitFor(() => expect(result.current).toMatchObject({ theme, preference }));
});

test('a new choice is kept, and no value outside the three is taken', async () => {
  await storage.removeItem(STORAGE_KEY);
  const { result } = start();
  await waitFor(async () => expect(await storage.getItem(STORAGE_KEY)).toBe(ThemePreference.System));
  act(() => result.current.setTheme(ThemePreference.Dark));
  const before = result.current;
  act(() => result.current.setTheme('blue' as ThemePreference));
  expect(result.current).toBe(before);
  await waitFor(async () => expect(await storage.getItem(STORAGE_KEY)).toBe(ThemePreference.Dark));
});

test('a storage that fails leaves the device its say', async () => {
  const read = jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('full'));
  const write = jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('full'));
  const { result } = start();
  await waitFor(() => expect(write).toHaveBeenCalled());
  expect(result.current.theme).toBe(Theme.Light);
  read.mockRestore();
  write.mockRestore();
});
