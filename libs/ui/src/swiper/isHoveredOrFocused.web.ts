import type { View } from 'react-native';

const canHover = window.matchMedia('(hover: hover)');

/** Ignores `:hover` on touch screens: there, it stays on the last element that was tapped. */
export function isHoveredOrFocused(view: View | null): boolean {
  const element = view as unknown as HTMLElement | null;
  return Boolean(element?.matches(canHover.matches ? ':hover, :focus-within' : ':focus-within'));
}
