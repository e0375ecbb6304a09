import 'react-native-gesture-handler/jestSetup';

jest.mock('expo-font', () => ({ useFonts: () => [true] }));
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));
jest.mock('react-native-device-info', () =>
  require('react-native-device-info/jest/react-native-device-info-mock'),
);

// Icons keep their box and nothing arrives late in a test that isn't about them.
jest.mock('../../libs/ui/src/icons/loaders', () => ({
  loaders: new Proxy({}, { get: () => () => new Promise(() => undefined) }),
}));
