import { setUserId } from '@react-native-firebase/crashlytics';
import { setCrashlyticsUser } from './crashlytics';

jest.mock('@react-native-firebase/crashlytics', () => ({ getCrashlytics: jest.fn(), setUserId: jest.fn() }));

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
