import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { createContext, type ReactNode, useContext, useMemo, useSyncExternalStore } from 'react';
import type { ChatItem, UploadItem } from '../types';
import { pendingUploads } from './pendingUploads';

type Uploads = {
  /** Newest first. */
  items: UploadItem[];
  uploadItem: (item: UploadItem) => void;
  uploadItems: (items: UploadItem[]) => void;
};

const throwMissingProvider = () => {
  throw new Error('UploadContext provider not initialized');
};

export const UploadContext = createContext<Uploads>({
  items: [],
  uploadItem: throwMissingProvider,
  uploadItems: throwMissingProvider,
});

export const useUploadContext = () => useContext(UploadContext);

type Props = {
  /** Where the files go. */
  channelId: string;
  /** What the chat shows of its posts. */
  posts: ChatItem[];
  /** Told the name of a file that can't be sent, wherever she is by then. */
  onError: (name: string) => void;
  children: (items: UploadItem[]) => ReactNode;
};

const getUploadIdentifier = ({ data }: ChatItem) =>
  'name' in data && 'message' in data ? data.message : undefined;

/** Sends the files that she chooses, and hands out those whose posts aren't there yet. */
export function UploadContextProvider({ channelId, posts, onError, children }: Props) {
  const cache = useQueryClient();
  const pendingItems = useSyncExternalStore(pendingUploads.subscribe, () => pendingUploads.get(channelId));
  // The event of a post may come before its answer.
  const postedIdentifiers = new Set(pendingItems.length ? posts.map(getUploadIdentifier) : []);
  const items = pendingItems.filter(({ data }) => !postedIdentifiers.has(data.identifier));

  const uploads = useMemo(() => {
    const uploadItems = (newItems: UploadItem[]) =>
      pendingUploads.send({ cache, channelId, onError }, newItems);
    return { items, uploadItems, uploadItem: (item: UploadItem) => uploadItems([item]) };
  }, [items, cache, channelId, onError]);
  return <UploadContext value={uploads}>{children(items)}</UploadContext>;
}
