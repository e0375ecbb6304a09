import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { createContext, type ReactNode, useContext, useMemo, useSyncExternalStore } from 'react';
import type { ChatItem, UploadItem } from '../types';
import { pendingUploads } from './pendingUploads';

type Uploads = {
  /** Uploads whose posts are not in the chat yet, newest first. */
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
  /** The channel to which the files are uploaded. */
  channelId: string;
  /** The chat entries that were created from posts. An upload is hidden as soon as its post is in this list. */
  posts: ChatItem[];
  /** Called with the name of a file that couldn't be uploaded, even if the user has left the chat. */
  onError: (fileName: string) => void;
  children: (items: UploadItem[]) => ReactNode;
};

/** When a file is uploaded, the identifier of the upload is sent as the message of the post. */
const getUploadIdentifier = ({ data }: ChatItem) =>
  'name' in data && 'message' in data ? data.message : undefined;

/** Uploads files, and passes the pending uploads to its children, which show them in the chat. */
export function UploadContextProvider({ channelId, posts: postItems, onError, children }: Props) {
  const cache = useQueryClient();
  const pendingChannelUploads = useSyncExternalStore(pendingUploads.subscribe, () =>
    pendingUploads.get(channelId),
  );
  // The post can arrive through the WebSocket before the upload has finished. Hide the upload then. Otherwise, the file
  // would be shown twice.
  const postedUploadIds = new Set(pendingChannelUploads.length ? postItems.map(getUploadIdentifier) : []);
  const items = pendingChannelUploads.filter(({ data }) => !postedUploadIds.has(data.identifier));

  const uploads = useMemo(() => {
    const uploadItems = (newItems: UploadItem[]) =>
      pendingUploads.startUploads({ cache, channelId, onError }, newItems);
    return { items, uploadItems, uploadItem: (item: UploadItem) => uploadItems([item]) };
  }, [items, cache, channelId, onError]);
  return <UploadContext value={uploads}>{children(items)}</UploadContext>;
}
