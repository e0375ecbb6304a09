import type { View } from 'react-native';

const hovers = window.matchMedia('(hover: hover)');

/** Whether the mouse or the focus rests on something. A touch leaves a hover behind that means nothing. */
export function isHoveredOrFocused(view: View | null): boolean {
  const element = view as unknown as HTMLElement | null;
  return Boolean(element?.matches(hovers.matches ? ':hover, :focus-within' : ':focus-within'));
}
