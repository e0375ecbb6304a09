import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';

/** Phones can display HEIC pictures without conversion. */
export const getDisplayableUri = ({ uri }: ReceivedFile): string | Promise<string> => uri;
