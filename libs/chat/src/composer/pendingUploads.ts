import { uploadOnce } from '../files/uploadOnce';
import type { Cache } from '../socket/runAfterFetch';
import type { UploadItem } from '../types';

const NO_ITEMS: UploadItem[] = [];

/**
 * The pending uploads of each channel, newest first. They are stored outside of React, because uploads continue after
 * the user has left the chat.
 */
const pendingItems = new Map<string, UploadItem[]>();
const listeners = new Set<() => void>();

function updateItems(channelId: string, getNewItems: (items: UploadItem[]) => UploadItem[]) {
  const items = getNewItems(pendingUploads.get(channelId));
  if (items.length) pendingItems.set(channelId, items);
  else pendingItems.delete(channelId);
  for (const listener of [...listeners]) listener();
}

type UploadTarget = { cache: Cache; channelId: string; onError: (name: string) => void };

/** The files that the user has chosen and whose posts are not in the chat yet. */
export const pendingUploads = {
  get: (channelId: string) => pendingItems.get(channelId) ?? NO_ITEMS,

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  /**
   * Starts the uploads immediately. They can't start in their message bubbles, because the list only renders the rows
   * near the screen.
   */
  send({ cache, channelId, onError }: UploadTarget, newItems: UploadItem[]) {
    updateItems(channelId, (items) => [...newItems, ...items]);
    for (const { data } of newItems) {
      const removeItem = () =>
        updateItems(channelId, (items) => items.filter((item) => item.data.identifier !== data.identifier));
      const handlers = { onCancel: removeItem, onError: () => onError(data.name) };
      uploadOnce(cache, { ...data, channelId }, handlers).then(removeItem);
    }
  },
};
