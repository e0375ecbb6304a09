import { useEffect, useRef } from 'react';
import { AccessibilityInfo, Text, type TextProps } from 'react-native';
import { getTextContent } from './getTextContent';

/**
 * A text that screen readers announce when it changes. A text with the role "alert" or "status" is also announced
 * when it appears. iOS has no live regions, so this component announces the text itself. It doesn't pass on
 * `aria-live`: otherwise Android would announce the text twice.
 */
export function AnnouncedText({ 'aria-live': ariaLive, ...props }: TextProps) {
  const text = getTextContent(props.children).trim();
  const lastAnnouncedText = useRef(ariaLive ? text : '');
  useEffect(() => {
    if (text && text !== lastAnnouncedText.current)
      AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
    lastAnnouncedText.current = text;
  }, [text]);
  return <Text {...props} />;
}
