/** Phones have no room for it. */
export const DevPanel = () => null;
