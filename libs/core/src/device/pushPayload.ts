import type { LinkTarget } from '../linkTarget';

/** What a push message is about. */
export type PushPayload = LinkTarget & {
  /** Browsers show these in place of the message's own. */
  title?: string;
  body?: string;
};

export type OpenHandler = (link: PushPayload) => void;
