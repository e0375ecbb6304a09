import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/** Makes screen readers read out `text` whenever it changes. Nothing is visible on the screen. */
export function ScreenReaderAnnouncement({ text }: { text: string }) {
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
  return null;
}
