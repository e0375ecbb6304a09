import { keysToCamelCase } from '@mirvela/data/src/client/keyCase';
import { MattermostFetchApi, renewTokenIfRejected } from '../client';
import type { FileInfo, PendingUpload } from '../types';
import { URLS } from '../urls';
import { createUploadForm } from './createUploadForm';

type FileToUpload = Pick<PendingUpload, 'data' | 'name'> & { channelId: string };
type UploadResponse = { fileInfos?: FileInfo[] };
type OnProgress = (sentBytes: number, totalBytes: number) => void;

const UNAUTHORIZED = 401;

/**
 * Uses `XMLHttpRequest`, because the HTTP client of the chat would convert the form to JSON and stop long uploads with
 * a timeout.
 */
function sendUploadRequest(
  { data: uriOrBlob, name, channelId }: FileToUpload,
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
    request.send(createUploadForm(uriOrBlob, name));
  });
}

/** Uploads a file to the chat server and returns its id. If the token has expired, renews it and tries again. */
export async function uploadFile(
  file: FileToUpload,
  signal: AbortSignal,
  onProgress: OnProgress,
): Promise<string> {
  let { status, responseText } = await sendUploadRequest(file, signal, onProgress);
  if (status === UNAUTHORIZED) {
    await renewTokenIfRejected();
    ({ status, responseText } = await sendUploadRequest(file, signal, onProgress));
  }
  const { fileInfos } = status < 400 ? (keysToCamelCase(JSON.parse(responseText)) as UploadResponse) : {};
  if (!fileInfos?.[0]) throw new Error('File upload failed');
  return fileInfos[0].id;
}
