import { getChatItemKey } from '@mirvela/chat/src/items/chatItems';
import type { ChatItem, NoticeItem, PostItem, UploadItem } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';

export type MessageDirection = 'sent' | 'received';

/** An entry of the chat in its place. As long as neither changes it is the same object, and doesn't re-render. */
export type ChatEntry = {
  /** A post's id. */
  key: string;
  item: ChatItem;
  itemType: MessageDirection;
  /** Sets it apart from the newer entry below. */
  hasMoreGap: boolean;
};

const INTRO: NoticeItem = { type: 'intro', data: {} };
const DOWNLOAD_NOTICE: NoticeItem = { type: 'downloadNotice', data: {} };

const authorOf = (item?: ChatItem) => (item && 'userId' in item.data ? item.data.userId : undefined);

/** On which side an entry stands, and whether it keeps away from the newer one below it. */
export function getChatItemCommonProps(item: ChatItem, below: ChatItem | undefined, userId: string) {
  const isMine = authorOf(item) === userId;
  const author = authorOf(below);
  const hasOtherBelow = author ? (author === userId) !== isMine : Boolean(below);
  return {
    itemType: (isMine ? 'sent' : 'received') as MessageDirection,
    // The record of a call belongs to what the doctor says.
    hasMoreGap: hasOtherBelow && (isMine || below?.type !== 'phone'),
  };
}

const known = new WeakMap<ChatItem, ChatEntry>();

function place(item: ChatItem, index: number, below: ChatItem | undefined, userId: string): ChatEntry {
  const own =
    'identifier' in item.data
      ? { itemType: 'sent' as const, hasMoreGap: false }
      : getChatItemCommonProps(item, below, userId);
  const before = known.get(item);
  if (before?.itemType === own.itemType && before.hasMoreGap === own.hasMoreGap) return before;
  const entry = { key: getChatItemKey(item, index), item, ...own };
  known.set(item, entry);
  return entry;
}

type Content = {
  /** Both newest first. */
  posts: PostItem[];
  uploads: UploadItem[];
  status?: SessionStatus;
  userId?: string;
};

/** All that the chat shows, the oldest first. */
export function toEntries({ posts, uploads, status, userId = '' }: Content): ChatEntry[] {
  const hasEnded = status === SessionStatus.Canceled || status === SessionStatus.Finished;
  const items: ChatItem[] = [
    ...(status === SessionStatus.WaitingForDoctor ? [INTRO] : []),
    ...[...posts].reverse(),
    ...[...uploads].reverse(),
    ...(hasEnded ? [DOWNLOAD_NOTICE] : []),
  ];
  return items.map((item, index) => place(item, index, items[index + 1], userId));
}
