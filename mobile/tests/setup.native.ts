import 'react-native-gesture-handler/jestSetup';

jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

// Crash reporting talks to native code, and loading it costs each test seconds.
jest.mock('@sentry/react-native', () => ({
  ...Object.fromEntries(
    [
      'addBreadcrumb',
      'captureEvent',
      'captureException',
      'captureMessage',
      'init',
      'nativeCrash',
      'reactNavigationIntegration',
      'setContext',
      'setTag',
      'setTags',
      'setUser',
    ].map((name) => [name, jest.fn()]),
  ),
  wrap: (component: unknown) => component,
}));
