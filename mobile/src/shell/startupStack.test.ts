import { safeSessionStorage } from '@mirvela/core';
import { store } from '@mirvela/data/src/store/store';
import { convertPathToComponent } from '@mirvela/navigation';
import { findFocusedRoute } from '@react-navigation/native';
import { setScreenToOpenAfterSignIn } from '../common/screenAfterSignIn';
import { createStackForSignedInUser, saveNavigationState } from './startupStack';

const STORED_SCREEN = 'AboutUs';

// Columns:
// 1. the path
// 2. the screen that the path opens for signed-in users
// 3. the screen that signed-out users see after the sign-in. `STORED_SCREEN` means the screen that was stored
//    earlier. `undefined` means the main tabs.
test.each([
  ['/', 'MainTab', undefined],
  ['/Calendar/', 'Calendar', 'Calendar'],
  ['/articles', 'Articles', 'Articles'],
  ['/nowhere/at/all', 'MainTab', undefined],
  ['/no-internet', 'MainTab', undefined],
  ['/update', 'MainTab', undefined],
  ['/splash', 'MainTab', undefined],
  ['/shop-remind-me/', 'MainTab', undefined],
  ['/join', 'MainTab', STORED_SCREEN],
  ['/verify/09123456789/phone', 'MainTab', STORED_SCREEN],
  ['/verify/09123456789/phone/login', 'MainTab', STORED_SCREEN],
  ['/verify/a%40b.co/email/add', 'Verify', undefined],
  ['/add-to-home-screen', 'AddToHomeScreen', STORED_SCREEN],
])('%s opens the right screen before and after signing in', (path, signedInScreen, screenAfterSignIn) => {
  expect(findFocusedRoute(createStackForSignedInUser(path))?.name).toBe(signedInScreen);
  setScreenToOpenAfterSignIn(convertPathToComponent('/about-us'));
  setScreenToOpenAfterSignIn(convertPathToComponent(path));
  expect(store.getState().router.callbackUrl?.component).toBe(screenAfterSignIn);
});

test('a reload restores the stack only if the URL belongs to its top screen', () => {
  const stack = { index: 1, routes: [{ name: 'MainTab' }, { name: 'Doctors', params: { categoryId: 1 } }] };
  saveNavigationState(stack);
  expect(createStackForSignedInUser('/doctors/2?sort=near')).toMatchObject({
    routes: [{ name: 'MainTab' }, { name: 'Doctors', params: { categoryId: '2', sort: 'near' } }],
  });
  expect(createStackForSignedInUser('/calendar').routes).toHaveLength(1);
  for (const damagedState of ['{', '{}', 'null']) {
    safeSessionStorage.setItem('NAVIGATION_STATE', damagedState);
    expect(createStackForSignedInUser('/doctors/2').routes).toHaveLength(1);
  }
});
