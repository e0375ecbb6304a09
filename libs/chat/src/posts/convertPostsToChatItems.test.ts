/*
 * Checks the conversion of cached pages to chat entries by comparing short descriptions of the
 * results. Helpers fill in complete posts from a few fields, and `describeItem` turns each entry
 * into a string, so that a case shows the order, type and quote of its entries in one list. The
 * last test converts twice and also compares object identity.
 */
import type { ChatItemFromPost, FileInfo, Post, PostPage } from '../types';
import { convertPostsToChatItems } from './convertPostsToChatItems';

/**
 * Month 11 is December. The time is local, like the start of the day that the converter
 * calculates.
 */
const getTimestamp = (day: number, hour = 12) => new globalThis.Date(2025, 11, day, hour).getTime();

type PostFields = Partial<Post> & Pick<Post, 'id' | 'createAt'>;

/**
 * List the posts newest first, because the converter keeps the given order and doesn't sort. The
 * text of a post defaults to its id, so a plain message is described by that id.
 */
const createPostPage = (fields: PostFields[], order = fields.map(({ id }) => id)): PostPage => ({
  order,
  posts: Object.fromEntries(
    fields.map((post) => [
      post.id,
      { type: '', message: post.id, userId: 'doctor', channelId: 'visit', rootId: '', ...post },
    ]),
  ),
  nextPostId: '',
  prevPostId: '',
});

/**
 * Names each file by its position and subtype: a single `image/heic` becomes `0.heic`.
 */
const createFileMetadata = (...mimeTypes: string[]) => ({
  files: mimeTypes.map((mimeType, index): FileInfo => {
    const name = `${index}.${mimeType.split('/')[1]}`;
    return { id: name, postId: 'p', userId: 'doctor', name, mimeType, size: 1, createAt: 1 };
  }),
});

function describeItem(item: ChatItemFromPost) {
  if (item.type === 'date') return `day ${item.data.date()}`;
  if (item.type === 'phone') return `call ${item.data.status}`;
  const content = item.type === 'message' ? item.data.message : `${item.type} ${item.data.name}`;
  return item.replyTo ? `${content} to ${item.replyTo.type} ${item.replyTo.preview}` : content;
}

/**
 * Cases that expect a call set `message` to an empty string. Otherwise the default text would make
 * the post a message.
 */
const callPayload = { type: 'phone', payload: { status: 'failure' } };
const unknownPayload = { type: 'unsupported', payload: {} };

// Hidden posts are filtered out before the days are compared, so they leave no date. A post with
// an unsupported payload passes that filter and is only dropped when its entry is created, so its
// day keeps the date entry.
test.each<[string, PostFields[], string[]]>([
  ['no posts', [], []],
  [
    'two posts on one day',
    [
      { id: 'b', createAt: getTimestamp(2, 18) },
      { id: 'a', createAt: getTimestamp(2) },
    ],
    ['b', 'a', 'day 2'],
  ],
  [
    'a day with only hidden posts has no date entry',
    [
      { id: 'c', createAt: getTimestamp(3) },
      { id: 'b', createAt: getTimestamp(2), message: '__CHAT_STARTED__' },
      { id: 'a', createAt: getTimestamp(2), type: 'system_join' },
    ],
    ['c', 'day 3'],
  ],
  [
    'a post with an unsupported payload is hidden, but its day has a date entry',
    [
      { id: 'b', createAt: getTimestamp(3), message: '', props: { payload: callPayload } },
      { id: 'a', createAt: getTimestamp(2), message: '', props: { payload: unknownPayload } },
    ],
    ['call failure', 'day 3', 'day 2'],
  ],
  [
    'a post with a text is a message, even if it also has a payload',
    [{ id: 'a', createAt: getTimestamp(2), props: { payload: callPayload } }],
    ['a', 'day 2'],
  ],
  [
    'a HEIC picture is shown as a file, and quoted as an image',
    [
      { id: 'b', createAt: getTimestamp(2, 18), rootId: 'a' },
      { id: 'a', createAt: getTimestamp(2), metadata: createFileMetadata('image/heic') },
    ],
    ['b to image 0.heic', 'file 0.heic', 'day 2'],
  ],
  [
    'a video is shown as a voice message',
    [{ id: 'a', createAt: getTimestamp(2), metadata: createFileMetadata('video/mp4') }],
    ['voice 0.mp4', 'day 2'],
  ],
  [
    'only the first of two files is shown',
    [{ id: 'a', createAt: getTimestamp(2), metadata: createFileMetadata('image/png', 'application/pdf') }],
    ['image 0.png', 'day 2'],
  ],
  [
    'a reply to a post that is not loaded has no quote',
    [{ id: 'b', createAt: getTimestamp(2), rootId: 'a' }],
    ['b', 'day 2'],
  ],
])('%s', (_name, posts, expected) => {
  expect(convertPostsToChatItems([createPostPage(posts)]).map(describeItem)).toEqual(expected);
});

// The reply `d` quotes `a`, which is only on the second page. Post `c` is on both pages, as two
// different objects.
test('a second page can repeat posts, and adds missing quotes', () => {
  const firstPage = createPostPage(
    [
      { id: 'd', createAt: getTimestamp(3), rootId: 'a' },
      { id: 'c', createAt: getTimestamp(2, 18) },
    ],
    ['d', 'c'],
  );
  const olderPosts: PostFields[] = [
    { id: 'c', createAt: getTimestamp(2, 18) },
    { id: 'a', createAt: getTimestamp(2) },
  ];
  // This conversion must run first, because it fills the cache with the entries that are compared
  // below.
  const itemsOfFirstPage = convertPostsToChatItems([firstPage]);
  expect(itemsOfFirstPage.map(describeItem)).toEqual(['d', 'day 3', 'c', 'day 2']);
  // The first copy of `c` wins, so its cached entry is reused. The entry of `d` is rebuilt,
  // because its quoted post is now found. The date of day 2 now follows `a` instead of `c`.
  const itemsOfBothPages = convertPostsToChatItems([firstPage, createPostPage(olderPosts)]);
  expect(itemsOfBothPages.map(describeItem)).toEqual(['d to message a', 'day 3', 'c', 'a', 'day 2']);
  // Unchanged entries are the same objects, so that their message bubbles don't re-render.
  expect(itemsOfBothPages.slice(1, 3).map((item, index) => item === itemsOfFirstPage[index + 1])).toEqual([
    true,
    true,
  ]);
});
