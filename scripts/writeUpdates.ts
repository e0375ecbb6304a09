import { createHash, createPrivateKey, randomUUID, sign, X509Certificate } from 'node:crypto';
import { copyFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

// Creates the files of an over-the-air update in the format of Expo's update protocol. Each response, including its
// signature, is a finished file, so the host only needs to serve static files.

const MULTIPART_BOUNDARY = 'mirvela';
const CONTENT_TYPES: Record<string, string> = {
  hbc: 'application/javascript',
  png: 'image/png',
  ttf: 'font/ttf',
  txt: 'text/plain',
};

type WriteUpdatesOptions = {
  /** The output folder of "expo export". It must also contain `licences.txt`. */
  exportFolder: string;
  outputFolder: string;
  /** The URL under which the host serves the output folder. */
  updatesUrl: string;
  /** The fingerprint of the native code for each platform. Only apps with the same fingerprint install the update. */
  fingerprintsByPlatform: Record<string, string>;
  /** The certificate that the apps contain, in PEM format. */
  certificate: string;
  /** The private key of the certificate, in PEM format. */
  privateKeyPem: string;
  /** The public app config. Some libraries read it at runtime. */
  publicAppConfig?: object;
};

type ExportMetadata = { bundle: string; assets: { path: string; ext: string }[] };

/** Copies the exported files to the output folder, and writes a signed manifest for each platform. */
export function writeUpdates({
  exportFolder,
  outputFolder,
  updatesUrl,
  fingerprintsByPlatform,
  certificate,
  privateKeyPem,
  publicAppConfig,
}: WriteUpdatesOptions) {
  const privateKey = createPrivateKey(privateKeyPem);
  if (!new X509Certificate(certificate).checkPrivateKey(privateKey))
    throw new Error(
      "The private key doesn't belong to the certificate, so all phones would reject this update.",
    );
  mkdirSync(join(outputFolder, 'assets'), { recursive: true });

  const copyAsset = (path: string, extension: string) => {
    const content = readFileSync(join(exportFolder, path));
    // Expo identifies assets by their MD5 hash. Phones don't download assets that the installed app already contains.
    const assetKey = createHash('md5').update(content).digest('hex');
    copyFileSync(join(exportFolder, path), join(outputFolder, 'assets', `${assetKey}.${extension}`));
    return {
      key: assetKey,
      hash: createHash('sha256').update(content).digest('base64url'),
      contentType: CONTENT_TYPES[extension] ?? 'application/octet-stream',
      fileExtension: `.${extension}`,
      url: `${updatesUrl}/assets/${assetKey}.${extension}`,
    };
  };

  const { fileMetadata }: { fileMetadata: Record<string, ExportMetadata> } = JSON.parse(
    readFileSync(join(exportFolder, 'metadata.json'), 'utf8'),
  );
  for (const [platform, runtimeVersion] of Object.entries(fingerprintsByPlatform)) {
    const { bundle, assets } = fileMetadata[platform] as ExportMetadata;
    const manifest = JSON.stringify({
      id: randomUUID(),
      createdAt: new Date().toISOString(),
      runtimeVersion,
      launchAsset: copyAsset(bundle, 'hbc'),
      // An update can contain libraries that the installed app doesn't have, so it needs its own licence notices.
      assets: [...assets, { path: 'licences.txt', ext: 'txt' }].map(({ path, ext }) => copyAsset(path, ext)),
      metadata: {},
      extra: { expoClient: publicAppConfig },
    });
    const signature = sign('sha256', Buffer.from(manifest), privateKey).toString('base64');
    const responseLines = [
      `--${MULTIPART_BOUNDARY}`,
      'content-disposition: form-data; name="manifest"',
      'content-type: application/json; charset=utf-8',
      `expo-signature: sig="${signature}", keyid="main", alg="rsa-v1_5-sha256"`,
      '',
      manifest,
      `--${MULTIPART_BOUNDARY}--`,
      '',
    ];
    writeFileSync(join(outputFolder, `${platform}-${runtimeVersion}`), responseLines.join('\r\n'));
  }
}
