import type { Text, View } from 'react-native';

/** Moves the focus to new content, so that screen readers announce it. */
export const focusForScreenReader = (view: View | Text) =>
  (view as unknown as HTMLElement).focus({ preventScroll: true });
