/*
 * Checks how a chat entry is turned into a list key, a view type and the two kinds of reply data.
 * The fixtures are shared by both tests and use a different id for each role, so a result shows
 * which field it came from. The current user is always `me`.
 */
import { Date } from '@mirvela/date';
import type { ChatFile, ChatItem, Post, QuotedPost } from '../types';
import { getChatItemKey, getChatItemType, toReplySource, toReplyTarget } from './chatItems';

const post: Post = {
  id: 'post',
  type: '',
  message: 'سلام',
  userId: 'me',
  channelId: 'visit',
  rootId: '',
  createAt: 1,
};
/**
 * The key must be `post` and not `file`, because the key of a file entry is the id of its post.
 */
const file: ChatFile = {
  id: 'file',
  postId: 'post',
  userId: 'doctor',
  name: 'a.pdf',
  size: 1,
  createAt: 1,
  message: 'upload-1',
  rootId: 'root',
};
const replyTo: QuotedPost = { id: 'root', rootUserId: 'me', type: 'image', preview: 'a.png' };
const call = {
  titleDoctor: '',
  titlePatient: '',
  descriptionDoctor: '',
  descriptionPatient: '',
  status: '',
  date: 7,
};

// A `replyTo` that is present but undefined still counts as plain. The date key is in the Persian
// calendar. The unknown type needs a cast to compile, and gets the index 5 as its key.
test.each<[ChatItem, key: string, type: string]>([
  [{ type: 'message', data: post }, 'post', 'message:plain'],
  [{ type: 'message', data: post, replyTo: undefined }, 'post', 'message:plain'],
  [{ type: 'voice', data: file, replyTo }, 'post', 'voice:reply'],
  [{ type: 'phone', data: call }, 'phone-7', 'phone:plain'],
  [{ type: 'date', data: Date('2025-12-22') }, '1404/10/01', 'date:plain'],
  [{ type: 'downloadNotice', data: {} }, 'download-notice', 'downloadNotice:plain'],
  [{ type: 'unsupported', data: {} } as never, '5', 'unsupported:plain'],
])('%j has the expected key and type', (item, key, type) => {
  expect([getChatItemKey(item, 5), getChatItemType(item)]).toEqual([key, type]);
});

// The plain message has an empty `rootId`, so its own id is used. The file is itself a reply, so
// its source has the id `root` but the name and author of the file. Its target comes from
// `replyTo` instead, whose author is `me`.
test('a reply quotes the selected message, and belongs to the same thread', () => {
  const message = { type: 'message', data: post } as const;
  const quoted = { type: 'file', data: file, replyTo } as const;
  expect(toReplySource(message, 'me')).toEqual({
    id: 'post',
    type: 'message',
    preview: 'سلام',
    isMine: true,
  });
  expect(toReplySource(quoted, 'me')).toEqual({ id: 'root', type: 'file', preview: 'a.pdf', isMine: false });
  expect(toReplySource({ type: 'phone', data: call }, 'me')).toBeUndefined();
  expect(toReplyTarget(quoted, 'me')).toEqual({ id: 'root', type: 'image', preview: 'a.png', isMine: true });
  expect(toReplyTarget(message, 'me')).toBeUndefined();
});
