/*
 * Checks, with the phone modules, which user id reaches the native crash log and which settings
 * Sentry's `init` receives. Firebase is replaced by mock functions, so the first test reads their
 * recorded calls.
 */
import { setUserId } from '@react-native-firebase/crashlytics';
import { init } from '@sentry/react-native';
import { initCrashlytics, setCrashlyticsUser } from './crashlytics';

jest.mock('@react-native-firebase/crashlytics', () => ({
  getCrashlytics: jest.fn(),
  log: jest.fn(),
  setUserId: jest.fn(),
}));

// The id wins over the username, but a falsy id counts as missing: `id: 0` falls back to 'sara'.
// With neither, `setUserId` isn't called.
test.each([
  [{ id: 7, username: 'sara' }, '7'],
  [{ username: 12 }, '12'],
  [{ id: 0, username: 'sara' }, 'sara'],
  [{ email: 'sara@example.com' }, undefined],
  [undefined, undefined],
])('the user %j has the id %s in the native crash log', (user, expectedId) => {
  // The mock keeps the calls of earlier rows.
  jest.mocked(setUserId).mockClear();
  setCrashlyticsUser(user);
  expect(jest.mocked(setUserId).mock.calls.map(([, id]) => id)).toEqual(expectedId ? [expectedId] : []);
});

test('reports contain the build, but no breadcrumbs of touches, console output or requests', () => {
  initCrashlytics('production', true, 'google-play', 'mobile', '5.12.0');
  const [settings] = jest.mocked(init).mock.calls[0] ?? [];
  const acceptedCategories = ['touch', 'console', 'xhr', 'navigation', 'redux.action'].filter((category) =>
    settings?.beforeBreadcrumb?.({ category }),
  );
  expect(acceptedCategories).toEqual(['navigation', 'redux.action']);
  expect(settings?.release).toMatch(/-google-play@5\.12\.0\+/);
});
