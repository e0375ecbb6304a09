import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { defineDomain, GatewayResponse, rawResponse } from '../domain.ts';

/** What "npm run bundle" has written last, or the folder that a test names. */
const FOLDER = process.env.UPDATES ?? '../mobile/dist-updates';
/** Names come from outside and must not lead elsewhere. */
const NAME = /^\w[\w.-]*$/;

const read = async (...names: string[]) =>
  names.every((name) => NAME.test(name))
    ? readFile(join(FOLDER, ...names)).catch(() => undefined)
    : undefined;

/** The host of the scripts that phones take over the air. */
export const updates = defineDomain({
  name: 'updates',
  seed: () => undefined,
  routes: {
    'GET /updates': {
      isPublic: true,
      handle: async ({ headers }) => {
        const list = await read(`${headers['expo-platform']}-${headers['expo-runtime-version']}`);
        const protocol = { 'expo-protocol-version': '1', 'cache-control': 'private, max-age=0' };
        if (!list) return new GatewayResponse(204, undefined, { headers: protocol });
        return rawResponse(list, { ...protocol, 'content-type': 'multipart/mixed; boundary=mirvela' });
      },
    },
    'GET /updates/assets/:name': {
      isPublic: true,
      handle: async ({ params: { name = '' } }) => {
        const file = await read('assets', name);
        const headers = { 'content-type': 'application/octet-stream' };
        return file ? rawResponse(file, headers) : new GatewayResponse(404, 'Not found', { headers });
      },
    },
  },
});
