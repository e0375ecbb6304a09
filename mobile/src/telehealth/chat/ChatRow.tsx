/*
 * Turns one entry of a visit's chat into the matching row, such as a date, a call, a running
 * upload or a sent post. `ChatRow` picks the row by `item.type`, and rows that need shared data,
 * such as the visit and the callbacks, read it from `ChatContext`. The highlighted post has a
 * context of its own, which only `PostRow` reads. `memo` doesn't hold back a row that reads a
 * context whose value has changed.
 */
import { FileItem } from '@mirvela/chat/src/files/FileItem';
import { ImageItem } from '@mirvela/chat/src/files/ImageItem';
import { VoiceItem } from '@mirvela/chat/src/files/VoiceItem';
import { ChatIntro } from '@mirvela/chat/src/intro/ChatIntro';
import { isChattingOrWaiting } from '@mirvela/chat/src/items/Bubble';
import { CallItem } from '@mirvela/chat/src/items/CallItem';
import type { DeleteOption } from '@mirvela/chat/src/items/ChatItemOptionsBottomSheet';
import { toReplySource, toReplyTarget } from '@mirvela/chat/src/items/chatItems';
import { DateItem } from '@mirvela/chat/src/items/DateItem';
import { DownloadNoticeItem } from '@mirvela/chat/src/items/DownloadNoticeItem';
import { MessageItem } from '@mirvela/chat/src/items/MessageItem';
import { SwipeToReply } from '@mirvela/chat/src/swipe/SwipeToReply';
import type {
  FileItem as FilePost,
  MessageItem as MessagePost,
  ReplyTarget,
  UploadItem,
} from '@mirvela/chat/src/types';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { Date, DateFormat } from '@mirvela/date';
import { createContext, memo, useContext } from 'react';
import type { ChatItemWithLayout } from './getChatEntries';
import { getLinkHref } from './links';

/** Data and callbacks for all rows of a chat. Contains no posts, otherwise each new post would re-render all rows. */
export type ChatContextValue = {
  visit: Reservation;
  userId?: string;
  /**
   * One flag for the whole chat: while a post is being deleted, the delete option of every post
   * row gets `loading: true`.
   */
  isDeleting: boolean;
  onDelete: (postId: string) => Promise<unknown>;
  onReply: (target: ReplyTarget) => void;
  /** Scrolls to a quoted post, which may have to be loaded first. */
  onJumpToPost: (postId: string) => void;
  onLinkPress: (url: string) => void;
  /** Copies questions about the patient's health, so that the patient can fill them in and send them as a message. */
  onCopyMedicalQuestions: () => void;
  onDownloadError: () => void;
};

export const ChatContext = createContext<ChatContextValue | undefined>(undefined);
/** Id of the post that the user has just jumped to. It's highlighted for a moment. */
export const HighlightedPostContext = createContext<string | undefined>(undefined);

function useChatContext() {
  const chatContext = useContext(ChatContext);
  // The context's default is `undefined`, so a row outside a provider fails here with a clear
  // message, and callers get a type without `undefined`.
  if (!chatContext) throw new Error('ChatRow must be used within a ChatContext');
  return chatContext;
}

/**
 * The keys are item types. The same three components serve sent files and uploads, and their
 * `mode` prop tells the two apart. A new file type needs an entry here.
 */
const FILE_COMPONENTS = { file: FileItem, image: ImageItem, voice: VoiceItem };
const UPLOAD_COMPONENTS = { fileUpload: FileItem, imageUpload: ImageItem, voiceUpload: VoiceItem };

const formatTime = (time: number) => Date(time).toFormat(DateFormat.HourMinutes);

function IntroRow() {
  const { visit, onCopyMedicalQuestions } = useChatContext();
  const { rulesVoiceId, medicalFileTemplate, slaDeadline, createdAt } = visit;
  return (
    <ChatIntro
      {...{ rulesVoiceId, medicalFileTemplate, slaDeadline }}
      creationDate={createdAt}
      onCopyPress={onCopyMedicalQuestions}
    />
  );
}

