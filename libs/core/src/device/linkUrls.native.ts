/** The phone apps have no tabs, so their links need no URL. */
export const hasLinkUrls = () => false;
