/*
 * Shows a growing part of a text, followed by a blinking cursor until the text is complete.
 * `TypingAnimation` does the timing and reports its progress, which is stored as `typedLength`;
 * rendering cuts the text at that length. The effect that creates the animation must stay above
 * the one that starts it: effects run in order, and both run again for a new text.
 */
import { useReducedMotion } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { DEFAULT_TYPING_SPEED, getTypingSpeed, TypingAnimation, type TypingSpeed } from './typing';

export type TypewriterHandle = {
  start: () => void;
  /** Shows the whole text at once and calls `onDone`. */
  skip: () => void;
  reset: () => void;
  isDone: () => boolean;
};

type Props = Partial<TypingSpeed> & {
  ref?: Ref<TypewriterHandle>;
  text: string;
  /** Pause in ms before the first character. */
  delay?: number;
  autoStart?: boolean;
  onDone?: () => void;
  showCursor?: boolean;
  textStyle?: StyleProp<TextStyle>;
};

/** Types out a text. If the user prefers reduced motion, it shows the whole text at once. */
export function Typewriter({
  ref,
  text,
  delay: startDelayMs = 500,
  autoStart = true,
  onDone,
  showCursor = true,
  textStyle,
  ...speedProps
}: Props) {
  const { tokens } = useTheme();
  const prefersReducedMotion = useReducedMotion();
  const animationRef = useRef<TypingAnimation>(undefined);
  // Negative until the first progress. Rendering uses 0 instead for the cut, but the cursor check
  // uses the value itself, so -1 < 0 shows the cursor even for an empty text.
  const [typedLength, setTypedLength] = useState(-1);

  const notifyDone = useEffectEvent(() => onDone?.());
  const startTyping = useEffectEvent((animation: TypingAnimation) => {
    if (prefersReducedMotion || text === '') animation.skip();
    else animation.start(startDelayMs);
  });
  const getCurrentSpeed = useEffectEvent(() =>
    getTypingSpeed(text, { ...DEFAULT_TYPING_SPEED, ...speedProps }),
  );

  // The speed is read only when an animation is created, so changed speed props don't restart a
  // text that is being typed.
  useEffect(() => {
    const animation = new TypingAnimation(text, getCurrentSpeed(), {
      onProgress: setTypedLength,
      onDone: () => notifyDone(),
    });
    animationRef.current = animation;
    return () => animation.stop();
  }, [text]);
  useEffect(() => {
    if (autoStart && animationRef.current) startTyping(animationRef.current);
  }, [autoStart, text]);

  useImperativeHandle(ref, () => ({
    start: () => animationRef.current?.start(startDelayMs),
    skip: () => animationRef.current?.skip(),
    reset: () => animationRef.current?.reset(),
    // An empty text is never reported as done, although the start effect skips its animation.
    isDone: () => text !== '' && Boolean(animationRef.current?.isDone()),
  }));

  return (
    <Text testID="typewriter" style={textStyle}>
      {text.slice(0, Math.max(0, typedLength))}
      {showCursor && typedLength < text.length && (
        <Animated.Text style={[{ color: tokens.TEXT.REGULAR }, blinkingCursor]}>|</Animated.Text>
      )}
    </Text>
  );
}

const blinkingCursor: CSSAnimationProperties<TextStyle> = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
  animationDuration: 600,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
};
