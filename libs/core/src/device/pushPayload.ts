import type { LinkTarget } from '../linkTarget';

/** The link that opens when the user presses the push message. */
export type PushPayload = LinkTarget & {
  /** In browsers, `title` and `body` replace the texts of the message itself. */
  title?: string;
  body?: string;
};

export type LinkOpenHandler = (link: PushPayload) => void;
