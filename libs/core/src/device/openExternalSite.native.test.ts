import { AppState, Linking } from 'react-native';
import { openExternalSite } from './openExternalSite';

const BANK = 'https://bank.example/pay';

test('she is missed once, from the bank until she is back', async () => {
  const handlers = new Set<(state: string) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation(((_event: string, handler: () => void) => {
    handlers.add(handler);
    return { remove: () => handlers.delete(handler) };
  }) as never);
  const become = (state: string) => {
    for (const handler of handlers) handler(state);
  };
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const onReturn = jest.fn();

  expect(await openExternalSite('tel:110', onReturn)).toBe(false);
  opened.mockRejectedValueOnce(new Error('No browser'));
  expect(await openExternalSite(BANK, onReturn)).toBe(false);
  expect(handlers.size).toBe(0);

  expect(await openExternalSite(BANK, onReturn)).toBe(true);
  expect(opened.mock.calls).toEqual([[BANK], [BANK]]);
  become('background');
  expect(onReturn).not.toHaveBeenCalled();
  become('active');
  become('active');
  expect(onReturn).toHaveBeenCalledTimes(1);
});
