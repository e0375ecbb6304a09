import { versionToBuildNumber } from '@mirvela/core';

test.each(['5.12.0', '5.13.0-beta.1'])(
  'version %s has the same build number in app stores and in requests to servers',
  (version) => {
    jest.resetModules();
    jest.doMock('../../package.json', () => ({ version }));
    const { android, ios } = require('../app.config')({ config: { plugins: [] } });
    const buildNumber = versionToBuildNumber(version);
    expect([android.versionCode, ios.buildNumber]).toEqual([buildNumber, String(buildNumber)]);
  },
);
