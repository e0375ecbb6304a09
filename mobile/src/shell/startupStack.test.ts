import { sessionStorage } from '@mirvela/core';
import { store } from '@mirvela/data/src/store/store';
import { convertPathToComponent } from '@mirvela/navigation';
import { findFocusedRoute } from '@react-navigation/native';
import { setScreenAfterSignIn } from '../common/screenAfterSignIn';
import { getSignedInStack, saveNavigationState } from './startupStack';

const HELD = 'AboutUs';

// What an address opens to a signed-in user, and what a signed-out one gets after her sign-in.
test.each([
  ['/', 'MainTab', undefined],
  ['/Calendar/', 'Calendar', 'Calendar'],
  ['/articles', 'Articles', 'Articles'],
  ['/nowhere/at/all', 'MainTab', undefined],
  ['/no-internet', 'MainTab', undefined],
  ['/update', 'MainTab', undefined],
  ['/splash', 'MainTab', undefined],
  ['/shop-remind-me/', 'MainTab', undefined],
  ['/join', 'MainTab', HELD],
  ['/verify/09123456789/phone', 'MainTab', HELD],
  ['/verify/09123456789/phone/login', 'MainTab', HELD],
  ['/verify/a%40b.co/email/add', 'Verify', undefined],
  ['/add-to-home-screen', 'AddToHomeScreen', HELD],
])('%s', (path, signedIn, wanted) => {
  expect(findFocusedRoute(getSignedInStack(path))?.name).toBe(signedIn);
  setScreenAfterSignIn(convertPathToComponent('/about-us'));
  setScreenAfterSignIn(convertPathToComponent(path));
  expect(store.getState().router.callbackUrl?.component).toBe(wanted);
});

test('a reload brings the stack back under its own address alone', () => {
  const stack = { index: 1, routes: [{ name: 'MainTab' }, { name: 'Doctors', params: { categoryId: 1 } }] };
  saveNavigationState(stack);
  expect(getSignedInStack('/doctors/2?sort=near')).toMatchObject({
    routes: [{ name: 'MainTab' }, { name: 'Doctors', params: { categoryId: '2', sort: 'near' } }],
  });
  expect(getSignedInStack('/calendar').routes).toHaveLength(1);
  for (const damaged of ['{', '{}', 'null']) {
    sessionStorage.setItem('NAVIGATION_STATE', damaged);
    expect(getSignedInStack('/doctors/2').routes).toHaveLength(1);
  }
});
