export const LinkType = {
  InApp: 'in-app',
  External: 'external',
} as const;
export type LinkType = (typeof LinkType)[keyof typeof LinkType];

/** A link that a server sends, for example in a banner, a story or a push message. */
export type LinkTarget = {
  /** One of `LinkType`. A link without a type opens a screen of the app. */
  type?: string;
  /** A path inside the app, such as "/chat/42", or an external URL. A link without `url` does nothing. */
  url?: string;
  /** "replace" closes the current screen when the link opens. The default is "push", which keeps it open. */
  navigationType?: string;
};
