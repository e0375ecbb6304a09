import { useLayoutEffect, useRef } from 'react';
import type { Text as NativeText } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import { Text } from '../theme/Text';
import type { AnimatedTextProps } from './animatedTextProps';

/** Shows the text of a shared value and updates it without a React render. */
export function AnimatedText({ text, ...props }: AnimatedTextProps) {
  const textRef = useRef<NativeText>(null);

  const updateText = (newText: string) => {
    const element = textRef.current as unknown as HTMLElement | null;
    if (element) element.textContent = newText;
  };
  useLayoutEffect(() => updateText(text.get()), [text]);
  useAnimatedReaction(() => text.get(), updateText);

  return <Text {...props} ref={textRef} />;
}
