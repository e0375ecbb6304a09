/** On phones only fingers rest on something, and gestures tell of them. */
export const isAttended = (_view: unknown) => false;
