import { getChatItemKey } from '@mirvela/chat/src/items/chatItems';
import type { ChatItem, ChatItemFromPost, NoticeItem, UploadItem } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';

export type MessageDirection = 'sent' | 'received';

/** A chat item with its layout. To avoid re-renders, the object stays the same until the item or its layout changes. */
export type ChatItemWithLayout = {
  /** For messages and files, this is the id of the post. */
  key: string;
  item: ChatItem;
  /** Whether the user has sent or received this item. The kind of the item, such as a message, is in `item.type`. */
  itemType: MessageDirection;
  /** Adds more space between this entry and the newer one below it. */
  hasMoreGap: boolean;
};

const INTRO: NoticeItem = { type: 'intro', data: {} };
const DOWNLOAD_NOTICE: NoticeItem = { type: 'downloadNotice', data: {} };

const getAuthorId = (item?: ChatItem) => (item && 'userId' in item.data ? item.data.userId : undefined);

/**
 * Returns whether the user has sent or received an item (`itemType`), and whether there must be more space between it
 * and the newer item below it (`hasMoreGap`).
 */
export function getChatItemCommonProps(item: ChatItem, itemBelow: ChatItem | undefined, userId: string) {
  const isOwnItem = getAuthorId(item) === userId;
  const authorIdBelow = getAuthorId(itemBelow);
  const isItemBelowOnOtherSide = authorIdBelow
    ? (authorIdBelow === userId) !== isOwnItem
    : Boolean(itemBelow);
  return {
    itemType: (isOwnItem ? 'sent' : 'received') as MessageDirection,
    // Call records are shown on the doctor's side. Therefore no extra space is needed between a message from the doctor
    // and a call record below it.
    hasMoreGap: isItemBelowOnOtherSide && (isOwnItem || itemBelow?.type !== 'phone'),
  };
}

const entryCache = new WeakMap<ChatItem, ChatItemWithLayout>();

function getEntry(
  item: ChatItem,
  index: number,
  itemBelow: ChatItem | undefined,
  userId: string,
): ChatItemWithLayout {
  const layout =
    'identifier' in item.data
      ? { itemType: 'sent' as const, hasMoreGap: false }
      : getChatItemCommonProps(item, itemBelow, userId);
  const cachedEntry = entryCache.get(item);
  if (cachedEntry?.itemType === layout.itemType && cachedEntry.hasMoreGap === layout.hasMoreGap)
    return cachedEntry;
  const entry = { key: getChatItemKey(item, index), item, ...layout };
  entryCache.set(item, entry);
  return entry;
}

type ChatContent = {
  /** Newest first, like `uploads`. */
  posts: ChatItemFromPost[];
  uploads: UploadItem[];
  status?: SessionStatus;
  userId?: string;
};

/** Returns everything that the chat shows, oldest first: posts, files that are being uploaded, and notices. */
export function getChatEntries({ posts, uploads, status, userId = '' }: ChatContent): ChatItemWithLayout[] {
  const hasEnded = status === SessionStatus.Canceled || status === SessionStatus.Finished;
  const items: ChatItem[] = [
    ...(status === SessionStatus.WaitingForDoctor ? [INTRO] : []),
    ...[...posts].reverse(),
    ...[...uploads].reverse(),
    ...(hasEnded ? [DOWNLOAD_NOTICE] : []),
  ];
  return items.map((item, index) => getEntry(item, index, items[index + 1], userId));
}
