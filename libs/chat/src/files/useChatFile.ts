import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { MattermostFetchApi } from '../client';
import type { FileInfo } from '../types';
import { URLS } from '../urls';
import { download } from './download';
import { chatDownloadLimiter } from './limits';
import { getTransfer } from './Transfer';

export type DownloadRequest = {
  id: string;
  path: string;
  fileInfo: FileInfo;
  signal: AbortSignal;
  onProgress: (loadedBytes: number) => void;
};

function fetchFile(id: string): Promise<ReceivedFile> {
  const transfer = getTransfer(id);
  const signal = transfer.start();
  return chatDownloadLimiter.run(async () => {
    const path = `${URLS.CHAT_UPLOAD}/${encodeURIComponent(id)}`;
    const options = { signal, timeout: 0 };
    const { data: fileInfo } = await MattermostFetchApi.instance.get<FileInfo>(`${path}/info`, options);
    const onProgress = (loadedBytes: number) => transfer.updateProgress(loadedBytes, fileInfo.size);
    return download({ id, path, fileInfo, signal, onProgress });
  }, signal);
}

type Handlers = { onSuccess?: () => void; onError?: (error: unknown) => void };

/**
 * Returns a file of the chat. The download only starts when `refetch` is called. Components with the same `id` share
 * one download.
 */
export const useChatFile = (id = '', { onSuccess, onError }: Handlers = {}) =>
  useFetchApiQuery<ReceivedFile>({
    queryKey: [URLS.CHAT_UPLOAD, id],
    queryFn: async () => ({ data: await fetchFile(id), status: 200, statusText: '', headers: {} }),
    enabled: false,
    silent: true,
    cacheTime: 300_000,
    onSuccess: onSuccess && (() => onSuccess()),
    onError,
  });
