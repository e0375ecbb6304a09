import { GlobalEvent, GlobalEvents, PushNotification } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { resetAuth, updateAuth } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { goTo, navigationRef, openPath } from '@mirvela/navigation';
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { Linking } from 'react-native';
import { App } from '../App';

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
jest.mock('expo-network', () => ({ addNetworkStateListener: () => ({ remove() {} }) }));

const VERSION = 'v1/version-update/';
const HOME = 'v2/period/';
const session = { access: `a.${btoa(JSON.stringify({ exp: 9_999_999_999 }))}.c`, refresh: 'r' };
const BODIES: Record<string, object> = {
  [HOME]: { homepage: {}, calendar: {} },
  // The home page itself is a heavy one to load.
  'v1/accounts/feature-flags/': { feature_flags: ['hideHome'] },
};

type Answers = Record<string, number | object>;
let answers: Answers = {};
const failed: string[] = [];
const devices: unknown[] = [];
const lists: unknown[] = [];

FetchApi.onInitialize((instance) => {
  instance.defaults.adapter = async (config: InternalAxiosRequestConfig) => {
    const url = config.url ?? '';
    if (url === 'v1/accounts/update_fcm_token/') devices.push(config.data);
    if (url === 'telehealth/v3/doctors/') lists.push(config.params);
    const answer = answers[url] ?? answers.all ?? BODIES[url] ?? {};
    const status = typeof answer === 'number' ? answer : 200;
    const data = JSON.stringify(typeof answer === 'number' ? {} : answer);
    const response = { data, status, statusText: '', headers: {}, config } as AxiosResponse;
    if (status < 400) return response;
    failed.push(url);
    throw new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, response);
  };
});

const current = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined);
const opened = (name: string) => waitFor(() => expect(current()?.name).toBe(name), { timeout: 10_000 });
const restart = () => act(() => GlobalEvent.emit(GlobalEvents.Restart));

beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  answers = {};
});

test('a link opens its screen once', async () => {
  const link = jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('mirvela://doctors/3?mirToken=x');
  store.dispatch(updateAuth(session));
  const { unmount } = render(<App />);
  await opened('Doctors');
  expect(current()?.params).toEqual({ categoryId: '3' });
  restart();
  await opened('ECommerce');

  // What fails behind the screens is old by the time of the next start.
  answers = { [HOME]: 400 };
  jest.setSystemTime(globalThis.Date.now() + 120_000);
  restart();
  await opened('ECommerce');
  await waitFor(() => expect(failed).toContain(HOME));
  answers = {};
  restart();
  await opened('ECommerce');

  // Android has closed the app and kept its scripts.
  unmount();
  link.mockResolvedValue('mirvela://doctors/5');
  render(<App />);
  await opened('Doctors');
  expect(current()?.params).toEqual({ categoryId: '5' });
  link.mockResolvedValue(null);
}, 30_000);

test.each<[string, boolean, Answers, string]>([
  ['a forced update', true, { [VERSION]: { isForce: true } }, 'Update'],
  ['a forced update', false, { [VERSION]: { isForce: true } }, 'Update'],
  ['no answer', false, { [VERSION]: 500 }, 'NoInternet'],
  ['a dead session', true, { all: 401 }, 'Join'],
  ['nothing new', false, {}, 'Join'],
])('%s, signed in %s', async (_what, isSignedIn, given, screen) => {
  answers = given;
  store.dispatch(isSignedIn ? updateAuth(session) : resetAuth());
  render(<App />);
  await opened(screen);
});

/** Returns how to open a link while the app runs. */
function captureLinks() {
  const links: ((event: { url: string }) => void)[] = [];
  jest.spyOn(Linking, 'addEventListener').mockImplementation((_event, listener) => {
    links.push(listener);
    return { remove() {} } as ReturnType<typeof Linking.addEventListener>;
  });
  return (url: string) => act(() => links.at(-1)?.({ url }));
}

