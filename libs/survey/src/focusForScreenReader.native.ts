import { AccessibilityInfo, type Text, type View } from 'react-native';

/** Moves the focus to new content, so that screen readers announce it. */
export const focusForScreenReader = (view: View | Text) =>
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
