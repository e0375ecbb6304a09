import { blobToDataURL } from '@mirvela/core/src/device/dataUri';
import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { MattermostFetchApi } from '../client';
import type { DownloadRequest } from './useChatFile';

export async function download({
  path,
  fileInfo,
  signal,
  onProgress,
}: DownloadRequest): Promise<ReceivedFile> {
  const { data } = await MattermostFetchApi.instance.get<Blob>(path, {
    responseType: 'blob',
    signal,
    timeout: 0,
    onDownloadProgress: ({ loaded }) => onProgress(loaded),
  });
  return {
    uri: await blobToDataURL(data),
    mimeType: data.type || fileInfo.mimeType || '',
    size: fileInfo.size,
  };
}
