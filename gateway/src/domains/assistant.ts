import { AssistSessionKind } from '@mirvela/data/src/assistant/enums';
import type { AssistNode, AssistResponse, AssistSession } from '@mirvela/data/src/assistant/types';
import { defineDomain, errorResponse, type GatewayRequest } from '../domain.ts';

type State = AssistSession & { chatRemaining: number; characterLimit: number };
type Step = Omit<AssistNode, 'id' | 'askedAt'>;

const DAY = 86_400_000;

/** The steps of a conversation by their ids. */
const FLOW: Record<number, Step> = {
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
const FIRST = 11;
const LAST = 13;

const GOES_ON = 'این را هم یادم می‌ماند. هر چیز دیگری که در دلت هست برام بنویس.';

function step(id: number, time: number): AssistNode {
  const content = FLOW[id] ?? { kind: AssistSessionKind.Info, title: GOES_ON };
  return { id, askedAt: new Date(time).toISOString(), ...structuredClone(content) };
}

const begin = (time: number): State => ({
  sessionId: 7,
  nodes: [step(FIRST, time)],
  disclaimer: 'ویمو یک دستیار هوشمند است و جای پزشک را نمی‌گیرد. اگر نگران سلامتت هستی، با پزشک حرف بزن.',
  chatRemaining: 4,
  finished: false,
  rating: null,
  characterLimit: 200,
});

const answered = (node: AssistNode, time: number, answer: Partial<AssistNode>): AssistNode => ({
  ...node,
  answeredAt: new Date(time).toISOString(),
  ...answer,
});

const seeds: Record<string, (now: number) => State> = {
  late: (now) => ({
    ...begin(now),
    nodes: [
      answered(step(11, now - DAY), now - DAY + 60_000, { selectedOptionId: 111 }),
      step(12, now - 60_000),
    ],
  }),
  stale: (now) => ({
    ...begin(now),
    nodes: [
      answered(step(11, now - 2 * DAY), now - 2 * DAY + 60_000, { selectedOptionId: 113 }),
      answered(step(12, now - 2 * DAY + 61_000), now - 2 * DAY + 90_000, { textAnswer: 'خسته‌ام' }),
      step(13, now - 2 * DAY + 91_000),
    ],
    chatRemaining: 0,
    finished: true,
    rating: 'like',
  }),
};

/** What an answer changes on the step that waits for her, or nothing when it doesn't suit that step. */
function written({ body }: GatewayRequest, state: State, node: AssistNode): Partial<AssistNode> | undefined {
  const { optionId, textAnswer } = body;
  if (node.kind === AssistSessionKind.SingleChoice) {
    const option = node.options?.find(({ id }) => id === optionId);
    return option && !option.comingSoon ? { selectedOptionId: optionId } : undefined;
  }
  const isText = typeof textAnswer === 'string' && textAnswer !== '';
  const hasRoom = node.kind === AssistSessionKind.Text || state.chatRemaining > 0;
  return isText && textAnswer.length <= state.characterLimit && hasRoom ? { textAnswer } : undefined;
}

const isOf = ({ params }: GatewayRequest, { sessionId }: State) => params.id === String(sessionId);
const notFound = () => errorResponse(404, 'این گفتگو پیدا نشد.');

/** Her guided conversation with the assistant. */
export const assistant = defineDomain<State>({
  name: 'assistant',
  seeds: Object.keys(seeds),
  seed: (name, world) => (seeds[name] ?? begin)(world.now()),
  routes: {
    'GET wellbeing/v1/assistant/flows/sessions/': (_request, state) => state,

    'POST wellbeing/v1/assistant/flows/sessions/:id/answer/'(request, state, world) {
      if (!isOf(request, state)) return notFound();
      const node = state.nodes.at(-1);
      const answer = node && node.id === request.body.nodeId && written(request, state, node);
      if (!answer) return errorResponse(400, 'این پاسخ به این مرحله نمی‌خورد.');
      Object.assign(node, answered(node, world.now(), answer));
      if (node.kind === AssistSessionKind.Info) state.chatRemaining -= 1;
      const next = step(node.id + 1, world.now());
      state.nodes.push(next);
      state.finished = next.id >= LAST;
      const { sessionId, chatRemaining, finished } = state;
      return { sessionId, node: next, chatRemaining, finished } satisfies AssistResponse;
    },

    'POST wellbeing/v1/assistant/flows/sessions/:id/rating/'(request, state) {
      if (!isOf(request, state)) return notFound();
      const { value } = request.body;
      if (!state.finished || !['like', 'dislike'].includes(value))
        return errorResponse(400, 'این نظر ثبت نشد.');
      state.rating = value;
      return {};
    },

    'POST wellbeing/v1/assistant/flows/sessions/:id/restart/'(request, state, world) {
      if (!isOf(request, state)) return notFound();
      Object.assign(state, begin(world.now()));
      return {};
    },
  },
});
