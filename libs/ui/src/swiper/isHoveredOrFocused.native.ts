/** On phones only fingers rest on something, and gestures tell of them. */
export const isHoveredOrFocused = (_view: unknown) => false;
