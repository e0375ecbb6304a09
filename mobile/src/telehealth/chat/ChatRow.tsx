import { FileItem } from '@mirvela/chat/src/files/FileItem';
import { ImageItem } from '@mirvela/chat/src/files/ImageItem';
import { VoiceItem } from '@mirvela/chat/src/files/VoiceItem';
import { ChatIntro } from '@mirvela/chat/src/intro/ChatIntro';
import { isSessionActive } from '@mirvela/chat/src/items/Bubble';
import { CallItem } from '@mirvela/chat/src/items/CallItem';
import type { DeletePress } from '@mirvela/chat/src/items/ChatItemOptionsBottomSheet';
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
import type { ChatEntry } from './entries';

/** What all entries of a visit's chat share. It changes with the visit and not with its posts. */
export type ChatContextValue = {
  visit: Reservation;
  userId?: string;
  isDeleting: boolean;
  onDelete: (postId: string) => Promise<unknown>;
  onReply: (target: ReplyTarget) => void;
  /** Goes to a quoted post. */
  onJumpToPost: (postId: string) => void;
  onLink: (address: string) => void;
  onCopyTemplate: () => void;
  onDownloadError: () => void;
};

export const ChatContext = createContext<ChatContextValue | undefined>(undefined);
/** The post to which she has just jumped. */
export const HighlightedPostContext = createContext<string | undefined>(undefined);

function useTalk() {
  const talk = useContext(ChatContext);
  if (!talk) throw new Error('An entry stands outside of its talk');
  return talk;
}

const FILES = { file: FileItem, image: ImageItem, voice: VoiceItem };
const UPLOADS = { fileUpload: FileItem, imageUpload: ImageItem, voiceUpload: VoiceItem };

const hours = (time: number) => Date(time).toFormat(DateFormat.HourMinutes);

function Intro() {
  const { visit, onCopyTemplate } = useTalk();
  const { rulesVoiceId, medicalFileTemplate, slaDeadline, createdAt } = visit;
  return (
    <ChatIntro
      {...{ rulesVoiceId, medicalFileTemplate, slaDeadline }}
      creationDate={createdAt}
      onCopyPress={onCopyTemplate}
    />
  );
}

/** Its file is on its way already, whether it is in sight or not. */
function Upload({ item: { type, data, replyTo } }: { item: UploadItem }) {
  const { visit, onJumpToPost } = useTalk();
  const Item = UPLOADS[type];
  return (
    <Item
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

type PostProps = Pick<ChatEntry, 'itemType' | 'hasMoreGap'> & { id: string; item: MessagePost | FilePost };

function Post({ id, item, ...side }: PostProps) {
  const { visit, userId, isDeleting, onDelete, onReply, onJumpToPost, onLink, onDownloadError } = useTalk();
  const highlighted = useContext(HighlightedPostContext) === id;
  const chatStatus = visit.session?.status;
  const source = isSessionActive(chatStatus) && !item.replyTo ? toReplySource(item, userId) : undefined;
  const replyPress = source && (() => onReply(source));
  const deletePress: DeletePress = { action: () => onDelete(id), loading: isDeleting };
  const common = {
    ...side,
    time: hours(item.data.createAt),
    replyTo: toReplyTarget(item, userId),
    onReplyPress: onJumpToPost,
    replyPress,
    deletePress,
    chatStatus,
    highlighted,
  };
  const bubble = (() => {
    if (item.type === 'message')
      return <MessageItem {...common} message={item.data.message} onLinkPress={onLink} />;
    const Item = FILES[item.type];
    const { id: fileId, name } = item.data;
    return <Item {...common} mode="download" fileId={fileId} name={name} onError={onDownloadError} />;
  })();
  return (
    <SwipeToReply enabled={Boolean(replyPress)} recycleKey={id} onReply={() => replyPress?.()}>
      {bubble}
    </SwipeToReply>
  );
}

/** An entry of a visit's chat. */
export const ChatRow = memo(function ChatRow({ entry }: { entry: ChatEntry }) {
  const { key, item, itemType, hasMoreGap } = entry;
  switch (item.type) {
    case 'intro':
      return <Intro />;
    case 'downloadNotice':
      return <DownloadNoticeItem />;
    case 'date':
      return <DateItem date={item.data} />;
    case 'phone': {
      const { date, ...call } = item.data;
      return <CallItem {...call} {...{ itemType, hasMoreGap }} time={hours(date)} />;
    }
    case 'fileUpload':
    case 'imageUpload':
    case 'voiceUpload':
      return <Upload item={item} />;
    default:
      return <Post id={key} {...{ item, itemType, hasMoreGap }} />;
  }
});
