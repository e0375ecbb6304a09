import type { LinkTarget } from '@mirvela/core';
import type { AssistSessionKind } from './enums';

export type AssistOption = { id: number; label: string; comingSoon?: boolean };
export type AssistLink = LinkTarget & { label?: string };
/** `ratio` is width divided by height. */
export type AssistImage = { url?: string; ratio?: number };

/** One step of the conversation: a message from the assistant and the answer of the user. */
export type AssistNode = {
  id: number;
  /** What the user can do in this step, for example choose an option. */
  kind: AssistSessionKind;
  title?: string;
  /** Shown only if `title` is missing. */
  description?: string;
  askedAt: string;
  answeredAt?: string | null;
  selectedOptionId?: number | null;
  textAnswer?: string | null;
  options?: AssistOption[] | null;
  uiPayload?: { link?: AssistLink | null; image?: AssistImage | null } | null;
} & LocalStepFields;

/** Fields of a step that only the app sets. The server never sends them. Here, "dirty" means "not animated yet". */
export type LocalStepFields = {
  /**
   * React key of the step's bubble. It stays the same when the step replaces a placeholder. Otherwise React would
   * remount the bubble.
   */
  key?: number;
  /** The text of this step still has to appear with the typing animation. */
  isDirty?: boolean;
  /** The user's answer to this step still has to appear with its animation. */
  isAnsweredDirty?: boolean;
  /** This is a placeholder, shown until the server sends the next step. */
  isLoading?: boolean;
};

export type AssistSession = {
  sessionId: number;
  /** The steps of the conversation, oldest first. The user can answer only the last one. */
  nodes: AssistNode[];
  disclaimer?: string | null;
  /** How many more text messages the user may send. */
  chatRemaining?: number;
  finished: boolean;
  rating?: string | null;
  characterLimit?: number;
} & LocalConversationFields;

/** Fields of a conversation that only the app sets. The server never sends them. */
export type LocalConversationFields = {
  /** Id of the action that is being sent. While it is set, the user can't send anything else. */
  runningActionId?: number;
  /** Text that couldn't be sent. The input field shows it again, so that the user doesn't have to retype it. */
  messageDraft?: string;
};

export type AssistAnswer = { optionId: number } | { textAnswer: string };

export type AssistResponse = Pick<AssistSession, 'sessionId' | 'chatRemaining' | 'finished'> & {
  node: AssistNode;
};
