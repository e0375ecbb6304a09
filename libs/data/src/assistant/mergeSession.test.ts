import { mergeSession } from './mergeSession';
import type { AssistNode, AssistSession } from './types';

const node = (id: number, more: Partial<AssistNode> = {}): AssistNode => ({
  id,
  kind: 'text',
  title: `گام ${id}`,
  askedAt: '2025-12-22T08:30:00Z',
  ...more,
});
const session = (nodes: AssistNode[], more: Partial<AssistSession> = {}): AssistSession => ({
  sessionId: 7,
  nodes,
  finished: false,
  ...more,
});

const saying = { textAnswer: 'خسته‌ام', answeredAt: '2025-12-22T08:31:00Z' };
const placeholder = node(-5, { key: -5, isDirty: true, isLoading: true });
const underWay = session([node(11), node(12, { ...saying, isAnsweredDirty: true }), placeholder], {
  pendingActionId: 1,
});

const shown = ({ nodes }: AssistSession) =>
  nodes.map(({ id, key, textAnswer, isDirty = false }) => ({ id, key, textAnswer, isDirty }));

test('an answer on its way outlives a new reading', () => {
  const read = mergeSession(underWay, session([node(11), node(12)]));
  expect(read.pendingActionId).toBe(1);
  expect(shown(read)).toEqual([
    { id: 11, key: 11, textAnswer: undefined, isDirty: false },
    { id: 12, key: 12, textAnswer: 'خسته‌ام', isDirty: false },
    { id: -5, key: -5, textAnswer: undefined, isDirty: true },
  ]);
});

test('the step that answers it takes the place of the placeholder', () => {
  const read = mergeSession(underWay, session([node(11), node(12, saying), node(13)]));
  expect(shown(read).at(-1)).toEqual({ id: 13, key: -5, textAnswer: undefined, isDirty: true });
  expect(shown(mergeSession(read, session([node(11), node(12, saying), node(13)])))).toEqual(shown(read));
});

test('an answer that has failed is not kept', () => {
  const known = session([node(12, { ...saying, isAnsweredDirty: true })]);
  expect(shown(mergeSession(known, session([node(12)])))[0]?.textAnswer).toBeUndefined();
});

test('a step that is asked again gets a bubble of its own', () => {
  const known = session([node(11, { key: 11 })]);
  const again = mergeSession(known, session([node(11, { askedAt: '2025-12-22T09:00:00Z' })]));
  expect(again.nodes[0]?.key).toBeLessThan(0);
  const same = mergeSession(known, session([node(11, { askedAt: '2025-12-22T12:00:00+03:30' })]));
  expect(same.nodes[0]?.key).toBe(11);
});
