import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useEffect,
  useImperativeHandle,
  useMemo,
  useState,
  useSyncExternalStore,
} from 'react';
import { MattermostContext } from '../MattermostProvider';
import { parseEventData, WebsocketEvents } from '../socket/events';
import type { ChatItem, Post, UploadItem } from '../types';
import { createUploadIdentifier } from './createUploadItem';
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

export type UploadContextHandle = {
  /** Removes the newest pending upload of a file with this name. Call it after an upload has failed. */
  removeItem: (fileName: string) => void;
};

type Props = {
  ref?: Ref<UploadContextHandle>;
  /**
   * The channel to which the files are uploaded. The uploads then start immediately, and continue after the user has
   * left the chat. Without a channel, the message bubble of each file uploads it.
   */
  channelId?: string;
  /** The chat entries that were created from posts. An upload is hidden as soon as its post is in this list. */
  posts: ChatItem[];
  /**
   * Called with the name of a file that couldn't be uploaded to `channelId`, even if the user has left the chat. The
   * upload is then already removed.
   */
  onError?: (fileName: string) => void;
  children: (items: UploadItem[]) => ReactNode;
};

/** How long an upload stays after the event for its post, because `posts` may not contain the post yet. */
const REMOVAL_DELAY_MS = 1000;

/** When a file is uploaded, the identifier of the upload is sent as the message of the post. */
const getUploadIdentifier = ({ data }: ChatItem) =>
  'name' in data && 'message' in data ? data.message : undefined;

/** Stores the files that are being uploaded, and passes them to its children, which show them in the chat. */
export function UploadContextProvider({ ref, channelId, posts: postItems, onError, children }: Props) {
  const cache = useQueryClient();
  const [ownListId] = useState(createUploadIdentifier);
  useEffect(() => () => pendingUploads.clear(ownListId), [ownListId]);
  const listId = channelId ?? ownListId;
  const allUploads = useSyncExternalStore(pendingUploads.subscribe, () => pendingUploads.get(listId));
  // The post can arrive through the WebSocket before the upload has finished. Hide the upload then. Otherwise, the file
  // would be shown twice.
  const postedUploadIds = new Set(allUploads.length ? postItems.map(getUploadIdentifier) : []);
  const items = allUploads.filter(({ data }) => !postedUploadIds.has(data.identifier));

  // Remove the upload completely. Otherwise, the file would appear again when its post leaves `posts`.
  const websocketManager = useContext(MattermostContext)?.wsm;
  useEffect(
    () =>
      websocketManager?.subscribe(WebsocketEvents.POSTED, ({ data }) => {
        const uploadId = data.otherFile && parseEventData<Post>(data.post)?.message;
        if (uploadId) setTimeout(() => pendingUploads.remove(listId, uploadId), REMOVAL_DELAY_MS);
      }),
    [websocketManager, listId],
  );

  useImperativeHandle(
    ref,
    () => ({
      removeItem(fileName) {
        const upload = pendingUploads.get(listId).find(({ data }) => data.name === fileName);
        if (upload) pendingUploads.remove(listId, upload.data.identifier);
      },
    }),
    [listId],
  );
  const uploads = useMemo(() => {
    const uploadItems = (newItems: UploadItem[]) => {
      pendingUploads.add(listId, newItems);
      if (channelId !== undefined) pendingUploads.startUploads({ cache, channelId, onError }, newItems);
    };
    return { items, uploadItems, uploadItem: (item: UploadItem) => uploadItems([item]) };
  }, [items, cache, listId, channelId, onError]);
  return <UploadContext value={uploads}>{children(items)}</UploadContext>;
}
