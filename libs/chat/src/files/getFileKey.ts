import type { TransferProps } from './useFileTransfer';

/**
 * Returns a React key for the file. Lists reuse message bubbles for other messages. With this key, a reused bubble
 * starts without the state of the previous file.
 */
export const getFileKey = ({ mode: transferDirection, identifier: uploadId, fileId }: TransferProps) =>
  transferDirection === 'upload' ? uploadId : fileId;
