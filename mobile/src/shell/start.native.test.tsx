import { GlobalEvent, GlobalEvents, PushNotification } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { resetAuth, updateAuth } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { goTo, navigationRef, openPath } from '@mirvela/navigation';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { Linking, ScrollView, StyleSheet } from 'react-native';
import { App } from '../App';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('expo-network', () => ({ addNetworkStateListener: () => ({ remove() {} }) }));

const VERSION_URL = 'v1/version-update/';
const HOME_URL = 'v2/period/';
const session = { access: `a.${btoa(JSON.stringify({ exp: 9_999_999_999 }))}.c`, refresh: 'r' };
const DEFAULT_RESPONSES: Record<string, object> = {
  [HOME_URL]: { homepage: {}, calendar: {} },
  // Hide the home tab, because loading its code makes the tests slow.
  'v1/accounts/feature-flags/': { feature_flags: ['hideHome'] },
};

type MockResponses = Record<string, number | object>;
let mockResponses: MockResponses = {};
const failedUrls: string[] = [];
const registeredDevices: unknown[] = [];
const doctorListParams: unknown[] = [];

FetchApi.onInitialize((instance) => {
  instance.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
    const url = config.url ?? '';
    if (url === 'v1/accounts/update_fcm_token/') registeredDevices.push(config.data);
    if (url === 'telehealth/v3/doctors/') doctorListParams.push(config.params);
    const mockResponse = mockResponses[url] ?? mockResponses.all ?? DEFAULT_RESPONSES[url] ?? {};
    const status = typeof mockResponse === 'number' ? mockResponse : 200;
    const data = JSON.stringify(typeof mockResponse === 'number' ? {} : mockResponse);
    const response = { data, status, statusText: '', headers: {}, config } as AxiosResponse;
    if (status < 400) return response;
    failedUrls.push(url);
    throw new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, response);
  };
});

const getCurrentRoute = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
const waitForScreen = (name: string) =>
  waitFor(() => expect(getCurrentRoute()?.name).toBe(name), { timeout: 10_000 });
const restart = () => act(() => GlobalEvent.emit(GlobalEvents.Restart));

beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  mockResponses = {};
});

test('the link that opened the app is not opened again after a restart', async () => {
  const getInitialUrl = jest
    .spyOn(Linking, 'getInitialURL')
    .mockResolvedValue('mirvela://doctors/3?mirToken=x');
  store.dispatch(updateAuth(session));
  const { unmount } = render(<App />);
  await waitForScreen('Doctors');
  expect(getCurrentRoute()?.params).toEqual({ categoryId: '3' });
  restart();
  await waitForScreen('ECommerce');

  // A background refetch fails. Its error must not stop the next start.
  mockResponses = { [HOME_URL]: 400 };
  jest.setSystemTime(globalThis.Date.now() + 120_000);
  restart();
  await waitForScreen('ECommerce');
  await waitFor(() => expect(failedUrls).toContain(HOME_URL));
  mockResponses = {};
  restart();
  await waitForScreen('ECommerce');

  // Android can close the app but keep its JavaScript running. The next launch has a new link.
  unmount();
  getInitialUrl.mockResolvedValue('mirvela://doctors/5');
  render(<App />);
  await waitForScreen('Doctors');
  expect(getCurrentRoute()?.params).toEqual({ categoryId: '5' });
  getInitialUrl.mockResolvedValue(null);
}, 30_000);

test.each<[string, boolean, MockResponses, string]>([
  ['a forced update', true, { [VERSION_URL]: { isForce: true } }, 'Update'],
  ['a forced update', false, { [VERSION_URL]: { isForce: true } }, 'Update'],
  ['a server error', false, { [VERSION_URL]: 500 }, 'NoInternet'],
  ['an expired session', true, { all: 401 }, 'Join'],
  ['no update', false, {}, 'Join'],
])('start with %s, signed in: %s', async (_what, isSignedIn, responses, screen) => {
  mockResponses = responses;
  store.dispatch(isSignedIn ? updateAuth(session) : resetAuth());
  render(<App />);
  await waitForScreen(screen);
});

/** Returns a function that opens a link while the app runs. */
function mockIncomingLinks() {
  const listeners: ((event: { url: string }) => void)[] = [];
  jest.spyOn(Linking, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener);
    return { remove() {} } as ReturnType<typeof Linking.addEventListener>;
  });
  return (url: string) => act(() => listeners.at(-1)?.({ url }));
}

test('a link that a signed-out user opens is stored until the sign-in', async () => {
  const openLink = mockIncomingLinks();
  store.dispatch(resetAuth());
  render(<App />);
  await waitForScreen('Join');
  openLink('mirvela://doctors/5?mirToken=x');
  await waitForScreen('Join');
  const { callbackUrl } = store.getState().router;
  expect(callbackUrl).toMatchObject({ component: 'Doctors', params: { categoryId: '5' } });
});

