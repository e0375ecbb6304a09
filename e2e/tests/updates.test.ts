/*
 * Checks the path of an app update from its signing key to the phone. A temporary key and a small
 * fake export go through `writeUpdates` into a folder that the gateway serves, and the test then
 * acts as a phone that uses the address and certificate from the generated Android manifest.
 * Further tests run the real Expo tools to check which settings a build accepts and what changes
 * its fingerprint, which decides the updates an app may get.
 */
import { execFile, execFileSync } from 'node:child_process';
import { createHash, verify, X509Certificate } from 'node:crypto';
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { writeUpdates } from '../../scripts/writeUpdates.ts';
import { expect, test } from '../fixtures.ts';
import { Gateway } from '../gateway.ts';

const SCRIPT_CONTENT = 'the scripts of a release';
const FONT_CONTENT = 'a font';
const LICENCES_CONTENT = 'the notices of its libraries';
const MOBILE_FOLDER = join(import.meta.dirname, '../../mobile');

/**
 * Throws if the tool exits with an error. As the error output is piped, Node.js adds it to the
 * message of the exception, which is what lets a test look for the text of a failed build.
 * Variables passed here win over those of the surrounding shell.
 */
const runTool = (name: string, args: string[], environmentVariables = {}) =>
  execFileSync(join(MOBILE_FOLDER, '../node_modules/.bin', name), args, {
    cwd: MOBILE_FOLDER,
    env: { ...process.env, EXPO_OFFLINE: '1', ...environmentVariables },
    stdio: ['ignore', 'pipe', 'pipe'],
  }).toString();

/** Creates a private key and its certificate with the same command as for a real release. */
function createSigningKey(folder: string) {
  const options = {
    'key-output-directory': join(folder, 'key'),
    'certificate-output-directory': join(folder, 'certificate'),
    'certificate-validity-duration-years': '10',
    'certificate-common-name': 'Mirvela',
  };
  runTool('expo-updates', [
    'codesigning:generate',
    ...Object.entries(options).flatMap(([name, value]) => [`--${name}`, value]),
  ]);
  const certificatePath = join(folder, 'certificate/certificate.pem');
  return {
    certificatePath,
    certificate: readFileSync(certificatePath, 'utf8'),
    privateKeyPem: readFileSync(join(folder, 'key/private-key.pem'), 'utf8'),
  };
}

/**
 * Creates the Android manifest of an app that is built with these environment variables. Returns a function that reads
 * the settings of `expo-updates` from the manifest.
 */
function createManifestReader(environmentVariables: Record<string, string>) {
  const config = JSON.parse(
    runTool('expo', ['config', '--type', 'introspect', '--json'], environmentVariables),
  );
  // The manifest is XML converted to objects: child elements are in arrays and attributes are
  // under `$`. A setting that is missing gives an empty string, so a comparison with the expected
  // value fails instead of the reader.
  const [application] = config._internal.modResults.android.manifest.manifest.application;
  const entries: { $: Record<string, string> }[] = application['meta-data'];
  return (name: string) =>
    entries.find(({ $ }) => $['android:name'] === `expo.modules.updates.${name}`)?.$['android:value'] ?? '';
}

/** Writes the same kinds of files as "expo export". Running the real command would take much longer. */
function writeFakeExport(folder: string) {
  mkdirSync(folder);
  writeFileSync(join(folder, 'index.hbc'), SCRIPT_CONTENT);
  writeFileSync(join(folder, 'font'), FONT_CONTENT);
  writeFileSync(join(folder, 'licences.txt'), LICENCES_CONTENT);
  // The licences file is left out of the metadata on purpose for the checks below: the update
  // still has to contain it, so `writeUpdates` must add it on its own.
  const android = { bundle: 'index.hbc', assets: [{ path: 'font', ext: 'ttf' }] };
  writeFileSync(join(folder, 'metadata.json'), JSON.stringify({ fileMetadata: { android } }));
  return folder;
}

