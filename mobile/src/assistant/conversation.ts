import type { AssistRating, useSetAssistFlowSessionQuery } from '@mirvela/data/src/assistant/assistant';
import { AssistSessionKind } from '@mirvela/data/src/assistant/enums';
import { hasTextAnswer } from '@mirvela/data/src/assistant/mergeSession';
import type {
  AssistAnswer,
  AssistNode,
  AssistResponse,
  AssistSession,
} from '@mirvela/data/src/assistant/types';

export type ConversationDependencies = {
  cache: ReturnType<typeof useSetAssistFlowSessionQuery>;
  /** Ends with the fetch in flight, or with a new one. */
  refetch: () => Promise<unknown>;
  send: (answer: AssistAnswer & { sessionId?: number; nodeId: number }) => Promise<{ data: AssistResponse }>;
  rate: (rating: { sessionId: number; value: AssistRating }) => Promise<unknown>;
  restart: (session: { sessionId: number }) => Promise<unknown>;
  /** How long the footer takes to close. */
  closeDuration: number;
};

const wait = (time: number) => new Promise<void>((resolve) => setTimeout(resolve, time));
const now = () => new globalThis.Date().toISOString();

/** After the footer has closed: her bubble comes, then Vimo begins to think. */
const HER_BUBBLE = 300;
const PLACEHOLDER = 1000;
/** Before the footer opens again. */
const AFTER_FAILURE = 1000;
const AFTER_RATING = 500;
/** How long a reading may take that tells whether a lost answer has arrived. */
const TIMEOUT = 5000;

const hasOption = ({ options }: AssistNode, wanted: number) =>
  Boolean(options?.some(({ id, comingSoon }) => id === wanted && !comingSoon));

/**
 * What she does in a conversation. It all works on the cached one, and goes on when she leaves the screen. One thing
 * at a time: what comes meanwhile is refused.
 */
export function createConversation({
  cache,
  refetch,
  send,
  rate,
  restart,
  closeDuration,
}: ConversationDependencies) {
  const { getSession, isInvalidated, updateSession, addNode, updateNode, removeNode } = cache;
  const isNow = (busy: number) => getSession()?.pendingActionId === busy;
  const isIdle = () => !getSession()?.pendingActionId;
  const readSoon = () => Promise.race([refetch(), wait(TIMEOUT)]);

  /** Closes the footer, and opens it when the work has ended. */
  async function alone(work: (session: AssistSession, busy: number) => Promise<unknown>) {
    const session = getSession();
    if (!session || !isIdle()) throw new Error('Something else is under way.');
    const pendingActionId = performance.now() || 1;
    updateSession({ pendingActionId });
    try {
      await wait(closeDuration);
      await work(session, pendingActionId);
    } finally {
      if (isNow(pendingActionId)) updateSession({ pendingActionId: undefined });
    }
  }

  /** Puts what Vimo says in the placeholder's place. */
  function receive(placeholder: number, node: AssistNode) {
    const nodes = getSession()?.nodes ?? [];
    const has = (wanted: number) => nodes.some(({ id }) => id === wanted);
    if (has(placeholder)) {
      updateNode(placeholder, { ...node, key: placeholder, isDirty: true, isLoading: false });
    } else if (!has(node.id)) addNode({ ...node, isDirty: true });
  }

  /** Whether her words stand on the step that she answered. Another device may have answered instead. */
  function hasArrived(asked: AssistNode, textAnswer?: string) {
    const node = getSession()?.nodes.find(({ id }) => id === asked.id);
    return node !== undefined && hasTextAnswer(node, textAnswer);
  }

  /** Returns whether her words have arrived all the same. */
  async function takeBack(asked: AssistNode, placeholder: number, textAnswer?: string) {
    // Where it is gone, the conversation has been read meanwhile, and goes on.
    if (getSession()?.nodes.some(({ id }) => id === placeholder)) {
      removeNode(placeholder);
      updateNode(asked.id, {
        selectedOptionId: null,
        textAnswer: null,
        answeredAt: null,
        isAnsweredDirty: false,
      });
    }
    await Promise.all([wait(AFTER_FAILURE), readSoon()]);
    return hasArrived(asked, textAnswer);
  }

  const answer = (given: AssistAnswer) =>
    alone(async ({ sessionId, nodes }, busy) => {
      const asked = nodes.at(-1);
      if (!asked) return;
      const { optionId, textAnswer } = { optionId: undefined, textAnswer: undefined, ...given };
      if (isInvalidated()) {
        // What seemed lost may have arrived, and this step no longer wait for her.
        await readSoon();
        if (getSession()?.nodes.at(-1)?.id !== asked.id) {
          if (hasArrived(asked, textAnswer)) return;
          throw new Error('The conversation has gone on.');
        }
      }
      await wait(HER_BUBBLE);
      if (!isNow(busy)) return;
      const said = optionId === undefined ? { textAnswer } : { selectedOptionId: optionId };
      updateNode(asked.id, { ...said, answeredAt: now(), isAnsweredDirty: true });
      await wait(PLACEHOLDER - HER_BUBBLE);
      // She has begun anew: there the same step waits for another answer.
      if (!isNow(busy)) return;
      // Below all others, also on a device whose clock was set back.
      const placeholder = Math.min(-globalThis.Date.now(), ...nodes.map(({ key = 0 }) => key - 1));
      addNode({
        id: placeholder,
        key: placeholder,
        kind: AssistSessionKind.Info,
        askedAt: now(),
        isDirty: true,
        isLoading: true,
      });
      try {
        const { data } = await send({ sessionId, nodeId: asked.id, ...given });
        // Where she has begun anew, the reply belongs nowhere.
        await (isNow(busy) ? receive(placeholder, data.node) : refetch());
      } catch (failure) {
        if (isNow(busy) && !(await takeBack(asked, placeholder, textAnswer))) throw failure;
      }
    });

  return {
    /** Nothing is under way: what she does now isn't refused. */
    isIdle,
    /** A failure has been told and undone. */
    selectOption(optionId: number) {
      const asked = getSession()?.nodes.at(-1);
      if (asked && hasOption(asked, optionId)) answer({ optionId }).catch(() => undefined);
    },
    async sendText(textAnswer: string) {
      try {
        await answer({ textAnswer });
        updateSession({ messageDraft: undefined });
      } catch (failure) {
        updateSession({ messageDraft: textAnswer });
        throw failure;
      }
    },
    /** Says what the button says. After a failure it is there again. */
    continueChat: (textAnswer: string) => void answer({ textAnswer }).catch(() => undefined),
    rate: (value: AssistRating) =>
      alone(async ({ sessionId = 0 }) => {
        await rate({ sessionId, value });
        await wait(AFTER_RATING);
      }),
    restart: () => alone(({ sessionId = 0 }) => restart({ sessionId })),
    /** Without the footer, which closes by itself when another conversation is there. */
    restartImmediately: () => restart({ sessionId: getSession()?.sessionId ?? 0 }),
  };
}
