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

const isShown = ({ type, message }: Post) => !type && message !== CHAT_STARTED;

const kindOf = ({ mimeType = '' }: FileInfo): FileItem['type'] => {
  if (mimeType.includes('image')) return 'image';
  return /audio|video/.test(mimeType) ? 'voice' : 'file';
};

/** Pictures that no browser and not every phone can show. */
const isHeic = ({ mimeType = '' }: FileInfo) => /hei[cf]/i.test(mimeType);

export function buildReplyPreview(root: Post): ReplyPreview {
  const file = root.metadata?.files?.[0];
  const type: QuotedType = file ? kindOf(file) : 'message';
  return { id: root.id, rootUserId: root.userId, type, preview: file ? file.name : root.message };
}

/** What a post shows, if anything. */
function buildItem(post: Post, root?: Post): PostItem | undefined {
  const { message, rootId, createAt } = post;
  const replyTo = root && buildReplyPreview(root);
  const file = post.metadata?.files?.[0];
  if (file)
    return { type: isHeic(file) ? 'file' : kindOf(file), data: { ...file, message, rootId }, replyTo };
  const payload = isPayloadPost(post, true);
  if (!payload) return { type: 'message', data: post, replyTo };
  if (payload.type !== 'phone') return undefined;
  return { type: 'phone', data: { ...(payload.payload as Omit<CallRecord, 'date'>), date: createAt } };
}

type Built = { root?: Post; item?: PostItem };
const built = new WeakMap<Post, Built>();
const days = new WeakMap<Post, DateItem>();

/** A post that hasn't changed keeps its item, so that its bubble doesn't re-render. */
function itemOf(post: Post, root?: Post) {
  let known = built.get(post);
  if (!known || known.root !== root) {
    known = { root, item: buildItem(post, root) };
    built.set(post, known);
  }
  return known.item;
}

function dayOf(post: Post) {
  const item = days.get(post) ?? { type: 'date', data: Date(post.createAt) };
  days.set(post, item);
  return item;
}

const midnightBefore = ({ createAt }: Post) => new globalThis.Date(createAt).setHours(0, 0, 0, 0);

/** Turns loaded pages into what the chat shows, newest first, each day under its oldest post. */
export function toItems(pages: PostList[]): PostItem[] {
  const posts = new Map<string, Post>();
  for (const page of pages)
    for (const id in page.posts) if (!posts.has(id)) posts.set(id, page.posts[id] as Post);

  // Pages are counted from the newest post, so a later one may repeat what has been pushed down since.
  const ids = new Set(pages.flatMap(({ order }) => order));
  const shown = [...ids].flatMap((id) => posts.get(id) ?? []).filter(isShown);

  const items: PostItem[] = [];
  let midnight = Number.POSITIVE_INFINITY;
  for (const [index, post] of shown.entries()) {
    if (post.createAt < midnight) midnight = midnightBefore(post);
    const item = itemOf(post, posts.get(post.rootId));
    if (item) items.push(item);
    const older = shown[index + 1];
    if (!older || older.createAt < midnight) items.push(dayOf(post));
  }
  return items;
}
