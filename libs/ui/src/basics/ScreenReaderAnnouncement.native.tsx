import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Tells a screen reader what has just come, once and whole. Nobody sees it. */
export function ScreenReaderAnnouncement({ text }: { text: string }) {
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
  return null;
}
