import type { LinkTarget } from '@mirvela/core';
import type { AssistSessionKind } from './enums';

export type AssistOption = { id: number; label: string; comingSoon?: boolean };
export type AssistLink = LinkTarget & { label?: string };
/** `ratio` is width divided by height. */
export type AssistImage = { url?: string; ratio?: number };

/** A step of the conversation: what Vimo says, and what she answers. */
export type AssistNode = {
  id: number;
  kind: AssistSessionKind;
  title?: string;
  /** Shown when there is no title. */
  description?: string;
  askedAt: string;
  answeredAt?: string | null;
  selectedOptionId?: number | null;
  textAnswer?: string | null;
  options?: AssistOption[] | null;
  uiPayload?: { link?: AssistLink | null; image?: AssistImage | null } | null;
} & NodeClientState;

/** What the app alone knows of a step. */
export type NodeClientState = {
  /** Names its bubble, which stays when the answer takes a placeholder's place. */
  key?: number;
  /** It has just come and is still to write itself. */
  isDirty?: boolean;
  /** She has just answered it. */
  isAnsweredDirty?: boolean;
  /** A placeholder until the answer comes. */
  isLoading?: boolean;
};

export type AssistSession = {
  sessionId: number;
  /** The oldest first. The last one waits for her. */
  nodes: AssistNode[];
  disclaimer?: string | null;
  /** How many texts she may still send. */
  chatRemaining?: number;
  finished: boolean;
  rating?: string | null;
  characterLimit?: number;
} & SessionClientState;

/** What the app alone knows of a conversation. */
export type SessionClientState = {
  /** Names what she has sent and is under way. Nothing else can be sent meanwhile. */
  pendingActionId?: number;
  /** What she wrote and couldn't be sent. It stands in the field. */
  messageDraft?: string;
};

export type AssistAnswer = { optionId: number } | { textAnswer: string };

export type AssistResponse = Pick<AssistSession, 'sessionId' | 'chatRemaining' | 'finished'> & {
  node: AssistNode;
};
