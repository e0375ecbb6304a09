import { useEffect, useRef } from 'react';
import { AccessibilityInfo, Text, type TextProps } from 'react-native';
import { textOf } from './textOf';

/**
 * A text that is read out when it changes, and one that says how something went also when it comes. Only Android knows
 * live regions. Both systems are told instead, so that neither says it twice.
 */
export function LiveText({ 'aria-live': isRegion, ...props }: TextProps) {
  const text = textOf(props.children).trim();
  const said = useRef(isRegion ? text : '');
  useEffect(() => {
    if (text && text !== said.current)
      AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
    said.current = text;
  }, [text]);
  return <Text {...props} />;
}