test('a link that comes to a signed-out user waits for her sign-in', async () => {
  const openLink = captureLinks();
  store.dispatch(resetAuth());
  render(<App />);
  await opened('Join');
  openLink('mirvela://doctors/5?mirToken=x');
  await opened('Join');
  const { callbackUrl } = store.getState().router;
  expect(callbackUrl).toMatchObject({ component: 'Doctors', params: { categoryId: '5' } });
});

test('a list opens as its link has filtered it, from within the app or from outside', async () => {
  const openLink = captureLinks();
  store.dispatch(updateAuth(session));
  render(<App />);
  await opened('ECommerce');
  act(() => openPath('/doctors/3?specialty[0]=4&specialty[1]=7'));
  await waitFor(() => expect(lists.at(-1)).toMatchObject({ category_id: '3', specialty: '4,7' }));
  openLink('mirvela://doctors/5?online=true');
  await waitFor(() => expect(lists.at(-1)).toMatchObject({ category_id: '5', online: 'true' }));
  expect(lists.at(-1)).not.toHaveProperty('specialty');
});

test('the back button leads from a tab to the one that lay beneath other screens', async () => {
  store.dispatch(updateAuth(session));
  render(<App />);
  await opened('ECommerce');
  act(() => goTo('Faq'));
  act(() => goTo('AboutUs'));
  act(() => goTo('Articles'));
  await opened('Articles');
  act(() => navigationRef.goBack());
  await opened('ECommerce');
  expect(navigationRef.canGoBack()).toBe(false);
});

test('the back button waits until a story has closed', async () => {
  const contexts = [{ id: 21, file: 'https://x/1.png', link: { url: '/calendar', title: 'تقویم من' } }];
  answers = { 'v2/media/story/': [{ id: 2, title: 'خواب', cover: '', seen: false, contexts }] };
  store.dispatch(updateAuth(session));
  render(<App />);
  await opened('ECommerce');
  act(() => openPath('/story/2'));
  await screen.findByText('تقویم من', {}, { timeout: 10_000 });
  act(() => navigationRef.goBack());
  expect(current()?.name).toBe('Story');
  await opened('ECommerce');
});

test('the server learns where to send push messages under each new access token, and she is asked once', async () => {
  const ask = jest.spyOn(PushNotification, 'requestPermission').mockResolvedValue(undefined);
  const check = jest.spyOn(PushNotification, 'checkPermission').mockResolvedValue(true);
  const getToken = jest.spyOn(PushNotification, 'getToken').mockResolvedValue('t');
  store.dispatch(updateAuth(session));
  render(<App />);
  await opened('ECommerce');
  const device = JSON.stringify({ fcm_token: 't', device_type: 1 });
  await waitFor(() => expect(devices).toEqual([device]));
  act(() => void store.dispatch(updateAuth({ access: `b${session.access}` })));
  await waitFor(() => expect(devices).toEqual([device, device]));
  check.mockClear().mockResolvedValue(false);
  act(() => void store.dispatch(updateAuth({ access: `c${session.access}` })));
  await waitFor(() => expect(check).toHaveBeenCalled());
  expect(devices).toHaveLength(2);
  expect(ask).toHaveBeenCalledTimes(1);

  // The push service answers when she has gone.
  check.mockResolvedValue(true);
  let answer = (_token: string) => {};
  getToken.mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  getToken.mockClear();
  act(() => void store.dispatch(updateAuth({ access: `d${session.access}` })));
  await waitFor(() => expect(getToken).toHaveBeenCalled());
  act(() => void store.dispatch(resetAuth()));
  await act(async () => answer('t'));
  expect(devices).toHaveLength(2);
});

test('a link to a payment that is open goes back to it: phones can draw no screen that moves', async () => {
  store.dispatch(updateAuth(session));
  render(<App />);
  await opened('ECommerce');
  const keys = () => navigationRef.getState()?.routes.map(({ key }) => key) ?? [];
  act(() => openPath('/clinic-checkout/R1'));
  const before = keys();
  act(() => goTo('Faq'));
  act(() => openPath('/clinic-checkout/R1/1'));
  expect(keys()).toEqual(before);
  act(() => openPath('/clinic-checkout/R2'));
  expect(keys()).toHaveLength(before.length + 1);
});
