import { useReducedMotion } from '@mirvela/core';
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type HiddenStyle, TRANSITION_DURATION, type TransitionProps } from './transitionProps';

const HERE = { opacity: 1, transform: 'none' };

const frame = ({ opacity = 1, translateY = 0, scale = 1 }: HiddenStyle) => ({
  opacity,
  transform: `translateY(${typeof translateY === 'number' ? `${translateY}px` : translateY}) scale(${scale})`,
});

/** Moves its content in and out, from wherever it stands at the moment. The browser moves it by itself. */
export function Transition({
  isVisible,
  hiddenStyle,
  duration = TRANSITION_DURATION,
  style,
  children,
}: TransitionProps) {
  const still = useReducedMotion();
  const box = useRef<View>(null);
  const last = useRef<Animation>(null);
  const { opacity, translateY, scale } = hiddenStyle;

  useLayoutEffect(() => {
    const element = box.current as unknown as HTMLElement;
    if (still || !element.animate) return;
    const gone = frame({ opacity, translateY, scale });
    const now = getComputedStyle(element);
    const from = last.current ? { opacity: now.opacity, transform: now.transform } : gone;
    const next = element.animate([from, isVisible ? HERE : gone], {
      duration,
      easing: 'cubic-bezier(0.45, 0.05, 0.55, 0.95)',
      fill: isVisible ? 'none' : 'forwards',
    });
    last.current?.cancel();
    last.current = next;
  }, [isVisible, still, duration, opacity, translateY, scale]);

  return (
    <View ref={box} style={[style, still && !isVisible && styles.gone]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ gone: { display: 'none' } });
