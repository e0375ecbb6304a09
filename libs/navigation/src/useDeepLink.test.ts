import { type LinkTarget, openUrl } from '@mirvela/core';
import { navigationRef } from './navigation';
import { useDeepLink } from './useDeepLink';

jest.mock('@mirvela/core', () => ({
  ...jest.requireActual('@mirvela/core'),
  openUrl: jest.fn(() => Promise.resolve(true)),
}));

const getCurrentRoute = jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(undefined);
beforeEach(() => jest.spyOn(navigationRef, 'isReady').mockReturnValue(true));

const CASES: [string, LinkTarget | null, object | undefined, string | undefined][] = [
  [
    'to a screen of the app',
    { type: 'in-app', url: '/calendar' },
    { type: 'PUSH', name: 'Calendar' },
    undefined,
  ],
  [
    'without a type',
    { url: '/home' },
    { type: 'PUSH', name: 'MainTab', params: expect.objectContaining({ screen: 'Home' }) },
    undefined,
  ],
  [
    'that replaces the top screen',
    { type: 'in-app', url: '/chat/42?from=push', navigationType: 'replace' },
    { type: 'REPLACE', name: 'Chat', params: { reservationId: '42', from: 'push' } },
    undefined,
  ],
  [
    'with other upper and lower case',
    { url: '/doctorcollection/x' },
    { type: 'PUSH', name: 'CollectionDoctors', params: { collectionSlug: 'x' } },
    undefined,
  ],
  [
    'with an unescaped percent sign',
    { url: '/chat/100%' },
    { type: 'PUSH', name: 'Chat', params: { reservationId: '100%' } },
    undefined,
  ],
  ['to an unknown screen', { type: 'in-app', url: '/nowhere/at/all' }, undefined, undefined],
  ['that is null', null, undefined, undefined],
  ['without a URL', { type: 'external', navigationType: 'replace' }, undefined, undefined],
  ['with only a percent sign', { type: 'in-app', url: '/%' }, undefined, undefined],
  [
    'to an external page',
    { type: 'external', url: 'https://mirvela.app/' },
    undefined,
    'https://mirvela.app/',
  ],
];

test.each(CASES)('a link %s', (_, link, expectedAction, externalUrl) => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation(() => undefined);
  const { deepLink } = useDeepLink();
  deepLink(link);
  if (expectedAction) {
    const { type, ...payload } = expectedAction as { type: string };
    expect(dispatch).toHaveBeenCalledWith(
      expect.objectContaining({ type, payload: expect.objectContaining(payload) }),
    );
  } else expect(dispatch).not.toHaveBeenCalled();
  if (externalUrl) expect(openUrl).toHaveBeenLastCalledWith(externalUrl);
  else expect(openUrl).not.toHaveBeenCalled();
  jest.clearAllMocks();
});

test('pressing a link twice opens its screen only once', () => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation(() => undefined);
  getCurrentRoute.mockReturnValue({ key: 'x', name: 'Doctors', params: { categoryId: '12' } });
  const { deepLink } = useDeepLink();
  deepLink({ url: '/doctors/12' });
  expect(dispatch).not.toHaveBeenCalled();
  deepLink({ url: '/doctors/13' });
  expect(dispatch).toHaveBeenCalledTimes(1);
  getCurrentRoute.mockReturnValue(undefined);
});

test('an external link with navigation type "replace" closes the current screen first', () => {
  jest.spyOn(navigationRef, 'canGoBack').mockReturnValue(true);
  const goBack = jest.spyOn(navigationRef, 'goBack').mockImplementation(() => undefined);
  useDeepLink().deepLink({ type: 'external', url: 'https://mirvela.app/', navigationType: 'replace' });
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(openUrl).toHaveBeenCalledWith('https://mirvela.app/');
});
