import { AssistSessionKind } from '@mirvela/data/src/assistant/enums';
import type { AssistImage, AssistLink, AssistNode, AssistSession } from '@mirvela/data/src/assistant/types';
import { Date, DateFormat } from '@mirvela/date';

export type MessageItem = {
  type: 'message';
  id: string;
  message: string;
  /** Messages from the assistant are `received` and shown on the left. The user's messages are `sent`. */
  itemType: 'received' | 'sent';
  time: string;
  /** Whether the text appears with a typing animation. */
  animatedText?: boolean;
  isLoading?: boolean;
  link?: AssistLink | null;
  image?: AssistImage | null;
  /** Whether the whole message appears with an animation. */
  shouldAnimateEntrance: boolean;
};
export type ChatItem =
  { type: 'date'; id: string; date: Date } | { type: 'system'; id: string; message: string } | MessageItem;

// `null` shows no time. `undefined` would show the current time.
const formatTime = (isoDate?: string) => Date(isoDate ?? null).toFormat(DateFormat.HourMinutes);

function getAnswerText({ kind, options, selectedOptionId, textAnswer }: AssistNode) {
  if (kind !== AssistSessionKind.SingleChoice) return textAnswer;
  return options?.find(({ id }) => id === selectedOptionId)?.label;
}

const getItemIdPrefix = ({ id, key = id }: AssistNode) => `node-${key}`;

/** Id of the assistant's message. The user's answer to it is a separate item of the list. */
export const getAssistantMessageItemId = (node: AssistNode) => `${getItemIdPrefix(node)}-question`;

/**
 * Converts the conversation to list items, oldest first. `lastAnimatedMessageId` is the message that had the last
 * typing animation. Without it, the animation would run again when the user scrolls back to that message.
 */
export function convertNodesToItems(
  nodes: AssistNode[],
  disclaimer?: string | null,
  lastAnimatedMessageId?: string,
): ChatItem[] {
  const items: ChatItem[] = [];
  if (nodes.length && disclaimer) items.push({ type: 'system', id: disclaimer, message: disclaimer });
  for (const [index, node] of nodes.entries()) {
    const isLast = index === nodes.length - 1;
    const askedDate = Date(node.askedAt);
    if (node.askedAt && (index === 0 || askedDate.isAfter(nodes[index - 1]?.askedAt, 'day')))
      items.push({ type: 'date', id: `date-${node.askedAt}`, date: askedDate });
    items.push({
      type: 'message',
      id: getAssistantMessageItemId(node),
      message: node.title || node.description || '',
      itemType: 'received',
      time: formatTime(node.askedAt),
      animatedText:
        (node.isDirty || nodes.length === 1) && getAssistantMessageItemId(node) !== lastAnimatedMessageId,
      isLoading: node.isLoading,
      link: node.uiPayload?.link,
      image: node.uiPayload?.image,
      shouldAnimateEntrance: isLast && Boolean(node.isDirty),
    });
    const answer = getAnswerText(node);
    if (answer && node.answeredAt)
      items.push({
        type: 'message',
        id: `${getItemIdPrefix(node)}-answer`,
        message: answer,
        itemType: 'sent',
        time: formatTime(node.answeredAt),
        shouldAnimateEntrance: isLast && Boolean(node.isAnsweredDirty),
      });
  }
  return items;
}

/** Describes a list item for analytics. Leaves out the texts of user and assistant, because they are private. */
export function toAnalyticsItem(item: ChatItem, index: number) {
  switch (item.type) {
    case 'date':
      return { type: item.type, date: item.date.toISOString(), index };
    case 'system':
      return { type: item.type, message: item.message };
    case 'message':
      return { type: item.type, id: item.id, index };
  }
}

/** What the footer shows: options to choose from, a text field, a rating, or buttons to continue or restart. */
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
  if (!finished) {
    if (kind === AssistSessionKind.SingleChoice) return FooterType.Selection;
    return kind === AssistSessionKind.Text ? FooterType.Chatting : undefined;
  }
  if (!rating) return FooterType.Rating;
  const hasContinuedChat = nodes.some((node) => node.kind === AssistSessionKind.Info && node.textAnswer);
  return hasContinuedChat && chatRemaining > 0 ? FooterType.Chatting : FooterType.Ended;
}