test('a list uses the filters of its link, opened inside or outside the app', async () => {
  const openLink = mockIncomingLinks();
  store.dispatch(updateAuth(session));
  render(<App />);
  await waitForScreen('ECommerce');
  act(() => openPath('/doctors/3?specialty[0]=4&specialty[1]=7'));
  await waitFor(() => expect(doctorListParams.at(-1)).toMatchObject({ category_id: '3', specialty: '4,7' }));
  openLink('mirvela://doctors/5?online=true');
  await waitFor(() => expect(doctorListParams.at(-1)).toMatchObject({ category_id: '5', online: 'true' }));
  expect(doctorListParams.at(-1)).not.toHaveProperty('specialty');
});

test('going back from a tab returns to the previous tab and skips the screens that were open above it', async () => {
  store.dispatch(updateAuth(session));
  render(<App />);
  await waitForScreen('ECommerce');
  act(() => goTo('Faq'));
  act(() => goTo('AboutUs'));
  act(() => goTo('Articles'));
  await waitForScreen('Articles');
  act(() => navigationRef.goBack());
  await waitForScreen('ECommerce');
  expect(navigationRef.canGoBack()).toBe(false);
});

test('going back from a story keeps its screen until the closing animation has finished', async () => {
  const contexts = [{ id: 21, file: 'https://x/1.png', link: { url: '/calendar', title: 'تقویم من' } }];
  mockResponses = { 'v2/media/story/': [{ id: 2, title: 'خواب', cover: '', seen: false, contexts }] };
  store.dispatch(updateAuth(session));
  render(<App />);
  await waitForScreen('ECommerce');
  act(() => openPath('/story/2'));
  await screen.findByText('تقویم من', {}, { timeout: 10_000 });
  act(() => navigationRef.goBack());
  expect(getCurrentRoute()?.name).toBe('Story');
  await waitForScreen('ECommerce');
});

test('the push token is sent again for each new access token, but the permission is requested only once', async () => {
  const requestPermission = jest.spyOn(PushNotification, 'requestPermission').mockResolvedValue(undefined);
  const checkPermission = jest.spyOn(PushNotification, 'checkPermission').mockResolvedValue(true);
  const getToken = jest.spyOn(PushNotification, 'getToken').mockResolvedValue('t');
  store.dispatch(updateAuth(session));
  render(<App />);
  await waitForScreen('ECommerce');
  const device = JSON.stringify({ fcm_token: 't', device_type: 1 });
  await waitFor(() => expect(registeredDevices).toEqual([device]));
  act(() => void store.dispatch(updateAuth({ access: `b${session.access}` })));
  await waitFor(() => expect(registeredDevices).toEqual([device, device]));
  checkPermission.mockClear().mockResolvedValue(false);
  act(() => void store.dispatch(updateAuth({ access: `c${session.access}` })));
  await waitFor(() => expect(checkPermission).toHaveBeenCalled());
  expect(registeredDevices).toHaveLength(2);
  expect(requestPermission).toHaveBeenCalledTimes(1);

  // The user signs out before the push service returns the token, so the device must not be registered.
  checkPermission.mockResolvedValue(true);
  let resolveToken = (_token: string) => {};
  getToken.mockReturnValue(
    new Promise((resolve) => {
      resolveToken = resolve;
    }),
  );
  getToken.mockClear();
  act(() => void store.dispatch(updateAuth({ access: `d${session.access}` })));
  await waitFor(() => expect(getToken).toHaveBeenCalled());
  act(() => void store.dispatch(resetAuth()));
  await act(async () => resolveToken('t'));
  expect(registeredDevices).toHaveLength(2);
});

test('a link to an open payment screen returns to it instead of opening a second copy', async () => {
  store.dispatch(updateAuth(session));
  render(<App />);
  await waitForScreen('ECommerce');
  const getRouteKeys = () => navigationRef.getState()?.routes.map(({ key }) => key) ?? [];
  act(() => openPath('/clinic-checkout/R1'));
  const routeKeys = getRouteKeys();
  act(() => goTo('Faq'));
  act(() => openPath('/clinic-checkout/R1/1'));
  expect(getRouteKeys()).toEqual(routeKeys);
  act(() => openPath('/clinic-checkout/R2'));
  expect(getRouteKeys()).toHaveLength(routeKeys.length + 1);
});

test('another website fills the screen, and a page of our own scrolls together with the screen', async () => {
  store.dispatch(updateAuth(session));
  render(<App />);
  await waitForScreen('ECommerce');
  const openWebPage = async (path: string) => {
    act(() => openPath(path));
    const webView = await waitFor(() => screen.UNSAFE_getByType('WebView' as never), { timeout: 10_000 });
    const ancestors = [];
    for (let view = webView.parent; view; view = view.parent) ancestors.push(view.type);
    return {
      height: StyleSheet.flatten(webView.props.style)?.height,
      isInScrollView: ancestors.includes(ScrollView),
    };
  };
  expect(await openWebPage(`/browser-link/${encodeURIComponent('https://map.example/')}`)).toEqual({
    height: undefined,
    isInScrollView: false,
  });
  act(() => navigationRef.goBack());
  await waitForScreen('ECommerce');
  expect(await openWebPage('/browser/faq/1')).toEqual({ height: expect.any(Number), isInScrollView: true });
});
