import { deleteExpiredFiles, fetchCachedFile } from '@mirvela/core/src/device/fileCache';
import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { MattermostFetchApi } from '../client';
import type { DownloadRequest } from './useChatFile';

const CACHE_FILE_PREFIX = 'mirvela-chat-';
export const CHAT_FILE_CACHE_TTL_MS = 7 * 24 * 3_600_000;

export async function download({
  id,
  path,
  fileInfo,
  signal,
  onProgress,
}: DownloadRequest): Promise<ReceivedFile> {
  await deleteExpiredFiles(CACHE_FILE_PREFIX, CHAT_FILE_CACHE_TTL_MS);
  // Keep the extension, because iPhones only play audio files whose name ends with their format.
  const extension = /\.[a-z\d]{1,9}$/i.exec(fileInfo.name)?.[0] ?? '';
  return fetchCachedFile({
    name: `${CACHE_FILE_PREFIX}${id}${extension}`,
    url: MattermostFetchApi.baseURL + path,
    headers: { ...MattermostFetchApi.getAuthorizationHeader() },
    mimeType: fileInfo.mimeType ?? '',
    size: fileInfo.size,
    signal,
    onProgress,
  });
}
