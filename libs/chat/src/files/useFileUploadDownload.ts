import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import type { PendingUpload } from '../types';
import { getTransfer } from './Transfer';
import { uploadOnce } from './uploadOnce';
import { useChatFile } from './useChatFile';

export type TransferProps = {
  /** "upload" for what she has just chosen, "download" for what the chat lists. */
  mode: 'upload' | 'download';
  name: string;
  /** For a download: the id of the listed file. */
  fileId?: string;
  /** For an upload: where it goes, what tells its post from others, the file itself and the post it answers. */
  channelId?: string;
  identifier?: string;
  uploadData?: PendingUpload['data'];
  rootId?: string;
  /** Not told of what she has stopped herself. */
  onError?: (error: unknown) => void;
  /** She has stopped the upload: nothing of it remains. */
  onCancel?: () => void;
  onSuccess?: () => void;
};

type OnFileReady = (file: ReceivedFile, name: string) => void;

/** What a bubble needs of its file on the way to or from the chat server. One bubble stands for one file all its life. */
export function useFileUploadDownload(
  props: TransferProps,
  onDownloaded: OnFileReady,
  onPressDownloaded: OnFileReady,
) {
  const { mode, name, fileId, channelId = '', identifier = '', uploadData, rootId } = props;
  const { onError, onCancel, onSuccess } = props;
  const isUpload = mode === 'upload';
  const cache = useQueryClient();
  const transfer = getTransfer(isUpload ? identifier : (fileId ?? ''));
  const transferStatus = useSyncExternalStore(transfer.subscribe, transfer.getStatus, transfer.getStatus);
  const [canceled, setCanceled] = useState(false);
  const isDownloadRequested = useRef(false);
  const file = useChatFile(isUpload ? undefined : fileId, {
    onSuccess,
    onError(error) {
      isDownloadRequested.current = false;
      if (!transfer.isCanceled()) onError?.(error);
    },
  });

  const startUpload = useEffectEvent(() => {
    const pending = { data: uploadData, name, identifier, rootId, channelId };
    uploadOnce(cache, pending, { onSuccess, onError, onCancel });
  });
  useEffect(() => {
    if (isUpload) startUpload();
  }, [isUpload]);

  useEffect(() => {
    if (!isDownloadRequested.current || file.isFetching || !file.data) return;
    isDownloadRequested.current = false;
    onDownloaded(file.data, name);
  });

  async function refetch() {
    if (isUpload) throw new Error("can't refetch file in upload mode");
    isDownloadRequested.current = true;
    setCanceled(false);
    await file.refetch();
  }

  return {
    data: file.data,
    isLoading: isUpload ? transferStatus === 'idle' || transferStatus === 'loading' : file.isFetching,
    isError: isUpload ? transferStatus === 'error' : file.isError,
    isSuccess: isUpload ? transferStatus === 'success' : file.isSuccess,
    /** Only the ring subscribes to it: the bubble doesn't re-render for progress. */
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
      if (file.data) onPressDownloaded(file.data, name);
      else refetch();
    },
  };
}
