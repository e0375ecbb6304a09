import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { runWhileSignedIn } from '@mirvela/data/src/store/runWhileSignedIn';
import { MattermostFetchApi, renewTokenIfRejected } from '../client';
import type { PendingUpload } from '../types';
import { URLS } from '../urls';
import { createUploadForm } from './createUploadForm';
import { chatUploadLimiter } from './limits';

type FileToUpload = Pick<PendingUpload, 'data' | 'name'> & { channelId: string };
/** The names are those of the server, because the response doesn't pass through the HTTP client. */
type UploadResponse = { file_infos: [{ id: string }] };
type OnProgress = (sentBytes: number, totalBytes: number) => void;

const UNAUTHORIZED = 401;

/**
 * Uses `XMLHttpRequest`, because the HTTP client of the chat would convert the form to JSON and stop long uploads with
 * a timeout.
 */
function sendUploadRequest(
  { data, name, channelId }: FileToUpload,
  signal: AbortSignal,
  onProgress: OnProgress,
) {
  return new Promise<{ status: number; responseText: string }>((resolve, reject) => {
    const rejectAsAborted = () => reject(new Error('File upload aborted'));
    if (signal.aborted) return rejectAsAborted();
    const request = new XMLHttpRequest();
    const query = `filename=${encodeURIComponent(name)}&channel_id=${encodeURIComponent(channelId)}`;
    request.open('POST', `${MattermostFetchApi.baseURL}${URLS.CHAT_UPLOAD}?${query}`);
    request.setRequestHeader('X-Requested-With', 'XMLHttpRequest');
    const { Authorization } = MattermostFetchApi.getAuthorizationHeader();
    if (Authorization) request.setRequestHeader('authorization', Authorization);

    const abortRequest = () => request.abort();
    signal.addEventListener('abort', abortRequest);
    request.upload.onprogress = ({ loaded, total }) => onProgress(loaded, total);
    request.onload = () => resolve({ status: request.status, responseText: request.responseText });
    request.onerror = () => reject(new Error('File upload failed'));
    request.onabort = rejectAsAborted;
    request.onloadend = () => signal.removeEventListener('abort', abortRequest);
    request.send(createUploadForm(data, name));
  });
}

/** Sends a file to the chat server. If the token has expired, renews it and tries again. */
async function sendFile(
  file: FileToUpload,
  signal: AbortSignal,
  onProgress: OnProgress,
): Promise<UploadResponse> {
  let { status, responseText } = await sendUploadRequest(file, signal, onProgress);
  if (status === UNAUTHORIZED) {
    await renewTokenIfRejected();
    ({ status, responseText } = await sendUploadRequest(file, signal, onProgress));
  }
  const response: UploadResponse | undefined = status < 400 ? JSON.parse(responseText) : undefined;
  if (!response?.file_infos?.[0]) throw new Error('File upload failed');
  return response;
}

type UploadOptions = {
  signal: AbortSignal;
  /** Must cancel the upload. Otherwise, the next user would send the file. */
  onSignOut: () => void;
  onProgress: OnProgress;
};

/** Uploads a file to the chat server as soon as no other upload is running. */
export const uploadFile = (file: FileToUpload, { signal, onSignOut, onProgress }: UploadOptions) =>
  runWhileSignedIn(onSignOut, () => chatUploadLimiter.run(() => sendFile(file, signal, onProgress), signal));

/**
 * Uploads files to a channel without creating their posts. Other programs use it. The app calls `uploadOnce`, which
 * continues after the screen has closed.
 */
export const useUploadFileMutation = (
  fileName: string,
  channelId: string,
  onProgress?: (progress: { written: number; total: number }) => void,
  abortController = new AbortController(),
  onError?: (error: unknown) => void,
  onSuccess?: (response: UploadResponse) => void,
) =>
  useFetchApiMutation({
    silent: true,
    mutationFn: (data: PendingUpload['data']) =>
      uploadFile(
        { data, name: fileName, channelId },
        {
          signal: abortController.signal,
          onSignOut: () => abortController.abort(),
          onProgress: (written, total) => onProgress?.({ written, total }),
        },
      ),
    onError,
    onSuccess,
  });
