import { AccessibilityInfo, type Text, type View } from 'react-native';

/** Takes the focus to what has just appeared, which a screen reader then reads. */
export const focusForScreenReader = (view: View | Text) =>
  AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
