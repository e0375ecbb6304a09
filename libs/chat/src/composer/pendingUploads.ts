import { getTransfer } from '../files/Transfer';
import { uploadOnce } from '../files/uploadOnce';
import type { QueryCacheAccess } from '../socket/runAfterFetch';
import type { UploadItem } from '../types';

const NO_UPLOADS: UploadItem[] = [];

/**
 * The pending uploads of each list, newest first. Usually, a list belongs to a channel and has its id. The lists are
 * stored outside of React, because uploads continue after the user has left the chat.
 */
const uploadsByList = new Map<string, UploadItem[]>();
const listeners = new Set<() => void>();

function updateUploads(listId: string, updateList: (items: UploadItem[]) => UploadItem[]) {
  const items = updateList(pendingUploads.get(listId));
  if (items.length) uploadsByList.set(listId, items);
  else uploadsByList.delete(listId);
  for (const listener of [...listeners]) listener();
}

type UploadOptions = { cache: QueryCacheAccess; channelId: string; onError?: (fileName: string) => void };

/** The files that the user has chosen and whose posts are not in the chat yet. */
export const pendingUploads = {
  get: (listId: string) => uploadsByList.get(listId) ?? NO_UPLOADS,

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  /** Adds uploads to a list. They leave it when their posts are in the chat, or when the user cancels them. */
  add(listId: string, newUploads: UploadItem[]) {
    updateUploads(listId, (items) => [...newUploads, ...items]);
    for (const { data: upload } of newUploads) {
      const transfer = getTransfer(upload.identifier);
      const unsubscribe = transfer.subscribe(() => {
        if (transfer.getStatus() !== 'success' && !transfer.isCanceled()) return;
        unsubscribe();
        pendingUploads.remove(listId, upload.identifier);
      });
    }
  },

  remove(listId: string, uploadId: string) {
    updateUploads(listId, (items) => items.filter(({ data }) => data.identifier !== uploadId));
  },

  clear: (listId: string) => updateUploads(listId, () => NO_UPLOADS),

  /**
   * Starts the uploads immediately. An upload must not depend on its message bubble, because the list only mounts the
   * bubbles near the visible area.
   */
  startUploads({ cache, channelId, onError }: UploadOptions, newUploads: UploadItem[]) {
    for (const { data: upload } of newUploads)
      uploadOnce(
        cache,
        { ...upload, channelId },
        {
          onError() {
            pendingUploads.remove(channelId, upload.identifier);
            onError?.(upload.name);
          },
        },
      );
  },
};
