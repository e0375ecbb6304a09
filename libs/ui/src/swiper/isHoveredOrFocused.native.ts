/** Always false on phones: they have only touches, which `useInteractionTracker` receives from the swipe gesture. */
export const isHoveredOrFocused = (_view: unknown) => false;
