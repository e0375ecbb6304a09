import type { ChatItem, QuotedType, ReplyTarget } from '../types';

/** The types of messages to which the user can reply. */
export const REPLYABLE_TYPES = ['message', 'file', 'image', 'voice'] as const satisfies QuotedType[];

/** Returns a key that is unique in the chat and doesn't change when other entries are added. */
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

/**
 * The list reuses the view of an entry for other entries of the same type. So entries with and without a quote need
 * different types, because their layouts differ.
 */
export const getChatItemType = (item: ChatItem) =>
  `${item.type}:${'replyTo' in item && item.replyTo ? 'reply' : 'plain'}`;

/**
 * Returns the post that a new reply to this entry will quote, or undefined if the user can't reply to the entry. If the
 * entry is itself a reply, the returned `id` is that of the thread's first post.
 */
export function toReplySource(item: ChatItem, userId?: string): ReplyTarget | undefined {
  if (item.type === 'message') {
    const { id, rootId: threadId, message, userId: authorId } = item.data;
    return { id: threadId || id, type: 'message', preview: message, isMine: authorId === userId };
  }
  if (item.type !== 'file' && item.type !== 'image' && item.type !== 'voice') return undefined;
  const { postId, rootId: threadId, name, userId: authorId } = item.data;
  return { id: threadId || postId, type: item.type, preview: name, isMine: authorId === userId };
}

/** Returns the older post that this entry quotes, or undefined if the entry is not a reply. */
export function toReplyTarget(item: ChatItem, userId?: string): ReplyTarget | undefined {
  if (!('replyTo' in item) || !item.replyTo || !('rootUserId' in item.replyTo)) return undefined;
  const { id, type, preview, rootUserId: quotedAuthorId } = item.replyTo;
  return { id, type, preview, isMine: quotedAuthorId === userId };
}
