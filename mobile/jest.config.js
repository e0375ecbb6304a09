/** The key of the Babel transform in the presets of jest-expo. */
const BABEL_TRANSFORM_KEY = '\\.[jt]sx?$';

function createProject(platform, setupFile, ignoredTests) {
  const { passWithNoTests, watchPlugins, ...preset } = require(`jest-expo/${platform}/jest-preset`);
  return {
    ...preset,
    displayName: platform,
    rootDir: __dirname,
    roots: ['<rootDir>/src', '<rootDir>/tests', '<rootDir>/../libs', '<rootDir>/../gateway'],
    testMatch: ['**/*.test.ts?(x)'],
    testPathIgnorePatterns: [ignoredTests],
    setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), setupFile],
    transform: {
      ...preset.transform,
      '\\.mjs$': preset.transform[BABEL_TRANSFORM_KEY],
      '\\.woff2$': require.resolve('jest-expo/src/preset/assetFileTransformer.js'),
    },
    moduleNameMapper: {
      ...preset.moduleNameMapper,
      '^@sentry/react-native$': '<rootDir>/tests/sentry.ts',
    },
    transformIgnorePatterns: [
      '/node_modules/(?!.*\\.(ttf|otf|woff2|png|jpg|webp|svg)$)(?!((jest-)?react-native|@react-native|expo|@expo|@react-navigation|standard-navigation|@shopify|jalaliday|@reduxjs|immer|redux|react-redux|reselect|@mirvela|@tabler|@persian-tools|@maplibre|@mapbox|pbf))',
      '/node_modules/react-native-(reanimated|worklets)/plugin/',
      '/node_modules/@react-native/babel-preset/',
    ],
  };
}

module.exports = {
  // Some tests start the whole app, which can take longer than Jest's default of 5 seconds on a busy machine.
  testTimeout: 20_000,
  projects: [
    createProject('web', '<rootDir>/tests/setup.web.ts', '\\.native\\.test\\.'),
    createProject('android', '<rootDir>/tests/setup.native.ts', '\\.web\\.test\\.|/gateway/'),
  ],
};
