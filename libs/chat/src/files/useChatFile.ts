/*
 * Fetches one chat file by id and exposes it as a query. The query function looks up the transfer
 * registered under that id, starts it and hands its signal to both requests and to the limiter.
 * Inside the limiter, the file's info is read first and its content second, so one slot covers
 * both steps. Progress goes to the transfer as well as to the caller's callback.
 */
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

type Progress = { loaded: number; total: number };
type FetchOptions = { onProgress?: (progress: Progress) => void; abortSignal?: AbortSignal };

async function fetchFile(id: string, { onProgress, abortSignal }: FetchOptions): Promise<ReceivedFile> {
  const transfer = getTransfer(id);
  const signal = transfer.start();
  const cancel = () => transfer.cancel();
  // A signal that has already been aborted fires no further event, so the listener below would
  // miss it.
  if (abortSignal?.aborted) cancel();
  abortSignal?.addEventListener('abort', cancel);
  const task = async () => {
    // Encoding keeps the id within one path segment: "a/b" becomes "a%2Fb".
    const path = `${URLS.CHAT_UPLOAD}/${encodeURIComponent(id)}`;
    const options = { signal, timeout: 0 };
    const { data: fileInfo } = await MattermostFetchApi.instance.get<FileInfo>(`${path}/info`, options);
    // Needs the size from the info request, so no progress is reported before that request has
    // finished.
    const reportProgress = (loaded: number) => {
      transfer.updateProgress(loaded, fileInfo.size);
      onProgress?.({ loaded, total: fileInfo.size });
    };
    return download({ id, path, fileInfo, signal, onProgress: reportProgress });
  };
  try {
    return await chatDownloadLimiter.run(task, signal);
  } finally {
    // The caller's signal can outlive this download. A listener left on it would still cancel the
    // transfer on a later abort.
    abortSignal?.removeEventListener('abort', cancel);
  }
}

/**
 * Downloads a file of the chat. If `enabled` is false, the download only starts when `refetch` is called. Components
 * with the same `fileId` share one download.
 */
export const useChatFile = (
  enabled = true,
  fileId = '',
  onProgress?: (progress: Progress) => void,
  abortController?: AbortController,
  onError?: (error: unknown) => void,
  onSuccess?: (file: ReceivedFile) => void,
) =>
  useFetchApiQuery<ReceivedFile>({
    queryKey: [URLS.CHAT_UPLOAD, fileId],
    queryFn: async () => ({
      data: await fetchFile(fileId, { onProgress, abortSignal: abortController?.signal }),
      status: 200,
      statusText: '',
      headers: {},
    }),
    enabled: enabled && fileId !== '',
    silent: true,
    cacheTime: 300_000,
    onSuccess: onSuccess && (({ data }) => onSuccess(data)),
    onError,
  });
