import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { MattermostFetchApi } from '../client';
import { uploadFile } from './uploadFile';

const accessToken = `a.${btoa('{"exp":4000000000}')}.a`;

/** Called when the server has received a file. */
let onUpload = () => {};
const server = createServer((request, response) => {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Headers', 'authorization, x-requested-with');
  if (request.method === 'POST') onUpload();
  request.resume().on('end', () => response.end('{"file_infos":[{"id":"f"}]}'));
});
beforeAll(() => new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve)));
afterAll(() => server.close());

test('a program with its own session can upload files, until the user signs out', async () => {
  let access: string | undefined = accessToken;
  await FetchApi.initialize({ env: 'production', getAccess: () => access });
  await MattermostFetchApi.initialize({ env: 'production', getAccess: () => 'chat token' });
  MattermostFetchApi.baseURL = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  const upload = () => {
    const abortController = new AbortController();
    return uploadFile(
      { data: new Blob(['a']), name: 'a.txt', channelId: 'c' },
      { signal: abortController.signal, onSignOut: () => abortController.abort(), onProgress() {} },
    );
  };
  expect(await upload()).toEqual({ file_infos: [{ id: 'f' }] });
  onUpload = () => {
    access = undefined;
  };
  await expect(upload()).rejects.toThrow();
});
