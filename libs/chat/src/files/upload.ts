import { keysToCamel } from '@mirvela/data/src/client/keyCase';
import { checkToken, MattermostFetchApi } from '../client';
import type { FileInfo, PendingUpload } from '../types';
import { URLS } from '../urls';
import { createUploadForm } from './createUploadForm';

type Sent = Pick<PendingUpload, 'data' | 'name'> & { channelId: string };
type Answer = { fileInfos?: FileInfo[] };
type Progress = (written: number, total: number) => void;

const UNAUTHORIZED = 401;

/** The client of the chat turns bodies into JSON, and sets a timeout. */
function send({ data, name, channelId }: Sent, signal: AbortSignal, onProgress: Progress) {
  return new Promise<{ status: number; text: string }>((resolve, reject) => {
    const abort = () => reject(new Error('File upload aborted'));
    if (signal.aborted) return abort();
    const request = new XMLHttpRequest();
    const query = `filename=${encodeURIComponent(name)}&channel_id=${encodeURIComponent(channelId)}`;
    request.open('POST', `${MattermostFetchApi.baseURL}${URLS.CHAT_UPLOAD}?${query}`);
    request.setRequestHeader('X-Requested-With', 'XMLHttpRequest');
    const { Authorization } = MattermostFetchApi.getAuthorizationHeader();
    if (Authorization) request.setRequestHeader('authorization', Authorization);

    const stop = () => request.abort();
    signal.addEventListener('abort', stop);
    request.upload.onprogress = ({ loaded, total }) => onProgress(loaded, total);
    request.onload = () => resolve({ status: request.status, text: request.responseText });
    request.onerror = () => reject(new Error('File upload failed'));
    request.onabort = abort;
    request.onloadend = () => signal.removeEventListener('abort', stop);
    request.send(createUploadForm(data, name));
  });
}

/** Sends a file to the chat server and returns its id there. */
export async function uploadFile(file: Sent, signal: AbortSignal, onProgress: Progress): Promise<string> {
  let { status, text } = await send(file, signal, onProgress);
  if (status === UNAUTHORIZED) {
    await checkToken();
    ({ status, text } = await send(file, signal, onProgress));
  }
  const { fileInfos } = status < 400 ? (keysToCamel(JSON.parse(text)) as Answer) : {};
  if (!fileInfos?.[0]) throw new Error('File upload failed');
  return fileInfos[0].id;
}
