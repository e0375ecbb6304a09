import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { defineDomain, GatewayResponse, unconvertedResponse } from '../domain.ts';

/** The folder that "npm run bundle" writes. Tests can set another one. */
const UPDATES_FOLDER = process.env.UPDATES ?? '../mobile/dist-updates';
/** Names come from the request. Without this check, a name such as ".." could open files outside the folder. */
const SAFE_FILE_NAME_PATTERN = /^\w[\w.-]*$/;

const readUpdateFile = async (...names: string[]) =>
  names.every((name) => SAFE_FILE_NAME_PATTERN.test(name))
    ? readFile(join(UPDATES_FOLDER, ...names)).catch(() => undefined)
    : undefined;

/** Simulates the server from which phones download new versions of the app's JavaScript. */
export const updates = defineDomain({
  name: 'updates',
  createState: () => undefined,
  routes: {
    'GET /updates': {
      isPublic: true,
      handle: async ({ headers }) => {
        const manifest = await readUpdateFile(
          `${headers['expo-platform']}-${headers['expo-runtime-version']}`,
        );
        const protocol = { 'expo-protocol-version': '1', 'cache-control': 'private, max-age=0' };
        if (!manifest) return new GatewayResponse(204, undefined, { headers: protocol });
        return unconvertedResponse(manifest, {
          ...protocol,
          'content-type': 'multipart/mixed; boundary=mirvela',
        });
      },
    },
    'GET /updates/assets/:name': {
      isPublic: true,
      handle: async ({ params: { name = '' } }) => {
        const file = await readUpdateFile('assets', name);
        const headers = { 'content-type': 'application/octet-stream' };
        return file ? unconvertedResponse(file, headers) : new GatewayResponse(404, 'Not found', { headers });
      },
    },
  },
});
