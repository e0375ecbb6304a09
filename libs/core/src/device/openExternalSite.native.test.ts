import { AppState, Linking } from 'react-native';
import { openExternalSite } from './openExternalSite';

const BANK_URL = 'https://bank.example/pay';

test('onReturn is called once, when the app becomes active after the site was opened', async () => {
  const handlers = new Set<(state: string) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation(((_event: string, handler: () => void) => {
    handlers.add(handler);
    return { remove: () => handlers.delete(handler) };
  }) as never);
  const setAppState = (state: string) => {
    for (const handler of handlers) handler(state);
  };
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const onReturn = jest.fn();

  expect(await openExternalSite('tel:110', onReturn)).toBe(false);
  openURL.mockRejectedValueOnce(new Error('No browser'));
  expect(await openExternalSite(BANK_URL, onReturn)).toBe(false);
  expect(handlers.size).toBe(0);

  expect(await openExternalSite(BANK_URL, onReturn)).toBe(true);
  expect(openURL.mock.calls).toEqual([[BANK_URL], [BANK_URL]]);
  setAppState('background');
  expect(onReturn).not.toHaveBeenCalled();
  setAppState('active');
  setAppState('active');
  expect(onReturn).toHaveBeenCalledTimes(1);
});
