import { useSyncExternalStore } from 'react';
import { useFileTransfer } from './useFileTransfer';

/**
 * Like `useFileTransfer`, but also returns the progress in percent. Other programs use it. The app's message bubbles
 * don't, because they would re-render whenever the progress changes.
 */
export function useFileUploadDownload(...args: Parameters<typeof useFileTransfer>) {
  const fileTransfer = useFileTransfer(...args);
  const { subscribe, getProgress } = fileTransfer.transfer;
  return { ...fileTransfer, progress: useSyncExternalStore(subscribe, getProgress, getProgress) };
}
