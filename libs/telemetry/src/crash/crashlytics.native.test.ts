import { setUserId } from '@react-native-firebase/crashlytics';
import { init } from '@sentry/react-native';
import { initCrashlytics, setCrashlyticsUser } from './crashlytics';

jest.mock('@react-native-firebase/crashlytics', () => ({
  getCrashlytics: jest.fn(),
  log: jest.fn(),
  setUserId: jest.fn(),
}));

test.each([
  [{ id: 7, username: 'sara' }, '7'],
  [{ username: 12 }, '12'],
  [{ id: 0, username: 'sara' }, 'sara'],
  [{ email: 'sara@example.com' }, undefined],
  [undefined, undefined],
])('of %j the native crash log learns %s', (user, id) => {
  jest.mocked(setUserId).mockClear();
  setCrashlyticsUser(user);
  expect(jest.mocked(setUserId).mock.calls.map(([, given]) => given)).toEqual(id ? [id] : []);
});

test('reports tell neither touches nor requests, and which build they come from', () => {
  initCrashlytics('production', true, 'google-play', 'mobile', '5.12.0');
  const [settings] = jest.mocked(init).mock.calls[0] ?? [];
  const told = ['touch', 'console', 'xhr', 'navigation', 'redux.action'].filter((category) =>
    settings?.beforeBreadcrumb?.({ category }),
  );
  expect(told).toEqual(['navigation', 'redux.action']);
  expect(settings?.release).toMatch(/-google-play@5\.12\.0\+/);
});
