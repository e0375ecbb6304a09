import { waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { smsCode } from './smsCode';

const mockListeners: ((message: string) => void)[] = [];
const mockRemove = jest.fn();
jest.mock('react-native-otp-verify', () => ({
  getHash: async () => ['FA+9qCX9VSu', 'other'],
  startOtpListener: async (listener: (message: string) => void) => {
    mockListeners.push(listener);
    return { remove: mockRemove };
  },
}));

test('reads the code of a message, and listens again after a pause', async () => {
  const changes: ((state: string) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, change) => {
    changes.push(change as (state: string) => void);
    return { remove: jest.fn() };
  });
  await expect(smsCode.getAppHash()).resolves.toBe('FA+9qCX9VSu');
  const found = jest.fn();
  const stop = smsCode.subscribe(found);
  await waitFor(() => expect(mockListeners).toHaveLength(1));
  mockListeners[0]?.('Timeout Error.');
  await waitFor(() => expect(mockListeners).toHaveLength(2));
  changes[0]?.('background');
  await waitFor(() => expect(mockListeners).toHaveLength(3));
  expect(mockRemove).toHaveBeenCalledTimes(2);

  mockListeners[2]?.('<#> کد تایید میرولا: ۴۸۲۱\nFA+9qCX9VSu');
  expect(found.mock.calls).toEqual([['4821']]);
  stop();
  mockListeners[2]?.('<#> 1111');
  expect(found).toHaveBeenCalledTimes(1);
  expect(mockRemove).toHaveBeenCalledTimes(3);
});
