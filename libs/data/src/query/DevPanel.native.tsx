/** The developer panel exists only in browsers. */
export const DevPanel = () => null;
