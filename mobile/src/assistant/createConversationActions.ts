import type { AssistRating, useSetAssistFlowSessionQuery } from '@mirvela/data/src/assistant/assistant';
import { AssistSessionKind } from '@mirvela/data/src/assistant/enums';
import { wasAnsweredWithText } from '@mirvela/data/src/assistant/mergeConversation';
import type {
  AssistAnswer,
  AssistNode,
  AssistResponse,
  AssistSession,
} from '@mirvela/data/src/assistant/types';

export type ConversationDependencies = {
  conversationCache: Omit<ReturnType<typeof useSetAssistFlowSessionQuery>, 'setNewMessage'>;
  /** Refetches the conversation. If a fetch is already running, waits for that one instead. */
  refetch: () => Promise<unknown>;
  sendAnswer: (
    answer: AssistAnswer & { sessionId?: number; nodeId: number },
  ) => Promise<{ data: AssistResponse }>;
  sendRating: (rating: { sessionId: number; value: AssistRating }) => Promise<unknown>;
  sendRestart: (session: { sessionId: number }) => Promise<unknown>;
  /** Each action first waits until the footer has closed. */
  footerCloseDurationMs: number;
};

const wait = (durationMs: number) => new Promise<void>((resolve) => setTimeout(resolve, durationMs));
const getTimestamp = () => new globalThis.Date().toISOString();

/** Delays after the footer has closed: first the user's message appears, then the loading placeholder. */
const DELAY_BEFORE_USER_MESSAGE_MS = 300;
const DELAY_BEFORE_PLACEHOLDER_MS = 1000;
/** How long the footer stays closed after an error or a rating. */
const FOOTER_CLOSED_AFTER_ERROR_MS = 1000;
const FOOTER_CLOSED_AFTER_RATING_MS = 500;
/** Stop waiting for a refetch after this time. Otherwise the footer stays closed while the user is offline. */
const REFETCH_TIMEOUT_MS = 5000;

const isSelectableOption = ({ options }: AssistNode, optionId: number) =>
  Boolean(options?.some(({ id, comingSoon }) => id === optionId && !comingSoon));

/**
 * Creates the actions of the assistant's chat: send a message, rate and restart. They update the cached conversation,
 * so they finish even if the user leaves the screen. While one action is running, the next one is rejected.
 */
