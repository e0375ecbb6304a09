import { versionToBuildNumber } from '@mirvela/core';

test.each(['5.12.0', '5.13.0-beta.1'])('gives stores the number of %s that servers get', (version) => {
  jest.resetModules();
  jest.doMock('../../package.json', () => ({ version }));
  const { android, ios } = require('../app.config')({ config: { plugins: [] } });
  const number = versionToBuildNumber(version);
  expect([android.versionCode, ios.buildNumber]).toEqual([number, String(number)]);
});
