import type { TransferProps } from './useFileUploadDownload';

/** Lists recycle bubbles: with this key a bubble keeps no state of the file that it showed before. */
export const getFileKey = ({ mode, identifier, fileId }: TransferProps) =>
  mode === 'upload' ? identifier : fileId;
