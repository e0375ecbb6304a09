import { uploadOnce } from '../files/uploadOnce';
import type { Cache } from '../socket/runAfterFetch';
import type { UploadItem } from '../types';

const NO_ITEMS: UploadItem[] = [];

/** By channel, newest first. They outlive the chat's screen, as their transfers do: she finds them when she is back. */
const pendingItems = new Map<string, UploadItem[]>();
const listeners = new Set<() => void>();

function updateItems(channelId: string, edit: (items: UploadItem[]) => UploadItem[]) {
  const items = edit(pendingUploads.get(channelId));
  if (items.length) pendingItems.set(channelId, items);
  else pendingItems.delete(channelId);
  for (const listener of [...listeners]) listener();
}

type UploadTarget = { cache: Cache; channelId: string; onError: (name: string) => void };

/** The files that she has chosen and whose posts aren't there yet. */
export const pendingUploads = {
  get: (channelId: string) => pendingItems.get(channelId) ?? NO_ITEMS,

  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },

  /** At once: the list draws only what is near, and a file must not wait until she looks at it. */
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
