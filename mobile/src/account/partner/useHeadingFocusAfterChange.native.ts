/** Does nothing, because screen readers on phones choose the next element themselves. */
export const useHeadingFocusAfterChange = (_content: string | undefined) => {};
