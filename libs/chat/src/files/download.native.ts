import { fetchCachedFile, deleteExpiredFiles } from '@mirvela/core/src/device/fileCache';
import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { MattermostFetchApi } from '../client';
import type { Download } from './downloads';

const PREFIX = 'mirvela-chat-';
export const CHAT_FILE_CACHE_TTL_MS = 7 * 24 * 3_600_000;

export async function download({ id, path, info, signal, onProgress }: Download): Promise<ReceivedFile> {
  await deleteExpiredFiles(PREFIX, CHAT_FILE_CACHE_TTL_MS);
  // An iPhone plays a voice only if its name says what it is.
  const ending = /\.[a-z\d]{1,9}$/i.exec(info.name)?.[0] ?? '';
  return fetchCachedFile({
    name: `${PREFIX}${id}${ending}`,
    url: MattermostFetchApi.baseURL + path,
    headers: { ...MattermostFetchApi.getAuthorizationHeader() },
    mimeType: info.mimeType ?? '',
    size: info.size,
    signal,
    onProgress,
  });
}
