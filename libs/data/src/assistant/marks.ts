import type { AssistNode, AssistSession } from './types';

const isSameMoment = (one: string, other: string) => one === other || Date.parse(one) === Date.parse(other);

/** A step as the server has it, with what the app knew of it. */
function marked(node: AssistNode, known: AssistNode | undefined, isBusy: boolean, place: number): AssistNode {
  if (!known) return node;
  // Asked again, in a conversation that began anew: another bubble.
  if (!isSameMoment(known.askedAt, node.askedAt)) return { ...node, key: -Date.now() - place };
  const { key = known.id, isDirty, isAnsweredDirty } = known;
  const marks = { key, isDirty, isAnsweredDirty };
  if (!isBusy || !isAnsweredDirty || node.answeredAt) return { ...node, ...marks };
  // Her answer has not arrived there yet.
  const { answeredAt, selectedOptionId, textAnswer } = known;
  return { ...node, ...marks, answeredAt, selectedOptionId, textAnswer };
}

/** A conversation that was read anew, without losing what is under way in the one on the screen. */
export function keepMarks(known: AssistSession | undefined, read: AssistSession): AssistSession {
  if (!known) return read;
  const { isBusy = false, unsent } = known;
  const before = new Map(known.nodes.map((node) => [node.id, node]));
  const nodes = read.nodes.map((node, place) => marked(node, before.get(node.id), isBusy, place));
  const placeholder = known.nodes.find(({ isLoading }) => isLoading);
  const last = nodes.at(-1);
  if (placeholder && last) {
    if (before.has(last.id)) nodes.push(placeholder);
    // The step is there before the reply that brings it.
    else nodes[nodes.length - 1] = { ...last, key: placeholder.key, isDirty: true };
  }
  return { ...read, nodes, isBusy, unsent };
}
