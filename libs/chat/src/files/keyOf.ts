import type { TransferProps } from './useFileUploadDownload';

/** A list may draw another entry with the same bubble: what it holds of its file must not stay. */
export const keyOf = ({ mode, identifier, fileId }: TransferProps) =>
  mode === 'upload' ? identifier : fileId;
