import type { ChatItem, QuotedType, ReplyTarget } from '../types';

/** What an answer may quote. */
export const REPLYABLE_TYPES = ['message', 'file', 'image', 'voice'] as const satisfies QuotedType[];

/** What tells an entry from all others of its chat, whatever comes before it. */
export function getChatItemKey(item: ChatItem, index: number): string {
  switch (item.type) {
    case 'date':
      return item.data.toFormat();
    case 'file':
    case 'image':
    case 'voice':
      return item.data.postId;
    case 'fileUpload':
    case 'imageUpload':
    case 'voiceUpload':
      return item.data.identifier;
    case 'intro':
      return 'intro';
    case 'downloadNotice':
      return 'download-notice';
    case 'phone':
      return `phone-${item.data.date}`;
    case 'message':
      return item.data.id;
    default:
      return String(index);
  }
}

/** Entries of one kind look alike, so that a list may recycle one for another. */
export const getChatItemType = (item: ChatItem) =>
  `${item.type}:${'replyTo' in item && item.replyTo ? 'reply' : 'plain'}`;

/** What an answer to this entry quotes. An answer to an answer joins the same thread. */
export function toReplySource(item: ChatItem, userId?: string): ReplyTarget | undefined {
  if (item.type === 'message') {
    const { id, rootId, message, userId: author } = item.data;
    return { id: rootId || id, type: 'message', preview: message, isMine: author === userId };
  }
  if (item.type !== 'file' && item.type !== 'image' && item.type !== 'voice') return undefined;
  const { postId, rootId, name, userId: author } = item.data;
  return { id: rootId || postId, type: item.type, preview: name, isMine: author === userId };
}

/** What this entry itself quotes. */
export function toReplyTarget(item: ChatItem, userId?: string): ReplyTarget | undefined {
  if (!('replyTo' in item) || !item.replyTo || !('rootUserId' in item.replyTo)) return undefined;
  const { id, type, preview, rootUserId } = item.replyTo;
  return { id, type, preview, isMine: rootUserId === userId };
}
