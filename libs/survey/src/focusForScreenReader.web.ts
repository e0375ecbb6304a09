import type { Text, View } from 'react-native';

/** Takes the focus to what has just appeared, which a screen reader then reads. */
export const focusForScreenReader = (view: View | Text) =>
  (view as unknown as HTMLElement).focus({ preventScroll: true });