/** Shows a file that is being uploaded. The upload itself also continues while this row is unmounted. */
function UploadRow({ item: { type, data, replyTo } }: { item: UploadItem }) {
  const { visit, onJumpToPost } = useChatContext();
  const ItemComponent = UPLOAD_COMPONENTS[type];
  return (
    <ItemComponent
      mode="upload"
      itemType="sent"
      channelId={visit.session?.channelId}
      identifier={data.identifier}
      rootId={data.rootId}
      replyTo={replyTo}
      onReplyPress={onJumpToPost}
      name={data.name}
      uploadData={data.data}
      time={data.date}
    />
  );
}

type PostProps = Pick<ChatItemWithLayout, 'itemType' | 'hasMoreGap'> & {
  /**
   * The key of the entry. It must be the id of the post, because deleting and highlighting both
   * work with it.
   */
  id: string;
  item: MessagePost | FilePost;
};

function PostRow({ id, item, ...layoutProps }: PostProps) {
  const { visit, userId, isDeleting, onDelete, onReply, onJumpToPost, onLinkPress, onDownloadError } =
    useChatContext();
  const highlighted = useContext(HighlightedPostContext) === id;
  const chatStatus = visit.session?.status;
  // A reply is possible only while `isChattingOrWaiting` accepts the session's status and the post
  // isn't itself a reply. Otherwise this is `undefined`, and so is `startReply`, which disables
  // the swipe and leaves `replyPress` unset.
  const replySource =
    isChattingOrWaiting(chatStatus) && !item.replyTo ? toReplySource(item, userId) : undefined;
  const startReply = replySource && (() => onReply(replySource));
  const deletePress: DeleteOption = { action: () => onDelete(id), loading: isDeleting };
  const commonProps = {
    ...layoutProps,
    time: formatTime(item.data.createAt),
    replyTo: toReplyTarget(item, userId),
    onReplyPress: onJumpToPost,
    replyPress: startReply,
    deletePress,
    chatStatus,
    highlighted,
  };
  // Messages return early, which narrows `item` to a file post. Only then can its type index
  // `FILE_COMPONENTS`, which has no `message` key.
  const messageBubble = (() => {
    if (item.type === 'message')
      return (
        <MessageItem
          {...commonProps}
          message={item.data.message}
          onLinkPress={onLinkPress}
          getLinkHref={getLinkHref}
        />
      );
    const ItemComponent = FILE_COMPONENTS[item.type];
    const { id: fileId, name } = item.data;
    return (
      <ItemComponent {...commonProps} mode="download" fileId={fileId} name={name} onError={onDownloadError} />
    );
  })();
  return (
    <SwipeToReply enabled={Boolean(startReply)} recycleKey={id} onReply={() => startReply?.()}>
      {messageBubble}
    </SwipeToReply>
  );
}

/** Renders one entry of the chat. `memo` prevents re-renders, because an unchanged entry stays the same object. */
export const ChatRow = memo(function ChatRow({ entry }: { entry: ChatItemWithLayout }) {
  const { key, item, itemType, hasMoreGap } = entry;
  switch (item.type) {
    case 'intro':
      return <IntroRow />;
    case 'downloadNotice':
      return <DownloadNoticeItem />;
    case 'date':
      return <DateItem date={item.data} />;
    case 'phone': {
      // Takes out the raw `date`, so that `CallItem` gets only the formatted `time`.
      const { date, ...call } = item.data;
      return <CallItem {...call} {...{ itemType, hasMoreGap }} time={formatTime(date)} />;
    }
    case 'fileUpload':
    case 'imageUpload':
    case 'voiceUpload':
      return <UploadRow item={item} />;
    default:
      // Messages and sent files end up here. If the union gains a type that `PostRow` doesn't
      // accept, this line stops compiling, and the new type needs a case above.
      return <PostRow id={key} {...{ item, itemType, hasMoreGap }} />;
  }
});
