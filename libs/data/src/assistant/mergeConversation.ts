import type { AssistNode, AssistSession } from './types';

const isAskedAtSameTime = (first?: AssistNode, second?: AssistNode) =>
  globalThis.Date.parse(first?.askedAt ?? '') === globalThis.Date.parse(second?.askedAt ?? '');

/**
 * Adds the fields that only the app knows to a fetched step: its React key, and which of its texts still have to be
 * animated ("dirty").
 */
function addLocalFields(
  step: AssistNode,
  cachedStep: AssistNode | undefined,
  isSendingAnswer: boolean,
): AssistNode {
  if (!cachedStep) return step;
  const { key = cachedStep.id, isDirty, isAnsweredDirty } = cachedStep;
  const localFields = { key, isDirty, isAnsweredDirty };
  if (!isSendingAnswer || !isAnsweredDirty || step.answeredAt) return { ...step, ...localFields };
  // The server hasn't received the answer yet. Keep the cached one, otherwise it would disappear from the screen.
  const { answeredAt, selectedOptionId, textAnswer } = cachedStep;
  return { ...step, ...localFields, answeredAt, selectedOptionId, textAnswer };
}

/** Whether a step was answered with this text. Ignores spaces around it, because the server may remove them. */
export const wasAnsweredWithText = ({ answeredAt, textAnswer }: AssistNode, text = '') =>
  Boolean(answeredAt) && (textAnswer ?? '').trim() === text.trim();

type FetchedSession = Omit<AssistSession, 'nodes'> & Partial<Pick<AssistSession, 'nodes'>>;

/** Merges a refetched conversation with the cached one, so that a message that is still being sent stays visible. */
export function mergeConversation(
  cached: AssistSession | undefined,
  { nodes: fetchedSteps = [], ...fetchedFields }: FetchedSession,
): AssistSession {
  const fetched = { ...fetchedFields, nodes: fetchedSteps };
  if (!cached?.nodes.length) return fetched;
  // The conversation was restarted. Its steps have the same ids as before, so give them new React keys: otherwise React
  // would reuse the old bubbles.
  if (!isAskedAtSameTime(cached.nodes[0], fetched.nodes[0]))
    return {
      ...fetched,
      nodes: fetched.nodes.map((step, index) => ({ ...step, key: -globalThis.Date.now() - index })),
    };

  const { runningActionId } = cached;
  const cachedStepsById = new Map(cached.nodes.map((step) => [step.id, step]));
  const hasServerReceivedDraft = fetched.nodes.some(
    (step) => wasAnsweredWithText(step, cached.messageDraft) && !cachedStepsById.get(step.id)?.answeredAt,
  );
  const messageDraft = hasServerReceivedDraft ? undefined : cached.messageDraft;
  const steps = fetched.nodes.map((step) =>
    addLocalFields(step, cachedStepsById.get(step.id), runningActionId !== undefined),
  );
  const placeholder = cached.nodes.find(({ isLoading }) => isLoading);
  const lastStep = steps.at(-1);
  if (placeholder && lastStep) {
    if (cachedStepsById.has(lastStep.id)) steps.push(placeholder);
    // The request that sends the user's message is still running, but the refetched conversation already contains the
    // next step. Show this step in place of the loading placeholder.
    else steps[steps.length - 1] = { ...lastStep, key: placeholder.key, isDirty: true };
  }
  return { ...fetched, nodes: steps, runningActionId, messageDraft };
}
