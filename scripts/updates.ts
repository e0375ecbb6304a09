import { createHash, createPrivateKey, randomUUID, sign, X509Certificate } from 'node:crypto';
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

// Lays out what phones ask for over the air, by Expo's update protocol. A host needs no program of its own for it:
// the signature stands in the file.

const BOUNDARY = 'mirvela';
const TYPES: Record<string, string> = {
  hbc: 'application/javascript',
  png: 'image/png',
  ttf: 'font/ttf',
  txt: 'text/plain',
};

type Release = {
  /** What "expo export" has written, with the notices of the libraries. */
  exported: string;
  /** Where the host's files go. */
  folder: string;
  /** Where phones will ask. */
  address: string;
  /** For each platform, the name of the native side that the scripts are for. */
  runtimes: Record<string, string>;
  /** The certificate that is in the apps, and its private key, in PEM. */
  certificate: string;
  key: string;
  /** The app's public configuration. Some libraries look into it. */
  config?: object;
};

type Exported = { bundle: string; assets: { path: string; ext: string }[] };

/** Writes the scripts of an export into a folder, and for each platform a signed list of them. */
export function writeUpdates({ exported, folder, address, runtimes, certificate, key, config }: Release) {
  const privateKey = createPrivateKey(key);
  if (!new X509Certificate(certificate).checkPrivateKey(privateKey))
    throw new Error('The key is not that of the certificate: every phone would refuse these scripts.');
  mkdirSync(join(folder, 'assets'), { recursive: true });

  const lay = (path: string, extension: string) => {
    const content = readFileSync(join(exported, path));
    // The name under which the app knows a picture that it has brought along, and so won't fetch.
    const name = createHash('md5').update(content).digest('hex');
    copyFileSync(join(exported, path), join(folder, 'assets', `${name}.${extension}`));
    return {
      key: name,
      hash: createHash('sha256').update(content).digest('base64url'),
      contentType: TYPES[extension] ?? 'application/octet-stream',
      fileExtension: `.${extension}`,
      url: `${address}/assets/${name}.${extension}`,
    };
  };

  const { fileMetadata }: { fileMetadata: Record<string, Exported> } = JSON.parse(
    readFileSync(join(exported, 'metadata.json'), 'utf8'),
  );
  for (const [platform, runtimeVersion] of Object.entries(runtimes)) {
    const { bundle, assets } = fileMetadata[platform] as Exported;
    const manifest = JSON.stringify({
      id: randomUUID(),
      createdAt: new Date().toISOString(),
      runtimeVersion,
      launchAsset: lay(bundle, 'hbc'),
      // New scripts may have new libraries, so their notices come with them.
      assets: [...assets, { path: 'licences.txt', ext: 'txt' }].map(({ path, ext }) => lay(path, ext)),
      metadata: {},
      extra: { expoClient: config },
    });
    const signature = sign('sha256', Buffer.from(manifest), privateKey).toString('base64');
    const lines = [
      `--${BOUNDARY}`,
      'content-disposition: form-data; name="manifest"',
      'content-type: application/json; charset=utf-8',
      `expo-signature: sig="${signature}", keyid="main", alg="rsa-v1_5-sha256"`,
      '',
      manifest,
      `--${BOUNDARY}--`,
      '',
    ];
    writeFileSync(join(folder, `${platform}-${runtimeVersion}`), lines.join('\r\n'));
  }
}
