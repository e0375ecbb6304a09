/*
 * Follows a theme preference between the device storage, the provider's state and the value from
 * `useTheme`. On phones the first render always starts with the system preference, so the tests
 * wait for the storage to be read and written back before they rely on the result.
 */
import { storage } from '@mirvela/core';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { STORAGE_KEY, Theme, ThemePreference } from './preference';
import { ThemeProvider } from './ThemeProvider';
import { useTheme } from './useTheme';

const renderTheme = () => renderHook(useTheme, { wrapper: ThemeProvider });

test.each([
  ['dark', Theme.Dark, ThemePreference.Dark],
  ['blue', Theme.Light, ThemePreference.System],
])('with "%s" in the storage, the app uses the %s theme', async (stored, theme, preference) => {
  await storage.setItem(STORAGE_KEY, stored);
  const { result } = renderTheme();
  // With "dark" this can pass before loading ends, so the state needs its own wait below.
  await waitFor(async () => expect(await storage.getItem(STORAGE_KEY)).toBe(preference));
  await waitFor(() => expect(result.current).toMatchObject({ theme, preference }));
});

test('setTheme stores a valid preference and ignores an invalid one', async () => {
  await storage.removeItem(STORAGE_KEY);
  const { result } = renderTheme();
  // The key was removed, so finding a value here proves that loading has finished.
  await waitFor(async () => expect(await storage.getItem(STORAGE_KEY)).toBe(ThemePreference.System));
  act(() => result.current.setTheme(ThemePreference.Dark));
  const themeBefore = result.current;
  act(() => result.current.setTheme('blue' as ThemePreference));
  // An ignored value changes no state, so the memoized object stays the same.
  expect(result.current).toBe(themeBefore);
  await waitFor(async () => expect(await storage.getItem(STORAGE_KEY)).toBe(ThemePreference.Dark));
});

test('the app follows the system theme if the storage fails', async () => {
  const getItem = jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('full'));
  const setItem = jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('full'));
  const { result } = renderTheme();
  // The write is tried even after a failed read, so this call marks the end of loading.
  await waitFor(() => expect(setItem).toHaveBeenCalled());
  expect(result.current.theme).toBe(Theme.Light);
  getItem.mockRestore();
  setItem.mockRestore();
});
