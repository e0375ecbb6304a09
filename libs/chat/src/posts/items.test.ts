import type { FileInfo, Post, PostItem, PostList } from '../types';
import { toItems } from './items';

const at = (day: number, hour = 12) => new globalThis.Date(2025, 11, day, hour).getTime();

type Given = Partial<Post> & Pick<Post, 'id' | 'createAt'>;

const listOf = (given: Given[], order = given.map(({ id }) => id)): PostList => ({
  order,
  posts: Object.fromEntries(
    given.map((post) => [
      post.id,
      { type: '', message: post.id, userId: 'doctor', channelId: 'visit', rootId: '', ...post },
    ]),
  ),
  nextPostId: '',
  prevPostId: '',
});

const filesOf = (...mimeTypes: string[]) => ({
  files: mimeTypes.map((mimeType, index): FileInfo => {
    const name = `${index}.${mimeType.split('/')[1]}`;
    return { id: name, postId: 'p', userId: 'doctor', name, mimeType, size: 1, createAt: 1 };
  }),
});

function tell(item: PostItem) {
  if (item.type === 'date') return `day ${item.data.date()}`;
  if (item.type === 'phone') return `call ${item.data.status}`;
  const content = item.type === 'message' ? item.data.message : `${item.type} ${item.data.name}`;
  return item.replyTo ? `${content} to ${item.replyTo.type} ${item.replyTo.preview}` : content;
}

const call = { type: 'phone', payload: { status: 'failure' } };
const later = { type: 'later', payload: {} };

test.each<[string, Given[], string[]]>([
  ['nothing', [], []],
  [
    'two posts of one day',
    [
      { id: 'b', createAt: at(2, 18) },
      { id: 'a', createAt: at(2) },
    ],
    ['b', 'a', 'day 2'],
  ],
  [
    'a day of hidden posts only',
    [
      { id: 'c', createAt: at(3) },
      { id: 'b', createAt: at(2), message: '__CHAT_STARTED__' },
      { id: 'a', createAt: at(2), type: 'system_join' },
    ],
    ['c', 'day 3'],
  ],
  [
    'a day whose payload is unknown',
    [
      { id: 'b', createAt: at(3), message: '', props: { payload: call } },
      { id: 'a', createAt: at(2), message: '', props: { payload: later } },
    ],
    ['call failure', 'day 3', 'day 2'],
  ],
  [
    'a text beside what looks like a payload',
    [{ id: 'a', createAt: at(2), props: { payload: call } }],
    ['a', 'day 2'],
  ],
  [
    'a HEIC picture and an answer to it',
    [
      { id: 'b', createAt: at(2, 18), rootId: 'a' },
      { id: 'a', createAt: at(2), metadata: filesOf('image/heic') },
    ],
    ['b to image 0.heic', 'file 0.heic', 'day 2'],
  ],
  ['a video', [{ id: 'a', createAt: at(2), metadata: filesOf('video/mp4') }], ['voice 0.mp4', 'day 2']],
  [
    'two files',
    [{ id: 'a', createAt: at(2), metadata: filesOf('image/png', 'application/pdf') }],
    ['image 0.png', 'day 2'],
  ],
  ['an answer to what is not loaded', [{ id: 'b', createAt: at(2), rootId: 'a' }], ['b', 'day 2']],
])('%s', (_what, given, expected) => {
  expect(toItems([listOf(given)]).map(tell)).toEqual(expected);
});

test('a later page may repeat posts, and brings those that were quoted', () => {
  const first = listOf(
    [
      { id: 'd', createAt: at(3), rootId: 'a' },
      { id: 'c', createAt: at(2, 18) },
    ],
    ['d', 'c'],
  );
  const rest: Given[] = [
    { id: 'c', createAt: at(2, 18) },
    { id: 'a', createAt: at(2) },
  ];
  const before = toItems([first]);
  expect(before.map(tell)).toEqual(['d', 'day 3', 'c', 'day 2']);
  const after = toItems([first, listOf(rest)]);
  expect(after.map(tell)).toEqual(['d to message a', 'day 3', 'c', 'a', 'day 2']);
  // What hasn't changed is the same item, so its bubble doesn't re-render.
  expect(after.slice(1, 3).map((item, index) => item === before[index + 1])).toEqual([true, true]);
});
