import { uploadOnce } from '../files/uploadOnce';
import type { QueryCacheAccess } from '../socket/runAfterFetch';
import type { UploadItem } from '../types';

const NO_UPLOADS: UploadItem[] = [];

/**
 * The pending uploads of each channel, newest first. They are stored outside of React, because uploads continue after
 * the user has left the chat.
 */
const uploadsByChannel = new Map<string, UploadItem[]>();
const listeners = new Set<() => void>();

function updateUploads(channelId: string, updateList: (items: UploadItem[]) => UploadItem[]) {
  const items = updateList(pendingUploads.get(channelId));
  if (items.length) uploadsByChannel.set(channelId, items);
  else uploadsByChannel.delete(channelId);
  for (const listener of [...listeners]) listener();
}

type UploadOptions = { cache: QueryCacheAccess; channelId: string; onError: (fileName: string) => void };

/** The files that the user has chosen and whose posts are not in the chat yet. */
export const pendingUploads = {
  get: (channelId: string) => uploadsByChannel.get(channelId) ?? NO_UPLOADS,

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  /**
   * Starts the uploads immediately. An upload must not depend on its message bubble, because the list only mounts the
   * bubbles near the visible area.
   */
  startUploads({ cache, channelId, onError }: UploadOptions, newUploads: UploadItem[]) {
    updateUploads(channelId, (items) => [...newUploads, ...items]);
    for (const { data: upload } of newUploads) {
      const removeUpload = () =>
        updateUploads(channelId, (items) =>
          items.filter((item) => item.data.identifier !== upload.identifier),
        );
      const handlers = { onCancel: removeUpload, onError: () => onError(upload.name) };
      uploadOnce(cache, { ...upload, channelId }, handlers).then(removeUpload);
    }
  },
};
