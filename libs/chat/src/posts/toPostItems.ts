import { Date } from '@mirvela/date';
import { CHAT_STARTED, isPayloadPost } from '../socket/events';
import type {
  CallRecord,
  DateItem,
  FileInfo,
  FileItem,
  Post,
  PostItem,
  PostList,
  QuotedType,
  ReplyPreview,
} from '../types';

const isVisible = ({ type, message }: Post) => !type && message !== CHAT_STARTED;

const getFileItemType = ({ mimeType = '' }: FileInfo): FileItem['type'] => {
  if (mimeType.includes('image')) return 'image';
  return /audio|video/.test(mimeType) ? 'voice' : 'file';
};

/** Pictures that no browser and not every phone can show. */
const isHeic = ({ mimeType = '' }: FileInfo) => /hei[cf]/i.test(mimeType);

export function buildReplyPreview(quotedPost: Post): ReplyPreview {
  const file = quotedPost.metadata?.files?.[0];
  const type: QuotedType = file ? getFileItemType(file) : 'message';
  return {
    id: quotedPost.id,
    rootUserId: quotedPost.userId,
    type,
    preview: file ? file.name : quotedPost.message,
  };
}

/** What a post shows, if anything. */
function buildItem(post: Post, quotedPost?: Post): PostItem | undefined {
  const { message, rootId, createAt } = post;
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
  return { type: 'phone', data: { ...(payload.payload as Omit<CallRecord, 'date'>), date: createAt } };
}

type CachedItem = { quotedPost?: Post; item?: PostItem };
const cachedItems = new WeakMap<Post, CachedItem>();
const cachedDateItems = new WeakMap<Post, DateItem>();

/** A post that hasn't changed keeps its item, so that its bubble doesn't re-render. */
function getPostItem(post: Post, quotedPost?: Post) {
  let cachedItem = cachedItems.get(post);
  if (!cachedItem || cachedItem.quotedPost !== quotedPost) {
    cachedItem = { quotedPost, item: buildItem(post, quotedPost) };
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

/** Turns loaded pages into what the chat shows, newest first, each day under its oldest post. */
export function toPostItems(pages: PostList[]): PostItem[] {
  const posts = new Map<string, Post>();
  for (const page of pages)
    for (const id in page.posts) if (!posts.has(id)) posts.set(id, page.posts[id] as Post);

  // Pages are counted from the newest post, so a later one may repeat what has been pushed down since.
  const ids = new Set(pages.flatMap(({ order }) => order));
  const visiblePosts = [...ids].flatMap((id) => posts.get(id) ?? []).filter(isVisible);

  const items: PostItem[] = [];
  let startOfDay = Number.POSITIVE_INFINITY;
  for (const [index, post] of visiblePosts.entries()) {
    if (post.createAt < startOfDay) startOfDay = getStartOfDay(post);
    const item = getPostItem(post, posts.get(post.rootId));
    if (item) items.push(item);
    const olderPost = visiblePosts[index + 1];
    if (!olderPost || olderPost.createAt < startOfDay) items.push(getDateItem(post));
  }
  return items;
}
