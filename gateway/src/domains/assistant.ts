import { AssistSessionKind } from '@mirvela/data/src/assistant/enums';
import type { AssistNode, AssistResponse, AssistSession } from '@mirvela/data/src/assistant/types';
import { defineDomain, errorResponse, type GatewayRequest } from '../domain.ts';

/** `chatRemaining` is the number of messages that the user may still write after the last step. */
type AssistantState = AssistSession & { chatRemaining: number; characterLimit: number };
type ConversationStep = Omit<AssistNode, 'id' | 'askedAt'>;

const DAY_MS = 86_400_000;

const CONVERSATION_STEPS: Record<number, ConversationStep> = {
  11: {
    kind: AssistSessionKind.SingleChoice,
    title: 'سلام! من ویمو هستم. دوست داری امروز درباره‌ی چی حرف بزنیم؟',
    options: [
      { id: 111, label: 'درد پریود' },
      { id: 112, label: 'خلق‌وخوی این روزهام' },
      { id: 113, label: 'خواب و خستگی' },
      { id: 114, label: 'تغذیه', comingSoon: true },
    ],
  },
  12: {
    kind: AssistSessionKind.Text,
    title: 'ممنون که گفتی.\nاین روزها چه حسی داری؟ با کلمه‌های خودت برام بنویس.',
  },
  13: {
    kind: AssistSessionKind.Info,
    title: '',
    description:
      'می‌فهمم، و تنها نیستی. خیلی‌ها چند روز مانده به پریود همین حس را دارند.\nاگر حالت را هر روز در تقویم ثبت کنی، زودتر می‌بینی کی سراغت می‌آید.',
    uiPayload: {
      image: { url: '/pictures/vimo-calm.png', ratio: 1.5 },
      link: { url: '/calendar', label: 'رفتن به تقویم', type: 'in-app', navigationType: 'push' },
    },
  },
};
const FIRST_STEP_ID = 11;
const LAST_STEP_ID = 13;

const FOLLOW_UP_TEXT = 'این را هم یادم می‌ماند. هر چیز دیگری که در دلت هست برام بنویس.';

function createNode(id: number, timestamp: number): AssistNode {
  const content = CONVERSATION_STEPS[id] ?? { kind: AssistSessionKind.Info, title: FOLLOW_UP_TEXT };
  return { id, askedAt: new Date(timestamp).toISOString(), ...structuredClone(content) };
}

const createConversation = (timestamp: number): AssistantState => ({
  sessionId: 7,
  nodes: [createNode(FIRST_STEP_ID, timestamp)],
  disclaimer: 'ویمو یک دستیار هوشمند است و جای پزشک را نمی‌گیرد. اگر نگران سلامتت هستی، با پزشک حرف بزن.',
  chatRemaining: 4,
  finished: false,
  rating: null,
  characterLimit: 200,
});

const addAnswer = (node: AssistNode, timestamp: number, answer: Partial<AssistNode>): AssistNode => ({
  ...node,
  answeredAt: new Date(timestamp).toISOString(),
  ...answer,
});

/**
 * Functions that create the conversation for a seed. In "late", the conversation has started. In "stale", it is
 * finished. With all other seeds, it begins with the first question.
 */
const conversationCreators: Record<string, (now: number) => AssistantState> = {
  late: (now) => ({
    ...createConversation(now),
    nodes: [
      addAnswer(createNode(11, now - DAY_MS), now - DAY_MS + 60_000, { selectedOptionId: 111 }),
      createNode(12, now - 60_000),
    ],
  }),
  stale: (now) => ({
    ...createConversation(now),
    nodes: [
      addAnswer(createNode(11, now - 2 * DAY_MS), now - 2 * DAY_MS + 60_000, { selectedOptionId: 113 }),
      addAnswer(createNode(12, now - 2 * DAY_MS + 61_000), now - 2 * DAY_MS + 90_000, {
        textAnswer: 'خسته‌ام',
      }),
      createNode(13, now - 2 * DAY_MS + 91_000),
    ],
    chatRemaining: 0,
    finished: true,
    rating: 'like',
  }),
};

/** Returns the selected option or the user's text as fields of the node, or undefined if the node doesn't allow it. */
function getAnswerFields(
  { body }: GatewayRequest,
  state: AssistantState,
  node: AssistNode,
): Partial<AssistNode> | undefined {
  const { optionId, textAnswer } = body;
  if (node.kind === AssistSessionKind.SingleChoice) {
    const option = node.options?.find(({ id }) => id === optionId);
    return option && !option.comingSoon ? { selectedOptionId: optionId } : undefined;
  }
  const isText = typeof textAnswer === 'string' && textAnswer !== '';
  const mayWriteText = node.kind === AssistSessionKind.Text || state.chatRemaining > 0;
  return isText && textAnswer.length <= state.characterLimit && mayWriteText ? { textAnswer } : undefined;
}

const isCurrentSession = ({ params }: GatewayRequest, { sessionId }: AssistantState) =>
  params.id === String(sessionId);
const notFound = () => errorResponse(404, 'این گفتگو پیدا نشد.');

/** The user's conversation with the assistant. It follows a fixed sequence of steps. */
export const assistant = defineDomain<AssistantState>({
  name: 'assistant',
  seedNames: Object.keys(conversationCreators),
  createState: (seed, simulation) => (conversationCreators[seed] ?? createConversation)(simulation.now()),
  routes: {
    'GET wellbeing/v1/assistant/flows/sessions/': (_request, state) => state,

    'POST wellbeing/v1/assistant/flows/sessions/:id/answer/'(request, state, simulation) {
      if (!isCurrentSession(request, state)) return notFound();
      const node = state.nodes.at(-1);
      const answer = node && node.id === request.body.nodeId && getAnswerFields(request, state, node);
      if (!answer) return errorResponse(400, 'این پاسخ به این مرحله نمی‌خورد.');
      Object.assign(node, addAnswer(node, simulation.now(), answer));
      if (node.kind === AssistSessionKind.Info) state.chatRemaining -= 1;
      const nextNode = createNode(node.id + 1, simulation.now());
      state.nodes.push(nextNode);
      state.finished = nextNode.id >= LAST_STEP_ID;
      const { sessionId, chatRemaining, finished } = state;
      return { sessionId, node: nextNode, chatRemaining, finished } satisfies AssistResponse;
    },

    'POST wellbeing/v1/assistant/flows/sessions/:id/rating/'(request, state) {
      if (!isCurrentSession(request, state)) return notFound();
      const { value } = request.body;
      if (!state.finished || !['like', 'dislike'].includes(value))
        return errorResponse(400, 'این نظر ثبت نشد.');
      state.rating = value;
      return {};
    },

    'POST wellbeing/v1/assistant/flows/sessions/:id/restart/'(request, state, simulation) {
      if (!isCurrentSession(request, state)) return notFound();
      Object.assign(state, createConversation(simulation.now()));
      return {};
    },
  },
});
