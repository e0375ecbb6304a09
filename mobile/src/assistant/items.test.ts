/*
 * Checks how the steps of a conversation become list entries, which footer follows from a session,
 * and what is passed to analytics. The tables build their steps with one helper, and `brief`
 * shortens the resulting entries to strings, so that a row shows order, side, text and animation
 * at once. The last test compares whole objects, so an added message text would fail it.
 */
import type { AssistNode, AssistSession } from '@mirvela/data/src/assistant/types';
import { type ChatItem, convertNodesToItems, getFooterType, toSeenNode } from './items';

const options = [{ id: 1, label: 'آره' }];
const node = (id: number, more: Partial<AssistNode> = {}): AssistNode => ({
  id,
  kind: 'single_choice',
  title: `گام ${id}`,
  askedAt: '2025-12-22T08:30:00Z',
  options,
  ...more,
});
const answeredAt = '2025-12-22T08:31:00Z';

/**
 * The mark ` …` stands for a text that writes itself. Dates and system entries are reduced to
 * their type.
 */
const brief = (item: ChatItem) => {
  if (item.type !== 'message') return item.type;
  return `${item.itemType} ${item.message}${item.animatedText ? ' …' : ''}`;
};

// An answer needs a known option and a time. In the row with option 9, that id isn't in `options`
// and the text answer has no `answeredAt`, so no `sent` bubble appears.
test.each<[string, AssistNode[], string[]]>([
  ['nothing', [], []],
  ['a single step writes itself', [node(1)], ['system', 'date', 'received گام 1 …']],
  [
    'an empty title',
    [node(1, { title: '', description: 'شرح' }), node(2)],
    ['system', 'date', 'received شرح', 'received گام 2'],
  ],
  [
    'an answer, and a fresh step',
    [node(1, { selectedOptionId: 1, answeredAt }), node(2, { isDirty: true })],
    ['system', 'date', 'received گام 1', 'sent آره', 'received گام 2 …'],
  ],
  [
    'an unknown option, and a text without its time',
    [node(1, { selectedOptionId: 9, answeredAt }), node(2, { kind: 'text', textAnswer: 'سلام' })],
    ['system', 'date', 'received گام 1', 'received گام 2'],
  ],
  [
    'two days',
    [node(1), node(2), node(3, { askedAt: '2025-12-23T08:30:00Z' })],
    ['system', 'date', 'received گام 1', 'received گام 2', 'date', 'received گام 3'],
  ],
])('steps into bubbles: %s', (_, nodes, expected) => {
  expect(convertNodesToItems(nodes, 'یادآوری').map(brief)).toEqual(expected);
});

const info = node(3, { kind: 'info' });
const told = node(3, { kind: 'info', textAnswer: 'ادامه' });
/**
 * Leaves out `chatRemaining`, which then counts as 0. The last row therefore expects `ended`
 * although `told` has an answer.
 */
const over = { finished: true, rating: 'like' };

test.each<[string | undefined, AssistNode[], Partial<AssistSession>]>([
  ['selection', [node(1)], {}],
  ['chatting', [node(1), node(2, { kind: 'text' })], {}],
  [undefined, [info], {}],
  [undefined, [], {}],
  ['rating', [info], { finished: true, rating: null }],
  ['ended', [info], { ...over, chatRemaining: 3 }],
  ['chatting', [told, info], { ...over, chatRemaining: 3 }],
  ['ended', [told, info], { ...over, chatRemaining: 0 }],
  ['ended', [told, info], over],
])('the footer offers %s', (expected, nodes, session) => {
  expect(getFooterType({ sessionId: 7, nodes, finished: false, ...session })).toBe(expected);
});

test('analytics hears nothing of what the two say', () => {
  // Without a disclaimer, the first entry is the date, which `slice` drops.
  const [asked, said] = convertNodesToItems([node(1, { selectedOptionId: 1, answeredAt })]).slice(1);
  expect(toSeenNode(asked as ChatItem, 1)).toEqual({ type: 'message', id: 'node-1-question', index: 1 });
  expect(toSeenNode(said as ChatItem, 0)).toEqual({ type: 'message', id: 'node-1-answer', index: 0 });
});
