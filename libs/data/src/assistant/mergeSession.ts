import type { AssistNode, AssistSession } from './types';

const isSameMoment = (one?: AssistNode, other?: AssistNode) =>
  globalThis.Date.parse(one?.askedAt ?? '') === globalThis.Date.parse(other?.askedAt ?? '');

/** A step as the server has it, with what the app knew of it. */
function marked(node: AssistNode, known: AssistNode | undefined, isBusy: boolean): AssistNode {
  if (!known) return node;
  const { key = known.id, isDirty, isAnsweredDirty } = known;
  const marks = { key, isDirty, isAnsweredDirty };
  if (!isBusy || !isAnsweredDirty || node.answeredAt) return { ...node, ...marks };
  // Her answer has not arrived there yet.
  const { answeredAt, selectedOptionId, textAnswer } = known;
  return { ...node, ...marks, answeredAt, selectedOptionId, textAnswer };
}

/** Whether a step holds these words as her answer, however the server has trimmed them. */
export const isAnsweredWith = ({ answeredAt, textAnswer }: AssistNode, words = '') =>
  Boolean(answeredAt) && (textAnswer ?? '').trim() === words.trim();

/** A conversation that was refetched, without losing what is under way in the one on the screen. */
export function mergeSession(known: AssistSession | undefined, read: AssistSession): AssistSession {
  if (!known?.nodes.length) return read;
  // Begun anew, with steps that have the same ids: each gets another bubble.
  if (!isSameMoment(known.nodes[0], read.nodes[0]))
    return {
      ...read,
      nodes: read.nodes.map((node, place) => ({ ...node, key: -globalThis.Date.now() - place })),
    };

  const { pendingActionId } = known;
  const before = new Map(known.nodes.map((node) => [node.id, node]));
  const hasArrived = read.nodes.some(
    (node) => isAnsweredWith(node, known.messageDraft) && !before.get(node.id)?.answeredAt,
  );
  const messageDraft = hasArrived ? undefined : known.messageDraft;
  const nodes = read.nodes.map((node) => marked(node, before.get(node.id), pendingActionId !== undefined));
  const placeholder = known.nodes.find(({ isLoading }) => isLoading);
  const last = nodes.at(-1);
  if (placeholder && last) {
    if (before.has(last.id)) nodes.push(placeholder);
    // The step is there before the reply that brings it.
    else nodes[nodes.length - 1] = { ...last, key: placeholder.key, isDirty: true };
  }
  return { ...read, nodes, pendingActionId, messageDraft };
}
