/*
 * Checks how the steps of a session become list items, which footer a session gets and what is
 * logged about an item. Most cases are rows of tables that build their nodes with a small factory.
 * Items are reduced to short strings, so an expected list shows their kind, order and typing.
 */
import type { AssistNode, AssistSession } from '@mirvela/data/src/assistant/types';
import { type ChatItem, convertNodesToItems, getFooterType, toAnalyticsItem } from './chatItems';

const options = [{ id: 1, label: 'آره' }];
/**
 * `fields` come last, so a case can overwrite each default, also with undefined as for `askedAt`.
 */
const node = (id: number, fields: Partial<AssistNode> = {}): AssistNode => ({
  id,
  kind: 'single_choice',
  title: `گام ${id}`,
  askedAt: '2025-12-22T08:30:00Z',
  options,
  ...fields,
});
const answeredAt = '2025-12-22T08:31:00Z';

/**
 * The ellipsis at the end stands for `animatedText`. Dates and the disclaimer are reduced to their
 * type.
 */
const summarizeItem = (item: ChatItem) => {
  if (item.type !== 'message') return item.type;
  return `${item.itemType} ${item.message}${item.animatedText ? ' …' : ''}`;
};

test.each<[string, AssistNode[], string[]]>([
  ['nothing', [], []],
  ['typing for the first step', [node(1)], ['system', 'date', 'received گام 1 …']],
  [
    'the description if the title is empty',
    [node(1, { title: '', description: 'شرح' }), node(2)],
    ['system', 'date', 'received شرح', 'received گام 2'],
  ],
  [
    'an answer, and typing for a new step',
    [node(1, { selectedOptionId: 1, answeredAt }), node(2, { isDirty: true })],
    ['system', 'date', 'received گام 1', 'sent آره', 'received گام 2 …'],
  ],
  [
    'no answer for an unknown option or a missing time',
    [node(1, { selectedOptionId: 9, answeredAt }), node(2, { kind: 'text', textAnswer: 'سلام' })],
    ['system', 'date', 'received گام 1', 'received گام 2'],
  ],
  [
    'a date before the first step of each day',
    [node(1), node(2), node(3, { askedAt: '2025-12-23T08:30:00Z' })],
    ['system', 'date', 'received گام 1', 'received گام 2', 'date', 'received گام 3'],
  ],
  [
    'no date and no time for a step without them',
    [node(1, { askedAt: undefined })],
    ['system', 'received گام 1 …'],
  ],
])('steps of the conversation are converted to: %s', (_, nodes, expected) => {
  expect(convertNodesToItems(nodes, 'یادآوری').map(summarizeItem)).toEqual(expected);
});

const info = node(3, { kind: 'info' });
const answeredInfo = node(3, { kind: 'info', textAnswer: 'ادامه' });
const ratedSession = { finished: true, rating: 'like' };

// The last four rows differ in two things. With 3 messages left, a rated session is "ended" if its
// only step is an unanswered info, but "chatting" if an answered info comes before it. With 0 or
// an undefined number left, it is "ended" in spite of that answer.
test.each<[string | undefined, AssistNode[], Partial<AssistSession>]>([
  ['selection', [node(1)], {}],
  ['chatting', [node(1), node(2, { kind: 'text' })], {}],
  [undefined, [info], {}],
  [undefined, [], {}],
  ['rating', [info], { finished: true, rating: null }],
  ['ended', [info], { ...ratedSession, chatRemaining: 3 }],
  ['chatting', [answeredInfo, info], { ...ratedSession, chatRemaining: 3 }],
  ['ended', [answeredInfo, info], { ...ratedSession, chatRemaining: 0 }],
  ['ended', [answeredInfo, info], ratedSession],
])('the footer type is %s', (expected, nodes, session) => {
  expect(getFooterType({ sessionId: 7, nodes, finished: false, ...session })).toBe(expected);
});

test('analytics data contains no text from the assistant or the user', () => {
  // Without a disclaimer there is no system item, so `slice(1)` removes just the date.
  const [question, answer] = convertNodesToItems([node(1, { selectedOptionId: 1, answeredAt })]).slice(1);
  // `toEqual` fails on additional defined fields, so a message text in the result would be
  // noticed.
  expect(toAnalyticsItem(question as ChatItem, 1)).toEqual({
    type: 'message',
    id: 'node-1-question',
    index: 1,
  });
  expect(toAnalyticsItem(answer as ChatItem, 0)).toEqual({ type: 'message', id: 'node-1-answer', index: 0 });
});
