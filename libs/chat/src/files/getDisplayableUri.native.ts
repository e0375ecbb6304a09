import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';

/** Phones draw what their cameras take. */
export const getDisplayableUri = ({ uri }: ReceivedFile): string | Promise<string> => uri;
