import { type LinkTarget, openUrl } from '@mirvela/core';
import { navigationRef } from './navigation';
import { useDeepLink } from './useDeepLink';

jest.mock('@mirvela/core', () => ({
  ...jest.requireActual('@mirvela/core'),
  openUrl: jest.fn(() => Promise.resolve(true)),
}));

const top = jest.spyOn(navigationRef, 'getCurrentRoute').mockReturnValue(undefined);
beforeEach(() => jest.spyOn(navigationRef, 'isReady').mockReturnValue(true));

const CASES: [string, LinkTarget | null, object | undefined, string | undefined][] = [
  ['in the app', { type: 'in-app', url: '/calendar' }, { type: 'PUSH', name: 'Calendar' }, undefined],
  [
    'of no type',
    { url: '/home' },
    { type: 'PUSH', name: 'MainTab', params: expect.objectContaining({ screen: 'Home' }) },
    undefined,
  ],
  [
    'that replaces',
    { type: 'in-app', url: '/chat/42?from=push', navigationType: 'replace' },
    { type: 'REPLACE', name: 'Chat', params: { reservationId: '42', from: 'push' } },
    undefined,
  ],
  [
    'in other letters',
    { url: '/doctorcollection/x' },
    { type: 'PUSH', name: 'CollectionDoctors', params: { collectionSlug: 'x' } },
    undefined,
  ],
  [
    'with a percent sign of its own',
    { url: '/chat/100%' },
    { type: 'PUSH', name: 'Chat', params: { reservationId: '100%' } },
    undefined,
  ],
  ['to nowhere', { type: 'in-app', url: '/nowhere/at/all' }, undefined, undefined],
  ['that is none', null, undefined, undefined],
  ['without an address', { type: 'external', navigationType: 'replace' }, undefined, undefined],
  ['with a lone percent sign', { type: 'in-app', url: '/%' }, undefined, undefined],
  ['outside', { type: 'external', url: 'https://mirvela.app/' }, undefined, 'https://mirvela.app/'],
];

test.each(CASES)('a link %s', (_, link, action, address) => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation(() => undefined);
  const { deepLink } = useDeepLink();
  deepLink(link);
  if (action) {
    const { type, ...payload } = action as { type: string };
    expect(dispatch).toHaveBeenCalledWith(
      expect.objectContaining({ type, payload: expect.objectContaining(payload) }),
    );
  } else expect(dispatch).not.toHaveBeenCalled();
  if (address) expect(openUrl).toHaveBeenLastCalledWith(address);
  else expect(openUrl).not.toHaveBeenCalled();
  jest.clearAllMocks();
});

test('a second press opens nothing more', () => {
  const dispatch = jest.spyOn(navigationRef, 'dispatch').mockImplementation(() => undefined);
  top.mockReturnValue({ key: 'x', name: 'Doctors', params: { categoryId: '12' } });
  const { deepLink } = useDeepLink();
  deepLink({ url: '/doctors/12' });
  expect(dispatch).not.toHaveBeenCalled();
  deepLink({ url: '/doctors/13' });
  expect(dispatch).toHaveBeenCalledTimes(1);
  top.mockReturnValue(undefined);
});

test('an outside link that replaces leaves the screen first', () => {
  jest.spyOn(navigationRef, 'canGoBack').mockReturnValue(true);
  const goBack = jest.spyOn(navigationRef, 'goBack').mockImplementation(() => undefined);
  useDeepLink().deepLink({ type: 'external', url: 'https://mirvela.app/', navigationType: 'replace' });
  expect(goBack).toHaveBeenCalledTimes(1);
  expect(openUrl).toHaveBeenCalledWith('https://mirvela.app/');
});
