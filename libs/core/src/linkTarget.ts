export const LinkType = {
  InApp: 'in-app',
  External: 'external',
} as const;
export type LinkType = (typeof LinkType)[keyof typeof LinkType];

/** A link as the servers send it: in banners, stories, pages and push messages. */
export type LinkTarget = {
  type?: string;
  /** An in-app path such as "/chat/42", or an outside address. A link without one leads nowhere. */
  url?: string;
  navigationType?: string;
};
