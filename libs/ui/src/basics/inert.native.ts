// What is hidden from a phone's screen reader can't be reached by it either.
export const interactive = undefined;
export const inert = undefined;
