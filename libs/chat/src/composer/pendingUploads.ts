import { uploadOnce } from '../files/uploads';
import type { Cache } from '../socket/afterFetch';
import type { UploadItem } from '../types';

const NONE: UploadItem[] = [];

/** By channel, newest first. They outlive the chat's screen, as their transfers do: she finds them when she is back. */
const pending = new Map<string, UploadItem[]>();
const listeners = new Set<() => void>();

function change(channelId: string, edit: (items: UploadItem[]) => UploadItem[]) {
  const items = edit(pendingUploads.get(channelId));
  if (items.length) pending.set(channelId, items);
  else pending.delete(channelId);
  for (const changed of [...listeners]) changed();
}

type Sending = { cache: Cache; channelId: string; onError: (name: string) => void };

/** The files that she has chosen and whose posts aren't there yet. */
export const pendingUploads = {
  get: (channelId: string) => pending.get(channelId) ?? NONE,

  subscribe(changed: () => void) {
    listeners.add(changed);
    return () => {
      listeners.delete(changed);
    };
  },

  /** At once: the list draws only what is near, and a file must not wait until she looks at it. */
  send({ cache, channelId, onError }: Sending, added: UploadItem[]) {
    change(channelId, (items) => [...added, ...items]);
    for (const { data } of added) {
      const drop = () =>
        change(channelId, (items) => items.filter((item) => item.data.identifier !== data.identifier));
      const handlers = { onCancel: drop, onError: () => onError(data.name) };
      uploadOnce(cache, { ...data, channelId }, handlers).then(drop);
    }
  },
};
