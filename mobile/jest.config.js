const JS = '\\.[jt]sx?$';

function project(platform, setup, skip) {
  const { passWithNoTests, watchPlugins, ...preset } = require(`jest-expo/${platform}/jest-preset`);
  return {
    ...preset,
    displayName: platform,
    rootDir: __dirname,
    roots: ['<rootDir>/src', '<rootDir>/tests', '<rootDir>/../libs', '<rootDir>/../gateway'],
    testMatch: ['**/*.test.ts?(x)'],
    testPathIgnorePatterns: [skip],
    setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), setup],
    transform: {
      ...preset.transform,
      '\\.mjs$': preset.transform[JS],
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
  // The whole app starts in some of them, which takes its time on a busy machine.
  testTimeout: 20_000,
  projects: [
    project('web', '<rootDir>/tests/setup.web.ts', '\\.native\\.test\\.'),
    project('android', '<rootDir>/tests/setup.native.ts', '\\.web\\.test\\.|/gateway/'),
  ],
};
