import {
  createContext,
  type ReactNode,
  type Ref,
  useContext,
  useImperativeHandle,
  useMemo,
  useState,
} from 'react';
import type { ChatItem, UploadItem } from '../types';

type Uploads = {
  /** Newest first. */
  items: UploadItem[];
  uploadItem: (item: UploadItem) => void;
  uploadItems: (items: UploadItem[]) => void;
};

const missing = () => {
  throw new Error('UploadContext provider not initialized');
};

export const UploadContext = createContext<Uploads>({ items: [], uploadItem: missing, uploadItems: missing });

export const useUploadContext = () => useContext(UploadContext);

export type UploadHandle = {
  /** Takes back what has failed or was cancelled. */
  removeItem: (identifier: string) => void;
};

type Props = {
  ref?: Ref<UploadHandle>;
  /** What the chat shows of its posts. */
  posts: ChatItem[];
  children: (items: UploadItem[]) => ReactNode;
};

const sentAs = ({ data }: ChatItem) => ('name' in data && 'message' in data ? data.message : undefined);

/** Keeps the files that she has chosen until the posts with them are there. */
export function UploadContextProvider({ ref, posts, children }: Props) {
  const [items, setItems] = useState<UploadItem[]>([]);
  const sent = new Set(items.length ? posts.map(sentAs) : []);
  const waiting = items.filter(({ data }) => !sent.has(data.identifier));
  // Gone for good: the post may be taken back, or leave the loaded ones.
  if (waiting.length < items.length) setItems(waiting);

  useImperativeHandle(
    ref,
    () => ({
      removeItem: (identifier) => setItems((all) => all.filter(({ data }) => data.identifier !== identifier)),
    }),
    [],
  );
  const uploads = useMemo(
    () => ({
      items,
      uploadItem: (item: UploadItem) => setItems((all) => [item, ...all]),
      uploadItems: (added: UploadItem[]) => setItems((all) => [...added, ...all]),
    }),
    [items],
  );
  return <UploadContext value={uploads}>{children(items)}</UploadContext>;
}
