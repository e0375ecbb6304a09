import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import type { PendingUpload } from '../types';
import { getTransfer } from './Transfer';
import { uploadOnce } from './uploadOnce';
import { useChatFile } from './useChatFile';

export type TransferProps = {
  /** "upload" for a file that the user has just chosen, "download" for a file that is already in the chat. */
  mode: 'upload' | 'download';
  name: string;
  /** Only for downloads: the id of the file on the chat server. */
  fileId?: string;
  /** Only for uploads: the channel to which the file is sent. */
  channelId?: string;
  /** Only for uploads: the id of the upload. */
  identifier?: string;
  /** Only for uploads: the file itself. */
  uploadData?: PendingUpload['data'];
  /** Only for uploads: the id of the post to which the file replies. */
  rootId?: string;
  /** Not called when the user cancels the transfer. */
  onError?: (error: unknown) => void;
  /** Called when the user cancels the upload. The file and its post are discarded. */
  onCancel?: () => void;
  onSuccess?: () => void;
};

type FileCallback = (file: ReceivedFile, name: string) => void;

/**
 * Uploads or downloads the file of a message bubble. The file must not change while the component is mounted: use
 * `getFileKey` as its React key.
 */
export function useFileTransfer(
  props: TransferProps,
  onDownloaded: FileCallback,
  onDownloadedFilePress: FileCallback,
) {
  const {
    mode: transferDirection,
    name,
    fileId,
    channelId = '',
    identifier: uploadId = '',
    uploadData,
    rootId,
  } = props;
  const { onError, onCancel, onSuccess } = props;
  const isUpload = transferDirection === 'upload';
  const cache = useQueryClient();
  const transfer = getTransfer(isUpload ? uploadId : (fileId ?? ''));
  const transferStatus = useSyncExternalStore(transfer.subscribe, transfer.getStatus, transfer.getStatus);
  const [canceled, setCanceled] = useState(false);
  const isDownloadRequested = useRef(false);
  const handleDownloadError = (error: unknown) => {
    isDownloadRequested.current = false;
    if (!transfer.isCanceled()) onError?.(error);
  };
  const fileQuery = useChatFile(
    false,
    isUpload ? undefined : fileId,
    undefined,
    undefined,
    handleDownloadError,
    onSuccess,
  );

  const startUpload = useEffectEvent(() => {
    const upload = { data: uploadData, name, identifier: uploadId, rootId, channelId };
    uploadOnce(cache, upload, { onSuccess, onError, onCancel });
  });
  useEffect(() => {
    if (isUpload) startUpload();
  }, [isUpload]);

  useEffect(() => {
    if (!isDownloadRequested.current || fileQuery.isFetching || !fileQuery.data) return;
    isDownloadRequested.current = false;
    onDownloaded(fileQuery.data, name);
  });

  async function refetch() {
    if (isUpload) throw new Error("can't refetch file in upload mode");
    isDownloadRequested.current = true;
    setCanceled(false);
    await fileQuery.refetch();
  }

  return {
    data: fileQuery.data,
    status: isUpload ? transferStatus : fileQuery.status,
    isLoading: isUpload ? transferStatus === 'idle' || transferStatus === 'loading' : fileQuery.isFetching,
    isError: isUpload ? transferStatus === 'error' : fileQuery.isError,
    isSuccess: isUpload ? transferStatus === 'success' : fileQuery.isSuccess,
    /**
     * Pass this to `TransferRing`, which subscribes to the progress. Subscribing here would re-render the whole bubble.
     */
    transfer,
    canceled,
    refetch,
    cancel() {
      isDownloadRequested.current = false;
      setCanceled(true);
      transfer.cancel();
    },
    handlePress() {
      if (isUpload) return;
      if (fileQuery.data) onDownloadedFilePress(fileQuery.data, name);
      else refetch();
    },
  };
}
