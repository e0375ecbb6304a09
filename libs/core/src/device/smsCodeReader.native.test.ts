import { waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { smsCodeReader } from './smsCodeReader';

const mockListeners: ((message: string) => void)[] = [];
const mockRemove = jest.fn();
jest.mock('react-native-otp-verify', () => ({
  getHash: async () => ['FA+9qCX9VSu', 'other'],
  startOtpListener: async (listener: (message: string) => void) => {
    mockListeners.push(listener);
    return { remove: mockRemove };
  },
}));

test('the code is read from the SMS, and listening restarts after a timeout or an app state change', async () => {
  const appStateListeners: ((state: string) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    appStateListeners.push(listener as (state: string) => void);
    return { remove: jest.fn() };
  });
  await expect(smsCodeReader.getAppHash()).resolves.toBe('FA+9qCX9VSu');
  const onCode = jest.fn();
  const unsubscribe = smsCodeReader.subscribe(onCode);
  await waitFor(() => expect(mockListeners).toHaveLength(1));
  mockListeners[0]?.('Timeout Error.');
  await waitFor(() => expect(mockListeners).toHaveLength(2));
  appStateListeners[0]?.('background');
  await waitFor(() => expect(mockListeners).toHaveLength(3));
  expect(mockRemove).toHaveBeenCalledTimes(2);

  mockListeners[2]?.('<#> کد تایید میرولا: ۴۸۲۱\nFA+9qCX9VSu');
  expect(onCode.mock.calls).toEqual([['4821']]);
  unsubscribe();
  mockListeners[2]?.('<#> 1111');
  expect(onCode).toHaveBeenCalledTimes(1);
  expect(mockRemove).toHaveBeenCalledTimes(3);
});
