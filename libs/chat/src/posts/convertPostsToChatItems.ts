import { Date } from '@mirvela/date';
import { CHAT_STARTED_MESSAGE, isPayloadPost } from '../socket/events';
import type {
  CallRecord,
  ChatItemFromPost,
  DateItem,
  FileInfo,
  FileItem,
  Post,
  PostPage,
  QuotedPost,
  QuotedType,
} from '../types';

/** Hides the posts that the chat server creates itself, and the post that marks the start of a visit. */
const isVisible = ({ type, message }: Post) => !type && message !== CHAT_STARTED_MESSAGE;

const getFileItemType = ({ mimeType = '' }: FileInfo): FileItem['type'] => {
  if (mimeType.includes('image')) return 'image';
  return /audio|video/.test(mimeType) ? 'voice' : 'file';
};

/** Most browsers and some phones cannot display HEIC pictures. So the chat shows them as files to download. */
const isHeic = ({ mimeType = '' }: FileInfo) => /hei[cf]/i.test(mimeType);

export function buildReplyPreview(quotedPost: Post): QuotedPost {
  const file = quotedPost.metadata?.files?.[0];
  const type: QuotedType = file ? getFileItemType(file) : 'message';
  return {
    id: quotedPost.id,
    rootUserId: quotedPost.userId,
    type,
    preview: file ? file.name : quotedPost.message,
  };
}

/** Creates the chat entry for a post. Returns undefined for payloads that this version of the app doesn't support. */
function createChatItem(post: Post, quotedPost?: Post): ChatItemFromPost | undefined {
  const { message, rootId, createAt: createdAt } = post;
  const replyTo = quotedPost && buildReplyPreview(quotedPost);
  const file = post.metadata?.files?.[0];
  if (file)
    return {
      type: isHeic(file) ? 'file' : getFileItemType(file),
      data: { ...file, message, rootId },
      replyTo,
    };
  const payload = isPayloadPost(post, true);
  if (!payload) return { type: 'message', data: post, replyTo };
  if (payload.type !== 'phone') return undefined;
  return { type: 'phone', data: { ...(payload.payload as Omit<CallRecord, 'date'>), date: createdAt } };
}

type CachedItem = { quotedPost?: Post; item?: ChatItemFromPost };
const cachedItems = new WeakMap<Post, CachedItem>();
const cachedDateItems = new WeakMap<Post, DateItem>();

/** Returns the same object for an unchanged post. Otherwise, every new post would re-render all message bubbles. */
function getCachedChatItem(post: Post, quotedPost?: Post) {
  let cachedItem = cachedItems.get(post);
  if (!cachedItem || cachedItem.quotedPost !== quotedPost) {
    cachedItem = { quotedPost, item: createChatItem(post, quotedPost) };
    cachedItems.set(post, cachedItem);
  }
  return cachedItem.item;
}

function getDateItem(post: Post) {
  const item = cachedDateItems.get(post) ?? { type: 'date', data: Date(post.createAt) };
  cachedDateItems.set(post, item);
  return item;
}

const getStartOfDay = ({ createAt }: Post) => new globalThis.Date(createAt).setHours(0, 0, 0, 0);

/**
 * Converts the loaded pages to chat entries, newest first. The list also contains one date entry per day. It comes
 * after the day's oldest post, because newer entries come first.
 */
export function convertPostsToChatItems(pages: PostPage[]): ChatItemFromPost[] {
  const posts = new Map<string, Post>();
  for (const page of pages)
    for (const id in page.posts) if (!posts.has(id)) posts.set(id, page.posts[id] as Post);

  // New posts shift older posts to later pages, so a later page can repeat posts. The `Set` removes the duplicates.
  const postIds = new Set(pages.flatMap(({ order }) => order));
  const visiblePosts = [...postIds].flatMap((id) => posts.get(id) ?? []).filter(isVisible);

  const items: ChatItemFromPost[] = [];
  let startOfDay = Number.POSITIVE_INFINITY;
  for (const [index, post] of visiblePosts.entries()) {
    if (post.createAt < startOfDay) startOfDay = getStartOfDay(post);
    const item = getCachedChatItem(post, posts.get(post.rootId));
    if (item) items.push(item);
    const olderPost = visiblePosts[index + 1];
    if (!olderPost || olderPost.createAt < startOfDay) items.push(getDateItem(post));
  }
  return items;
}
