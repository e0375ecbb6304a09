/*
 * Draws one entry of a visit's chat and tells a list where the sender changes. An item whose type
 * is a key of UPLOADS is drawn as a running upload, and the others as posts. Posts split again:
 * dates and calls get rows of their own and return early, while messages and files share one set
 * of bubble props and a swipe wrapper. Callbacks flow up to the parent, except for deleting, which
 * a post does through its own mutation.
 */
import { FileItem } from '@mirvela/chat/src/files/FileItem';
import { ImageItem } from '@mirvela/chat/src/files/ImageItem';
import { VoiceItem } from '@mirvela/chat/src/files/VoiceItem';
import { isRunning } from '@mirvela/chat/src/items/Bubble';
import { CallItem } from '@mirvela/chat/src/items/CallItem';
import { DateItem } from '@mirvela/chat/src/items/DateItem';
import { toReplySource, toReplyTarget } from '@mirvela/chat/src/items/entries';
import { MessageItem } from '@mirvela/chat/src/items/MessageItem';
import { useDeletePostMutation } from '@mirvela/chat/src/posts/posts';
import { SwipeToReply } from '@mirvela/chat/src/swipe/SwipeToReply';
import type { ChatItem, PendingUpload, PostItem, ReplyTarget, UploadItem } from '@mirvela/chat/src/types';
import { openAddress } from '@mirvela/core';
import type { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { Date, DateFormat } from '@mirvela/date';
import { memo } from 'react';

/**
 * Both tables are indexed by item.type, so their keys must equal the type names. The keys of the
 * two must also stay distinct, because isPending tells uploads from posts by the keys of UPLOADS
 * alone.
 */
const FILES = { file: FileItem, image: ImageItem, voice: VoiceItem };
const UPLOADS = { fileUpload: FileItem, imageUpload: ImageItem, voiceUpload: VoiceItem };

const hours = (time: number) => Date(time).toFormat(DateFormat.HourMinutes);

type Shared = {
  channelId: string;
  userId?: string;
  status?: SessionStatus;
  highlighted?: boolean;
  /** Opens what iPhones take, which the chat saves as files. */
  opensHeic?: boolean;
  onReplyPress?: (id: string) => void;
  /** She wants to answer it. */
  onReply?: (target: ReplyTarget) => void;
  /**
   * The upload is passed only when sending failed. A failed download gives just the name.
   */
  onFailure: (name: string, upload?: PendingUpload) => void;
  onCancel: (upload: PendingUpload) => void;
};

function Posted({ item, hasMoreGap, ...shared }: Shared & { item: PostItem; hasMoreGap: boolean }) {
  const { userId, status, highlighted, opensHeic, onReplyPress, onReply, onFailure } = shared;
  // The hook stands above the early returns because React needs the same hooks in each render,
  // even if the item becomes a date or a call.
  const { mutateAsync, isLoading } = useDeletePostMutation();
  if (item.type === 'date') return <DateItem date={item.data} />;
  if (item.type === 'phone') {
    // Takes date out of the call's data, so that CallItem gets it only as formatted time.
    const { date, ...call } = item.data;
    return <CallItem {...call} itemType="received" time={hours(date)} hasMoreGap={hasMoreGap} />;
  }
  // For a file, data.id is the id of the file, and the post's id is in postId. Deleting and
  // recycling need the post's id.
  const id = item.type === 'message' ? item.data.id : item.data.postId;
  // Without a running visit there is no source, so reply stays undefined, which also disables the
  // swipe below.
  const source = isRunning(status) ? toReplySource(item, userId) : undefined;
  const reply = onReply && source && (() => onReply(source));
  const common = {
    itemType: item.data.userId === userId ? ('sent' as const) : ('received' as const),
    hasMoreGap,
    highlighted,
    onReplyPress,
    replyPress: reply,
    time: hours(item.data.createAt),
    replyTo: toReplyTarget(item, userId),
    deletePress: { action: () => mutateAsync(id), loading: isLoading },
    chatStatus: status,
  };
  const draw = () => {
    if (item.type === 'message')
      return <MessageItem {...common} message={item.data.message} onLinkPress={openAddress} />;
    const { id: fileId, name, mimeType } = item.data;
    // With opensHeic, an item of type 'file' and mimeType 'image/heic' becomes an ImageItem.
    // Without the flag it stays a FileItem.
    const Item = opensHeic && mimeType === 'image/heic' ? ImageItem : FILES[item.type];
    return <Item {...common} mode="download" fileId={fileId} name={name} onError={() => onFailure(name)} />;
  };
  return (
    <SwipeToReply enabled={Boolean(reply)} recycleKey={id} onReply={() => reply?.()}>
      {draw()}
    </SwipeToReply>
  );
}

function Pending({ item, channelId, onFailure, onCancel }: Shared & { item: UploadItem }) {
  const { data, name, date, identifier, rootId } = item.data;
  const Item = UPLOADS[item.type];
  return (
    <Item
      mode="upload"
      itemType="sent"
      channelId={channelId}
      identifier={identifier}
      rootId={rootId}
      replyTo={item.replyTo}
      name={name}
      uploadData={data}
      time={date}
      onError={() => onFailure(name, item.data)}
      onCancel={() => onCancel(item.data)}
    />
  );
}

const isPending = (item: ChatItem): item is UploadItem => item.type in UPLOADS;

/**
 * memo compares these props shallowly, so a parent that passes a new callback on each render
 * redraws each entry.
 */
type Props = Shared & { item: PostItem | UploadItem; hasMoreGap: boolean };

/** An entry of a visit's chat. It and nothing else is drawn when it changes. */
export const Entry = memo(function Entry({ item, ...props }: Props) {
  return isPending(item) ? <Pending {...props} item={item} /> : <Posted {...props} item={item} />;
});

/**
 * Data without a userId has its item type as side, so a date differs from both 'sent' and
 * 'received'. Lists run from new to old: if items[0] is from the user and items[1] from the
 * doctor, changesSide gives true for index 1. Index 0 has no newer neighbour and gives false.
 */
const sideOf = (item?: ChatItem, userId?: string) => {
  if (!item || !('userId' in item.data)) return item?.type;
  return item.data.userId === userId ? 'sent' : 'received';
};

/** Whether the newer neighbour of an entry stands on another side. */
export const changesSide = (items: ChatItem[], index: number, userId?: string) =>
  index > 0 && sideOf(items[index - 1], userId) !== sideOf(items[index], userId);
