import 'react-native-gesture-handler/jestSetup';
import { NativeModules } from 'react-native';

jest.mock('expo-font', () => ({ useFonts: () => [true] }));
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('expo-secure-store', () => {
  const storedItems = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => storedItems.get(key) ?? null,
    setItemAsync: async (key: string, value: string) => void storedItems.set(key, value),
    deleteItemAsync: async (key: string) => void storedItems.delete(key),
  };
});
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  AndroidNotificationPriority: {},
  DEFAULT_ACTION_IDENTIFIER: 'default',
  addNotificationResponseReceivedListener: jest.fn(() => ({ remove() {} })),
  clearLastNotificationResponse: jest.fn(),
  getLastNotificationResponse: jest.fn(() => null),
  scheduleNotificationAsync: jest.fn(),
  setNotificationChannelAsync: async () => null,
  setNotificationHandler() {},
}));
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('react-native-device-info', () =>
  require('react-native-device-info/jest/react-native-device-info-mock'),
);

NativeModules.Networking.clearCookies = jest.fn();

// Never load icons: they keep their size but stay empty. Otherwise they would re-render components after a test has
// ended.
jest.mock('../../libs/ui/src/icons/loaders', () => ({
  loaders: new Proxy({}, { get: () => () => new Promise(() => undefined) }),
}));
