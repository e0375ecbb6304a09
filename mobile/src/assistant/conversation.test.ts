import type { AssistNode, AssistSession } from '@mirvela/data/src/assistant/types';
import { createConversation } from './conversation';

const WORDS = 'دلم گرفته';
const asked: AssistNode = { id: 12, kind: 'text', title: 'چه حسی داری؟', askedAt: '2025-12-22T08:00:00Z' };

let session: AssistSession;
/** What the server has when the conversation is read after a failure. */
let onServer: Partial<AssistNode>;
let isDue: boolean;
const send = jest.fn();

const talk = createConversation({
  cache: {
    getSession: () => session,
    isInvalidated: () => isDue,
    updateSession: (patch) => Object.assign(session, patch),
    addNode: (node) => session.nodes.push(node),
    updateNode: (id, patch) => Object.assign(session.nodes.find((node) => node.id === id) ?? {}, patch),
    removeNode(id) {
      session.nodes = session.nodes.filter((node) => node.id !== id);
    },
  } as Parameters<typeof createConversation>[0]['cache'],
  refetch: async () => Object.assign(session.nodes[0] ?? {}, onServer),
  send,
  rate: jest.fn(),
  restart: jest.fn(),
  closeDuration: 180,
});

beforeEach(() => {
  jest.useFakeTimers();
  send.mockReset().mockRejectedValue(new Error());
  session = { sessionId: 7, finished: false, nodes: [{ ...asked }] };
  onServer = {};
  isDue = false;
});
afterEach(() => jest.useRealTimers());

const answeredAt = '2025-12-22T08:01:00Z';

test.each([
  ['nothing', {}, WORDS],
  ['her words', { answeredAt, textAnswer: WORDS }, undefined],
  ['what she wrote on another device', { answeredAt, textAnswer: 'خوبم' }, WORDS],
])('a failed text, where the server has %s', async (_name, found, unsent) => {
  onServer = found;
  const writing = talk.sendText(WORDS).then(
    () => 'sent',
    () => 'failed',
  );
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await writing).toBe(unsent ? 'failed' : 'sent');
  expect([session.pendingActionId, session.messageDraft]).toEqual([undefined, unsent]);
  expect(session.nodes).toHaveLength(1);
});

test('what she says with a button is never in the field afterwards', async () => {
  talk.continueChat('ادامه گفتگو');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(send).toHaveBeenCalledTimes(1);
  expect(session.messageDraft).toBeUndefined();
});

test('an answer that was still to be sent doesn’t reach the conversation that she has begun instead', async () => {
  talk.sendText(WORDS);
  await jest.advanceTimersByTimeAsync(600);
  session = { sessionId: 7, finished: false, nodes: [{ ...asked }] };
  await jest.advanceTimersByTimeAsync(10_000);
  expect(send).not.toHaveBeenCalled();
  expect(session.nodes).toEqual([asked]);
});