test('phones get a complete and signed update that fits their native code', async () => {
  const testInfo = test.info();
  const outputFolder = testInfo.outputPath('host');
  const signingKey = createSigningKey(testInfo.outputPath('own'));
  // The gateway starts before there is an update, because the update needs the gateway's address.
  // It therefore has to find the files when a phone asks for them.
  const gateway = await Gateway.start(undefined, { UPDATES: outputFolder });
  try {
    const updatesUrl = `${gateway.origin}/updates`;
    // The request and the signature check below use these values and not the variables of the
    // test, so a wrong entry in the manifest makes the test fail.
    const getUpdateSetting = createManifestReader({
      UPDATES_URL: updatesUrl,
      UPDATES_CERTIFICATE: signingKey.certificatePath,
    });
    const exportFolder = writeFakeExport(testInfo.outputPath('export'));
    const release = {
      exportFolder,
      outputFolder,
      updatesUrl,
      fingerprintsByPlatform: { android: 'a1' },
      ...signingKey,
    };
    writeUpdates(release);

    const requestUpdate = (platform: string, runtimeVersion: string) =>
      fetch(getUpdateSetting('EXPO_UPDATE_URL'), {
        headers: {
          'expo-platform': platform,
          'expo-runtime-version': runtimeVersion,
          'expo-protocol-version': '1',
        },
      });
    const response = await requestUpdate('android', 'a1');
    expect(response.headers.get('expo-protocol-version')).toBe('1');
    const boundary = response.headers.get('content-type')?.match(/^multipart\/mixed; boundary=(.+)$/)?.[1];
    // The text before the first boundary is empty or ignored, so the manifest is the second item.
    const [, manifestPart = ''] = (await response.text()).split(`--${boundary}`);
    // The line break before the next boundary belongs to the boundary and not to the body. It has
    // to be removed, because the signature covers the exact bytes of the manifest and one extra
    // character would make it invalid.
    const [partHeaders = '', body = ''] = manifestPart.replace(/\r\n$/, '').split('\r\n\r\n');
    const signature = Buffer.from(partHeaders.match(/expo-signature: sig="(.+?)"/)?.[1] ?? '', 'base64');
    const { publicKey } = new X509Certificate(getUpdateSetting('CODE_SIGNING_CERTIFICATE'));
    expect(verify('sha256', Buffer.from(body), publicKey, signature)).toBe(true);

    const manifest = JSON.parse(body);
    expect(manifest.runtimeVersion).toBe('a1');
    const contents = [];
    for (const file of [manifest.launchAsset, ...manifest.assets]) {
      const content = await fetch(file.url).then((assetResponse) => assetResponse.text());
      // The manifest is signed but the files are not. Their hashes in the manifest are what ties
      // them to the signature, so each one has to match the downloaded content.
      expect(createHash('sha256').update(content).digest('base64url')).toBe(file.hash);
      contents.push(content);
    }
    expect(contents).toEqual([SCRIPT_CONTENT, FONT_CONTENT, LICENCES_CONTENT]);

    // No update exists for these versions. The last one contains a path, which the gateway must not open.
    for (const [platform, runtimeVersion] of [
      ['android', 'a2'],
      ['ios', 'a1'],
      ['android', '../../export/metadata.json'],
    ] as const)
      expect((await requestUpdate(platform, runtimeVersion)).status).toBe(204);

    // Replaces just the private key and keeps the first certificate. Phones would reject an update
    // signed like this, so writing it has to fail.
    const { privateKeyPem } = createSigningKey(testInfo.outputPath('unknown-key'));
    expect(() => writeUpdates({ ...release, privateKeyPem })).toThrow("doesn't belong to the certificate");
  } finally {
    // Runs after a failed check too, so the gateway does not keep running.
    gateway.stop();
  }
});

test('updates are off without settings, and a build fails if the app could not verify its updates', () => {
  // Empty values hide any settings of the shell that runs the tests, which would otherwise change
  // the result.
  const noSettings = { UPDATES_URL: '', UPDATES_CERTIFICATE: '' };
  expect(createManifestReader(noSettings)('ENABLED')).toBe('false');
  const { certificatePath } = createSigningKey(test.info().outputPath('own'));
  const privateKeyPath = test.info().outputPath('own/key/private-key.pem');
  // Either setting alone must be refused, and so must a private key in place of the certificate.
  // The key file exists because `createSigningKey` has just written it next to the certificate.
  for (const [settings, errorMessage] of [
    [{ UPDATES_URL: 'https://updates.example' }, 'Set both UPDATES_URL'],
    [{ UPDATES_CERTIFICATE: certificatePath }, 'Set both UPDATES_URL'],
    [{ UPDATES_URL: 'https://updates.example', UPDATES_CERTIFICATE: privateKeyPath }, 'no private key'],
  ] as const)
    expect(() => createManifestReader({ ...noSettings, ...settings }), errorMessage).toThrow(errorMessage);
});

test('updates fit apps that were built on another machine, but not apps that use other servers', async () => {
  test.slow();
  const { certificatePath } = createSigningKey(test.info().outputPath('own'));
  // Imitates a machine by putting files with equal content into a folder of its own. `mkdirSync`
  // fails for an existing folder, so each call needs a different name.
  const getFingerprint = async (folderName: string, settings = {}) => {
    const folder = test.info().outputPath(folderName);
    mkdirSync(folder);
    const files = {
      UPDATES_CERTIFICATE: join(folder, 'certificate.pem'),
      GOOGLE_SERVICES_ANDROID: join(folder, 'google-services.json'),
      GOOGLE_SERVICES_IOS: join(folder, 'GoogleService-Info.plist'),
    };
    copyFileSync(certificatePath, files.UPDATES_CERTIFICATE);
    writeFileSync(files.GOOGLE_SERVICES_ANDROID, '{}');
    writeFileSync(files.GOOGLE_SERVICES_IOS, '');
    // Runs without blocking, unlike `runTool`, so the three fingerprints can be calculated at the
    // same time. The output limit is raised to 2 ** 26 bytes, or 64 MiB, because Node.js stops a
    // process that prints more than its limit.
    const { stdout } = await promisify(execFile)(
      join(MOBILE_FOLDER, '../node_modules/.bin/expo-updates'),
      ['fingerprint:generate', '--platform', 'android'],
      {
        cwd: MOBILE_FOLDER,
        env: { ...process.env, UPDATES_URL: 'https://updates.example', ...files, ...settings },
        maxBuffer: 2 ** 26,
      },
    );
    return JSON.parse(stdout).hash;
  };
  // The settings contain paths of files, which differ between machines. They must not change the fingerprint.
  const [fingerprint, otherFolderFingerprint, otherServersFingerprint] = await Promise.all([
    getFingerprint('one'),
    getFingerprint('two'),
    getFingerprint('three', { EXPO_PUBLIC_GATEWAY_PRODUCTION: 'https://other.example' }),
  ]);
  expect(otherFolderFingerprint).toBe(fingerprint);
  // Complements the check above, which a fingerprint that ignores its input would also pass.
  expect(otherServersFingerprint).not.toBe(fingerprint);
});
