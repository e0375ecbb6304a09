import type { AssistNode, AssistSession } from './types';

const isAskedAtSameTime = (first?: AssistNode, second?: AssistNode) =>
  globalThis.Date.parse(first?.askedAt ?? '') === globalThis.Date.parse(second?.askedAt ?? '');

/**
 * Adds the fields that only the app knows to a fetched step: its React key, and which of its texts still have to be
 * animated ("dirty").
 */
function addClientState(
  node: AssistNode,
  cachedNode: AssistNode | undefined,
  isSendingAnswer: boolean,
): AssistNode {
  if (!cachedNode) return node;
  const { key = cachedNode.id, isDirty, isAnsweredDirty } = cachedNode;
  const clientState = { key, isDirty, isAnsweredDirty };
  if (!isSendingAnswer || !isAnsweredDirty || node.answeredAt) return { ...node, ...clientState };
  // The server hasn't received the answer yet. Keep the cached one, otherwise it would disappear from the screen.
  const { answeredAt, selectedOptionId, textAnswer } = cachedNode;
  return { ...node, ...clientState, answeredAt, selectedOptionId, textAnswer };
}

/** Whether a step was answered with this text. Ignores spaces around it, because the server may remove them. */
export const hasTextAnswer = ({ answeredAt, textAnswer }: AssistNode, text = '') =>
  Boolean(answeredAt) && (textAnswer ?? '').trim() === text.trim();

/** Merges a refetched conversation with the cached one, so that an answer that is still being sent stays visible. */
export function mergeSession(cached: AssistSession | undefined, fetched: AssistSession): AssistSession {
  if (!cached?.nodes.length) return fetched;
  // The conversation was restarted. Its steps have the same ids as before, so give them new React keys: otherwise React
  // would reuse the old bubbles.
  if (!isAskedAtSameTime(cached.nodes[0], fetched.nodes[0]))
    return {
      ...fetched,
      nodes: fetched.nodes.map((node, index) => ({ ...node, key: -globalThis.Date.now() - index })),
    };

  const { pendingActionId } = cached;
  const cachedNodesById = new Map(cached.nodes.map((node) => [node.id, node]));
  const hasServerReceivedDraft = fetched.nodes.some(
    (node) => hasTextAnswer(node, cached.messageDraft) && !cachedNodesById.get(node.id)?.answeredAt,
  );
  const messageDraft = hasServerReceivedDraft ? undefined : cached.messageDraft;
  const nodes = fetched.nodes.map((node) =>
    addClientState(node, cachedNodesById.get(node.id), pendingActionId !== undefined),
  );
  const placeholder = cached.nodes.find(({ isLoading }) => isLoading);
  const lastNode = nodes.at(-1);
  if (placeholder && lastNode) {
    if (cachedNodesById.has(lastNode.id)) nodes.push(placeholder);
    // The request that sends the user's answer is still running, but the refetched conversation already contains the
    // next step. Show this step in place of the loading placeholder.
    else nodes[nodes.length - 1] = { ...lastNode, key: placeholder.key, isDirty: true };
  }
  return { ...fetched, nodes, pendingActionId, messageDraft };
}
