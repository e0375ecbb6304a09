/*
 * Turns the steps of a conversation into the entries of the chat list, and derives from a session
 * what the footer offers. Each step gives a question bubble and, once answered, an answer bubble;
 * a date precedes the first step and each step of a later day. The functions keep no state, so the
 * flags on the steps and the `written` id decide what is animated.
 */
import { AssistSessionKind } from '@mirvela/data/src/assistant/enums';
import type { AssistImage, AssistLink, AssistNode, AssistSession } from '@mirvela/data/src/assistant/types';
import { Date, DateFormat } from '@mirvela/date';

export type MessageItem = {
  type: 'message';
  id: string;
  message: string;
  /** Vimo's stand on the left, hers on the right. */
  itemType: 'received' | 'sent';
  time: string;
  animatedText?: boolean;
  isLoading?: boolean;
  link?: AssistLink | null;
  image?: AssistImage | null;
  shouldAnimateEntrance: boolean;
};
export type ChatItem =
  { type: 'date'; id: string; date: Date } | { type: 'system'; id: string; message: string } | MessageItem;

const timeOf = (moment: string) => Date(moment).toFormat(DateFormat.HourMinutes);

/**
 * Gives undefined while nothing is chosen, and also if the chosen id isn't among the options.
 */
function answerOf({ kind, options, selectedOptionId, textAnswer }: AssistNode) {
  if (kind !== AssistSessionKind.SingleChoice) return textAnswer;
  return options?.find(({ id }) => id === selectedOptionId)?.label;
}

/**
 * A `key` replaces the id. Id 1 without a key gives `node-1`, and from it `node-1-question` and
 * `node-1-answer`.
 */
const nameOf = ({ id, key = id }: AssistNode) => `node-${key}`;

/** Names the bubble in which Vimo asks. */
export const getQuestionId = (node: AssistNode) => `${nameOf(node)}-question`;

/**
 * The conversation as the list shows it, the oldest entry first. What has `written` itself doesn't do so again when its
 * bubble comes back into sight.
 */
export function convertNodesToItems(
  nodes: AssistNode[],
  disclaimer?: string | null,
  written?: string,
): ChatItem[] {
  const items: ChatItem[] = [];
  if (nodes.length && disclaimer) items.push({ type: 'system', id: disclaimer, message: disclaimer });
  for (const [index, node] of nodes.entries()) {
    const isLast = index === nodes.length - 1;
    const day = Date(node.askedAt);
    // Compares the calendar day with that of the step before, so the steps must be in ascending
    // order: from 22 to 23 December a date is added, from 08:30 to 08:31 it isn't.
    if (index === 0 || day.isAfter(nodes[index - 1]?.askedAt, 'day'))
      items.push({ type: 'date', id: `date-${node.askedAt}`, date: day });
    // The text writes itself if the step is dirty or the only one, unless its id is `written`. The
    // entrance is animated only for the last step.
    items.push({
      type: 'message',
      id: getQuestionId(node),
      message: node.title || node.description || '',
      itemType: 'received',
      time: timeOf(node.askedAt),
      animatedText: (node.isDirty || nodes.length === 1) && getQuestionId(node) !== written,
      isLoading: node.isLoading,
      link: node.uiPayload?.link,
      image: node.uiPayload?.image,
      shouldAnimateEntrance: isLast && Boolean(node.isDirty),
    });
    const answer = answerOf(node);
    // Without `answeredAt` there is no time to show, so the answer stays out.
    if (answer && node.answeredAt)
      items.push({
        type: 'message',
        id: `${nameOf(node)}-answer`,
        message: answer,
        itemType: 'sent',
        time: timeOf(node.answeredAt),
        shouldAnimateEntrance: isLast && Boolean(node.isAnsweredDirty),
      });
  }
  return items;
}

/** What analytics hears of an entry that she has seen. What the two have said isn't among it. */
export function toSeenNode(item: ChatItem, index: number) {
  switch (item.type) {
    case 'date':
      return { type: item.type, date: item.date.toISOString(), index };
    case 'system':
      return { type: item.type, message: item.message };
    case 'message':
      return { type: item.type, id: item.id, index };
  }
}

/** What she can do next, if anything. */
export const FooterType = {
  Selection: 'selection',
  Chatting: 'chatting',
  Rating: 'rating',
  Ended: 'ended',
} as const;
export type FooterType = (typeof FooterType)[keyof typeof FooterType];

export function getFooterType({
  nodes,
  finished,
  rating,
  chatRemaining = 0,
}: AssistSession): FooterType | undefined {
  const kind = nodes.at(-1)?.kind;
  // While the session runs, the last step decides. With no steps, or with an info step at the end,
  // the result is undefined.
  if (!finished) {
    if (kind === AssistSessionKind.SingleChoice) return FooterType.Selection;
    return kind === AssistSessionKind.Text ? FooterType.Chatting : undefined;
  }
  if (!rating) return FooterType.Rating;
  // A text answer to any info step lets a rated session go on: 3 remaining messages give
  // `Chatting`, 0 gives `Ended`.
  const goesOn = nodes.some((node) => node.kind === AssistSessionKind.Info && node.textAnswer);
  return goesOn && chatRemaining > 0 ? FooterType.Chatting : FooterType.Ended;
}
