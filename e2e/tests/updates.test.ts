import { execFile, execFileSync } from 'node:child_process';
import { createHash, verify, X509Certificate } from 'node:crypto';
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { writeUpdates } from '../../scripts/writeUpdates.ts';
import { expect, test } from '../fixtures.ts';
import { Gateway } from '../gateway.ts';

const SCRIPTS = 'the scripts of a release';
const FONT = 'a font';
const NOTICES = 'the notices of its libraries';
const MOBILE = join(import.meta.dirname, '../../mobile');

const tool = (name: string, args: string[], settings = {}) =>
  execFileSync(join(MOBILE, '../node_modules/.bin', name), args, {
    cwd: MOBILE,
    env: { ...process.env, EXPO_OFFLINE: '1', ...settings },
    stdio: ['ignore', 'pipe', 'pipe'],
  }).toString();

/** A key with its certificate, made as a publisher makes them. */
function makeKey(folder: string) {
  const options = {
    'key-output-directory': join(folder, 'key'),
    'certificate-output-directory': join(folder, 'certificate'),
    'certificate-validity-duration-years': '10',
    'certificate-common-name': 'Mirvela',
  };
  tool('expo-updates', [
    'codesigning:generate',
    ...Object.entries(options).flatMap(([name, value]) => [`--${name}`, value]),
  ]);
  const certificate = join(folder, 'certificate/certificate.pem');
  return {
    path: certificate,
    certificate: readFileSync(certificate, 'utf8'),
    key: readFileSync(join(folder, 'key/private-key.pem'), 'utf8'),
  };
}

/** What an Android app of these settings carries for its updates. */
function buildApp(settings: Record<string, string>) {
  const config = JSON.parse(tool('expo', ['config', '--type', 'introspect', '--json'], settings));
  const [application] = config._internal.modResults.android.manifest.manifest.application;
  const entries: { $: Record<string, string> }[] = application['meta-data'];
  return (name: string) =>
    entries.find(({ $ }) => $['android:name'] === `expo.modules.updates.${name}`)?.$['android:value'] ?? '';
}

/** What "expo export" leaves, in small. */
function exportApp(folder: string) {
  mkdirSync(folder);
  writeFileSync(join(folder, 'index.hbc'), SCRIPTS);
  writeFileSync(join(folder, 'font'), FONT);
  writeFileSync(join(folder, 'licences.txt'), NOTICES);
  const android = { bundle: 'index.hbc', assets: [{ path: 'font', ext: 'ttf' }] };
  writeFileSync(join(folder, 'metadata.json'), JSON.stringify({ fileMetadata: { android } }));
  return folder;
}

test('phones get the scripts for their own native side, signed and whole', async () => {
  const info = test.info();
  const folder = info.outputPath('host');
  const own = makeKey(info.outputPath('own'));
  const gateway = await Gateway.start(undefined, { UPDATES: folder });
  try {
    const address = `${gateway.origin}/updates`;
    const app = buildApp({ UPDATES_URL: address, UPDATES_CERTIFICATE: own.path });
    const exported = exportApp(info.outputPath('export'));
    const release = {
      exportFolder: exported,
      outputFolder: folder,
      updatesUrl: address,
      runtimeVersions: { android: 'a1' },
      ...own,
    };
    writeUpdates(release);

    const ask = (platform: string, runtime: string) =>
      fetch(app('EXPO_UPDATE_URL'), {
        headers: { 'expo-platform': platform, 'expo-runtime-version': runtime, 'expo-protocol-version': '1' },
      });
    const answer = await ask('android', 'a1');
    expect(answer.headers.get('expo-protocol-version')).toBe('1');
    const boundary = answer.headers.get('content-type')?.match(/^multipart\/mixed; boundary=(.+)$/)?.[1];
    const [, part = ''] = (await answer.text()).split(`--${boundary}`);
    const [head = '', body = ''] = part.replace(/\r\n$/, '').split('\r\n\r\n');
    const signature = Buffer.from(head.match(/expo-signature: sig="(.+?)"/)?.[1] ?? '', 'base64');
    const { publicKey } = new X509Certificate(app('CODE_SIGNING_CERTIFICATE'));
    expect(verify('sha256', Buffer.from(body), publicKey, signature)).toBe(true);

    const manifest = JSON.parse(body);
    expect(manifest.runtimeVersion).toBe('a1');
    const contents = [];
    for (const file of [manifest.launchAsset, ...manifest.assets]) {
      const content = await fetch(file.url).then((result) => result.text());
      expect(createHash('sha256').update(content).digest('base64url')).toBe(file.hash);
      contents.push(content);
    }
    expect(contents).toEqual([SCRIPTS, FONT, NOTICES]);

    for (const [platform, runtime] of [
      ['android', 'a2'],
      ['ios', 'a1'],
      ['android', '../../export/metadata.json'],
    ] as const)
      expect((await ask(platform, runtime)).status).toBe(204);

    const { key } = makeKey(info.outputPath('stranger'));
    expect(() => writeUpdates({ ...release, key })).toThrow("doesn't belong to the certificate");
  } finally {
    gateway.stop();
  }
});

test('an app asks for no scripts without an address, and for none that it could not check', () => {
  const none = { UPDATES_URL: '', UPDATES_CERTIFICATE: '' };
  expect(buildApp(none)('ENABLED')).toBe('false');
  const { path } = makeKey(test.info().outputPath('own'));
  const key = test.info().outputPath('own/key/private-key.pem');
  for (const [settings, problem] of [
    [{ UPDATES_URL: 'https://updates.example' }, 'Set both UPDATES_URL'],
    [{ UPDATES_CERTIFICATE: path }, 'Set both UPDATES_URL'],
    [{ UPDATES_URL: 'https://updates.example', UPDATES_CERTIFICATE: key }, 'no private key'],
  ] as const)
    expect(() => buildApp({ ...none, ...settings }), problem).toThrow(problem);
});

test('scripts fit the apps that another machine has built, unless these speak with other servers', async () => {
  test.slow();
  const { path } = makeKey(test.info().outputPath('own'));
  const runtimeOf = async (place: string, settings = {}) => {
    const folder = test.info().outputPath(place);
    mkdirSync(folder);
    const files = {
      UPDATES_CERTIFICATE: join(folder, 'certificate.pem'),
      GOOGLE_SERVICES_ANDROID: join(folder, 'google-services.json'),
      GOOGLE_SERVICES_IOS: join(folder, 'GoogleService-Info.plist'),
    };
    copyFileSync(path, files.UPDATES_CERTIFICATE);
    writeFileSync(files.GOOGLE_SERVICES_ANDROID, '{}');
    writeFileSync(files.GOOGLE_SERVICES_IOS, '');
    const { stdout } = await promisify(execFile)(
      join(MOBILE, '../node_modules/.bin/expo-updates'),
      ['fingerprint:generate', '--platform', 'android'],
      {
        cwd: MOBILE,
        env: { ...process.env, UPDATES_URL: 'https://updates.example', ...files, ...settings },
        maxBuffer: 2 ** 26,
      },
    );
    return JSON.parse(stdout).hash;
  };
  const [runtime, elsewhere, otherServers] = await Promise.all([
    runtimeOf('one'),
    runtimeOf('two'),
    runtimeOf('three', { EXPO_PUBLIC_GATEWAY_PRODUCTION: 'https://other.example' }),
  ]);
  expect(elsewhere).toBe(runtime);
  expect(otherServers).not.toBe(runtime);
});
