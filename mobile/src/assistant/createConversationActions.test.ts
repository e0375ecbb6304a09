import type { AssistNode, AssistSession } from '@mirvela/data/src/assistant/types';
import { createConversationActions } from './createConversationActions';

const ANSWER_TEXT = 'دلم گرفته';
const question: AssistNode = { id: 12, kind: 'text', title: 'چه حسی داری؟', askedAt: '2025-12-22T08:00:00Z' };

let session: AssistSession;
/** The user's answer that the server has saved, although the request seemed to fail. Empty if it hasn't saved any. */
let answerOnServer: Partial<AssistNode>;
let isSessionInvalidated: boolean;
const sendAnswer = jest.fn();

const actions = createConversationActions({
  conversationCache: {
    getSession: () => session,
    isInvalidated: () => isSessionInvalidated,
    updateSession: (patch) => Object.assign(session, patch),
    addNode: (node) => session.nodes.push(node),
    updateNode: (id, patch) => Object.assign(session.nodes.find((node) => node.id === id) ?? {}, patch),
    removeNode(id) {
      session.nodes = session.nodes.filter((node) => node.id !== id);
    },
  } as Parameters<typeof createConversationActions>[0]['conversationCache'],
  refetch: async () => Object.assign(session.nodes[0] ?? {}, answerOnServer),
  sendAnswer,
  sendRating: jest.fn(),
  sendRestart: jest.fn(),
  footerCloseDurationMs: 180,
});

beforeEach(() => {
  jest.useFakeTimers();
  sendAnswer.mockReset().mockRejectedValue(new Error());
  session = { sessionId: 7, finished: false, nodes: [{ ...question }] };
  answerOnServer = {};
  isSessionInvalidated = false;
});
afterEach(() => jest.useRealTimers());

const answeredAt = '2025-12-22T08:01:00Z';

test.each([
  ['no answer', {}, ANSWER_TEXT],
  ['the same text', { answeredAt, textAnswer: ANSWER_TEXT }, undefined],
  ['a different text from another device', { answeredAt, textAnswer: 'خوبم' }, ANSWER_TEXT],
])(
  'after an error, the text returns to the input field unless the server has saved it: the server has %s',
  async (_name, savedAnswer, expectedDraft) => {
    answerOnServer = savedAnswer;
    const result = actions.sendText(ANSWER_TEXT).then(
      () => 'sent',
      () => 'failed',
    );
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await result).toBe(expectedDraft ? 'failed' : 'sent');
    expect([session.runningActionId, session.messageDraft]).toEqual([undefined, expectedDraft]);
    expect(session.nodes).toHaveLength(1);
  },
);

test('after an error, the label of the "continue" button isn’t put into the input field', async () => {
  actions.continueChat('ادامه گفتگو');
  await jest.advanceTimersByTimeAsync(10_000);
  expect(sendAnswer).toHaveBeenCalledTimes(1);
  expect(session.messageDraft).toBeUndefined();
});

test('restarting the conversation discards a message that hasn’t been sent yet', async () => {
  actions.sendText(ANSWER_TEXT);
  await jest.advanceTimersByTimeAsync(600);
  session = { sessionId: 7, finished: false, nodes: [{ ...question }] };
  await jest.advanceTimersByTimeAsync(10_000);
  expect(sendAnswer).not.toHaveBeenCalled();
  expect(session.nodes).toEqual([question]);
});
