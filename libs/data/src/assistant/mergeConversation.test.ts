import { mergeConversation } from './mergeConversation';
import type { AssistNode, AssistSession } from './types';

const node = (id: number, changes: Partial<AssistNode> = {}): AssistNode => ({
  id,
  kind: 'text',
  title: `گام ${id}`,
  askedAt: '2025-12-22T08:30:00Z',
  ...changes,
});
const session = (nodes: AssistNode[], changes: Partial<AssistSession> = {}): AssistSession => ({
  sessionId: 7,
  nodes,
  finished: false,
  ...changes,
});

const answer = { textAnswer: 'خسته‌ام', answeredAt: '2025-12-22T08:31:00Z' };
const placeholder = node(-5, { key: -5, isDirty: true, isLoading: true });
const sessionWithPendingAnswer = session(
  [node(11), node(12, { ...answer, isAnsweredDirty: true }), placeholder],
  {
    runningActionId: 1,
  },
);

const summarizeNodes = ({ nodes }: AssistSession) =>
  nodes.map(({ id, key, textAnswer, isDirty = false }) => ({ id, key, textAnswer, isDirty }));

test('a refetch keeps a message that is still being sent', () => {
  const merged = mergeConversation(sessionWithPendingAnswer, session([node(11), node(12)]));
  expect(merged.runningActionId).toBe(1);
  expect(summarizeNodes(merged)).toEqual([
    { id: 11, key: 11, textAnswer: undefined, isDirty: false },
    { id: 12, key: 12, textAnswer: 'خسته‌ام', isDirty: false },
    { id: -5, key: -5, textAnswer: undefined, isDirty: true },
  ]);
});

test('the next step replaces the loading placeholder and keeps its key', () => {
  const merged = mergeConversation(sessionWithPendingAnswer, session([node(11), node(12, answer), node(13)]));
  expect(summarizeNodes(merged).at(-1)).toEqual({ id: 13, key: -5, textAnswer: undefined, isDirty: true });
  expect(summarizeNodes(mergeConversation(merged, session([node(11), node(12, answer), node(13)])))).toEqual(
    summarizeNodes(merged),
  );
});

test('a response without steps becomes an empty conversation', () => {
  const { nodes: _steps, ...response } = session([]);
  for (const cached of [undefined, session([node(11)])])
    expect(mergeConversation(cached, response)).toEqual(session([]));
});

test('a refetch removes a message that could not be sent', () => {
  const cached = session([node(12, { ...answer, isAnsweredDirty: true })]);
  expect(summarizeNodes(mergeConversation(cached, session([node(12)])))[0]?.textAnswer).toBeUndefined();
});

test('a restarted conversation gets new keys for steps with the same ids', () => {
  const cached = session([node(11, { key: 11 })]);
  const restarted = mergeConversation(cached, session([node(11, { askedAt: '2025-12-22T09:00:00Z' })]));
  expect(restarted.nodes[0]?.key).toBeLessThan(0);
  const unchanged = mergeConversation(cached, session([node(11, { askedAt: '2025-12-22T12:00:00+03:30' })]));
  expect(unchanged.nodes[0]?.key).toBe(11);
});
