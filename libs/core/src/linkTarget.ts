export const LinkType = {
  InApp: 'in-app',
  External: 'external',
} as const;
export type LinkType = (typeof LinkType)[keyof typeof LinkType];

export type LinkTarget = {
  type?: string;
  /** A path inside the app, such as "/chat/42", or an external URL. A link without `url` does nothing. */
  url?: string;
  navigationType?: string;
};
