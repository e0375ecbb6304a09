import { useReducedMotion } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { DEFAULT_TYPING_SPEED, getTypingSpeed, TypingAnimation, type TypingSpeed } from './typing';

export type TypewriterHandle = {
  start: () => void;
  /** Shows the whole text at once. */
  skip: () => void;
  reset: () => void;
  isDone: () => boolean;
};

type Props = Partial<TypingSpeed> & {
  ref?: Ref<TypewriterHandle>;
  text: string;
  /** Before the first letter. */
  delay?: number;
  autoStart?: boolean;
  onDone?: () => void;
  showCursor?: boolean;
  textStyle?: StyleProp<TextStyle>;
};

/** A text that writes itself. For those who want no motion it stands at once. */
export function Typewriter({
  ref,
  text,
  delay = 500,
  autoStart = true,
  onDone,
  showCursor = true,
  textStyle,
  ...pace
}: Props) {
  const { tokens } = useTheme();
  const still = useReducedMotion();
  const typing = useRef<TypingAnimation>(undefined);
  const [index, setIndex] = useState(-1);

  const done = useEffectEvent(() => onDone?.());
  const begin = useEffectEvent((current: TypingAnimation) => {
    if (still || text === '') current.skip();
    else current.start(delay);
  });
  const paceNow = useEffectEvent(() => getTypingSpeed(text, { ...DEFAULT_TYPING_SPEED, ...pace }));

  useEffect(() => {
    const current = new TypingAnimation(text, paceNow(), { onIndex: setIndex, onDone: () => done() });
    typing.current = current;
    return () => current.stop();
  }, [text]);
  useEffect(() => {
    if (autoStart && typing.current) begin(typing.current);
  }, [autoStart, text]);

  useImperativeHandle(ref, () => ({
    start: () => typing.current?.start(delay),
    skip: () => typing.current?.skip(),
    reset: () => typing.current?.reset(),
    isDone: () => text !== '' && Boolean(typing.current?.isDone()),
  }));

  return (
    <Text testID="typewriter" style={textStyle}>
      {text.slice(0, Math.max(0, index))}
      {showCursor && index < text.length && (
        <Animated.Text style={[{ color: tokens.TEXT.REGULAR }, blinking]}>|</Animated.Text>
      )}
    </Text>
  );
}

const blinking: CSSAnimationProperties<TextStyle> = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
  animationDuration: 600,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
};
