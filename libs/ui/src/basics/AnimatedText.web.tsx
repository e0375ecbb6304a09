import { useLayoutEffect, useRef } from 'react';
import type { Text as PlainText } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import { Text } from '../theme/Text';
import type { AnimatedTextProps } from './animatedTextProps';

/** Shows an animated text and follows it without drawing anything again. */
export function AnimatedText({ text, ...props }: AnimatedTextProps) {
  const element = useRef<PlainText>(null);

  const write = (now: string) => {
    const node = element.current as unknown as HTMLElement | null;
    if (node) node.textContent = now;
  };
  useLayoutEffect(() => write(text.get()), [text]);
  useAnimatedReaction(() => text.get(), write);

  return <Text {...props} ref={element} />;
}