export function createConversationActions({
  conversationCache,
  refetch,
  sendAnswer,
  sendRating,
  sendRestart,
  footerCloseDurationMs,
}: ConversationDependencies) {
  const {
    getSession,
    isInvalidated: isSessionOutdated,
    updateSession,
    addNode,
    updateNode,
    removeNode,
  } = conversationCache;
  /** The server calls the messages `nodes`. */
  const getMessages = () => getSession()?.nodes ?? [];
  const isCurrentAction = (actionId: number) => getSession()?.runningActionId === actionId;
  const canStartAction = () => !getSession()?.runningActionId;
  const refetchWithTimeout = () => Promise.race([refetch(), wait(REFETCH_TIMEOUT_MS)]);

  /** Runs an action if no other one is running. The footer is closed while `runningActionId` is set. */
  async function runExclusively(action: (session: AssistSession, actionId: number) => Promise<unknown>) {
    const session = getSession();
    if (!session || !canStartAction()) throw new Error('Another action is still running.');
    // The id must not be 0, because `canStartAction` would then return true.
    const runningActionId = performance.now() || 1;
    updateSession({ runningActionId });
    try {
      await wait(footerCloseDurationMs);
      await action(session, runningActionId);
    } finally {
      if (isCurrentAction(runningActionId)) updateSession({ runningActionId: undefined });
    }
  }

  /**
   * Replaces the loading placeholder with the assistant's next message, unless a refetch has already done that.
   * `isDirty` marks the message as new, so that it appears with an animation.
   */
  function showNextMessage(placeholderId: number, node: AssistNode) {
    const hasNode = (nodeId: number) => getMessages().some(({ id }) => id === nodeId);
    if (hasNode(placeholderId)) {
      updateNode(placeholderId, { ...node, key: placeholderId, isDirty: true, isLoading: false });
    } else if (!hasNode(node.id)) addNode({ ...node, isDirty: true });
  }

  /**
   * Whether the question was answered with this text. A different text means that the user has answered it on another
   * device.
   */
  function isAnswerSaved(question: AssistNode, textAnswer?: string) {
    const node = getMessages().find(({ id }) => id === question.id);
    return node !== undefined && wasAnsweredWithText(node, textAnswer);
  }

  /**
   * Removes a user's message whose request has failed, then refetches the conversation. Returns true if the refetch
   * shows that the server has saved the message nevertheless.
   */
  async function removeFailedAnswer(question: AssistNode, placeholderId: number, textAnswer?: string) {
    // If the placeholder is missing, a refetch has already updated the conversation. Then there is nothing to remove.
    if (getMessages().some(({ id }) => id === placeholderId)) {
      removeNode(placeholderId);
      updateNode(question.id, {
        selectedOptionId: null,
        textAnswer: null,
        answeredAt: null,
        isAnsweredDirty: false,
      });
    }
    await Promise.all([wait(FOOTER_CLOSED_AFTER_ERROR_MS), refetchWithTimeout()]);
    return isAnswerSaved(question, textAnswer);
  }

  const submitAnswer = (answer: AssistAnswer) =>
    runExclusively(async ({ sessionId, nodes: messages }, actionId) => {
      const question = messages.at(-1);
      if (!question) return;
      const { optionId, textAnswer } = { optionId: undefined, textAnswer: undefined, ...answer };
      if (isSessionOutdated()) {
        // The server may have saved an earlier message whose response was lost. Then this question is already answered.
        await refetchWithTimeout();
        if (getMessages().at(-1)?.id !== question.id) {
          if (isAnswerSaved(question, textAnswer)) return;
          throw new Error('The conversation has changed in the meantime.');
        }
      }
      await wait(DELAY_BEFORE_USER_MESSAGE_MS);
      if (!isCurrentAction(actionId)) return;
      const newAnswer = optionId === undefined ? { textAnswer } : { selectedOptionId: optionId };
      // `isAnsweredDirty` marks the user's message as new, so that it appears with an animation.
      updateNode(question.id, { ...newAnswer, answeredAt: getTimestamp(), isAnsweredDirty: true });
      await wait(DELAY_BEFORE_PLACEHOLDER_MS - DELAY_BEFORE_USER_MESSAGE_MS);
      // The user has restarted the conversation meanwhile. Don't send a message that belongs to the old conversation.
      if (!isCurrentAction(actionId)) return;
      // Temporary id, based on the time. It is lower than all existing keys, so it is unique even if the device's clock
      // was set back.
      const placeholderId = Math.min(-globalThis.Date.now(), ...messages.map(({ key = 0 }) => key - 1));
      addNode({
        id: placeholderId,
        key: placeholderId,
        kind: AssistSessionKind.Info,
        askedAt: getTimestamp(),
        isDirty: true,
        isLoading: true,
      });
      try {
        const { data } = await sendAnswer({ sessionId, nodeId: question.id, ...answer });
        // If the user has restarted the conversation meanwhile, refetch the new one instead of showing this response.
        await (isCurrentAction(actionId) ? showNextMessage(placeholderId, data.node) : refetch());
      } catch (error) {
        if (isCurrentAction(actionId) && !(await removeFailedAnswer(question, placeholderId, textAnswer)))
          throw error;
      }
    });

  return {
    /** False while another action is running. A new action would then be rejected. */
    canStartAction,
    /** Ignores errors: a failed request has already shown a toast, and the user's message has been removed again. */
    selectOption(optionId: number) {
      const question = getMessages().at(-1);
      if (question && isSelectableOption(question, optionId))
        submitAnswer({ optionId }).catch(() => undefined);
    },
    async sendText(textAnswer: string) {
      try {
        await submitAnswer({ textAnswer });
        updateSession({ messageDraft: undefined });
      } catch (error) {
        updateSession({ messageDraft: textAnswer });
        throw error;
      }
    },
    /**
     * Sends the label of the "continue" button as the user's message. Unlike `sendText`, it doesn't save the text as a
     * draft after an error, because the user can press the button again.
     */
    continueChat: (textAnswer: string) => void submitAnswer({ textAnswer }).catch(() => undefined),
    rate: (value: AssistRating) =>
      runExclusively(async ({ sessionId = 0 }) => {
        await sendRating({ sessionId, value });
        await wait(FOOTER_CLOSED_AFTER_RATING_MS);
      }),
    restart: () => runExclusively(({ sessionId = 0 }) => sendRestart({ sessionId })),
    /** Restarts without closing the footer first. The footer closes by itself when the new conversation has loaded. */
    restartImmediately: () => sendRestart({ sessionId: getSession()?.sessionId ?? 0 }),
  };
}
